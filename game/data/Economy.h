#pragma once

#include "game/data/BaseData.h"
#include "game/data/CustomerParam.h"

namespace brothwick::data {

// A trend that sweeps the town for a month: people have more to spend, walk faster, long for miso.
class Economy : public BaseData {
 public:
  enum Type : int {
    TYPE_FULL_FEVER,
    TYPE_ONE_FEVER,
    TYPE_GUEST_MONEY_UP,
    TYPE_GUEST_MONEY_DOWN,
    TYPE_GUEST_WALK_UP,
    TYPE_GUEST_WALK_DOWN,
    TYPE_GUEST_EAT_UP,
    TYPE_GUEST_EAT_DOWN,
    TYPE_RAMEN_TASTE_UP,
    TYPE_RAMEN_TASTE_DOWN,
    TYPE_RAMEN_CHARM_UP,
    TYPE_RAMEN_CHARM_DOWN,
    TYPE_RAMEN_PRICE_UP,
    TYPE_RAMEN_PRICE_DOWN,
    TYPE_RAMEN_COST_UP,
    TYPE_RAMEN_COST_DOWN,
    TYPE_ITEM_GET = 17,
    TYPE_POINT_GET,
    TYPE_SOUP_BOOM_SHYOUYU,
    TYPE_SOUP_BOOM_MISO,
    TYPE_SOUP_BOOM_TONKOTU,
    TYPE_SOUP_BOOM_SHIO
  };

  void DataLoad(StringArrayStream& columns) override;

  // Whether the town may follow it now.
  bool IsInSeason(int month, int managementRank) const;

  // What the trend makes of a value; others stay as they are.
  int GetCustomerParam(CustomerParam param, int value) const;
  float GetCustomerWalkSpeed(float value) const;
  int GetRamenTaste(int value) const;
  int GetRamenCharm(int value) const;
  int GetRamenPrice(int value) const;
  int GetRamenCost(int value) const;

  bool IsBoomSoupType(int soup) const;  // soy sauce, miso, pork bone, salt

  String name_;
  int rare_ = 0;
  Array<int> month_;  // none: any month
  int rank_ = 0;
  int ratio_ = 0;
  Type type_{};
  int effect_ = 0;    // per cent
  Array<int> event_;  // one of them tells the player

 private:
  int GetEffectValue(int value, Type plusType, Type minusType) const;
};

}  // namespace brothwick::data
