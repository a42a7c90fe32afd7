/*
 * Lets a player with random deeds loose on the windows of a growing company and checks after his
 * deeds that nothing got lost and that money paid for what was bought. Each round opens a window,
 * plays in it until all windows are closed, and then lets the shops run while the map is inspected
 * for faults. Estate and Purchases are snapshots of the whole company, taken before and after a
 * deed and compared. At the end every shop that lacks nothing has to serve somebody. All choices
 * come from seeded dice, so a failing seed can be played again.
 */
#include <gtest/gtest.h>
#include <map>
#include <random>
#include <set>

#include "game/data/Bowl.h"
#include "game/data/ClerkModel.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/data/StoreParts.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/ShopLack.h"
#include "game/player/Furnishing.h"
#include "game/player/Hiring.h"
#include "game/screens/company/RankBonus.h"
#include "game/screens/shops/BowlChoice.h"
#include "game/screens/shops/BuildCombos.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/shops/ChipInfo.h"
#include "game/screens/shops/MenuEdit.h"
#include "game/screens/shops/StoreEdit.h"
#include "game/screens/shops/StoreList.h"
#include "game/screens/staff/AllClerks.h"
#include "game/screens/staff/ClerkList.h"
#include "game/screens/world/InvestEnd.h"
#include "game/screens/world/Investments.h"
#include "game/screens/world/RegionInfo.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/Inspector.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

Player& GetPlayer() { return Player::GetInstance(); }
const DataTables& GetTables() { return DataTables::GetInstance(); }

// All that the company has, wherever it is. No window makes any of it more or less, but for money.
struct Estate {
  // Appliances and toppings are counted at the index of their row and then found by model number
  // or id, so both tables have to stand in the order of these numbers.
  Estate() {
    for (const auto& row : GetTables().storeEquipList_) appliances.push_back(row->GetNum());
    for (const auto& row : GetTables().toppingList_) {
      // Bought pieces are taken out, so that buying doesn't change the sum. With 5 in stock and 2
      // bought it is 3, and after buying one more 6 - 3 is still 3.
      toppings.push_back(row->GetNum() - row->buyCount_);
    }
    const auto count = [&](const Ref<RamenRecipe>& ramen) {
      recipes.insert(ramen.get());
      // A topping on a ramen counts like one in stock. Putting it there takes one from the stock
      // and adds one here, and the sum stays.
      for (const auto& topping : ramen->topping_) toppings[topping.id_]++;
    };
    for (const auto& ramen : GetPlayer().ramenRecipe_) count(ramen);
    for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
      for (const Ptr<ShopChip>& chip : shop->equipChips_) {
        // An empty place has the model -1, which must not be used as an index.
        const int model = chip->store_->equip_->modelID_;
        if (model != -1) appliances[model]++;
      }
      for (const auto& topping : shop->sideMenu_) toppings[topping->id_]++;
      for (const auto& ramen : shop->menu_) count(ramen);
    }
    // There are always enough of those that come with a shop.
    for (const auto& row : GetTables().storeEquipList_) {
      // Set to 0 in both snapshots, these can't make them differ.
      if (!row->IsNumLimit()) appliances[row->id_] = 0;
    }
  }

  std::vector<int> appliances, toppings;
  std::set<const RamenRecipe*> recipes;
};

