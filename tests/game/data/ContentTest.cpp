// The tables that the game is played with, looked at as a whole: what no rule for a single column
// can tell.

#include <gtest/gtest.h>
#include <set>

#include "framework/io/JarInflater.h"
#include "game/data/Bowl.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/FixEvent.h"
#include "game/data/GradeReview.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/Invest.h"
#include "game/data/MasterModel.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/data/Talk.h"
#include "game/data/ToppingMaterial.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibMath.h"
#include "tests/TestFolder.h"
#include "tests/TestHost.h"
#include "tools/pack/Pack.h"

namespace brothwick::data {
namespace {

// Each test gets its own freshly loaded tables, so none can disturb another. The host is declared
// first and therefore exists before any table is loaded.
class ContentTest : public testing::Test {
 protected:
  ContentTest() { tables_.LoadTables(PackFolder("tables")); }

  // Packs a content folder into an archive in memory and opens that, so the tests read the current
  // source files and need no archive built beforehand.
  static JarInflater PackFolder(const std::string& name) {
    pack::Pack pack;
    pack.AddFolder(std::string(kTestFolder) + "/../content/" + name);
    return JarInflater(pack.ToArchive());
  }

  TestHost host_;
  DataTables tables_;
};

// Compares a shop's row with one drawn plan of it. The equipment has to agree three times: the
// places in the plan, the stated number and the length of the list. Chairs are not stored in the
// plan but counted from its counter cells: two cells with frame 8 and one with another frame make
// 5.
void CheckPlan(const StoreData& shop, const StoreDataManager::Store& plan) {
  // A rival's shop is checked against two plans, so a failure has to name the plan as well as the
  // shop.
  SCOPED_TRACE(ToUtf8(shop.name_ + u" in " + plan.filePath_));
  EXPECT_EQ(plan.GetWidth(), shop.width_);
  EXPECT_EQ(plan.GetHeight(), shop.height_);
  EXPECT_EQ(plan.equip_.Size(), shop.equipNum_);
  EXPECT_EQ(plan.equip_.Size(), shop.equip_.Length());
  constexpr int kWithTwoChairs = 8;
  int chairs = 0;
  for (const auto& row : plan.objs_) {
    for (const auto& cell : row) {
      if (cell.objType_ == StoreParts::TYPE_COUNTER)
        chairs += cell.objFrame_ == kWithTwoChairs ? 2 : 1;
    }
  }
  EXPECT_EQ(chairs, shop.chairNum_);
}

TEST_F(ContentTest, ShopsAreAsTheirPlansSay) {
  StoreDataManager plans;
  plans.Load(PackFolder("layouts"));
  for (const auto& shop : tables_.storeDataList_) {
    CheckPlan(*shop, *plans.GetModel(shop->modelID_));
    // A rival's shop has a second plan for the other side, and the same row has to describe both.
    if (shop->type_ == StoreData::TYPE_ENEMY)
      CheckPlan(*shop, *plans.GetModel(shop->modelRightID_));

    // A set of types, because two pieces of the same type do not replace a missing one. A place
    // with -1 is empty and adds nothing.
    std::set<StoreEquip::Type> kitchen;
    for (const int row : shop->equip_) {
      if (row != -1) kitchen.insert(tables_.storeEquipList_[row]->type_);
    }
    EXPECT_EQ(kitchen.size(), 3) << "nobody can cook in " << ToUtf8(shop->name_);
  }
}

TEST_F(ContentTest, EverybodyLivesInOneRegionOrTravelsToRallies) {
  // A multiset keeps repeated entries, so a customer listed in two regions, or twice in one,
  // counts 2 and fails below. Someone without a home passes only as a guest of a rally.
  std::multiset<int> residents;
  for (const auto& region : tables_.regionList_) {
    EXPECT_LE(region->customer_.Size(), 10)
        << "RegionInfo has no room for " << ToUtf8(region->name_);
    for (const Region::Resident& resident : region->customer_) residents.insert(resident.customer);
  }
  std::set<int> judges;
  for (const auto& rally : tables_.rallyList_) {
    judges.insert(rally->guestSpecial_);
    for (const int guest : rally->guestFree_) judges.insert(guest);
  }
  for (const auto& customer : tables_.customerList_) {
    const auto homes = residents.count(customer->id_);
    EXPECT_TRUE(homes == 1 || (homes == 0 && judges.contains(customer->id_)))
        << ToUtf8(customer->name_);
  }
}

// All rows that a player has from the start or can get, meet or enter later.
class Finds {
 public:
  // Gathers the rows in one pass, without following any order of play. An event counts by what it
  // hands out, whether or not its terms can be met, so the class finds rows that nothing gives
  // away, not events that cannot happen.
  explicit Finds(const DataTables& tables) : tables_(tables) {
    AddStart();
    for (const auto& event : tables.eventList_) {
      for (const Array<int>& action : event->moveScript_) AddAction(action);
    }
    for (const auto& plan : tables.investmentList_) AddResult(plan->script_);
    for (const auto& rally : tables.rallyList_) {
      for (const Array<int>& prize : rally->prize_) AddPrize(prize);
      for (const int guest : rally->guestFree_) Add(tables.customerList_, guest);
      Add(tables.customerList_, rally->guestSpecial_);
    }
    for (const auto& review : tables.reviewList_) {
      // A master is the one kind of review prize that adds a row here.
      if (review->prize_[0] == Review::PRIZE_ADD_MASTER) Add(tables.masterList_, review->prize_[1]);
    }
  }

