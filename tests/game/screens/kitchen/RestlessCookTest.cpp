/*
 * Plays the kitchen at random and checks that goods, money and recipes are neither lost nor made
 * from nothing. RestlessCook opens a window, presses and taps, and after each deed lets the Larder
 * note the recipes that exist. Once all windows are closed, a fresh Balance built from the player,
 * the tables and the Larder must equal the one taken at the start or at the last forced exit. The
 * look has to come before the balance, because a recipe that was missed would seem to have
 * swallowed its ingredients.
 */
#include <gtest/gtest.h>
#include <random>
#include <set>

#include "game/data/ItemData.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/cooking/RamenAssembly.h"
#include "game/screens/kitchen/CookNoodles.h"
#include "game/screens/kitchen/CookSoup.h"
#include "game/screens/kitchen/RecipeList.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/ramen/RamenAnalysis.h"
#include "game/screens/ramen/RamenLesson.h"
#include "game/screens/ramen/RamenList.h"
#include "game/screens/ramen/UseRamenItem.h"
#include "game/screens/shops/MenuEdit.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

Player& GetPlayer() { return Player::GetInstance(); }

// All that was ever cooked, even when it has been eaten or thrown away since.
struct Larder {
  // The sets compare pointers, so two recipes with equal values stay two. Holding the references
  // also keeps an address from being used again by a later recipe.
  std::set<Ref<NoodlesRecipe>> noodles;
  std::set<Ref<SoupRecipe>> soups;
  std::set<Ref<RamenRecipe>> ramen;

  // A dish may lie in the player's own list or on the menu of a shop, and moving it between them
  // must not change the result.
  static Vector<Ref<RamenRecipe>> FindRamen() {
    Vector<Ref<RamenRecipe>> found = GetPlayer().ramenRecipe_;
    for (const Ref<ShopMap>& map : GetPlayer().GetShopMaps()) {
      for (const Ref<StoreInfo>& shop : map->stores_) {
        for (const Ref<RamenRecipe>& dish : shop->menu_) found.AddElement(dish);
      }
    }
    return found;
  }

  template <class Recipe>
  static void Take(std::set<Ref<Recipe>>& seen, const Vector<Ref<Recipe>>& there) {
    // The set drops repeated pointers, so a smaller size means that one recipe is listed twice.
    const std::set<Ref<Recipe>> different(there.begin(), there.end());
    EXPECT_EQ(static_cast<int>(different.size()), there.Size()) << "Something is there twice";
    // Nothing is taken out again, as the ingredients of an eaten dish still have to be accounted
    // for.
    seen.insert(different.begin(), different.end());
  }
  void Look() {
    Take(noodles, GetPlayer().noodlesRecipes_);
    Take(soups, GetPlayer().soupRecipe_);
    Take(ramen, FindRamen());
  }
};

// What stays the same whatever the cook does, as long as nothing is lost or appears from nowhere:
// what is in stock, has been bought and lies in pots and bowls.
struct Balance {
  // The money member already holds the player's cash when this body runs; the rest is added to it.
  explicit Balance(const Larder& larder) {
    const DataTables& tables = DataTables::GetInstance();
    Count(tables.noodlesMaterialList_, noodlesMaterials);
    Count(tables.soupMaterialList_, soupMaterials);
    Count(tables.toppingList_, toppings);
    std::vector<int> items;
    // These counts are dropped and just the money paid for items is kept, so using an item up
    // doesn't upset the balance.
    Count(tables.itemList_, items);
    // Instant packets are counted by their worth. Buying one turns cash into worth, and putting it
    // in a bowl moves the worth to the dish further down.
    for (const auto& packet : tables.instandNoodlesList_) money += GetWorth(*packet);
    for (const auto& packet : tables.instantSoupList_) money += GetWorth(*packet);
    for (const auto& made : larder.noodles) {
      // What went into a recipe has left the stock, so it is added back here: one wheat and, where
      // there is any, one brine.
      noodlesMaterials[made->wheatIndex_]++;
      if (made->brineIndex_ >= 0) noodlesMaterials[made->brineIndex_]++;
    }
    for (const auto& made : larder.soups) {
      for (const int row : made->materials_) {
        if (row >= 0) soupMaterials[row]++;
      }
    }
    for (const auto& dish : larder.ramen) {
      for (const auto& topping : dish->topping_) toppings[topping.id_]++;
      if (const auto packet = dish->noodles_.GetModel()) money += packet->ShopPrice();
      if (const auto packet = dish->soup_.GetModel()) money += packet->ShopPrice();
    }
    for (const Ref<ShopMap>& map : GetPlayer().GetShopMaps()) {
      for (const Ref<StoreInfo>& shop : map->stores_) {
        // A topping on the side menu has left the stock as well.
        for (const auto& topping : shop->sideMenu_) toppings[topping->id_]++;
      }
    }
    const auto& made = GetPlayer().count_;
    // Five counted and four seen give 1. The difference needn't be 0, but it must not change: it
    // grows if a recipe is counted and not found, and shrinks if one appears uncounted.
    noodles = made[COUNT_CREATE_NOODLE] - static_cast<int>(larder.noodles.size());
    soups = made[COUNT_CREATE_SOUP] - static_cast<int>(larder.soups.size());
    ramen = made[COUNT_CREATE_RAMEN] - static_cast<int>(larder.ramen.size());
  }