// What the player can buy in these windows, as he has it now.
struct Purchases {
  // The members have got their first values from below before this body runs, so money and region
  // are known and goods can be added to from 0.
  Purchases() {
    for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
      for (const Ptr<HumanClerk>& clerk : shop->clerk_) staff.insert(clerk->id_);
      interiors[shop.get()] = shop->pattern_;
      for (const auto& ramen : shop->menu_) Count(*ramen);
    }
    for (const auto& ramen : GetPlayer().ramenRecipe_) Count(*ramen);
    for (const auto& plan : GetTables().investmentList_) plans.push_back(plan->IsExe());
    Count(GetTables().itemList_);
    Count(GetTables().toppingList_);
  }

  // Of all that was not there before.
  int64_t GetPrice(const Purchases& before) const {
    // To be called on the later snapshot, right after it was taken: shops, clerks and prices are
    // read from the game as it is now, not from the snapshot.
    int64_t price = 0;
    // With a new region its cost is the whole price, and nothing else is compared for that frame.
    if (region != before.region) return GetPlayer().GetRegion().cost_;
    for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
      for (const Ptr<HumanClerk>& clerk : shop->clerk_) {
        // Clerks are told by their id over all shops, so one who merely moves to another shop
        // costs nothing.
        if (!before.staff.contains(clerk->id_)) price += clerk->clerk_->contractMoney_;
      }
      const auto interior = before.interiors.find(shop.get());
      // A shop that is new since the earlier snapshot has no interior to compare with, and the
      // loop ends before its first round.
      for (int part = 0; interior != before.interiors.end() && part < data::ID_ALL; part++) {
        if (interior->second[part] == shop->pattern_[part]) continue;
        // A changed part costs the price of its new pattern, and nothing is given back for the old
        // one.
        price += Furnishing::GetPrice(*shop, *GetTables().storePartsList_[shop->pattern_[part]]);
      }
    }
    for (int i = 0; i < GetTables().investmentList_.Size(); i++) {
      const data::Invest& plan = *GetTables().investmentList_[i];
      const bool isMoney = plan.GetCostType() == data::Invest::COST_TYPE_MONEY;
      // A plan counts once, in the snapshot where it is first carried out. Plans that are paid for
      // in another way than with money are left out.
      if (plans[i] && !before.plans[i] && isMoney) price += plan.GetCost();
    }
    // goods is a running total, so the difference is what was bought in between: 300 before and
    // 450 now make 150.
    return price + goods - before.goods;
  }

  int64_t money = GetPlayer().GetMoney();
  int region = GetPlayer().regionIndex_;
  std::set<int> staff;
  std::map<const StoreInfo*, Array<int>> interiors;
  std::vector<bool> plans;
  int64_t goods = 0;  // all that was ever bought, and the packets that are in ramen

 private:
  void Count(const RamenRecipe& ramen) {
    // A ramen contains the packets it was made of, and their price is counted with it. Noodles or
    // soup without a packet add nothing.
    if (const auto packet = ramen.noodles_.GetModel()) goods += packet->ShopPrice();
    if (const auto packet = ramen.soup_.GetModel()) goods += packet->ShopPrice();
  }
  template <class Table>
  void Count(const Table& table) {
    for (const auto& row : table) {
      // The count becomes 64 bits wide before it is multiplied, so that a large total doesn't
      // overflow. What is sold for medals costs no money and is passed over.
      if (!row->IsShopPriceTypeMedal()) goods += int64_t{row->buyCount_} * row->GetShopBuyPrice();
    }
  }
};

// Opens everything that a growing company has, presses and taps without a thought, and lets his
// shops run in between. Equal seeds do the same.
class RestlessManager : public RunningLane {
 public:
  explicit RestlessManager(int seed) : dice_(seed) {
    // The game has dice of its own. Without this line equal seeds would repeat the player's deeds,
    // but not what the game makes of them.
    Lib::SetSeed(seed);
    Player& player = GetPlayer();
    for (const EventFlag flag : {FLAG_OPEN_CREATE, FLAG_RANK_BONUS}) player.EventFlagOn(flag);
    // That is 0, 200,000 or 400,000 more, so some games are poor and others rich.
    player.AddMoney(MONEY_TYPE_OTHER, Draw(3) * 200'000);
    player.state_[STATE_POINT] = 100'000;  // who can hold no more is given toppings
    player.AddResearchPoint(1000);
    player.state_[STATE_LINE_FLOOR] = 4;
    player.state_[STATE_INVEST_NUM] = 3;
    player.managementRankPoint_ = 20;
    player.GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    for (int i = 0; i < 6; i++) player.ramenRecipe_.AddElement(BusyGame::MakeRamen());
    // These calls draw for every row in turn. Another order, or a longer table, gives each seed a
    // different game.
    Find(data.clerkList_);
    Find(data.regionList_);
    Find(data.storePartsList_);
    Find(data.bowlList_);
    Find(data.investmentList_);
    Stock(data.storeEquipList_);
    Stock(data.toppingList_);
    Stock(data.itemList_);
    GetBranch().SetNum(2);
    GetLane().OpenBranch(*GetLane().stores_[0]);
  }

  void Act() {
    // About once in twelve times, and before a window is opened, as the last round has closed them
    // all.
    if (Draw(12) == 0) SaveAndLoad();
    Open();
    CloseWindows();
  }

  void Watch() {
    if (Draw(3) == 0) Invite();
    // An ASSERT leaves just the function it stands in, so the loops here have to look for a
    // failure themselves to stop.
    for (int frame = Draw(150); frame > 0 && !testing::Test::HasFailure(); frame--) {
      Play(IsLookingRound() ? "frames 1" : DrawDeed());  // or he lays a queue, or builds
      CloseWindows();
      ASSERT_EQ(inspector_.FindFault(), "");
    }
  }

  // In every shop that has all it needs somebody eats, sooner or later.
  void ExpectSales() {
    // A shop stays in here once somebody has been seen eating in it, so they need not all have
    // guests at the same moment. A shop that lacks something is excused while it does.
    std::set<const StoreInfo*> busy;
    bool isInvited = false;
    const auto sellEverywhere = [&] {
      const bool isMorning = data.date_.GetHour() == 10;
      // exchange stores the new answer and returns the one from the call before, so guests come
      // once, when the hour turns to 10. For no, yes, yes, no there is a single invitation.
      if (!std::exchange(isInvited, isMorning) && isMorning) Invite();
      bool isDone = true;
      for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
        if (BusyGame::FindEater(*shop)) busy.insert(shop.get());
        // The loop goes on after a shop that isn't done, so that eaters in the shops behind it are
        // noticed too.
        isDone = isDone && (FindLack(*shop) || busy.contains(shop.get()));
      }
      return isDone;
    };
    EXPECT_TRUE(BusyGame::RunUntil(sellEverywhere)) << "A shop never recovers";
  }