  // Rows are known by their address, so the question makes sense only for rows of the same tables
  // that were given to the constructor.
  bool Has(const BaseData& row) const { return rows_.contains(&row); }

 private:
  template <class Row>
  void Add(const Table<Row>& table, int row) {
    // Being a set, rows_ takes a row that several sources hand out just once.
    rows_.insert(table[row].get());
  }
  template <class Row, class IsThere>
  void AddWhere(const Table<Row>& table, IsThere isThere) {
    for (const auto& row : table) {
      if (isThere(*row)) rows_.insert(row.get());
    }
  }

  // Collects what a new game begins with. The tables mark this in different ways: materials,
  // toppings and buildings by a number above 0, instant goods by being on sale, and the rest
  // mostly by a YES flag.
  void AddStart() {
    const auto isHeld = [](const auto& row) { return row.firstGet_ > 0; };
    AddWhere(tables_.soupMaterialList_, isHeld);
    AddWhere(tables_.noodlesMaterialList_, isHeld);
    AddWhere(tables_.toppingList_, isHeld);
    AddWhere(tables_.chipModelList_, isHeld);
    const auto isOnSale = [](const auto& row) { return row.IsSoldAtFirst(); };
    AddWhere(tables_.instandNoodlesList_, isOnSale);
    AddWhere(tables_.instantSoupList_, isOnSale);
    const auto isKnown = [](const auto& row) { return row.firstFind_ == Lib::YES; };
    AddWhere(tables_.storeEquipList_, isKnown);
    AddWhere(tables_.clerkList_, isKnown);
    AddWhere(tables_.masterList_, isKnown);
    AddWhere(tables_.regionList_, isKnown);
    AddWhere(tables_.reviewList_, isKnown);
    // Here firstGet_ is a flag and not a number, so isHeld is not used.
    AddWhere(tables_.storePartsList_, [](const auto& part) { return part.firstGet_ == Lib::YES; });
    // Bowl 0 is taken as given and has no mark in its table that is looked at here.
    Add(tables_.bowlList_, 0);
    for (const auto& region : tables_.regionList_) {
      for (const Region::Resident& resident : region->customer_) {
        if (resident.start == Lib::YES) Add(tables_.customerList_, resident.customer);
      }
    }
  }

