/*
 * Checks in which order forms leave a stack of a map, a talk and two menus.
 */
#include <gtest/gtest.h>

#include "game/forms/SubForm.h"
#include "game/shell/FormManager.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

constexpr ScreenOps kMenu{.type = TYPE_CONFIG, .isMenu = true};

TEST(FormManagerTest, ClosesWhatLiesOverTheMap) {
  TestHost host;
  const auto map = MakeRef<MyFormBase>(FORMID_GAME), talk = MakeRef<MyFormBase>(FORMID_SUB);
  TestGame game(map);
  host.Start(game);
  game.forms.Push(talk);
  game.forms.Push(MakeRef<SubForm>(kMenu));
  game.forms.Push(MakeRef<SubForm>(kMenu));
  host.RunFrame();
  ASSERT_EQ(game.forms.GetFormsNum(), 4);

  SubForm::RemoveAllMenuForms();
  host.RunFrame();
  // talk has the id of a sub form but isn't a menu, so it stays until all sub forms are removed.
  EXPECT_EQ(game.forms.GetTopForm(), talk);
  SubForm::RemoveAllSubForms();
  host.RunFrame();
  EXPECT_EQ(game.forms.GetTopForm(), map);
}

}  // namespace
}  // namespace brothwick