 private:
  // From 0 to number - 1, each equally likely. The number has to be 1 at least, so an empty list
  // must be ruled out before.
  int Draw(int number) { return std::uniform_int_distribution(0, number - 1)(dice_); }

  template <class Table>
  void Find(const Table& table) {
    for (const auto& row : table) {
      // True for 1 and 2 out of 0, 1 and 2, so about two thirds of the rows are found and the
      // others stay as they are.
      if (Draw(3) > 0) row->find_ = Lib::YES;
    }
  }
  template <class Table>
  void Stock(const Table& table) {
    for (const auto& row : table) row->SetNum(Draw(4));
  }

  void Open() {
    const auto shops = GetPlayer().GetShops();
    StoreInfo& shop = *shops[Draw(shops.Size())];
    const auto& buildings = GetLane().builds_;
    const auto make = [&](int window) -> Ref<SubForm> {
      switch (window) {
        case 0: return MakeClerkList(shop);
        case 1: return MakeMenuEdit(shop);
        case 2: return MakeKitchenEdit(shop);
        case 3: return MakeInteriorEdit(shop);
        case 4: return MakeBowlChoice(shop);
        case 5: return MakeStoreList();
        case 6: return MakeAllClerks();
        case 7: return MakeInvestments();
        case 8: return MakeRegions();
        case 9: return MakeRankBonus();
        case 10: return MakeBuildMenu();
        case 11:
          // Without a building there is nothing to draw from, so the book of pairs is opened in
          // its place.
          if (buildings.IsEmpty()) return MakeComboBook();
          return MakeChipInfo(*buildings[Draw(buildings.Size())]);
        default: return MakeStoreEdit(shop);
      }
    };
    // The numbers 12 to 15 all lead to the default, so the window for editing a shop comes up four
    // times as often as any other.
    game.forms.Push(make(Draw(16)));
    Run(2);
  }

  // He does whatever there is, and at last wants to go home.
  void CloseWindows() {
    // Beyond deed 100 he just tries the keys that lead out, and if a window is still open at deed
    // 600 the test fails instead of running forever.
    constexpr int kTired = 100, kLockedIn = 600;
    std::string deeds;
    for (int deed = 0; !form->Active() && !testing::Test::HasFailure(); deed++) {
      // A shop without the staff it needs could keep its window open for good, however often he
      // tries to leave.
      if (deed > kTired) PutStaffRight();
      const std::string verbs = deed > kTired ? DrawWayHome() : DrawDeed();
      // Keeps about the last 600 characters for the message of a failure. With 650 so far the
      // first 50 are dropped. With 100 the difference wraps round, becomes -500 as an int, and max
      // turns it into 0.
      deeds = (deeds + GetScreen() + verbs + "\n").substr(std::max<int>(deeds.size() - 600, 0));
      SCOPED_TRACE(deeds);
      ASSERT_LT(deed, kLockedIn) << "The player is locked in";
      Do(verbs);
    }
  }

  // Time stands still meanwhile, so nothing changes but by his own doing.
  void Do(const std::string& verbs) {
    const GameDate date = data.date_;
    const Estate estate;
    Purchases before;
    // Both snapshots have to be taken before the script gets its verbs and a frame runs.
    host.GetScript().Add(verbs);
    do {
      host.RunFrame();
      ASSERT_FALSE(host.HasQuit());
      // In this loop continue goes on to the condition below, so the script still comes to its
      // end. Once the date has moved, prices are no longer compared for the rest of these verbs.
      if (form->Active() || data.date_ != date) continue;  // guests may have paid
      const Purchases now;
      // Compared after each frame, so a wrong price shows up at the very step that charged it and
      // can't be evened out by a later one.
      ASSERT_EQ(before.money - now.money, now.GetPrice(before));
      before = now;
    } while (!host.GetScript().IsOver());
    const Estate now;
    ASSERT_EQ(now.appliances, estate.appliances);
    ASSERT_EQ(now.toppings, estate.toppings);
    // New ramen may have been cooked, so the old ones just have to be among those of now. Both
    // sets are sorted by address, as includes demands.
    ASSERT_TRUE(std::ranges::includes(now.recipes, estate.recipes)) << "A ramen is lost";
  }

