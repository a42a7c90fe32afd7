/*
 * Describes a skill by its kind and by an effect that grows evenly with the level.
 */
#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// What a clerk can learn from a master.
class ClerkSkill : public BaseData {
 public:
  // The table stores these as plain numbers that are cast unchecked, so the order must not change.
  enum Type : int {
    TYPE_COOK_UP,
    TYPE_SERVICE_UP,
    TYPE_SPEED_UP,
    TYPE_QUICK_BOIL,
    TYPE_QUICK_SOUP,
    TYPE_BOIL_NOODLE,
    TYPE_TECHNIQUE,
    TYPE_HP_MAINTENANCE,
    TYPE_QUALITY_UP,
    TYPE_DIFFICULT,
    TYPE_CHARISMA,
    TYPE_POPULAR,
    TYPE_COST_DOWN,
    TYPE_PRICE_DOWN,
    TYPE_PATIENCE,
    TYPE_CUSTOMER_POINT,
    TYPE_FINISH_UP,
    TYPE_ALL_UP,
    TYPE_LINE_POPULAR,
    TYPE_EXP_UP,
    TYPE_RIVAL_GUARD
  };

  void DataLoad(StringArrayStream& columns) override;

  // With an effect of 10 and 5 more per level, level 0 gives 10 and level 3 gives 25.
  int GetEffect(int lv) const { return effect_ + lv * lvupAdd_; }  // from level 0
  String GetExplain(int lv = 0) const;

  String name_;
  Type type_{};
  int rare_ = 0;
  int effect_ = 0;
  int lvupAdd_ = 0;
  String explain_;
};

}  // namespace brothwick::data
