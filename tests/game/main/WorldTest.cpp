/*
 * Lets a whole shop run and checks what its parts do to each other: guests, clerks, regions,
 * popups, contests, accounts, story and saves. The tests put the date, the money or a flag just
 * before the moment that matters, let time pass with Run, RunUntil or a tick, and compare the
 * state before and after. World::Tick hands back scenes, which a test can inspect or pass on to
 * Steward::Answer. Each test makes its own BusyGame, while People and the list of guests are
 * reached through static functions.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/Contest.h"
#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/FixEvent.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/main/World.h"
#include "game/map/RivalSite.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// How the parts of the living shop meet.

HumanCustomer& Invite(BusyGame& busy) {
  // Takes the first enabled customer unchecked, so the region must have at least one.
  const data::Customer& model = *busy.game.player_->GetRegion().GetEnableCustomer()[0];
  ShopMap& map = *busy.game.player_->mainShopMap_;
  return People::GetInstance().AddCustomer(model, map, map.GetAppearPos());
}

// Goes by id and not by reference, so it can still be asked once the guest is gone.
bool IsHere(int id) {
  return std::ranges::any_of(BusyGame::GetGuests(), [&](const auto& g) { return g->id_ == id; });
}

TEST(WorldTest, SomebodyWalksAcrossTheStreetAndLeaves) {
  BusyGame busy;
  HumanCustomer& guest = Invite(busy);
  const Point start = guest.GetPosition();
  const int id = guest.id_;
  guest.Home();
  busy.Run(5);
  EXPECT_NE(guest.GetPosition(), start);
  EXPECT_TRUE(busy.RunUntil([&] { return !IsHere(id); }));
}

TEST(WorldTest, AGuestPaysEatsAndJudges) {
  BusyGame busy;
  const int64_t sales = busy.game.player_->GetAccount(MONEY_TYPE_SALE).income;
  HumanCustomer& guest = Invite(busy);
  // This refers to the guest's own field, so the lambdas below see the ticket as soon as he gets
  // it. It is valid only as long as he is, which is why they ask IsHere first and let || stop
  // there.
  const Ref<RamenTicket>& ticket = guest.ticket_;
  const data::Customer& model = guest.GetModel();
  const int64_t exp = model.exp_;
  const int id = guest.id_;
  guest.GoStore(busy.GetShop());
  EXPECT_TRUE(busy.RunUntil([&] { return !IsHere(id) || ticket; }));
  ASSERT_TRUE(IsHere(id)) << "He left without a ticket";
  // Others may pay in the meantime, so his price is only a lower bound.
  EXPECT_GE(busy.game.player_->GetAccount(MONEY_TYPE_SALE).income, sales + ticket->salePrice_);
  EXPECT_TRUE(busy.RunUntil(
      [&] { return !IsHere(id) || ticket->state_ == RamenTicket::STATE_EAT_CUSTOMER; }));
  ASSERT_TRUE(IsHere(id)) << "He never got his bowl";
  EXPECT_TRUE(busy.RunUntil([&] { return !IsHere(id); }));
  // The model is still read after he has left; only the guest himself is removed.
  EXPECT_GT(model.exp_, exp);
}

// He opens on the lane before anybody could save the game, and the story goes on.
TEST(WorldTest, TheStorySendsARival) {
  constexpr int kEvent = 1, kRival = 2, kMoney = 100;
  BusyGame busy;
  busy.Run(1);
  busy.game.eventList_[kEvent]->exeNum_ = 0;
  // The money stands behind the rival, so it arrives only if the script goes on after he has
  // opened.
  busy.game.eventList_[kEvent]->moveScript_ = {{data::FixEvent::EVENT_APPEAR_RIVAL, kRival},
                                               {data::FixEvent::EVENT_TYPE_GET_MONEY, kMoney}};
  Player& player = *busy.game.player_;
  const int64_t money = player.GetMoney();
  ASSERT_TRUE(player.StartEvent(kEvent));
  busy.Run(1);
  EXPECT_EQ(player.GetMoney(), money + kMoney);
  const StoreInfo& rival = *player.museumShopMap_->stores_.LastElement();
  ASSERT_TRUE(rival.IsEnemyStore());
  EXPECT_EQ(rival.enemyInfo_->modelID_, kRival);
  EXPECT_EQ(rival.enemyInfo_->GetModel().appearNum_, 1);
}

TEST(WorldTest, EveryNightEndsAndTheMorningBringsGuests) {
  BusyGame busy;
  for (int day = 0; day < 3; day++) {
    // The waits follow the course of a day: guests, night, the end of the night. Each round starts
    // where the last one ended, so the guests have to come back every morning.
    EXPECT_TRUE(busy.RunUntil([] { return BusyGame::GetGuests().Size() >= 3; }));
    EXPECT_TRUE(busy.RunUntil([] { return GameDate::GetNow().IsNightTime(); }));
    EXPECT_TRUE(busy.RunUntil([] { return GameDate::GetNow().IsNightEndTime(); }));
  }
  EXPECT_GT(busy.game.player_->count_[COUNT_GUEST_NUM], 5);
}

TEST(WorldTest, WhereTheSoupRunsOutMoreIsMade) {
  BusyGame busy;
  StoreInfo& shop = busy.GetShop();
  ASSERT_TRUE(busy.RunUntil([&] { return busy.game.date_.GetHour() == 9; }));
  // Emptied at nine, when the shop is at work, so that the guests counted from here on need new
  // soup.
  for (const Ptr<StoreInfo::Equip>& stove : shop.GetEquipChip(data::StoreEquip::TYPE_STOVE)) {
    for (StoreInfo::Equip::Obj& pot : stove->objects_) pot.count_ = 0;
  }
  const int guests = shop.monthly_.guestNum;
  ASSERT_TRUE(busy.RunUntil([&] { return busy.game.date_.GetHour() == 20; }));
  // One more guest would not be enough: at least two have to be counted after the pots were
  // emptied.
  EXPECT_GT(shop.monthly_.guestNum, guests + 1);
}

TEST(WorldTest, ADayOfWorkMakesTiredAndFindsOutWhatGuestsLike) {
  BusyGame busy;
  const auto& guests = busy.game.player_->GetRegion().GetEnableCustomer();
  ASSERT_TRUE(busy.RunUntil([&] { return busy.game.date_.GetHour() == 20; }));
  for (const Ptr<HumanClerk>& clerk : busy.GetShop().clerk_) {
    EXPECT_LT(clerk->GetPhysicalRatio(), 100) << clerk->mainCategory_;
  }
  // Which guest's taste is found out is left to chance, so one of them is enough.
  EXPECT_TRUE(std::ranges::any_of(guests, [](const auto& guest) { return guest->likeFound_ > 0; }));
}

TEST(WorldTest, PeopleGrowTiredOfAShopThatStays) {
  BusyGame busy;
  data::Region &home = busy.game.player_->GetRegion(), &away = *busy.game.regionList_[1];
  away.find_ = Lib::YES;
  // Exactly 100, so that any recovery shows as a value above it.
  away.vibrancy_ = away.appetite_ = 100;
  const int vibrancy = home.vibrancy_, appetite = home.appetite_;
  // One step before ten o'clock, so that a single Run(1) crosses the hour and the loss is exactly
  // one point.
  busy.game.date_.second = 10 * TIME_HOUR - 1;
  busy.Run(1);
  EXPECT_EQ(home.vibrancy_, vibrancy - 1);
  EXPECT_EQ(home.appetite_, appetite - 1);
  EXPECT_GT(away.vibrancy_, 100);
  EXPECT_GT(away.appetite_, 100);
}

TEST(WorldTest, EachMorningNamesAWorryIfThereIsOne) {
  BusyGame busy;
  Player& player = *busy.game.player_;
  data::Region& home = player.GetRegion();
  busy.game.regionList_[1]->find_ = Lib::YES;
  const int64_t money = player.GetMoney();
  const struct {
    const char* name;
    int64_t money;
    int month, vibrancy;
    bool isTold;
  } cases[] = {{"none", money, 4, home.vibrancyDef_, false},
               {"a tired street", money, 4, home.vibrancyDef_ / 3, true},
               {"a contest", money, 11, home.vibrancyDef_, true},
               {"no contest in the first May", money, 5, home.vibrancyDef_, false},
               {"a debt", -1, 4, home.vibrancyDef_, true}};
  for (const auto& test : cases) {
    // AddMoney takes a difference, so this sets the sum whatever the last case left: from 500 to
    // -1 it adds -501.
    player.AddMoney(MONEY_TYPE_OTHER, test.money - player.GetMoney());
    home.vibrancy_ = test.vibrancy;
    busy.game.date_.month = test.month;
    // Set anew for each case, because the tick below carries the clock past seven.
    busy.game.date_.second = 7 * TIME_HOUR - 1;
    // A popup left over from the case before would count as told.
    busy.game.RemoveAllPopup();
    World::Tick(0);
    EXPECT_EQ(busy.game.IsPopupShown(Popups::Place::Elsewhere), test.isTold) << test.name;
  }
}

// Though half of the story is due at once. Only the first lessons can't wait.
TEST(WorldTest, TalkLeavesRoomToPlay) {
  BusyGame busy;
  Player& player = *busy.game.player_;
  player.count_.fill(10'000);
  // Events without a termScript_ get 1 and all others 0, so only those with a condition are still
  // to come, and the high counts above meet many of these at once.
  for (const auto& event : busy.game.eventList_) event->exeNum_ = event->termScript_.Length() == 0;
  int stops = 0, mostInARow = 0;
  bool wasStopped = false;
  while (!busy.game.date_.IsNightTime()) {
    const bool isStopped = !Steward::Tick().IsEmpty();
    // Counts only the step from running to stopped. std::exchange gives the last state and stores
    // the new one, so stopped, stopped, running, stopped makes two stops, not three.
    stops += !std::exchange(wasStopped, isStopped) && isStopped;
    mostInARow = std::max(mostInARow, player.pace_.GetStopsInARow());
  }
  EXPECT_GT(stops, 10);
  EXPECT_LE(mostInARow, 2);
}

// A guest who still eats holds up the clock, but not what is shown above it.
// From seven to eleven at night are 16 hours, so the last one passes in the next morning.
TEST(WorldTest, ItemsInUseRestAtNight) {
  BusyGame busy;
  Player& player = *busy.game.player_;
  data::ItemData& item = *busy.game.itemList_[0];
  item.effectTime_ = 17;
  player.AddUseItem(item);
  EXPECT_TRUE(busy.RunUntil([&] { return player.GetUseItems().IsEmpty(); }));
  // The next morning already belongs to month 5. If the hours of the night were counted as well,
  // the 17 would be used up before it came.
  EXPECT_EQ(busy.game.date_.month, 5);
  EXPECT_EQ(busy.game.date_.GetHour(), 8);
}

TEST(WorldTest, PointsOfJudgesFadeAtNightToo) {
  constexpr int kLife = 11;
  BusyGame busy;
  ReviewRun& review = busy.game.player_->review_;
  // Somebody has to be eating, for only then does the clock stay at eleven while the frames go on.
  ASSERT_TRUE(busy.RunUntil([&] {
    return std::ranges::any_of(busy.GetGuests(), [](const auto& guest) {
      return guest->ticket_ && guest->ticket_->state_ == RamenTicket::STATE_EAT_CUSTOMER;
    });
  }));
  busy.game.date_.second = 23 * TIME_HOUR;
  review.AddReviewPoint(50);
  busy.Run(kLife);
  // Shows that the clock really stood still, so the points can't have faded by the hour.
  EXPECT_EQ(busy.game.date_.second, 23 * TIME_HOUR);
  EXPECT_TRUE(review.reviewEffect_.IsEmpty());
}

// What came in and went out by the books, since the company has been there.
int64_t SumAccounts(const Player& player) {
  int64_t sum = 0;
  // MONEY_TYPE_END is the number of types, so a type added before it is summed up too.
  for (int type = 0; type < MONEY_TYPE_END; type++) {
    const Player::Account& account = player.GetAccount(static_cast<MoneyType>(type));
    sum += account.income - account.expense;
  }
  return sum;
}

TEST(WorldTest, ContestsCallOnlyThoseWhomTheyConcern) {
  BusyGame busy;
  SkipStory();
  Player& player = *busy.game.player_;
  constexpr int kEntry = 5, kResults = 6;  // months
  const struct {
    const char* name;
    int month;
    bool isEntered, isCalled;
    bool isWon = false;  // each of them
  } cases[] = {{"an invitation", kEntry, false, true},
               {"no results without an entry", kResults, false, false},
               {"results", kResults, true, true},
               {"no invitation when all are won", kEntry, false, false, true}};
  for (const auto& c : cases) {
    busy.game.date_ = {2, c.month, 15 * TIME_HOUR};
    player.yearEventFlag_ = {true, true};
    // An index into the contests, where -1 means that none was entered.
    player.contestEntryIndex_ = c.isEntered ? 0 : -1;
    for (const auto& contest : busy.game.contestList_) {
      // Written in every case, not only where all are won, so that no case depends on the one
      // before.
      for (auto& level : contest->block_) level.clear_ = Lib::ToFlag(c.isWon);
    }
    // The scenes are only looked at and not answered, so no contest begins here.
    const bool isCalled = std::ranges::any_of(World::Tick(0).scenes, [](const WorldScene& scene) {
      return std::holds_alternative<ContestScene>(scene);
    });
    EXPECT_EQ(isCalled, c.isCalled) << c.name;
  }
}

TEST(WorldTest, TheBooksAddUpMonthByMonth) {
  BusyGame busy;
  const Player& player = *busy.game.player_;
  // The money the company began with isn't in the books. What is left over here must stay the
  // same, so money = first + sum holds at the end of each month.
  const int64_t first = player.GetMoney() - SumAccounts(player);
  for (int month = 4; month <= 8; month++) {
    const int64_t sold = player.GetAccount(MONEY_TYPE_SALE).income;
    // Stops as soon as the month changes, so that what was sold since the last stop is what the
    // closed month has in its books.
    EXPECT_TRUE(busy.RunUntil([&] { return busy.game.date_.month != month; }));
    EXPECT_EQ(player.GetMoney(), first + SumAccounts(player));
    // Months count from 1 and the array from 0: April, month 4, lies at index 3.
    const StoreInfo::Books& closed = busy.GetShop().oldMonthly_[month - 1];
    EXPECT_EQ(closed.income, player.GetAccount(MONEY_TYPE_SALE).income - sold);
    EXPECT_GT(closed.guestNum, 0);
    EXPECT_GT(closed.costClerk, 0);
  }
}

TEST(WorldTest, TheFinalResultComesOnceAndTheGameGoesOn) {
  BusyGame busy;
  GameDate& date = busy.game.date_;
  int results = 0;
  for (const int year : {GameDate::kLastYear, GameDate::kLastYear + 1, GameDate::kLastYear + 2}) {
    // Jumps to an evening in March and plays until May, which takes in the turn of the business
    // year without playing all twelve months.
    for (date = {year, 3, 20 * TIME_HOUR}; date.month < 5;) {
      for (const WorldScene& scene : World::Tick().scenes) {
        if (std::holds_alternative<ClearPointScene>(scene)) results++;
        Steward::Answer(scene);
      }
    }
    // The count is carried on through the years: 0, 1 and 1. The last 1 shows that the result
    // doesn't come a second time.
    EXPECT_EQ(results, year > GameDate::kLastYear ? 1 : 0) << year;
  }
}

// Both maps are open, a rival has come, judges are on their way, and everybody talks of the shop.
void FillTown(BusyGame& busy) {
  Player& player = *busy.game.player_;
  for (const EventFlag flag : {FLAG_MAP_CHANGE, FLAG_OPEN_ECONOMY_OK}) player.EventFlagOn(flag);
  ShopMap& lane = *player.museumShopMap_;
  lane.BuildEnemyStore(*RivalSite::Find(lane, *busy.game.enemyStoreList_[0]));
  lane.UpdataMapInfo();
  StoreInfo& branch = *lane.stores_[0];
  branch.AddMenu(BusyGame::MakeRamen());
  // The remainder puts clerk 2 into category 0 and clerk 3 into category 1, so that the branch has
  // one of each.
  for (const int clerk : {2, 3}) {
    branch.AddClerk(busy.game.clerkList_[clerk]->clerk_).mainCategory_ =
        static_cast<HumanClerk::Category>(clerk % 2);
  }
  branch.SoupCharge();
  player.review_.InitReviewState(0);
  BusyGame::GetShop().ExeFever();
}

// Saved at all hours of a month, from one to the next, while the main shop moves now and then.
TEST(WorldTest, AGameThatWasSavedGoesOnAsWithoutIt) {
  constexpr int kSaves = 24, kTicks = 211;
  BusyGame busy;
  FillTown(busy);
  // Plays one part and returns the bytes it was saved as. The seed depends on the part alone, so
  // both passes draw the same random numbers.
  const auto playOn = [&](int part) {
    Lib::SetSeed(part);
    busy.Run(kTicks);
    // Parts 4, 9, 14, 19 and 24 end with a move, to regions 1, 0, 2, 1 and 0.
    if (part % 5 == 4) busy.game.player_->ChangeRegion(part % 3);
    busy.game.SaveGame(SaveKind::Auto);
    return RecordStore(RS_SYSTEM).ReadRecord(RSSYS_AUTO1);
  };
  std::vector<ByteArray> saved;
  for (int part = 0; part <= kSaves; part++) saved.push_back(playOn(part));
  // Makes sure that the 25 parts of 211 ticks went beyond the end of the first month; otherwise
  // the saves would not cover its close.
  EXPECT_EQ(busy.game.date_.month, 5);
  for (int part = 1; part <= kSaves; part++) {
    // playOn overwrites this record each time, so the state before the part is put back first. A
    // field that is missing from the save shows up as a difference in the bytes after the part.
    RecordStore(RS_SYSTEM).WriteRecord(RSSYS_AUTO1, saved[part - 1]);
    busy.game.LoadGame({0, SaveKind::Auto});
    EXPECT_EQ(playOn(part), saved[part]) << part;
  }
}

}  // namespace
}  // namespace brothwick
