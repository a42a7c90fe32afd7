/*
 * Presses random keys and taps through a long game and checks that nothing is lost, gained twice
 * or paid twice. Sums that should never change are taken once after the setup and compared
 * whenever the map is on top; after each press the upkeep must have grown by just what a closed
 * month costs. Leaving for the title and loading a save is part of the play, and the sums must
 * survive that too. A game ends after a thousand acts, when the host quits or at the first
 * failure.
 */
#include <gtest/gtest.h>
#include <random>

#include "framework/io/RecordStore.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/Rank.h"
#include "game/forms/SubForm.h"
#include "game/shell/TitleForm.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// An ordinary offer taken twice at 3 points adds 6. In an extension each line has its own price:
// with lines at 1, 2 and 4 points and two of them taken, it adds 3.
int GetSpentPoints(const data::Rank& rank) {
  int points = 0;
  for (const data::Rank::Data& offer : rank.data_) {
    if (!rank.IsExtension()) points += offer.getNum_ * offer.GetPointCost();
    for (int line = 0; rank.IsExtension() && line < offer.line_; line++) {
      points += rank.lines_[line].pointCost;
    }
  }
  return points;
}

// Adds up how often offers were taken, not how many: one taken three times counts 3.
int CountTaken(data::Rank::Type type) {
  int taken = 0;
  for (const auto& rank : DataTables::GetInstance().rankList_) {
    if (rank->type_ != type) continue;
    for (const data::Rank::Data& offer : rank->data_) taken += offer.getNum_;
  }
  return taken;
}

// What stays the same whatever the player does, as long as nothing is lost or comes twice.
struct Accounts {
  Accounts() {
    const DataTables& tables = DataTables::GetInstance();
    const Player& player = Player::GetInstance();
    for (int type = 0; type < MONEY_TYPE_END; type++) {
      const Player::Account& account = player.GetAccount(static_cast<MoneyType>(type));
      // Adding expenses and taking off income leads back to the opening sum: 100 with 30 earned
      // and 20 spent leaves 110, and 110 + 20 - 30 is 100.
      money += account.expense - account.income;
    }
    // Ranks still waiting in managementRankUpNum_ have not paid out yet. At rank 5 with one
    // waiting, four ranks count, so 8 points are taken off those in hand and those spent.
    const int ranks = player.managementRank_ - player.managementRankUpNum_;
    rankPoints = player.managementRankPoint_ - 2 * ranks;
    for (const auto& rank : tables.rankList_) rankPoints += GetSpentPoints(*rank);
    researchRoom =
        player.GetResearchPointMax() - 10 * ranks - 10 * CountTaken(data::Rank::TYPE_POINT_UP);
    // Each branch granted by a rank is taken off again, so a grant raises stock and deduction
    // alike, and building one moves it from the stock to the lane.
    branches = -CountTaken(data::Rank::TYPE_STORE_ADD);
    for (const auto& kind : tables.storeDataList_) branches += kind->GetNum();
    // Who has appeared must be either defeated or still in the lane: with 3 appearances, 1 defeat
    // and 2 shops standing, the sum is 0.
    rivals = -player.defeatRival_;
    for (const auto& rival : tables.enemyStoreList_) rivals += rival->appearNum_;
    for (const Ref<StoreInfo>& shop : player.museumShopMap_->stores_) {
      if (shop->IsEnemyStore()) rivals--;
      if (!shop->IsEnemyStore() && !shop->clerk_.IsEmpty()) branches++;  // it has opened
    }
  }

  int64_t money = Player::GetInstance().GetMoney();  // before the first sale
  int rankPoints = 0, researchRoom = 0;              // of a company without a rank
  int branches = 0;                                  // with those that can still be built
  int rivals = 0;                                    // who have vanished without a word

  friend bool operator==(const Accounts&, const Accounts&) = default;
  // The test library prints both sides with this when they differ, which shows the sum that went
  // wrong.
  friend std::ostream& operator<<(std::ostream& out, const Accounts& sums) {
    return out << sums.money << " G, " << sums.rankPoints << " rank points, " << sums.researchRoom
               << " research points, " << sums.branches << " branches, " << sums.rivals
               << " rivals";
  }
};

