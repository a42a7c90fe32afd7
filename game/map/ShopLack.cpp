/*
 * Finds out what keeps a shop from selling and puts it into words for the player. FindLack asks
 * for staff, then appliances, then the menu, and stops at the first lack, so a later one shows
 * only once those before it are gone. An empty result means that nothing is lacking.
 */
#include "game/map/ShopLack.h"

#include "framework/text/Language.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

namespace brothwick {
namespace {

using data::StoreEquip;

// A single recipe for which CheckDifficult returns something is enough.
bool IsMenuTooDifficult(const StoreInfo& shop) {
  return std::ranges::any_of(shop.menu_, [&](const Ref<RamenRecipe>& ramen) {
    return shop.CheckDifficult(*ramen) != nullptr;
  });
}

bool HasEquip(const StoreInfo& shop, StoreEquip::Type type) {
  return std::ranges::any_of(shop.equipChips_, [&](const Ptr<ShopChip>& chip) {
    // Each of these cells must have a shop part with an Equip. An empty place answers -1 and so
    // matches none of the types asked for.
    return chip->store_->equip_->GetModelType() == type;
  });
}

String MissesEquip(StoreEquip::Type type) {
  return Language::LT(u"<co=255,0,0><0></co>が設置されていません", StoreEquip::TYPE_LIST[type]);
}

}  // namespace

std::optional<ShopLack> FindStaffLack(const StoreInfo& shop) {
  // Asked first, as a shop without clerks would otherwise be reported as lacking only Service.
  if (shop.clerk_.IsEmpty()) return ShopLack::Staff;
  if (CountClerks(shop, HumanClerk::MAIN_CATEGORY_SERVICE) == 0) return ShopLack::Service;
  if (CountClerks(shop, HumanClerk::MAIN_CATEGORY_COOKING) == 0) return ShopLack::Cook;
  return {};
}

std::optional<ShopLack> FindEquipLack(const StoreInfo& shop) {
  if (!HasEquip(shop, StoreEquip::TYPE_STOVE)) return ShopLack::Stove;
  if (!HasEquip(shop, StoreEquip::TYPE_BOIL)) return ShopLack::Boiler;
  if (!HasEquip(shop, StoreEquip::TYPE_WORKTOP)) return ShopLack::WorkTop;
  return {};
}

std::optional<ShopLack> FindMenuLack(const StoreInfo& shop) {
  // An empty menu has no difficult recipe either, so without this line it would pass as complete.
  if (shop.menu_.IsEmpty()) return ShopLack::Menu;
  if (IsMenuTooDifficult(shop)) return ShopLack::Skill;
  return {};
}

std::optional<ShopLack> FindLack(const StoreInfo& shop) {
  if (const auto staff = FindStaffLack(shop)) return staff;
  if (const auto equip = FindEquipLack(shop)) return equip;
  return FindMenuLack(shop);
}

bool CanSell(const StoreInfo& shop) {
  // No lack is turned into Skill, so one comparison accepts both a shop that lacks nothing and one
  // whose menu is too hard. That holds because Skill is checked last: whoever gets there has
  // everything else.
  return FindLack(shop).value_or(ShopLack::Skill) == ShopLack::Skill;
}

String Explain(ShopLack lack) {
  switch (lack) {
    case ShopLack::Staff: return Language::LT(u"店員を設定してください");
    case ShopLack::Service: return Language::LT(u"接客担当がいません");
    case ShopLack::Cook: return Language::LT(u"調理担当がいません");
    case ShopLack::Stove: return MissesEquip(StoreEquip::TYPE_STOVE);
    case ShopLack::Boiler: return MissesEquip(StoreEquip::TYPE_BOIL);
    case ShopLack::WorkTop: return MissesEquip(StoreEquip::TYPE_WORKTOP);
    case ShopLack::Menu: return Language::LT(u"メニューが設定されていません");
    case ShopLack::Skill: return Language::LT(u"<co=255,0,0>難しくて</co>うまく調理できません");
  }
  return {};
}

}  // namespace brothwick