  std::string DrawWayHome() {
    // Keys that stand here more than once are drawn more often: SOFT2 three times in five. SELECT
    // and LEFT are for questions that want an answer first.
    constexpr const char* kKeys[] = {"SOFT2", "SOFT2", "SOFT2", "SELECT", "LEFT"};
    return std::string("key ") + kKeys[Draw(std::size(kKeys))] + "; frames 4";
  }

  std::string GetScreen() {  // a ScreenType
    // The form on top may be no SubForm, and the cast then gives null and the text stays empty.
    const auto* const window = dynamic_cast<const SubForm*>(game.forms.GetTopForm().get());
    return window ? "In screen " + std::to_string(window->GetType()) + ": " : "";
  }

  std::string DrawDeed() {
    // SELECT is drawn four times in fourteen and SOFT2 twice, so he gets deep into the windows
    // before he leaves them.
    constexpr const char* kKeys[] = {"SELECT", "SELECT", "SELECT", "SELECT", "SOFT2",
                                     "SOFT2",  "SOFT1",  "UP",     "DOWN",   "LEFT",
                                     "RIGHT",  "1",      "6",      "7"};
    const auto draw = [&] {
      // A point from 0 to 479 across and from 0 to 559 down.
      return ' ' + std::to_string(Draw(480)) + ' ' + std::to_string(Draw(560));
    };
    const int kind = Draw(10);
    // Of ten deeds two are taps (0 and 1), one is a drag (2) and seven are keys (3 to 9), on
    // average.
    const std::string deed = kind < 2 ? "tap" + draw()
                             : kind == 2
                                 ? "drag" + draw() + draw() + ' ' + std::to_string(1 + Draw(9))
                                 : std::string("key ") + kKeys[Draw(std::size(kKeys))];
    return deed + "; frames " + std::to_string(1 + Draw(6));
  }

  // A window of the staff stays open while the player could find somebody who is missing.
  void PutStaffRight() {
    for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
      if (!FindStaffLack(*shop)) continue;
      if (shop->clerk_.Size() < 2) {
        for (const Ptr<Clerk>& candidate : Hiring::GetCandidates()) {
          // The first candidate who can be hired is enough. If the shop is still short of people,
          // the next deed calls this again.
          if (Hiring::Hire(*shop, *candidate) == Hiring::Result::Done) break;
        }
      }
      for (int i = 0; i < shop->clerk_.Size(); i++) {
        // The clerks take the two duties in turn, so with two of them both are covered: the first
        // and third get one, the second and fourth the other.
        shop->clerk_[i]->mainCategory_ = static_cast<HumanClerk::Category>(i % 2);
      }
    }
  }

  void Invite() {
    const auto known = GetPlayer().GetRegion().GetEnableCustomer();
    for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
      // Four guests for each shop. Their kind is drawn anew each time, so the same kind may come
      // more than once.
      for (int i = 0; i < 4; i++) {
        People::GetInstance()
            .AddCustomer(*known[Draw(known.Size())], *shop->map_, shop->map_->GetAppearPos())
            .GoStore(*shop, i * 7);
      }
    }
  }

  std::mt19937 dice_;
  Inspector inspector_;
};

class RestlessManagerTest : public testing::TestWithParam<int> {};
// The seeds are 0, 1, 2 and 3, as Range leaves out its end.
INSTANTIATE_TEST_SUITE_P(Games, RestlessManagerTest, testing::Range(0, 4));

TEST_P(RestlessManagerTest, LosesNothing) {
  // Begun before the game is built, so that its first windows are covered as well. The last line
  // ends it whether or not something has failed, as a second capture can't begin while one is
  // open.
  testing::internal::CaptureStderr();  // where the game tells of windows that it could not draw
  RestlessManager player(GetParam());
  for (int round = 0; round < 12 && !HasFailure(); round++) {
    SCOPED_TRACE(round);
    player.Act();
    player.Watch();
  }
  // After a failure the company may be in any state, and waiting for its sales would tell nothing
  // more.
  if (!HasFailure()) player.ExpectSales();
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

}  // namespace
}  // namespace brothwick
