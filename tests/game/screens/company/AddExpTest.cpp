/*
 * Gives the player experience, then clicks through the window that shows it at several speeds. The
 * rank and what is missing to the next are noted after the gain and before the window opens, so a
 * window that added anything itself would be found out.
 */
#include "game/screens/company/AddExp.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using AddExpTest = WindowTest;

// However fast the player clicks, what he has learned stays the same.
TEST_F(AddExpTest, CelebratesARankAndChangesNothing) {
  Player& player = Player::GetInstance();
  for (const int frames : {2, 3, 7, 40}) {  // from click to click
    for (const int exp : {1, 25, 1234, 1'234'567}) {
      player.managementRankUpNum_ = 0;
      const bool isPromoted = player.AddManagementExp(exp) > 0;
      const std::pair before(player.managementRank_, player.GetManagementNextExp());
      const Ref<SubForm> window = MakeAddExp(exp);
      application_.forms.Push(window);
      // At most 300 frames, so that a window that hangs fails the test instead of stopping it.
      for (int frame = 0; frame < 300 && window->GetResult() == -1; frame++) {
        if (frame % frames == 0) Canvas::GetInstance().KeyClick(KEY_SELECT);
        host_.RunFrame();
      }
      EXPECT_EQ(window->GetResult(), 0) << "It never closed";
      EXPECT_EQ(std::pair(player.managementRank_, player.GetManagementNextExp()), before);
      host_.RunFrame();
      const auto* top = dynamic_cast<SubForm*>(application_.forms.GetTopForm().get());
      // The window of the new rank must follow a promotion, and only that.
      EXPECT_EQ(top && top->GetType() == TYPE_RANK_UP, isPromoted) << exp;
      if (isPromoted) application_.forms.Pop();
    }
  }
}

}  // namespace
}  // namespace brothwick
