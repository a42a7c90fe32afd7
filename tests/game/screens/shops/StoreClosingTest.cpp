/*
 * Checks what happens to a store whose escapeMoney_ has run down to zero: the player may pay to
 * keep his branch or lose it, while a rival's store closes without a choice. The fixture's Open
 * brings a store into that state, shows the window and lets it run before any key is played. The
 * tests then compare the window's result, the stores in the lane, the plans in stock and the
 * player's money.
 */
#include "game/data/EnemyStoreModel.h"
#include "game/map/RivalSite.h"
#include "game/screens/shops/StoreClosing.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

constexpr int kTour = 60;  // frames

struct ClosingLane : RunningLane {
  explicit ClosingLane(const std::string& language = "ja") : RunningLane({480, 560}, language) {}

  // The amount has to be zero before the window is made. The returned reference keeps the window
  // alive, so its result can still be read after it has closed.
  Ref<SubForm> Open(StoreInfo& shop) {
    shop.escapeMoney_ = 0;
    const Ref<SubForm> window = MakeStoreClosing(shop);
    game.forms.Push(window);
    Run(kTour);
    return window;
  }
};

TEST(StoreClosingTest, ThePlayerDecidesAboutHisBranch) {
  constexpr int kPrice = 1500;
  // The player has money when the window opens and has lost paid when it is over. With 1499
  // against a price of 1500 he keeps all 1499, but the branch goes.
  struct {
    const char* name;
    int money;
    const char* play;
    bool stays;
    int paid;
  } cases[] = {
      {"pays", kPrice, "key SELECT", true, kPrice},
      {"lets it go", kPrice, "key RIGHT; frames 3; key SELECT", false, 0},
      {"goes back, then pays", kPrice, "soft 戻る; frames 5; key SELECT", true, kPrice},
      {"cannot pay", kPrice - 1, "key SELECT", false, 0},
      {"cannot pay and tries", kPrice - 1,
       "key LEFT; frames 3; key SELECT; frames 5; key SELECT; frames 5; key SELECT", false, 0},
  };
  ClosingLane lane;
  Player& player = lane.GetPlayer();
  data::StoreData& kind = lane.GetBranch();
  ASSERT_EQ(kind.GetContinueCost(), kPrice);
  for (const auto& c : cases) {
    // The cases share one lane. One that loses the branch leaves the list empty, so the next one
    // needs a new branch first.
    if (lane.GetLane().stores_.IsEmpty()) {
      lane.GetLane().BuildStore({6, 9}, kind);
      lane.GetLane().UpdataMapInfo();
    }
    // AddMoney takes a difference, which sets the balance to c.money whatever the last case left.
    // After the first case it is 0, so the second adds 1500; that one spends nothing, so the third
    // adds 0.
    player.AddMoney(MONEY_TYPE_OTHER, c.money - player.GetMoney());
    // Read after a possible rebuild, so that building cannot disturb the comparison. A lost branch
    // must return exactly one plan.
    const int plans = kind.GetNum();
    const Ref<SubForm> window = lane.Open(*lane.GetLane().stores_[0]);
    lane.Play(std::string(c.play) + "; frames 20; read");
    EXPECT_EQ(window->GetResult(), 0) << c.name;
    EXPECT_EQ(lane.GetLane().stores_.Size(), c.stays) << c.name;
    EXPECT_EQ(kind.GetNum(), plans + !c.stays) << c.name;
    EXPECT_EQ(player.GetMoney(), c.money - c.paid) << c.name;
    // A branch that was paid for starts again with the full amount; after a loss the loop has
    // nothing to check.
    for (const Ref<StoreInfo>& branch : lane.GetLane().stores_) {
      EXPECT_EQ(branch->escapeMoney_, branch->escapeMoneyMax_) << c.name;
    }
  }
}

TEST(StoreClosingTest, ARivalWhoHasEnoughLeavesNothing) {
  ClosingLane lane;
  data::EnemyStoreModel& model = *lane.data.enemyStoreList_[0];
  // Find must give a site for this model, as its result is dereferenced at once.
  StoreInfo& rival = lane.GetLane().BuildEnemyStore(*RivalSite::Find(lane.GetLane(), model));
  lane.GetLane().UpdataMapInfo();
  const int64_t money = lane.GetPlayer().GetMoney();
  const Ref<SubForm> window = lane.Open(rival);
  lane.Play("read");
  EXPECT_EQ(window->GetResult(), 0);
  // The one store left is the branch that the lane starts with.
  EXPECT_EQ(lane.GetLane().stores_.Size(), 1);
  EXPECT_EQ(lane.GetPlayer().GetMoney(), money);
}

class ClosingQuestionTest : public testing::TestWithParam<std::string> {};

TEST_P(ClosingQuestionTest, LooksAsBefore) {
  ClosingLane lane(GetParam());
  lane.data.date_ = {1, 5, 0};
  lane.Open(*lane.GetLane().stores_[0]);
  EXPECT_TRUE(LooksAsBefore(lane.host.TakePicture(), "branch_closing_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, ClosingQuestionTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