  int64_t money = GetPlayer().GetMoney();
  std::vector<int> noodlesMaterials, soupMaterials, toppings;
  int noodles, soups, ramen;  // that are counted, but have never been seen

  friend bool operator==(const Balance&, const Balance&) = default;
  friend std::ostream& operator<<(std::ostream& out, const Balance& sums) {
    out << sums.money << " G, " << sums.noodles << " noodles, " << sums.soups << " soups, "
        << sums.ramen << " ramen";
    const auto print = [&](const char* what, const std::vector<int>& counts) {
      out << "\n  " << what << ":";
      for (const int count : counts) out << ' ' << count;
    };
    print("for noodles", sums.noodlesMaterials);
    print("for soups", sums.soupMaterials);
    print("toppings", sums.toppings);
    return out;
  }

 private:
  static int64_t GetWorth(const data::BaseDataExt& packet) {
    return int64_t{packet.GetNum()} * packet.ShopPrice();
  }
  template <class Table>
  void Count(const Table& table, std::vector<int>& counts) {
    for (const auto& goods : table) {
      // Buying 3 with 10 in stock gives 13 - 3, still 10, and the price of the 3 goes back into
      // the money. Goods priced in medals cost no money and are left out of that sum.
      counts.push_back(goods->GetNum() - goods->buyCount_);
      if (!goods->IsShopPriceTypeMedal()) {
        money += int64_t{goods->buyCount_} * goods->GetShopBuyPrice();
      }
    }
  }
};

// Opens everything that the kitchen has, presses and taps without a thought, and leaves in the
// middle of anything. Equal seeds do the same.
class RestlessCook : public MapScene {
 public:
  explicit RestlessCook(int seed) : MapScene({480, 560}), dice_(seed) {
    NewGame(u"c");
    // The cook throws his own dice while the game draws from Lib; both need the seed for a run to
    // repeat.
    Lib::SetSeed(seed);
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
    GetPlayer().EventFlagOn(FLAG_OPEN_S_N_CREATE);
    // Open draws a row from FindRamen, and Draw needs a number of at least 1, so there has to be a
    // dish from the beginning.
    GetPlayer().GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, Draw(3) * 100'000);
    GetPlayer().state_[STATE_SOUP_MATERIAL] += Draw(4);
    Stock(data.noodlesMaterialList_);
    Stock(data.soupMaterialList_);
    Stock(data.toppingList_);
    Stock(data.itemList_);
    Stock(data.instandNoodlesList_);
    Stock(data.instantSoupList_);
    Return();
    larder_.Look();
    // Taken after the stocks have been handed out, since those were not paid for.
    balance_.emplace(larder_);
  }

  void Act() {
    if (!opened_) Open();
    if (Draw(200) == 0) Resize();
    Press();
    LeaveCounter();
    // Looks after every deed, not just at the end, so that a recipe which is made and used up in
    // one visit is still seen.
    larder_.Look();
    if (Draw(150) == 0) return Leave();
    // While a window is open, ingredients may lie in a pot where the balance can't see them, so
    // the comparison waits until one form is left.
    if (game.forms.GetFormsNum() > 1) return;
    opened_ = nullptr;
    EXPECT_EQ(Balance(larder_), *balance_);
  }

 private:
  // Gives 0 to number - 1.
  int Draw(int number) { return std::uniform_int_distribution(0, number - 1)(dice_); }

