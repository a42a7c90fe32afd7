/*
 * Opens a popup menu of three lines and closes it by keys, over the map and over the main menu.
 * The result is the index of the chosen line, or -1 for going back.
 */
#include "game/screens/system/MainMenu.h"
#include "kit/game/PopupMenu.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

TEST(PopupMenuTest, ClosesWithTheChosenLine) {
  MapScene scene({720, 840}, "ja");
  scene.NewGame(u"w");
  scene.Photograph(5);
  const struct {
    const char* name;
    std::vector<int> keys;
    int result;
    bool isOverMainMenu = false;
  } cases[] = {{"over the map", {KEY_RIGHT, KEY_DOWN, KEY_SELECT}, 1},
               {"back", {KEY_LEFT, KEY_SOFT2}, -1},
               {"over the main menu", {KEY_UP, KEY_RIGHT}, 2, true},
               {"back there", {KEY_LEFT}, -1, true}};
  for (const auto& c : cases) {
    if (c.isOverMainMenu) scene.game.forms.Push(MakeMainMenu());
    scene.Run(5);
    const Ref<SubForm> menu = MakePopupMenu({u"売る", u"捨てる", u"調べる"});
    scene.game.forms.Push(menu);
    scene.Run(5);
    for (const int key : c.keys) {
      // Checked before each key, so that just the last one may close the menu.
      EXPECT_TRUE(menu->Active()) << c.name;
      scene.Press(key);
    }
    EXPECT_FALSE(menu->Active()) << c.name;
    EXPECT_EQ(menu->GetResult(), c.result) << c.name;
  }
}

}  // namespace
}  // namespace brothwick
