#include <gtest/gtest.h>

#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// How the parts of the living shop meet.

HumanCustomer& Invite(BusyGame& busy) {
  const data::Customer& model = *busy.game.player_->GetRegion().GetEnableCustomer()[0];
  ShopMap& map = *busy.game.player_->mainShopMap_;
  return People::GetInstance().AddCustomer(model, map, map.GetAppearPos());
}

void SendAllHome() {
  for (const Ref<HumanCustomer>& guest : BusyGame::GetGuests()) guest->Home();
  EXPECT_TRUE(BusyGame::RunUntil([] { return BusyGame::GetGuests().IsEmpty(); }));
}

TEST(WorldTest, SomebodyWalksAcrossTheStreetAndLeaves) {
  BusyGame busy;
  SendAllHome();
  HumanCustomer& guest = Invite(busy);
  const Point start = guest.GetPosition();
  guest.Home();
  busy.Run(5);
  EXPECT_NE(guest.GetPosition(), start);
  EXPECT_TRUE(BusyGame::RunUntil([] { return BusyGame::GetGuests().IsEmpty(); }));
}

TEST(WorldTest, AGuestPaysEatsAndJudges) {
  BusyGame busy;
  SendAllHome();
  StoreInfo& shop = busy.GetShop();
  const int64_t money = busy.game.player_->GetMoney();
  HumanCustomer& guest = Invite(busy);
  const int64_t exp = guest.GetModel().exp_;
  const int price = shop.menu_[0]->GetSalePrice();
  guest.GoStore(shop);
  const int id = guest.id_;
  const auto isGone = [&] {
    return std::ranges::none_of(BusyGame::GetGuests(), [&](const auto& g) { return g->id_ == id; });
  };
  EXPECT_TRUE(busy.RunUntil([&] { return isGone() || guest.ticket_; }));
  ASSERT_FALSE(isGone()) << "He left without a ticket";
  EXPECT_GE(busy.game.player_->GetMoney(), money + price);
  EXPECT_TRUE(busy.RunUntil(
      [&] { return isGone() || guest.ticket_->state_ == RamenTicket::STATE_EAT_CUSTOMER; }));
  ASSERT_FALSE(isGone()) << "He never got his bowl";
  EXPECT_TRUE(busy.RunUntil(isGone));
  EXPECT_GT(busy.game.customerList_[guest.modelIndex_]->exp_, exp);
}

TEST(WorldTest, EveryNightEndsAndTheMorningBringsGuests) {
  BusyGame busy;
  for (int day = 0; day < 3; day++) {
    EXPECT_TRUE(busy.RunUntil([] { return BusyGame::GetGuests().Size() >= 3; }));
    EXPECT_TRUE(busy.RunUntil([] { return GameDate::GetNow().IsNightTime(); }));
    EXPECT_TRUE(busy.RunUntil([] { return GameDate::GetNow().IsNightEndTime(); }));
  }
  EXPECT_GT(busy.game.player_->count_[COUNT_GUEST_NUM], 5);
}

// What came in and went out by the books, since the company has been there.
int64_t SumAccounts(const Player& player) {
  int64_t sum = 0;
  for (int type = 0; type < MONEY_TYPE_END; type++) {
    const Player::Account& account = player.GetAccount(static_cast<MoneyType>(type));
    sum += account.income - account.expense;
  }
  return sum;
}

TEST(WorldTest, TheBooksAddUpMonthByMonth) {
  BusyGame busy;
  const Player& player = *busy.game.player_;
  const int64_t first = player.GetMoney() - SumAccounts(player);
  for (int month = 4; month <= 8; month++) {
    const int64_t sold = player.GetAccount(MONEY_TYPE_SALE).income;
    EXPECT_TRUE(busy.RunUntil([&] { return busy.game.date_.month != month; }));
    EXPECT_EQ(player.GetMoney(), first + SumAccounts(player));
    const StoreInfo::Books& closed = busy.GetShop().oldMonthly_[month - 1];
    EXPECT_EQ(closed.income, player.GetAccount(MONEY_TYPE_SALE).income - sold);
    EXPECT_GT(closed.guestNum, 0);
    EXPECT_GT(closed.costClerk, 0);
  }
}

// Plays on, and gives what is saved then.
ByteArray PlayOn(BusyGame& busy) {
  constexpr int kSeed = 7, kTicks = 1000;
  Lib::SetSeed(kSeed);
  busy.Run(kTicks);
  busy.game.SaveGame(SaveKind::Auto);
  return RecordStore(RS_SYSTEM).ReadRecord(RSSYS_AUTO1);
}

TEST(WorldTest, AGameThatWasSavedAtNoonGoesOnAsWithoutIt) {
  BusyGame busy;
  ASSERT_TRUE(busy.RunUntil([&] { return busy.game.date_.GetHour() == 12; }));
  EXPECT_GT(busy.GetGuests().Size(), 0);
  busy.game.SaveGame(SaveKind::Manual);
  const ByteArray straightOn = PlayOn(busy);
  busy.game.LoadGame({0, SaveKind::Manual});
  EXPECT_EQ(PlayOn(busy), straightOn);
}

}  // namespace
}  // namespace brothwick
