#include <gtest/gtest.h>

#include "game/shell/FormManager.h"
#include "game/shell/MyFormBase.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

struct Menu : MyFormBase {
  using MyFormBase::MyFormBase;
  bool IsMenu() const override { return true; }
};

TEST(FormManagerTest, ClosesWhatLiesOverTheMap) {
  TestHost host;
  const auto map = MakeRef<MyFormBase>(FORMID_GAME), talk = MakeRef<MyFormBase>(FORMID_SUB);
  TestGame game(map);
  host.Start(game);
  game.forms.Push(talk);
  game.forms.Push(MakeRef<Menu>(FORMID_SUB));
  game.forms.Push(MakeRef<Menu>(FORMID_SUB));
  host.RunFrame();
  ASSERT_EQ(game.forms.GetFormsNum(), 4);

  FormManager::RemoveAllMenuForms();
  host.RunFrame();
  EXPECT_EQ(game.forms.GetTopForm(), talk);
  FormManager::RemoveAllSubForms();
  host.RunFrame();
  EXPECT_EQ(game.forms.GetTopForm(), map);
}

}  // namespace
}  // namespace brothwick
