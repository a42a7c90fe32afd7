/*
 * Puts a topping into a ramen and reports the combos and skills that come of it, and lists the
 * values of a topping or a whole ramen in one common layout. Both lists go through Join, so they
 * can be compared index by index. Place compares the ramen before and after the change.
 */
#include "game/player/cooking/ToppingPlacement.h"

#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"

namespace brothwick {
namespace {

// The points go in right where the values end, which is the index that GetPointsIndex counts from.
// The callers must list the values in the order of ItemParam.
ToppingValues Join(const std::array<int, ITEM_PARAM_END>& values,
                   const data::RamenSkill::Points& points) {
  ToppingValues joined;
  std::ranges::copy(points, std::ranges::copy(values, joined.begin()).out);
  return joined;
}

// Those that a topping makes with what lies there already.
Vector<ToppingPlacement::Combo> FindNewCombos(const RamenRecipe& ramen,
                                              const data::ToppingMaterial& topping) {
  Vector<ToppingPlacement::Combo> combos;
  for (const auto& combo : DataTables::GetInstance().toppingComboList_) {
    const auto partners = std::ranges::count_if(ramen.topping_, [&](const auto& other) {
      return combo->Check(topping, other.GetMaterial());
    });
    if (partners == 0) continue;
    ToppingPlacement::Combo found{.row = combo};
    for (int i = 0; i < PARAM_END; i++) {
      // A combo worth 3 with two partners in the bowl gives 2 * 2 * 3 = 12.
      found.gains[i] = 2 * static_cast<int>(partners) * combo->param_[i];  // from both sides
    }
    combos.AddElement(found);
  }
  return combos;
}

}  // namespace

ToppingValues GetToppingValues(const data::ToppingMaterial& topping) {
  data::RamenSkill::Points points{};
  topping.AddSkillPoints(points);
  return Join(
      {topping.GetDifficult(), topping.GetSalePrice(), topping.GetFlavor(), topping.GetCharm(),
       topping.GetCostPrice(), topping.GetParam(PARAM_DEPTH), topping.GetParam(PARAM_FLAVOR),
       topping.GetParam(PARAM_VOLUME), topping.GetParam(PARAM_CHARISMA)},
      points);
}

ToppingValues GetToppingValues(const RamenRecipe& ramen) {
  constexpr Rivals kNone = Rivals::Ignored;
  return Join({ramen.GetDifficult(), ramen.GetSalePrice(), ramen.GetTaste(kNone),
               ramen.GetCharm(kNone), ramen.GetCostPrice(), ramen.GetParam(PARAM_DEPTH, kNone),
               ramen.GetParam(PARAM_FLAVOR, kNone), ramen.GetParam(PARAM_VOLUME, kNone),
               ramen.GetParam(PARAM_CHARISMA, kNone)},
              ramen.GetToppingSkillPoints());
}

std::optional<ToppingPlacement> ToppingPlacement::Place(RamenRecipe& ramen,
                                                        const RamenRecipe::Topping& topping) {
  data::ToppingMaterial& material = topping.GetMaterial();
  // Both checks come before any change, so a refusal leaves stock and bowl as they were.
  if (ramen.GetToppingRestNum() < 1 || material.GetNum() < 1) return {};
  // The old skills are copied and the combos sought before the topping is added. Later it would be
  // counted among its own partners, and no skill would look new.
  const Vector<int> skills = ramen.toppingSkill_;
  ToppingPlacement placement{.combos = FindNewCombos(ramen, material)};
  material.Cook();
  ramen.AddTopping(topping);
  ramen.UpdateToppingComboEffect();
  // Runs after the combo effect is updated, so that it sees the final list of skills.
  for (const int skill : ramen.toppingSkill_) {
    if (skills.IndexOf(skill) >= 0) continue;
    placement.skills.AddElement(DataTables::GetInstance().ramenSkillList_[skill]);
  }
  return placement;
}

}  // namespace brothwick
