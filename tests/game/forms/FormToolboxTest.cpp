/*
 * Holds a touch on the left arrow and counts the frames until it is reported as held.
 */
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

TEST(FormToolbox, CountsAnArrowAsHeldFromTheTenthFrameOn) {
  TestHost host;
  const auto form = MakeRef<PictureForm>(
      [](PictureForm& screen, Graphics& g) { screen.DrawLRArrow3(g, 60, 100, 80); });
  TestGame game(form);
  host.Start(game);
  host.RunFrame();
  // A unit is three pixels, so this rests at 60, 100.
  host.GetScript().Add("drag 180 300 180 300 20");
  int framesToPress = 0;
  for (; !form->IsLeftArrowHeld(); framesToPress++) host.RunFrame();
  EXPECT_EQ(framesToPress, 10);
  EXPECT_FALSE(form->IsRightArrowHeld());
}

}  // namespace
}  // namespace brothwick