  template <class Table>
  void Stock(const Table& table) {
    // 0 stands twice, so two kinds of goods in five start empty on average, and refusals and
    // purchases come up often.
    constexpr int kStocks[] = {0, 0, 1, 3, 40};
    for (const auto& goods : table) {
      goods->SetNum(kStocks[Draw(std::size(kStocks))]);
      goods->stockFlag_ = Lib::ToFlag(Draw(3) > 0);
    }
  }

  void Open() {
    const auto& ramen = Larder::FindRamen();
    // The laboratory drops the toppings that it takes off when there is no room for them.
    const bool isFull = std::ranges::any_of(
        data.toppingList_, [](const auto& topping) { return !topping->AddCheck(1); });
    const auto make = [&](int window) -> Ref<SubForm> {
      switch (window) {
        case 0: return MakeCookNoodles();
        case 1: return MakeCookSoup();
        case 2: return MakeCookRamen();
        case 3: return MakeCourseCreate();
        case 4: return MakeRamenBook();
        case 5: return MakeNoodlesList();
        case 6: return MakeSoupList();
        case 7: return MakeNoodlesLog();
        case 8: return MakeSoupLog();
        case 9: return MakeRamenItems(ramen[Draw(ramen.Size())]);
        case 10: return isFull ? MakeRamenBook() : MakeRamenAnalysis();
        default: return MakeMenuEdit(GetPlayer().GetMainShopInfo());
      }
    };
    // Draws 0 to 11; 11 falls to the default case.
    opened_ = make(Draw(12));
    game.forms.Push(opened_);
    Run(2);
  }

  void Resize() {
    // Remembered because Press picks its points within this size.
    window_ = {240 + Draw(900), 240 + Draw(900)};
    host.GetScreen().SetWindowSize(window_.Width, window_.Height);
  }

  void Press() {
    constexpr const char* kKeys[] = {"SELECT", "SELECT", "SELECT", "SELECT", "SOFT2", "SOFT1",
                                     "UP",     "DOWN",   "LEFT",   "RIGHT",  "0",     "1",
                                     "2",      "3",      "4",      "5"};
    const auto draw = [&] {
      return ' ' + std::to_string(Draw(window_.Width)) + ' ' + std::to_string(Draw(window_.Height));
    };
    // Of ten, 0 and 1 are a tap, 2 is a drag and the other seven a key. SELECT fills four of the
    // sixteen key places, so that he gets deeper into the windows.
    const int kind = Draw(10);
    const std::string deed = kind < 2 ? "tap" + draw()
                             : kind == 2
                                 ? "drag" + draw() + draw() + ' ' + std::to_string(1 + Draw(9))
                                 : std::string("key ") + kKeys[Draw(std::size(kKeys))];
    host.GetScript().Add(deed);
    // Runs at least once, then goes on until the script has played out; a game that has quit would
    // not finish it.
    do Run(1 + Draw(6));
    while (!host.GetScript().IsOver() && !host.HasQuit());
  }

  // He only buys in the food shop: what he sold there would not be in the balance.
  void LeaveCounter() {
    // The cast gives null when the form on top is no SubForm, and then there is no counter to
    // leave.
    const auto top = std::dynamic_pointer_cast<SubForm>(game.forms.GetTopForm());
    if (!top || top->GetType() != TYPE_FOOD_SHOP || top->processStep_ != 0) return;
    top->Pop();
    Run(2);
  }

  // Whatever is in the pot is lost.
  void Leave() {
    Return();
    opened_ = nullptr;
    // Ingredients left in the pot belong to no recipe, so the old balance can't be met any more
    // and a new one starts here.
    balance_.emplace(larder_);
  }
  void Return() {
    game.forms.ChangeCurrentForm(MakeRef<MyFormBase>(FORMID_GAME));
    Run(2);
  }

  std::mt19937 dice_;
  Size window_{480, 560};
  Ref<SubForm> opened_;
  Larder larder_;
  // Optional because a Balance can't be made before the larder has been filled.
  std::optional<Balance> balance_;
};

class RestlessCookTest : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Games, RestlessCookTest, testing::Range(0, 4));

TEST_P(RestlessCookTest, UsesEverythingOnce) {
  testing::internal::CaptureStderr();  // where the game tells of windows that it could not draw
  RestlessCook cook(GetParam());
  // Stops at the first failure, so that the trace names the deed that caused it.
  for (int deed = 0; deed < 2000 && !cook.host.HasQuit() && !HasFailure(); deed++) {
    SCOPED_TRACE(deed);
    cook.Act();
  }
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

}  // namespace
}  // namespace brothwick
