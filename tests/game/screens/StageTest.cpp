/*
 * Checks the stage of 240 by 240 in a wide, a square and a tall window: first its corner by
 * numbers, then the kitchen on it by picture. The scene sets up the view for the size, and the
 * rest is read from there.
 */
#include "game/data/DataTables.h"
#include "game/data/NoodlesMaterial.h"
#include "game/forms/Boxes.h"
#include "game/screens/kitchen/CookNoodles.h"
#include "game/surface/GameView.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

struct Window {
  const char* name;
  Size size;
};

class StageTest : public testing::TestWithParam<Window> {};

TEST_P(StageTest, StandsInViewAndClearOfSoftKeys) {
  constexpr Size kStage{240, 240};
  // It must come before GetStageCorner, which depends on the size of the view.
  const MapScene scene{GetParam().size};
  const GameView& view = GameView::GetInstance();
  const Point corner = GetStageCorner();
  EXPECT_GE(corner.X, 0);
  EXPECT_GE(corner.Y, 0);
  EXPECT_LE(corner.X + kStage.Width, view.GetGameWidth());
  // The lift is taken off at the bottom, where the soft keys are.
  EXPECT_LE(corner.Y + kStage.Height, view.GetGameHeight() - view.GetLift(kStage.Width));
}

// With the panel that slides in over the machine.
TEST_P(StageTest, LooksAsBefore) {
  MapScene scene{GetParam().size};
  scene.NewGame(u"w");
  scene.Photograph(5);
  for (const auto& material : DataTables::GetInstance().noodlesMaterialList_) material->SetNum(5);
  scene.game.forms.Push(MakeCookNoodles());
  scene.Run(9);
  scene.Press(KEY_SELECT);
  scene.Run(20);
  EXPECT_TRUE(LooksAsBefore(scene.host.TakePicture(), std::string("kitchen_") + GetParam().name));
}

// The name ends both the test's name and the picture's, such as kitchen_wide.
INSTANTIATE_TEST_SUITE_P(Windows, StageTest,
                         testing::Values(Window{"wide", {854, 480}}, Window{"square", {532, 532}},
                                         Window{"tall", {480, 1000}}),
                         [](const auto& test) { return test.param.name; });

}  // namespace
}  // namespace brothwick
