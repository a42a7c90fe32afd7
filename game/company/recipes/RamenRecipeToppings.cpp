/*
 * Manages the toppings on a bowl and works out what they bring together. Their points decide which
 * skills toppingSkill_ holds, and both adding and removing one refresh it. Combos are worked out
 * separately by UpdateToppingComboEffect, which RemoveTopping calls itself but AddTopping does
 * not. Materials live in the shared tables, and the stock is changed there.
 */
#include "game/company/Company.h"
#include "game/data/DataTables.h"
#include "game/data/ToppingCombo.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibMath.h"

namespace brothwick {

using data::RamenSkill;

data::ToppingMaterial& RamenRecipe::Topping::GetMaterial() const {
  return *DataTables::GetInstance().toppingList_[id_];
}

bool RamenRecipe::Topping::CanTurn(Turn turn) const {
  const auto rotate = GetMaterial().rotate_;
  return rotate == data::ToppingMaterial::ROTATE_ALL ||
         (rotate == data::ToppingMaterial::ROTATE_LR && turn == Turn::Sideways) ||
         Company::GetInstance().CheckEventFlag(FLAG_USE_TAKE_DATA);
}

// The picture is mirrored before it is turned: one that lies on its side has its left and right
// where the others have top and bottom.
void RamenRecipe::Topping::TurnOver(Turn turn) {
  if (turn == Turn::Quarter) {
    angle_ = (angle_ + 1) % 4;
  } else {
    const bool isLying = angle_ % 2 != 0;
    // Sideways at angle 0 changes flipH_, but at angle 1 it changes flipV_; upside down is the
    // other way round.
    bool& flip = (turn == Turn::Sideways) == isLying ? flipV_ : flipH_;
    flip = !flip;
  }
}

void RamenRecipe::AddTopping(const Topping& topping) {
  // Room isn't checked here; GetToppingRestNum tells how much is left.
  topping_.AddElement(topping);
  toppingSkill_ = GetMoveToppingSkills();
  ToppingSort();
}

bool RamenRecipe::RemoveTopping(int index, FullStock full) {
  if (!topping_.HasIndex(index)) return false;
  // Fetched before the removal, after which the index would mean another topping or none.
  data::ToppingMaterial& material = topping_[index].GetMaterial();
  // Refuses before anything has changed, so the bowl stays whole. With Loses the stock isn't
  // asked.
  if (full == FullStock::Keeps && !material.AddCheck(1)) return false;
  topping_.RemoveElementAt(index);
  toppingSkill_ = GetMoveToppingSkills();
  UpdateToppingComboEffect();
  material.Add(1);
  return true;
}

void RamenRecipe::ToppingSort() {
  // A smaller y lies further back and must be drawn first.
  Lib::ExchangeSort(topping_, [](const Topping& a, const Topping& b) { return a.y_ < b.y_; });
}

void RamenRecipe::UpdateToppingComboEffect() {
  toppingComboEffect_ = {};
  data::ToppingCombo::Bowl bowl;
  for (Topping& topping : topping_) {
    // Old rows must go, or they would pile up with every call. The bowl is filled in the order of
    // topping_, so the places that a combo reports fit both lists.
    topping.combo_.RemoveAllElements();
    bowl.AddElement(&topping.GetMaterial());
  }
  for (const auto& combo : DataTables::GetInstance().toppingComboList_) {
    const auto effect = combo->Check(bowl);
    if (!effect) continue;
    for (const int place : effect->toppings) topping_[place].combo_.AddElement(combo->id_);
    for (int i = 0; i < PARAM_END; i++) toppingComboEffect_[i] += effect->param[i];
  }
}

RamenSkill::Points RamenRecipe::GetToppingSkillPoints() const {
  RamenSkill::Points points{};
  for (const Topping& topping : topping_) topping.GetMaterial().AddSkillPoints(points);
  return points;
}

// Of each type the strongest that the toppings have points enough for; what pleases the judges goes
// by the base of the soup instead.
Vector<int> RamenRecipe::GetMoveToppingSkills() const {
  const RamenSkill::Points points = GetToppingSkillPoints();
  std::array<Ptr<const RamenSkill>, RamenSkill::TYPE_END> best;
  const auto isBetter = [&](const RamenSkill& skill) {
    // Strength isn't compared here: of several skills for this soup base within reach, the last in
    // the table stays.
    if (skill.type_ == RamenSkill::TYPE_GRADING) return skill.taste_ == soup_.GetFeatureIndex();
    const Ptr<const RamenSkill> other = best[skill.type_];
    // Only a greater sum replaces the one found before, so among equals the first row stays.
    return !other || skill.value1_ + skill.value2_ > other->value1_ + other->value2_;
  };
  for (const auto& skill : DataTables::GetInstance().ramenSkillList_) {
    if (skill->toppingSkill_ <= points[skill->type_] && isBetter(*skill)) {
      best[skill->type_] = skill;
    }
  }
  Vector<int> rows;
  for (const Ptr<const RamenSkill>& skill : best) {
    if (skill) rows.AddElement(skill->id_);
  }
  return rows;
}

Vector<Ptr<const RamenSkill>> RamenRecipe::GetComingSkills() const {
  const RamenSkill::Points points = GetToppingSkillPoints();
  Vector<Ptr<const RamenSkill>> coming;
  for (const auto& skill : DataTables::GetInstance().ramenSkillList_) {
    const bool isForOthers =
        skill->type_ == RamenSkill::TYPE_GRADING && skill->taste_ != soup_.GetFeatureIndex();
    const int held = points[skill->type_];
    if (skill->rank_ == 0 || isForOthers || toppingSkill_.Contains(skill->id_)) continue;
    // For a skill that needs 5 points, 1 to 4 count as coming. One with points enough that lost to
    // a stronger skill is left out too.
    if (held < 1 || held >= skill->toppingSkill_) continue;
    coming.AddElement(skill.get());
  }
  return coming;
}

int RamenRecipe::GetToppingRestNum() const {
  return Company::GetInstance().state_[STATE_TOPPING] - topping_.Size();
}

void RamenRecipe::GetTakeTopping(Vector<int>& counts) const {
  // Adds to what is there, so several recipes can share one list; it must already reach every row
  // used.
  for (const Topping& topping : topping_) counts[topping.id_]++;
}

}  // namespace brothwick
