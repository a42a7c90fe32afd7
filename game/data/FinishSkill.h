#pragma once

#include <optional>

#include "game/data/BaseData.h"
#include "game/data/ClerkParams.h"
#include "game/data/RamenParams.h"

namespace brothwick::data {

// The last touch that a clerk gives to a new ramen. It moves one of its values, the further the
// better the clerk is.
class FinishSkill : public BaseData {
 public:
  enum Type : int {
    TYPE_DEPTH_UP,
    TYPE_FLAVOR,
    TYPE_VOLUME_UP,
    TYPE_VOLUME_DOWN,
    TYPE_CHARISMA,
    TYPE_DIFFICULT,
    TYPE_SALE_PRICE_UP,
    TYPE_SALE_PRICE_DOWN,
    TYPE_MAIN_FLAVOR,
    TYPE_CHARM_UP,
    TYPE_COST_PRICE_DOWN,
    TYPE_END
  };

  static constexpr int kLeastValue = 5;

  void DataLoad(StringArrayStream& columns) override;

  bool IsLowering() const;
  ItemParam GetItemParam() const;                   // the value that it moves
  std::optional<RamenParam> GetRamenParam() const;  // none where that is no parameter

  // By how much, for a ramen with that value and a clerk with those; a little more or less each
  // time.
  int GetValue(int ramenValue, const ClerkParams& clerkParams) const;
  float GetAverageValue(int ramenValue, const ClerkParams& clerkParams) const;
  String GetEffectParamStr() const;  // names what a clerk should be good at

  String name_;
  Type type_{};
  int effectMax_ = 0;  // in points, or in per cent of the ramen's value
  Array<int> param_;   // what is enough of each of the clerk's values; 0 of those that don't count
  String explain_;
};

}  // namespace brothwick::data
