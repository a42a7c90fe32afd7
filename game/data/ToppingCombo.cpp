/*
 * Finds out whether two toppings form a combination, what a bowl gains from it, and how often each
 * pair occurs. Both bowl methods try every topping against every partner and leave the decision to
 * the check of two toppings.
 */
#include "game/data/ToppingCombo.h"

#include "game/data/PairRule.h"
#include "game/data/StringArrayStream.h"
#include "game/data/ToppingMaterial.h"

namespace brothwick::data {

void ToppingCombo::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  firstFind_ = columns.GetFlag();
  types_ = columns.GetDoubleArray();
  param_ = columns.GetIntArray();
}

void ToppingCombo::NewGame() {
  new_ = Lib::YES;
  find_ = firstFind_;
}

bool ToppingCombo::Check(const ToppingMaterial& m1, const ToppingMaterial& m2) const {
  // The bowl loops also meet each topping with itself; this turns that case away.
  if (m1.id_ == m2.id_) return false;
  return IsPair(m1, m2, [this](int place, const ToppingMaterial& topping) {
    return types_[place][0] == topping.attribute_ || types_[place][1] == topping.id_;
  });
}

// Every pair counts from both of its sides.
std::optional<ToppingCombo::Effect> ToppingCombo::Check(const Bowl& bowl) const {
  Effect effect;
  for (int i = 0; i < bowl.Size(); i++) {
    for (const Ptr<const ToppingMaterial> partner : bowl) {
      if (Check(*bowl[i], *partner)) effect.toppings.AddElement(i);
    }
  }
  if (effect.toppings.IsEmpty()) return {};
  // A single pair adds two entries, so a gain of 3 becomes 6. The table must give PARAM_END
  // values.
  for (int k = 0; k < PARAM_END; k++) effect.param[k] = param_[k] * effect.toppings.Size();
  return effect;
}

void ToppingCombo::GetCheckList(const Bowl& bowl, Vector<Found>& found) const {
  const auto count = [&](const ToppingMaterial& a, const ToppingMaterial& b) {
    for (Found& entry : found) {
      // The list may already hold entries of other combinations.
      if (entry.combo.id_ != id_) continue;
      if (IsPair(a, b, [&entry](int place, const ToppingMaterial& topping) {
            return (place == 0 ? entry.first : entry.second).id_ == topping.id_;
          })) {
        entry.count++;
        return;
      }
    }
    // The entry keeps references, so this combination and both toppings must outlive the list.
    found.AddElement({*this, a, b, 1});
  };
  for (const Ptr<const ToppingMaterial> topping : bowl) {
    for (const Ptr<const ToppingMaterial> partner : bowl) {
      if (Check(*topping, *partner)) count(*topping, *partner);
    }
  }
}

}  // namespace brothwick::data