// Presses and taps without a thought through years in which ranks are gained and shops close, and
// leaves in the middle of anything. Equal seeds do the same.
class RestlessOwner : public RunningLane {
 public:
  explicit RestlessOwner(int seed) : dice_(seed) {
    Lib::SetSeed(seed);
    for (const EventFlag flag : {FLAG_OPEN_CREATE, FLAG_APPEAR_RIVAL_STORE}) {
      GetPlayer().EventFlagOn(flag);
    }
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, 1'000'000);
    GetPlayer().GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    GetLane().OpenBranch(*GetLane().stores_[0]);
    // Half of the games start in the last year, so that its end comes within reach.
    if (Draw(2) == 0) data.date_.year = GameDate::kLastYear;
    // Return counts on this save when there is no automatic one.
    data.SaveGame(SaveKind::Manual);
    // Taken last, because the money, the menu and the branch above belong to the starting state.
    accounts_ = Accounts();
  }

  void Act() {
    if (IsOnMap()) {
      // Compared only with the map on top, as an open window may be halfway through a change. It
      // comes before the save, so a state that fails is the last one played.
      EXPECT_EQ(Accounts(), accounts_);
      if (Draw(20) == 0) data.SaveGame(SaveKind::Manual);
      if (Draw(10) == 0) SendTrouble();
      if (Draw(10) == 0) HurryToNight();
    }
    if (Draw(60) == 0) Leave();
    Press();
    // After quitting there is no game left to look at, so this comes before the forms are asked.
    if (host.HasQuit()) return;
    if (game.forms.GetDownForm()->GetId() != FORMID_GAME) Return();  // he has gone to the title
    CheckUpkeep();
  }

 private:
  int Draw(int number) { return std::uniform_int_distribution(0, number - 1)(dice_); }
  bool IsOnMap() const { return game.forms.GetTopForm()->GetId() == FORMID_GAME; }

  void Press() {
    // Repeated names weigh more: SELECT comes up in 4 of 12 draws and SOFT2 in 2.
    constexpr const char* kKeys[] = {"SELECT", "SELECT", "SELECT", "SELECT", "SOFT2", "SOFT2",
                                     "SOFT1",  "UP",     "DOWN",   "LEFT",   "RIGHT", "3"};
    const std::string place = std::to_string(Draw(480)) + " " + std::to_string(Draw(520));
    host.GetScript().Add(Draw(4) == 0 ? "tap " + place
                                      : std::string("key ") + kKeys[Draw(std::size(kKeys))]);
    Run(2 + Draw(9));
  }

  // Only causes are set here, such as a shop's money or a rank's experience; what follows from
  // them is left to the game, whose bookkeeping is under test.
  void SendTrouble() {
    for (const Ref<StoreInfo>& shop : GetLane().stores_) {
      if (Draw(3) == 0) shop->escapeMoney_ = 1;
      if (shop->IsEnemyStore() && Draw(4) == 0) shop->enemyInfo_->satisfactionMoney_ = INT_MAX;
    }
    if (Draw(2) == 0) GetPlayer().AddManagementExp(Draw(2000));
    if (Draw(2) == 0) {
      GetPlayer().sentRival_ = data.enemyStoreList_[Draw(data.enemyStoreList_.Size())];
    }
  }

  void HurryToNight() {
    // Jumps to one of the last three minutes of the week. From 22 o'clock on nothing happens, so
    // the clock is not put back.
    if (data.date_.GetHour() < 22) data.date_.second = TIME_WEEK - 1 - Draw(3) * TIME_MINUTE;
  }

  void Leave() {
    game.forms.ChangeCurrentForm(MakeRef<TitleForm>());
    Play("frames 3");
    Return();
  }

  // To the game as he has saved it, or as it has saved itself.
  void Return() {
    const SaveSlot own{0, SaveKind::Manual}, automatic{0, SaveKind::Auto};
    const bool isThere = RecordStore(RS_SYSTEM).ExistRecord(automatic.GetRecord());
    data.LoadGame(isThere && Draw(2) == 0 ? automatic : own);
    // The loaded game may be in another month with other expenses. Without reading both again,
    // CheckUpkeep would take the jump for a month's end or a payment. The accounts are kept, since
    // they must hold for any save.
    month_ = data.date_.month;
    upkeep_ = GetUpkeep();
    game.forms.ChangeCurrentForm(MakeRef<GameForm>());
    Play("frames 9");
  }

  static int64_t GetUpkeep() { return GetPlayer().GetAccount(MONEY_TYPE_RAMEN_COST).expense; }

  // A month is paid when the next one begins, and only then.
  void CheckUpkeep() {
    int64_t due = 0;
    // The exchange yields the month of the last check and stores the present one; while they are
    // equal, nothing is due.
    if (const int closed = std::exchange(month_, data.date_.month); closed != month_) {
      for (const Ref<ShopMap>& map : GetPlayer().GetShopMaps()) {
        for (const Ref<StoreInfo>& shop : map->stores_) {
          // Months count from 1 and the books from 0, so closing month 4 reads entry 3.
          const StoreInfo::Books& books = shop->oldMonthly_[closed - 1];
          if (!shop->IsEnemyStore()) due += books.costRamen + books.costClerk;
        }
        for (const Ptr<ShopBuild>& build : map->builds_) due += build->GetModel().GetRunningCost();
      }
    }
    const int64_t before = std::exchange(upkeep_, GetUpkeep());
    // Fails both when a month's end is not charged in full and when anything is charged within a
    // month.
    EXPECT_EQ(upkeep_ - before, due);
  }

  std::mt19937 dice_;
  Accounts accounts_;
  int month_ = data.date_.month;
  // Right for the first check only if the setup has charged no upkeep.
  int64_t upkeep_ = 0;
};

class RestlessOwnerTest : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Games, RestlessOwnerTest, testing::Range(0, 4));

TEST_P(RestlessOwnerTest, GetsAndPaysEverythingOnce) {
  testing::internal::CaptureStderr();  // where the game tells of windows that it could not draw
  RestlessOwner player(GetParam());
  // A failed check stops the game at once, so the trace names the act in which it went wrong.
  for (int deed = 0; deed < 1000 && !player.host.HasQuit() && !HasFailure(); deed++) {
    SCOPED_TRACE(deed);
    player.Act();
  }
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

}  // namespace
}  // namespace brothwick