  // The first number of an action is its type and the second, for the types listed, a row of the
  // matching table. Other types are passed over. A new type that hands out rows needs a case here,
  // or NothingIsOutOfReach will report the rows that come from nowhere else.
  void AddAction(const Array<int>& action) {
    switch (action[0]) {
      case FixEvent::EVENT_TYPE_FIND_RALLY: return Add(tables_.rallyList_, action[1]);
      case FixEvent::EVENT_TYPE_FIND_REGION: return Add(tables_.regionList_, action[1]);
      case FixEvent::EVENT_TYPE_FIND_INVEST: return Add(tables_.investmentList_, action[1]);
      case FixEvent::EVENT_TYPE_GET_MAP_CHIP: return Add(tables_.chipModelList_, action[1]);
      case FixEvent::EVENT_TYPE_GET_STORE_EQUIP: return Add(tables_.storeEquipList_, action[1]);
      case FixEvent::EVENT_TYPE_ARRIVAL_NOODLES:
        return Add(tables_.noodlesMaterialList_, action[1]);
      case FixEvent::EVENT_TYPE_ARRIVAL_SOUP: return Add(tables_.soupMaterialList_, action[1]);
      case FixEvent::EVENT_TYPE_ARRIVAL_TOPPING: return Add(tables_.toppingList_, action[1]);
      case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_NOODLES:
        return Add(tables_.instandNoodlesList_, action[1]);
      case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_SOUP:
        return Add(tables_.instantSoupList_, action[1]);
      case FixEvent::EVENT_TYPE_BOWL_GET: return Add(tables_.bowlList_, action[1]);
    }
  }

  // Works like AddAction, but the numbers belong to Invest and must not be mixed with the event
  // types. A plan has a single script, so there is one result for each plan.
  void AddResult(const Array<int>& script) {
    switch (script[0]) {
      case Invest::SCR_CUSTOMER: return Add(tables_.customerList_, script[1]);
      case Invest::SCR_CLERK: return Add(tables_.clerkList_, script[1]);
      case Invest::SCR_MAP_CHIP: return Add(tables_.chipModelList_, script[1]);
      case Invest::SCR_TOPPING: return Add(tables_.toppingList_, script[1]);
      case Invest::SCR_SOUP: return Add(tables_.soupMaterialList_, script[1]);
      case Invest::SCR_NOODLES: return Add(tables_.noodlesMaterialList_, script[1]);
    }
  }

  void AddPrize(const Array<int>& prize) {
    switch (prize[0]) {
      case RallyData::PRIZE_STORE_EQUIP: return Add(tables_.storeEquipList_, prize[1]);
      case RallyData::PRIZE_GET_SOUP: return Add(tables_.soupMaterialList_, prize[1]);
      case RallyData::PRIZE_STORE_PATTERN:
        // The prize names a pattern, not a part, so each part that belongs to the pattern counts
        // as found.
        for (const int part : tables_.storePatternList_[prize[1]]->modelID_) {
          Add(tables_.storePartsList_, part);
        }
    }
  }

