/*
 * Simulated players cook here with the game's own cooking classes. A ramen starts from packets or
 * from noodles and soup of their own; Cook joins, finishes and tastes it, Decorate lays toppings
 * on it, and Serve offers it to one shop after the other. Choose narrows the goods to what can be
 * paid and leaves the pick to the player's Choice. The helpers that buy take the budget by
 * reference and lower it, so what one ingredient costs is gone for the next. Player and DataTables
 * hold the state, so a game has to be loaded before anything here is called.
 */
#include "tools/simulation/Kitchen.h"

#include <algorithm>
#include <numeric>

#include "game/company/recipes/RamenRating.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/Region.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/player/ShopCart.h"
#include "game/player/cooking/Dough.h"
#include "game/player/cooking/Kneading.h"
#include "game/player/cooking/MaterialGrowth.h"
#include "game/player/cooking/RamenAssembly.h"
#include "game/player/cooking/SoupPot.h"
#include "game/player/cooking/Tasting.h"
#include "game/player/cooking/ToppingGrid.h"
#include "game/player/cooking/ToppingPlacement.h"

namespace brothwick::simulation {
namespace {

using data::BaseDataExt;

const DataTables& GetTables() { return DataTables::GetInstance(); }

// Goods in stock cost nothing more, so a player with little money can still cook from what he has.
int GetPrice(const BaseDataExt& goods) { return goods.GetNum() > 0 ? 0 : goods.GetShopBuyPrice(); }

// With a negative budget even goods in stock are refused, since their price of 0 is still above
// it.
bool CanGet(const BaseDataExt& goods, int64_t budget) {
  return goods.IsAvailable() && GetPrice(goods) <= budget;
}

// A piece from the stock, or a new one from the food shop.
bool Get(BaseDataExt& goods, int64_t& budget) {
  if (!CanGet(goods, budget)) return false;
  if (goods.GetNum() > 0) return true;
  // The price has to be read before the cart settles: once a piece is in stock, GetPrice gives 0.
  budget -= GetPrice(goods);
  ShopCart cart(ShopCart::Trade::Buy);
  cart.Add(goods);
  return cart.Settle() == ShopCart::Result::Done;
}

// The one of them that he likes most, of all that he can pay.
template <class Row, class Judge>
Ptr<Row> Choose(const Vector<Ptr<Row>>& offers, int64_t budget, Choice choice, Judge judge) {
  Vector<Ptr<Row>> payable;
  for (const Ptr<Row>& row : offers) {
    if (row && CanGet(*row, budget)) payable.AddElement(row);
  }
  if (payable.IsEmpty()) return nullptr;
  // Prices are compared by what the shop asks, not by GetPrice, or else goods in stock would look
  // like the cheapest of all.
  const auto getPrice = [](const Row& row) { return row.GetShopBuyPrice(); };
  return simulation::Choose(payable, choice, judge, getPrice);
}

// The rows still belong to the table. These are only pointers to them, in the order of the table.
template <class Row>
Vector<Ptr<Row>> List(const data::Table<Row>& table) {
  Vector<Ptr<Row>> rows;
  for (const auto& row : table) rows.AddElement(row.get());
  return rows;
}

int Sum(const SoupParams& params) { return std::accumulate(params.begin(), params.end(), 0); }

Vector<Ptr<data::Customer>> GetGuests() {
  return Player::GetInstance().GetRegion().GetEnableCustomer();
}

// A price that equals the guest's budget can still be paid.
bool CanPay(const data::Customer& guest, const RamenRecipe& ramen) {
  return ramen.GetSalePrice() <= guest.GetShowParam(data::PARAM_BUDGET);
}

// What keeps a bowl off the tables: it is too dear for most guests, or too hard for a cook.
int CountFaults(const RamenRecipe& ramen) {
  // The result is 0, 1 or 2. Of ten guests five payers are enough, as 10 < 10 is false, while four
  // make the bowl too dear, as 8 < 10. Without guests nothing is too dear.
  const Vector<Ptr<data::Customer>> guests = GetGuests();
  const auto payers = std::ranges::count_if(
      guests, [&](const Ptr<data::Customer>& guest) { return CanPay(*guest, ramen); });
  const int isTooDear = 2 * payers < guests.Size();
  const int isTooHard = Kitchen::GetShop().CheckDifficult(ramen) ? 1 : 0;
  return isTooDear + isTooHard;
}

// The soup that most guests like, unless the menu has it already.
int FindWantedBase() {
  int best = PARAM_SOY_SAUCE, most = -1;
  for (int base = 0; base <= PARAM_SALT; base++) {
    const bool isServed = std::ranges::any_of(Kitchen::GetShop().menu_, [&](const auto& ramen) {
      return ramen->soup_.IsOriginal() && ramen->soup_.GetFeatureIndex() == base;
    });
    const auto fans = std::ranges::count_if(
        GetGuests(), [&](const Ptr<data::Customer>& guest) { return guest->IsLikeSoup(base); });
    // A soup on the menu loses three fans but stays in the running. With 5 fans and served it
    // counts 2, so an unserved one with 3 fans wins; with 7 fans it would count 4 and be brewed
    // again. On a tie the earlier base stays. When no wish is above -1, it is soy sauce.
    const int wish = static_cast<int>(fans) - (isServed ? 3 : 0);
    if (wish <= most) continue;
    best = base;
    most = wish;
  }
  return best;
}

Ref<NoodlesRecipe> MakeNoodles(int64_t& budget, Choice choice) {
  using Material = data::NoodlesMaterial;
  const auto taste = [](const Material& material) {
    return material.GetParam(Material::PARAM_FLAVOR) + material.GetParam(Material::PARAM_TEXTURE);
  };
  Dough dough = Dough::Begin();
  const auto take = [&](Ptr<Material>& place, Material::Type type) {
    const Ptr<Material> chosen = Choose(Dough::FindMaterials(type), budget, choice, taste);
    // When nothing can be paid, the dough keeps what Dough::Begin put in this place.
    if (chosen && Get(*chosen, budget)) place = chosen;
  };
  // Wheat has the first claim on the money, and brine gets what is left.
  take(dough.wheat_, Material::TYPE_WHEAT);
  take(dough.brine_, Material::TYPE_BRINE);
  return dough.Make(dough.Knead());
}

// Begins with what names the soup. Nothing else that goes in may taste of another one.
Ref<SoupRecipe> BrewSoup(int64_t& budget, Choice choice) {
  using Material = data::SoupMaterial;
  constexpr int kTrace = 10;
  const int base = FindWantedBase();
  SoupPot pot(Player::GetInstance().state_[STATE_SOUP_MATERIAL]);
  // The first material is judged by the wanted base alone. Later ones count by the sum of what the
  // pot would become with them, but score 0 if another base in them is above kTrace: 10 passes, 11
  // does not. A score of 0 ranks a material low and does not take it off the list.
  const auto judge = [&](const Material& material) {
    if (pot.GetMaterials().IsEmpty()) return material.GetParam(base);
    for (int other = 0; other <= PARAM_SALT; other++) {
      if (other != base && material.GetParam(other) > kTrace) return 0;
    }
    return Sum(pot.Foresee(material));
  };
  while (!pot.IsFull()) {
    // The list is made anew for each pass, so a material that is already in the pot is on offer
    // again.
    const Ptr<Material> next = Choose(List(GetTables().soupMaterialList_), budget, choice, judge);
    // The order matters: the piece is bought before it goes into the pot. Brewing ends early when
    // nothing can be paid, the purchase fails or the pot refuses the material, and the soup is
    // made of what is in by then.
    if (!next || !Get(*next, budget) || !pot.Add(*next)) break;
    pot.Run();
  }
  // An empty pot gives no soup, and Cook then gives no ramen.
  return pot.GetMaterials().IsEmpty() ? nullptr : pot.Complete();
}

void TakeOff(RamenRecipe& ramen, const data::ToppingMaterial& topping) {
  for (int i = 0; i < ramen.topping_.Size(); i++) {
    // Only the first match goes. Leaving at once also matters because the later toppings may have
    // moved to other indices.
    if (ramen.topping_[i].id_ == topping.id_) return void(ramen.RemoveTopping(i));
  }
}

// One beside the other. False when there is no room for it.
bool Place(RamenRecipe& ramen, const data::ToppingMaterial& topping) {
  constexpr Point kPlaces[] = {{0, 0}, {-12, -4}, {12, -4}, {-6, 6}, {8, 6}};
  const ToppingGrid grid = ToppingGrid::Load();
  // The number of toppings already laid picks the offset from the middle: the first goes to the
  // middle, the third to {12, -4}, and the sixth starts again at the middle.
  const auto place = grid.FindNearest(
      grid.GetMiddle() + kPlaces[static_cast<size_t>(ramen.topping_.Size()) % std::size(kPlaces)]);
  const RamenRecipe::Topping laid{
      .id_ = topping.id_, .x_ = place ? place->X : 0, .y_ = place ? place->Y : 0};
  // Without a free place the coordinates above are only fillers; the check of place comes first,
  // so they are not used.
  return place && ToppingPlacement::Place(ramen, laid);
}

// Flavor, charm and each soup parameter weigh the same.
int JudgeTopping(const data::ToppingMaterial& topping) {
  int sum = topping.GetFlavor() + topping.GetCharm();
  for (int i = 0; i < PARAM_END; i++) sum += topping.GetParam(i);
  return sum;
}

// As in the window: it is mixed, finished by whoever does that best, and tasted.
Ref<RamenRecipe> Cook(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup) {
  if (!noodles || !soup) return nullptr;
  RamenAssembly assembly(noodles, soup);
  assembly.Mix();
  const Ref<RamenRecipe> ramen = assembly.GetRamen();
  const auto& staff = Kitchen::GetShop().clerk_;
  const auto best = std::ranges::max_element(staff, {}, [&](const Ptr<HumanClerk>& clerk) {
    return RamenAssembly::GetExpectedTouch(*ramen, *clerk->clerk_);
  });
  // A shop without staff leaves the ramen without the last touch, but it is still tasted.
  if (best != staff.end()) assembly.Finish(*(*best)->clerk_);
  TeachMaterials(*ramen, assembly.GetExp());
  TasteRamen(*ramen);
  return ramen;
}

// Who serves what a guest likes sees him more often.
int GetDraw(const Vector<Ref<RamenRecipe>>& menu) {
  constexpr int kComesForIt = 50;
  const Vector<Ptr<data::Customer>> guests = GetGuests();
  const auto fans = std::ranges::count_if(guests, [&](const Ptr<data::Customer>& guest) {
    return std::ranges::any_of(menu, [&](const Ref<RamenRecipe>& ramen) {
      return guest->IsLikeSoup(ramen->soup_.GetFeatureIndex());
    });
  });
  // A guest counts once, however many dishes suit him. With 4 fans among 10 guests this adds 50 *
  // 4 / 10 = 20 to the worth of the menu. The lower bound of 1 avoids a division by zero in a
  // region without guests.
  return Kitchen::GetWorth(menu) +
         kComesForIt * static_cast<int>(fans) / std::max(guests.Size(), 1);
}

// Puts it on a shop's menu. When that is full it takes the place of the dish that is missed least,
// unless that would make the menu worse. Gives the one that is left over, if any.
Ref<RamenRecipe> Serve(StoreInfo& shop, const Ref<RamenRecipe>& ramen, Choice choice) {
  if (!ramen) return nullptr;
  if (shop.menu_.Size() < shop.GetBaseModelData().menuNum_) {
    shop.TakeFromBook(ramen);
    return nullptr;
  }
  // For Choice::Dearest a better menu is one with a higher sum of prices; for the other choices it
  // is one that draws more guests.
  const auto judge = [&](const Vector<Ref<RamenRecipe>>& menu) {
    if (choice != Choice::Dearest) return GetDraw(menu);
    int prices = 0;
    for (const Ref<RamenRecipe>& dish : menu) prices += dish->GetSalePrice();
    return prices;
  };
  // The present menu sets the mark, so an equal one changes nothing. By price, a new dish of 650
  // against 500, 700 and 600 starts from 1800; in place of the first it makes 1950, of the second
  // 1750, of the third 1850, so the one of 500 goes.
  int most = judge(shop.menu_);
  Ref<RamenRecipe> missedLeast;
  for (int i = 0; i < shop.menu_.Size(); i++) {
    Vector<Ref<RamenRecipe>> menu = shop.menu_;
    const Ref<RamenRecipe> dish = std::exchange(menu[i], ramen);
    if (judge(menu) <= most) continue;
    most = judge(menu);
    missedLeast = dish;
  }
  if (!missedLeast) return ramen;
  // The old dish leaves first to make room on the full menu. It goes to the front of the player's
  // recipes, because the next shop may take it from there when ServeSomethingNew offers it.
  shop.RemoveMenu(missedLeast);
  Player::GetInstance().ramenRecipe_.InsertElementAt(missedLeast, 0);
  shop.TakeFromBook(ramen);
  return missedLeast;
}

}  // namespace

StoreInfo& Kitchen::GetShop() { return Player::GetInstance().GetMainShopInfo(); }

Ref<RamenRecipe> Kitchen::CookPackets(int64_t budget, Choice choice) {
  const Ptr<data::InstantNoodles> noodles = Choose(List(GetTables().instandNoodlesList_), budget,
                                                   choice, [](const data::InstantNoodles& packet) {
                                                     const NoodlesParams params =
                                                         NoodlesRecipe::Open(packet).params_;
                                                     return params.flavor + params.texture;
                                                   });
  if (!noodles) return nullptr;
  // The soup may cost only what the noodles leave: of 400, noodles at 150 leave 250. Packets from
  // the stock leave the budget whole.
  budget -= GetPrice(*noodles);
  const Ptr<data::InstantSoup> soup =
      Choose(List(GetTables().instantSoupList_), budget, choice,
             [](const data::InstantSoup& packet) { return Sum(SoupRecipe::Open(packet).param_); });
  if (!soup) return nullptr;
  return Cook(MakeRef<NoodlesRecipe>(NoodlesRecipe::Open(*noodles)),
              MakeRef<SoupRecipe>(SoupRecipe::Open(*soup)));
}

Ref<RamenRecipe> Kitchen::CookHomeMade(int64_t budget, Choice choice) {
  // Noodles and soup are made in separate statements because both lower the same budget. As
  // arguments of one call their order would be open, and with it who gets the money first.
  const Ref<NoodlesRecipe> noodles = MakeNoodles(budget, choice);
  const Ref<SoupRecipe> soup = BrewSoup(budget, choice);
  return Cook(noodles, soup);
}

// Who thinks of his guests takes off again whatever adds a fault.
void Kitchen::Decorate(const Ref<RamenRecipe>& ramen, int64_t budget, Choice choice) {
  Vector<Ptr<data::ToppingMaterial>> offers = List(GetTables().toppingList_);
  while (ramen && ramen->GetToppingRestNum() > 0) {
    const Ptr<data::ToppingMaterial> topping = Choose(offers, budget, choice, JudgeTopping);
    const int faults = CountFaults(*ramen);
    if (!topping || !Get(*topping, budget) || !Place(*ramen, *topping)) return;
    // Each topping is tried once. This also ends the loop: one that is taken off again frees its
    // room and would otherwise be chosen over and over.
    offers.RemoveElement(topping);
    // Only a fault that is added counts. A bowl that was already too dear keeps a topping that
    // leaves it at one fault. What the topping cost is not given back to the budget.
    if (choice == Choice::Best && CountFaults(*ramen) > faults) TakeOff(*ramen, *topping);
  }
}

void Kitchen::AddOneTopping(const Ref<RamenRecipe>& ramen) {
  const auto& toppings = GetTables().toppingList_;
  // It takes the first in the order of the table, whatever its taste, and buys nothing.
  const auto first =
      std::ranges::find_if(toppings, [](const auto& topping) { return topping->GetNum() > 0; });
  if (ramen && first != toppings.end()) Place(*ramen, **first);
}

// Kinds are counted, not pieces, whether or not they are in stock or can be paid.
int Kitchen::CountGoods() {
  const auto count = [](const auto& table) {
    return static_cast<int>(
        std::ranges::count_if(table, [](const auto& row) { return row->IsAvailable(); }));
  };
  const DataTables& tables = GetTables();
  return count(tables.instandNoodlesList_) + count(tables.instantSoupList_) +
         count(tables.noodlesMaterialList_) + count(tables.soupMaterialList_) +
         count(tables.toppingList_);
}

int Kitchen::GetWorth(const Vector<Ref<RamenRecipe>>& menu) {
  const Vector<Ptr<data::Customer>> guests = GetGuests();
  int sum = 0;
  for (const Ptr<data::Customer>& guest : guests) {
    int best = 0;
    for (const Ref<RamenRecipe>& ramen : menu) {
      // A guest who can pay for no dish adds 0 but still counts in the average: 100, 60 and 0 make
      // 53.
      if (!CanPay(*guest, *ramen)) continue;
      best = std::max(best, RatedRamen(*ramen).Rate(*guest, RatedRamen::Mood::Steady));
    }
    sum += best;
  }
  return sum / std::max(guests.Size(), 1);
}

Ref<RamenRecipe> Kitchen::CookSomethingNew(int64_t budget, Choice choice) {
  const bool isHomeMade = Player::GetInstance().CheckEventFlag(FLAG_OPEN_S_N_CREATE);
  const Ref<RamenRecipe> ramen =
      isHomeMade ? CookHomeMade(budget, choice) : CookPackets(budget, choice);
  Decorate(ramen, budget, choice);
  return ramen;
}

// What the main shop no longer needs may still be good for a branch.
Ref<RamenRecipe> Kitchen::ServeSomethingNew(int64_t budget, Choice choice) {
  const Ref<RamenRecipe> ramen = CookSomethingNew(budget, choice);
  Ref<RamenRecipe> rest = ramen;
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    // Each shop gets what the one before left over: the new ramen if it was refused, or the dish
    // it replaced. Once a shop has room, rest is null and the others are left as they are.
    rest = Serve(*shop, rest, choice);
  }
  return ramen;
}

}  // namespace brothwick::simulation
