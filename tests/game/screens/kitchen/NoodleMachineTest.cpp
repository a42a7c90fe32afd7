/*
 * Runs one kneading through the noodle machine and compares a sheet of pictures with the earlier
 * look. The fixture paints straight onto the canvas, with no window around it, and lets the
 * machine's own state choose between the resting and the running drawing. The test holds the loop,
 * so a picture shows the machine exactly as many steps in as its number says.
 */
#include "framework/render/Graphics.h"
#include "game/data/NoodlesMaterial.h"
#include "game/drawing/LibMath.h"
#include "game/screens/kitchen/NoodleMachine.h"
#include "tests/PictureCheck.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

class NoodleMachineTest : public WindowTest {
 protected:
  host::Picture Draw(int frame) {
    Graphics& g = Canvas::GetInstance().BeginPaint();
    g.Scale(200);
    g.SetColor(0xFFF7F3E8);
    g.FillRect(0, 0, 240, 280);
    if (machine_.IsRunning()) {
      machine_.Draw(g, frame);
    } else {
      machine_.DrawResting(g, dough_, CHOICE_BRINE);
    }
    Canvas::GetInstance().EndPaint();
    return host_.TakePicture();
  }

  NoodleMachine machine_;
  const Dough dough_ = MakeDough();

 private:
  static Dough MakeDough() {
    using data::NoodlesMaterial;
    const auto& rows = DataTables::GetInstance().noodlesMaterialList_;
    const auto findFirst = [&rows](NoodlesMaterial::Type type) -> Ptr<NoodlesMaterial> {
      // Takes the first row of the type, so the order of the table decides which dough is drawn.
      return *std::ranges::find(rows, type, [](const auto& row) { return row->type_; });
    };
    Dough dough;
    dough.wheat_ = findFirst(NoodlesMaterial::TYPE_WHEAT);
    dough.brine_ = findFirst(NoodlesMaterial::TYPE_BRINE);
    return dough;
  }
};

TEST_F(NoodleMachineTest, ShowsWhatHasBeenKneaded) {
  host_.GetScreen().SetWindowSize(480, 560);
  RunFrames(2);
  // With the resting picture this makes eight; a step that the machine doesn't reach would be
  // missing from the sheet.
  constexpr int kPhases[] = {57, 166, 177, 366, 403, 457, 471};
  // Seeded before the kneading is made, so that anything it draws from Lib is the same in each
  // run.
  Lib::SetSeed(5);
  const Kneading kneading(75, 16, {4, 9});
  std::vector<host::Picture> pictures = {Draw(0)};
  machine_.Start(kneading, dough_);
  for (int step = 0; machine_.IsRunning(); step++) {
    // Ends the test if the machine doesn't stop by itself.
    ASSERT_LT(step, 1000);
    if (std::ranges::count(kPhases, step) > 0) pictures.push_back(Draw(step));
    machine_.Step();
  }
  EXPECT_EQ(machine_.GetShownChange(), kneading.GetSum());
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 4), "noodle_machine"));
}

}  // namespace
}  // namespace brothwick