  // Kept by reference: the tables have to live longer than this object, as do the addresses in
  // rows_.
  const DataTables& tables_;
  std::set<const BaseData*> rows_;
};

TEST_F(ContentTest, NothingIsOutOfReach) {
  const Finds finds(tables_);
  // A generic lambda, since each table has its own row type; it relies on name_ and on BaseData as
  // the common base.
  const auto check = [&](const auto& table) {
    for (const auto& row : table) EXPECT_TRUE(finds.Has(*row)) << ToUtf8(row->name_);
  };
  check(tables_.soupMaterialList_);
  check(tables_.noodlesMaterialList_);
  check(tables_.toppingList_);
  check(tables_.instandNoodlesList_);
  check(tables_.instantSoupList_);
  check(tables_.storeEquipList_);
  check(tables_.storePartsList_);
  check(tables_.bowlList_);
  check(tables_.customerList_);
  check(tables_.masterList_);
  check(tables_.regionList_);
  check(tables_.investmentList_);
  check(tables_.rallyList_);
  for (const auto& clerk : tables_.clerkList_) {
    // Clerks of rivals are never hired, so they need no source. They are excused by type, not by
    // name.
    EXPECT_TRUE(clerk->type_ == ClerkModel::TYPE_ENEMY || finds.Has(*clerk))
        << ToUtf8(clerk->name_);
  }
  for (const auto& model : tables_.chipModelList_) {
    // Models that are not buildings are left out, because the player does not have to find them.
    EXPECT_TRUE(model->type_ != ChipModel::TYPE_BUILD || finds.Has(*model)) << ToUtf8(model->name_);
  }
}

// Each rally counts once, however often it is won, and so does each regular.
TEST_F(ContentTest, NoGradeAsksForMoreThanThereIs) {
  for (const auto& grade : tables_.gradeReviewList_) {
    SCOPED_TRACE(ToUtf8(grade->name_));
    // The first number of a term is its kind and the second the amount. If there were 5 rallies, a
    // grade that asks for 6 wins could never be reached.
    for (const Array<int>& term : grade->term_) {
      if (term[0] == GradeReview::TERM_RALLY_WIN) {
        EXPECT_LE(term[1], tables_.rallyList_.Size());
      }
      if (term[0] == GradeReview::TERM_REGULAR_ALL_NUM) {
        EXPECT_LE(term[1], tables_.customerList_.Size());
      }
    }
  }
}

// No window enters one.
TEST_F(ContentTest, NobodyIsAskedForAReview) {
  for (const auto& event : tables_.eventList_) {
    for (const Array<int>& action : event->moveScript_) {
      EXPECT_NE(action[0], FixEvent::EVENT_TYPE_FIND_REVIEW) << "event " << event->id_;
    }
    for (const Array<int>& term : event->termScript_) {
      // The comparison covers a whole range of terms, so it depends on the review terms standing
      // next to each other in the enumeration, between these two ends.
      EXPECT_FALSE(term[0] >= FixEvent::TERM_REVIEW_CLEAR_NUM &&
                   term[0] <= FixEvent::TERM_REVIEW_ALL_CLEAR)
          << "event " << event->id_;
    }
  }
  for (const auto& trophy : tables_.trophyList_) {
    EXPECT_NE(trophy->script_[0], Trophy::SCR_REVIEW_CLEAR) << "trophy " << trophy->id_;
  }
}

TEST_F(ContentTest, NobodyTalksForMoreThanThreePages) {
  for (const auto& event : tables_.eventList_) {
    int pages = 0;
    for (const Array<int>& action : event->moveScript_) {
      if (action[0] != FixEvent::EVENT_TYPE_TALK) continue;
      const String& text = tables_.talkList_[action[1]]->txt_;
      // A tab starts a new page, so a text has one page more than it has tabs. An event that shows
      // one text without a tab and one with a single tab comes to 1 + 2 = 3 pages, which is the
      // limit.
      pages += 1 + static_cast<int>(std::ranges::count(text, u'\t'));
    }
    EXPECT_LE(pages, 3) << "event " << event->id_;
  }
}

TEST_F(ContentTest, ABeatenRivalIsWorthTheBattle) {
  for (const auto& rival : tables_.enemyStoreList_) {
    // The reward has to be greater than the cost; a battle that merely pays for itself fails too.
    EXPECT_GT(rival->getMoney_[0], rival->GetBattleCost()) << ToUtf8(rival->name_);
  }
}

TEST_F(ContentTest, GuestsAreSeenInAllKindsOfPlacesThatTheyVisit) {
  std::set<int> kinds;
  for (const auto& model : tables_.chipModelList_) {
    // Environment and floor are buildings by type but not places that guests go to, so they need
    // no motion.
    const bool isVisited = model->type_ == ChipModel::TYPE_BUILD &&
                           model->buildType_ != ChipModel::BUILD_TYPE_ENVIRONMENT &&
                           model->buildType_ != ChipModel::BUILD_TYPE_FLOOR;
    if (!isVisited) continue;
    kinds.insert(model->buildType_);
    EXPECT_EQ(model->motion_.Length(), 2) << ToUtf8(model->name_);
    EXPECT_GT(model->motionNum_, 0) << ToUtf8(model->name_);
  }
  // The exact set is compared: it fails when a kind has lost its last building, and also when a
  // new kind appears, which then has to be added here or excluded above.
  EXPECT_EQ(kinds, (std::set<int>{ChipModel::BUILD_TYPE_FACILITY, ChipModel::BUILD_TYPE_ATM,
                                  ChipModel::BUILD_TYPE_EXERCISE}));
}

}  // namespace
}  // namespace brothwick::data
