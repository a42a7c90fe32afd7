/*
 * Checks what a rival's shop yields when it goes and what becomes of its guests. SplitReward is
 * tried alone on cutting an amount into pieces; for the rest, the fixture opens a rival in a busy
 * game, so that Spoils::Take can be measured against the money, experience and goods counted
 * before it. The last test fills the rival's shop, removes it in one of two ways and lets the game
 * run until those guests are gone.
 */
#include <gtest/gtest.h>
#include <numeric>

#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/ItemData.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/RivalSite.h"
#include "game/map/ShopMap.h"
#include "game/player/Spoils.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

TEST(SplitRewardTest, PiecesAreEqualButForTheLast) {
  struct {
    // A piece is a multiple of the unit, raised until no more than the allowed number is needed.
    // 250'000 would make 25 pieces of 10'000, so they become 20'000: twelve full ones and a last
    // one of 10'000. For 1'200 in at most 5, pieces of 200 would still be 6, so they are 300.
    int amount, unit, most, pieces, first, last;
  } cases[] = {
      {250'000, 10'000, 20, 13, 20'000, 10'000},
      {200'000, 10'000, 20, 20, 10'000, 10'000},
      {200'001, 10'000, 20, 11, 20'000, 1},
      {9'999, 10'000, 20, 1, 9'999, 9'999},
      {1'200, 100, 5, 4, 300, 300},
  };
  for (const auto& c : cases) {
    const Vector<int> pieces = SplitReward(c.amount, c.unit, c.most);
    ASSERT_EQ(pieces.Size(), c.pieces) << c.amount;
    EXPECT_EQ(pieces[0], c.first) << c.amount;
    EXPECT_EQ(pieces.LastElement(), c.last) << c.amount;
    EXPECT_EQ(std::accumulate(pieces.begin(), pieces.end(), 0), c.amount);
  }
  // Nothing to split gives no pieces, not one piece of 0.
  EXPECT_TRUE(SplitReward(0, 100).IsEmpty());
}

class SpoilsTest : public testing::Test {
 protected:
  static constexpr int kRival = 0;

  SpoilsTest() {
    player_.EventFlagOn(FLAG_MAP_CHANGE);
    // Both ends are equal, which leaves nothing to chance in the amounts expected below.
    model_.getMoney_ = {700, 700};
    model_.getExp_ = {20, 20};
  }

  StoreInfo& OpenRival() {
    // The hall must have a free site for the model, as the result of Find is used straight away.
    StoreInfo& rival = hall_.BuildEnemyStore(*RivalSite::Find(hall_, model_));
    hall_.UpdataMapInfo();
    return rival;
  }

  // Each reference is taken from a member above it, so the order of these four matters.
  BusyGame busy_;
  Player& player_ = *busy_.game.player_;
  ShopMap& hall_ = *player_.museumShopMap_;
  data::EnemyStoreModel& model_ = *busy_.game.enemyStoreList_[kRival];
};

// Counts what came into the company, in the numbers that a casket can change.
int64_t CountGoods() {
  // A casket may hold different things, so they go into one sum that can be compared with the
  // numbers in the caskets. Money and experience are left out, being checked on their own.
  const DataTables& tables = DataTables::GetInstance();
  int64_t count = Player::GetInstance().GetResearchPoint() + Player::GetInstance().GetMedalNum();
  for (const auto& item : tables.itemList_) count += item->GetNum();
  for (const auto& topping : tables.toppingList_) count += topping->GetNum();
  return count;
}

TEST_F(SpoilsTest, TheCompanyHasAllOfItAtOnce) {
  struct {
    const char* name;
    std::optional<WonBattle> battle;
    // Without a battle a quarter of the money is paid, 700 / 4 = 175, and the 20 experience stay
    // as they are. A battle pays all 700, while its value moves the experience to 50 or 15.
    int money, experience;
  } cases[] = {
      {"gone broke", {}, 175, 20}, {"bad ramen", {{0}}, 700, 50}, {"the best", {{3}}, 700, 15}};
  model_.getCasketNum_ = {2, 2};
  for (const auto& c : cases) {
    const int64_t money = player_.GetMoney(), goods = CountGoods();
    player_.managementRank_ = 10;
    // Experience is measured by what is missing to the next rank. No case may reach that rank, or
    // the difference would no longer be the gain.
    const int64_t missing = player_.GetManagementNextExp();
    const Spoils spoils = Spoils::Take(OpenRival(), c.battle);
    EXPECT_EQ(player_.GetMoney(), money + c.money) << c.name;
    EXPECT_EQ(player_.GetManagementNextExp(), missing - c.experience) << c.name;
    EXPECT_EQ(spoils.experience, c.experience) << c.name;
    ASSERT_EQ(spoils.caskets.Size(), 2) << c.name;
    const int won = spoils.caskets[0].content.num + spoils.caskets[1].content.num;
    EXPECT_EQ(CountGoods(), goods + won) << c.name;
    // The rival's shop is gone and one store remains, so the next case can open him again.
    EXPECT_EQ(hall_.stores_.Size(), 1) << c.name;
  }
}

// By day, with somebody at his bowl and others in the line.
class LeavingShopTest : public SpoilsTest, public testing::WithParamInterface<bool> {};

TEST_P(LeavingShopTest, NobodyStaysBehind) {
  StoreInfo& rival = OpenRival();
  busy_.game.date_.second = 10 * TIME_HOUR;
  const auto& models = busy_.game.customerList_;
  // Ids are kept and not references, for the guests are expected to disappear.
  std::vector<int> guests;
  for (int i = 0; i < 12; i++) {
    HumanCustomer& guest =
        People::GetInstance().AddCustomer(*models[i], hall_, hall_.GetAppearPos());
    guest.GoStore(rival);
    guests.push_back(guest.id_);
  }
  const auto isEating = [](const Ptr<HumanCustomer>& guest) {
    return guest->ticket_ && guest->ticket_->state_ == RamenTicket::STATE_EAT_CUSTOMER;
  };
  // Both must be true at the same moment, someone eating and someone in line; otherwise the rest
  // would prove little.
  ASSERT_TRUE(busy_.RunUntil([&] {
    return std::ranges::any_of(rival.line_.GetGuests(), isEating) && rival.line_.GetLast() > 0;
  }));
  if (GetParam()) {
    Spoils::Take(rival);
  } else {
    hall_.CloseStore(rival);
    // The map info is updated by hand after a plain closing; after Take, the test has nothing more
    // to call.
    hall_.UpdataMapInfo();
  }
  const auto isHere = [&](const Ref<HumanCustomer>& guest) {
    return std::ranges::find(guests, guest->id_) != guests.end();
  };
  // Only the twelve ids count, so other guests may come and go meanwhile.
  EXPECT_TRUE(busy_.RunUntil([&] { return std::ranges::none_of(busy_.GetGuests(), isHere); }));
}

INSTANTIATE_TEST_SUITE_P(BeatenOrNot, LeavingShopTest, testing::Bool());

}  // namespace
}  // namespace brothwick
