#include "game/screens/company/AddExp.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

class AddExpTest : public WindowTest {
 protected:
  // All that the company has ever learned.
  static int64_t GetTotal() {
    const Player& player = Player::GetInstance();
    int64_t total = -player.GetManagementNextExp();
    for (int rank = 0; rank <= player.managementRank_; rank++) {
      total += Player::GetManagementLvExp(rank + 1);
    }
    return total;
  }
};

TEST_F(AddExpTest, NothingIsLostHoweverFastThePlayerClicks) {
  for (const int frames : {2, 3, 7, 40}) {  // from click to click
    for (const int exp : {1, 19, 21, 1234, 1'234'567}) {
      const int64_t before = GetTotal();
      const Ref<SubForm> window = MakeAddExp(exp);
      application_.forms.Push(window);
      for (int frame = 0; frame < 300 && window->GetResult() == -1; frame++) {
        if (frame % frames == 0) Canvas::GetInstance().KeyClick(KEY_SELECT);
        host_.RunFrame();
      }
      EXPECT_EQ(window->GetResult(), 0) << "It never closed";
      EXPECT_EQ(GetTotal(), before + exp) << "a click in " << frames << " frames";
      host_.RunFrame();
    }
  }
}

}  // namespace
}  // namespace brothwick
