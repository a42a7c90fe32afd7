/*
 * Checks what Steward::Answer does to a running game when a rival opens on the lane and when a
 * shop leaves at the end of a month. Each test hands it such scenes and then reads the player's
 * money, the lane's stores_ and the queued delay events. The fixture opens one rival beforehand,
 * so stores_[0] is the branch and stores_[1] that rival.
 */
#include "game/data/EnemyStoreModel.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// The lane with its first branch and a rival.
class StewardTest : public testing::Test {
 protected:
  StewardTest() {
    player_.EventFlagOn(FLAG_MAP_CHANGE);
    Open(kOrdinary);
  }

  void Open(int rival) {
    Steward::Answer(RivalScene{*RivalSite::Find(lane_, *busy_.game.enemyStoreList_[rival])});
  }
  void EndMonth(MonthClose::Leaving::Why why, const Ref<StoreInfo>& shop) {
    MonthEndScene end;
    end.report.leaving.AddElement({why, shop});
    Steward::Answer(end);
  }
  // Since it was last asked, the first one first.
  std::vector<int> TakeEvents() {
    std::vector<int> events;
    for (const DelayEvent& event : player_.delayEventStock_) {
      // The stock holds the newest event first, so inserting each one at the front turns the order
      // round.
      events.insert(events.begin(), event.eventID_);
    }
    player_.delayEventStock_.clear();
    return events;
  }

  static constexpr int kOrdinary = 0, kOther = 1, kStrong = 3;
  BusyGame busy_;
  Player& player_ = *busy_.game.player_;
  ShopMap& lane_ = *player_.museumShopMap_;
};

TEST_F(StewardTest, PaysForABranchAsLongAsThereIsMoney) {
  const Ref<StoreInfo> branch = lane_.stores_[0];
  data::StoreData& kind = branch->GetBaseModelData();
  const int price = kind.GetContinueCost(), plans = kind.GetNum();
  // The order matters, because the second round takes the branch off the lane. With the exact
  // price it stays and the money falls to 0; with one coin less it goes, the money is untouched
  // and its plan comes back.
  for (const int money : {price, price - 1}) {
    const bool stays = money == price;
    player_.AddMoney(MONEY_TYPE_OTHER, money - player_.GetMoney());
    branch->escapeMoney_ = 0;
    EndMonth(MonthClose::Leaving::BRANCH_WITHOUT_MONEY, branch);
    EXPECT_EQ(player_.GetMoney(), stays ? 0 : money);
    EXPECT_EQ(branch->escapeMoney_, stays ? branch->escapeMoneyMax_ : 0);
    EXPECT_EQ(lane_.stores_.Contains(branch), stays);
    EXPECT_EQ(kind.GetNum(), plans + !stays);
  }
}

TEST_F(StewardTest, HearsWhatIsSaidAboutRivals) {
  const auto& rivals = busy_.game.enemyStoreList_;
  EXPECT_EQ(TakeEvents(),
            (std::vector<int>{rivals[kOrdinary]->appearEvent_, data::EV_RIVAL_FIRST_UPPER}));
  Open(kOther);
  EXPECT_EQ(TakeEvents(), (std::vector<int>{rivals[kOther]->appearEvent_, data::EV_RIVAL_UPPER}));
  Open(kStrong);
  EXPECT_EQ(TakeEvents(), std::vector<int>{rivals[kStrong]->appearEvent_});

  EndMonth(MonthClose::Leaving::RIVAL_SATISFIED, lane_.stores_[1]);
  EXPECT_EQ(TakeEvents(), std::vector<int>{data::EV_RIVAL_ESCAPE});
  // With the first rival gone the second has moved up to index 1. Of the four shops, the branch
  // and three rivals, two are left in the end.
  EndMonth(MonthClose::Leaving::RIVAL_BEATEN, lane_.stores_[1]);
  EXPECT_EQ(TakeEvents(), std::vector<int>{rivals[kOther]->escapeEvent_});
  EXPECT_EQ(lane_.stores_.Size(), 2);
}

}  // namespace
}  // namespace brothwick
