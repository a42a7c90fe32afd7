#pragma once

#include "game/data/BaseDataExt.h"
#include "game/data/Custom.h"
#include "runtime/math/Rect.h"

namespace brothwick::data {

// A material of soups, noodles or bowls. The more it is used the better it gets: its values move
// from those of level 1 to those of its highest level, which rare materials reach later. The
// player's upgrades add to the values of all of them.
class GrowingMaterial : public BaseDataExt {
 public:
  void NewGame() override;
  void SaveTakeData(SaveArchive& archive) override;
  void LoadTakeData(LoadArchive& archive) override;

  String GetName() const override { return name_; }
  int GetMaxNum() const override { return 99; }
  int GetFirstGetNum() const override { return firstGet_; }
  int ShopPrice() const override { return shopPrice_; }
  int ShopMedal() const override { return shopMedal_; }

  int GetLvMax() const { return rare_ * 10 + 10; }
  bool IsLvMax() const { return lv_ >= GetLvMax(); }
  int GetLvParam(int def, int max) const;  // of two such values, the one of the present level

  int AddExp(int exp);                     // gives the levels gained
  int GetExpLv() const;                    // the level that the experience is enough for
  virtual int64_t GetLvExp(int lv) const;  // at which a level begins
  int64_t GetNextExp() const;              // missing to the next level
  int GetNextExpRatio() const;             // the way there, per cent

  virtual int GetParam(int type) const;

  String name_;
  int rare_ = 0;  // from 0
  int iconU_ = 0, iconV_ = 0;
  int firstGet_ = 0;
  int shopMedal_ = 0, shopPrice_ = 0;
  // What it adds to the price and the cost of a dish.
  int salePriceDef_ = 0, salePriceMax_ = 0;
  int costPriceDef_ = 0, costPriceMax_ = 0;
  Array<Array<int>> defParam_;  // of each parameter, the first and the highest value

  int lv_ = 1;
  int64_t exp_ = 0;

 protected:
  template <class Archive>
  void ExpFields(Archive& ar) {
    ar(lv_, exp_);
  }

  void LoadPrices(StringArrayStream& columns);  // of the shop, then of a dish

  static int GetUpgrade(Custom::Type type);
  static int AddQuality(int value);  // an upgrade never brings out what is not there

  int GetUpgradedSalePrice() const;
  int GetUpgradedCostPrice() const;

  // Below its icon in a shop.
  void DrawShopLv(Graphics& g, int x, int y, Size icon) const;
};

}  // namespace brothwick::data
