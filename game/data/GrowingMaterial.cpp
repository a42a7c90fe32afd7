/*
 * Turns use into levels and levels into values. AddExp collects experience and lifts lv_ to what
 * GetExpLv finds on the curve of GetLvExp. GetLvParam then places a value or price between its two
 * loaded ends, and the player's upgrades are added, or taken off the cost. Beyond what the base
 * class saves, lv_ and exp_ are kept.
 */
#include "game/data/GrowingMaterial.h"

#include "game/data/DataTables.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {

void GrowingMaterial::LoadPrices(StringArrayStream& columns) {
  shopMedal_ = columns.GetInt();
  shopPrice_ = columns.GetInt();
  salePriceDef_ = columns.GetInt();
  salePriceMax_ = columns.GetInt();
  costPriceDef_ = columns.GetInt();
  costPriceMax_ = columns.GetInt();
}

void GrowingMaterial::NewGame() {
  BaseDataExt::NewGame();
  lv_ = 1;
  exp_ = 0;
}

void GrowingMaterial::SaveTakeData(SaveArchive& archive) {
  BaseDataExt::SaveTakeData(archive);
  ExpFields(archive);
}

void GrowingMaterial::LoadTakeData(LoadArchive& archive) {
  BaseDataExt::LoadTakeData(archive);
  ExpFields(archive);
}

// The last level brings a jump: the levels before it share a way that is one step longer.
int GrowingMaterial::GetLvParam(int def, int max) const {
  if (lv_ <= 1) return def;
  if (IsLvMax()) return max;
  // With 10 levels and values from 10 to 30, level 9 gives 10 + 8 * 20 / 10 = 26, and level 10 the
  // full 30.
  return def + (lv_ - 1) * (max - def) / GetLvMax();
}

int GrowingMaterial::AddExp(int exp) {
  if (IsLvMax()) {
    // Pulls back a level that went too far and drops the experience beyond the highest level.
    lv_ = GetLvMax();
    exp_ = GetLvExp(lv_);
    return 0;
  }
  exp_ += exp;
  const int gained = std::max(GetExpLv() - lv_, 0);
  lv_ += gained;  // may pass the highest level until the next time
  return gained;
}

int GrowingMaterial::GetExpLv() const {
  constexpr int kBeyondAll = 1000;  // a damaged save may hold experience without end
  int lv = 1;
  while (lv < kBeyondAll && exp_ >= GetLvExp(lv + 1)) lv++;
  return lv;
}

int64_t GrowingMaterial::GetLvExp(int lv) const {
  const int64_t level = lv;
  // Level 1 begins at 0, as 63 - 100 is negative; level 2 begins at 52 and level 3 at 178.
  if (lv <= 30) return std::max<int64_t>(63 * level - 100, 0) * 2;
  if (lv <= 50) return 2 * level * level * 2;
  if (lv <= 90) return (10000 * level - 495000) * 2;
  return 50 * level * level * 2;
}

int64_t GrowingMaterial::GetNextExp() const { return IsLvMax() ? 0 : GetLvExp(lv_ + 1) - exp_; }

int GrowingMaterial::GetNextExpRatio() const {
  if (IsLvMax()) return 100;
  // At level 2 with 115 experience, 63 of the 126 up to level 3 are done, which makes 50.
  return Lib::GetRatio(exp_ - GetLvExp(lv_), GetLvExp(lv_ + 1) - GetLvExp(lv_));
}

int GrowingMaterial::GetParam(int type) const {
  return AddQuality(GetLvParam(defParam_[type][0], defParam_[type][1]));
}

int GrowingMaterial::GetUpgrade(Custom::Type type) {
  return DataTables::GetInstance().customList_[type]->GetUpPoint();
}

int GrowingMaterial::AddQuality(int value) {
  return value < 1 ? value : value + GetUpgrade(Custom::TYPE_QUALITY_UP);
}

int GrowingMaterial::GetUpgradedSalePrice() const {
  return GetLvParam(salePriceDef_, salePriceMax_) + GetUpgrade(Custom::TYPE_PRICE_UP);
}

int GrowingMaterial::GetUpgradedCostPrice() const {
  return GetLvParam(costPriceDef_, costPriceMax_) - GetUpgrade(Custom::TYPE_COST_DOWN);
}

}  // namespace brothwick::data
