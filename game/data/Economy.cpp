/*
 * Reads one state of the economy and bends the numbers of customers and ramen by it. A row has a
 * single type and a single effect in percent; most getters name their rising and falling type to
 * GetEffectValue, and a value that the type does not concern comes back unchanged, so callers need
 * not ask first.
 */
#include "game/data/Economy.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Economy::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  rare_ = columns.GetInt();
  month_ = columns.GetIntArray();
  rank_ = columns.GetInt();
  ratio_ = columns.GetInt();
  type_ = static_cast<Type>(columns.GetInt());
  effect_ = columns.GetInt();
  event_ = columns.GetIntArray();
}

// An empty month list means the whole year, but the rank is required even then. With months 6 to 8
// and rank 3, month 7 fails at rank 2 and passes at rank 3.
bool Economy::IsInSeason(int month, int managementRank) const {
  return rank_ <= managementRank &&
         (month_.Length() == 0 || std::ranges::find(month_, month) != month_.end());
}

// Multiplies before dividing, as 15 / 100 alone would be 0. The share is cut to a whole number:
// 850 at 15 percent moves by 127, to 977 or 723.
int Economy::GetEffectValue(int value, Type plusType, Type minusType) const {
  if (type_ == plusType) return value + value * effect_ / 100;
  if (type_ == minusType) return value - value * effect_ / 100;
  return value;
}

int Economy::GetCustomerParam(CustomerParam param, int value) const {
  switch (param) {
    case PARAM_BUDGET: return GetEffectValue(value, TYPE_GUEST_MONEY_UP, TYPE_GUEST_MONEY_DOWN);
    case PARAM_EAT_SPEED: return GetEffectValue(value, TYPE_GUEST_EAT_UP, TYPE_GUEST_EAT_DOWN);
    // The patience in a queue has no type of its own here.
    default: return value;
  }
}

float Economy::GetCustomerWalkSpeed(float value) const {
  const auto effect = static_cast<float>(effect_);
  if (type_ == TYPE_GUEST_WALK_UP) return value + effect * value / 100;
  // Dividing by -100 turns the share into a loss: 2.0 at 25 percent becomes 1.5. Fractions are
  // kept.
  if (type_ == TYPE_GUEST_WALK_DOWN) return value + effect * value / -100;
  return value;
}

int Economy::GetRamenTaste(int value) const {
  return GetEffectValue(value, TYPE_RAMEN_TASTE_UP, TYPE_RAMEN_TASTE_DOWN);
}

int Economy::GetRamenCharm(int value) const {
  return GetEffectValue(value, TYPE_RAMEN_CHARM_UP, TYPE_RAMEN_CHARM_DOWN);
}

int Economy::GetRamenPrice(int value) const {
  return GetEffectValue(value, TYPE_RAMEN_PRICE_UP, TYPE_RAMEN_PRICE_DOWN);
}

int Economy::GetRamenCost(int value) const {
  return GetEffectValue(value, TYPE_RAMEN_COST_UP, TYPE_RAMEN_COST_DOWN);
}

bool Economy::IsBoomSoupType(int soup) const {
  // Relies on the four boom types following each other in the order of the soups. The range check
  // keeps other numbers, such as a negative one, from hitting a neighbouring type.
  return soup >= 0 && soup <= 3 && type_ == TYPE_SOUP_BOOM_SHYOUYU + soup;
}

}  // namespace brothwick::data
