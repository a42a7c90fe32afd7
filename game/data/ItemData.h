#pragma once

#include "game/data/BaseDataExt.h"
#include "game/data/DataTables.h"
#include "game/data/RamenParams.h"

namespace brothwick::data {

// Something to use up: on a clerk, on customers, on the whole shop, or on a ramen, one of whose
// values it changes.
class ItemData : public BaseDataExt {
 public:
  enum MainType : int { MAIN_TYPE_NONE = -1, MAIN_TYPE_CLERK, MAIN_TYPE_CUSTOMER, MAIN_TYPE_OTHER };
  enum ClerkType : int {
    CLERK_TYPE_PARAM_UP,
    CLERK_TYPE_EXP,
    CLERK_TYPE_LV_UP,
    CLERK_TYPE_SKILL_UP,
    CLERK_TYPE_HP_HEAL,
    CLERK_TYPE_AURA
  };
  enum CustomerType : int {
    CUSTOMER_TYPE_DASH,
    CUSTOMER_TYPE_EAT_SPEED_UP,
    CUSTOMER_TYPE_PATIENCE_UP,
    CUSTOMER_TYPE_POINT_UP,
    CUSTOMER_TYPE_MONEY_UP,
    CUSTOMER_TYPE_LINE_WAIT_UP,
    CUSTOMER_TYPE_POPULAR_UP,
    CUSTOMER_TYPE_AURA,
    CUSTOMER_TYPE_INTEREST_UP,
    CUSTOMER_TYPE_INTEREST_DOWN,
    CUSTOMER_TYPE_SATIETY_UP
  };
  enum OtherType : int {
    OTHER_TYPE_GUEST_UP,
    OTHER_TYPE_REGION_VIBRANCY,
    OTHER_TYPE_REGION_APPETITE,
    OTHER_TYPE_SOUP_HEAL,
    OTHER_TYPE_RIVAL_GUARD,
    OTHER_TYPE_BUILD_UP,
    OTHER_TYPE_RANK_POINT,
    OTHER_TYPE_RAMEN_DIFFICULT_DOWN,  // from here on they change a ramen
    OTHER_TYPE_RAMEN_SALE_PRICE_UP,
    OTHER_TYPE_RAMEN_SALE_PRICE_DOWN,
    OTHER_TYPE_RAMEN_TASTE_UP,
    OTHER_TYPE_RAMEN_CHARM_UP,
    OTHER_TYPE_RAMEN_COST_DOWN,
    OTHER_TYPE_RAMEN_DEPTH_UP,
    OTHER_TYPE_RAMEN_FLAVOR_UP,
    OTHER_TYPE_RAMEN_VOLUME_DOWN,
    OTHER_TYPE_RAMEN_VOLUME_UP,
    OTHER_TYPE_RAMEN_CHARISMA_UP
  };
  static constexpr StringView MAIN_TYPE_LIST[] = {u"店員", u"お客さん", u"その他"};

  void DataLoad(StringArrayStream& columns) override;

  String GetName() const override { return name_; }
  int GetMaxNum() const override { return 99; }
  int GetFirstGetNum() const override { return firstGetNum_; }
  bool IsSoldAtFirst() const override { return isSoldAtFirst_; }
  int ShopPrice() const override { return shopPrice_; }
  int ShopMedal() const override { return shopMedal_; }

  bool IsTimeType() const { return effectTime_ > 0; }
  bool IsClerkParamUp() const;              // makes clerks better for good
  bool CheckClerkParamUp(int param) const;  // raises that one of their values
  bool IsBuildUp() const { return mainType_ == MAIN_TYPE_OTHER && subType_ == OTHER_TYPE_BUILD_UP; }

  bool IsRamenItem() const;
  ItemParam GetRamenItemType() const;  // what it changes; of a ramen item

  // Of a ramen item: whether it makes that value lower, and how much a piece changes it, drawn anew
  // each time.
  bool LowersRamen() const;
  int GetRamenEffect() const;

  // How far items may take this one's value in all, if it stands at `value` without any. None
  // lowers it below 10.
  struct Limit {
    int lower = 0, upper = 0;
    friend bool operator==(const Limit&, const Limit&) = default;
  };
  Limit GetRamenItemTypeLimit(const Table<ItemData>& items, int value) const;

  void DrawIcon(Graphics& g, float x, float y) const override;
  enum class Clock { Shown, Hidden };
  void DrawIcon(Graphics& g, float x, float y, Clock clock) const;
  void DrawRotateIcon(Graphics& g, int x, int y, int rotate) const;

  String name_;
  int iconU_ = 0, iconV_ = 0;
  int firstGetNum_ = 0;
  bool isSoldAtFirst_ = false;
  int fortuneRatio_ = 0;  // chance among the prizes of the analysis lab, per cent
  int shopMedal_ = 0;
  int shopPrice_ = 0;
  MainType mainType_ = MAIN_TYPE_NONE;
  int subType_ = -1;              // a ClerkType, CustomerType or OtherType
  int clerkLimit_ = 0;            // up to which it raises a clerk's value
  Array<Array<int>> clerkParam_;  // least and most gain of each value
  int effectValue_ = 0;           // how strong it is, per cent
  int effectTime_ = 0;            // how long it works, in hours of the game's day; 0 for at once
  int ramenEffectMax_ = 0;
  Array<int> ramenEffect_;  // least and most change
  String explain_;
};

}  // namespace brothwick::data
