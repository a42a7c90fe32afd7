/*
 * Keeps the number of pieces held and the shop state of a row, and works out its prices. NewGame,
 * Add, Cook, Buy and LoadTakeData change the number through SetNum, which limits it and marks the
 * row as found.
 */
#include "game/data/BaseDataExt.h"

#include <algorithm>

#include "runtime/config/Config.h"

namespace brothwick::data {

void BaseDataExt::NewGame() {
  find_ = Lib::NO;
  num_ = 0;
  // Must follow the reset, because pieces held at first set find_ again.
  Add(GetFirstGetNum());
  stockFlag_ = Lib::ToFlag(IsSoldAtFirst());
  stockNum_ = IsOnSale() ? 3 : 0;
  // What is there from the start is nothing new.
  new_ = Lib::ToFlag(num_ == 0);
  stockNew_ = Lib::ToFlag(!IsOnSale());
  stockInterval_ = 0;
  buyCount_ = 0;
}

void BaseDataExt::SaveTakeData(SaveArchive& archive) { archive(GetNum()); }

void BaseDataExt::LoadTakeData(LoadArchive& archive) { Add(archive.Read<int>()); }

int BaseDataExt::GetNum() const { return std::max(std::min(num_, GetMaxNum()), 0); }

void BaseDataExt::SetNum(int num) {
  num_ = std::max(std::min(num, GetMaxNum()), 0);
  if (num_ > 0) find_ = Lib::YES;
}

void BaseDataExt::Add(int num) { SetNum(num_ + num); }

void BaseDataExt::Cook() {
  if (!Config::NON_CONSUME_MATERIAL) Add(-1);
}

void BaseDataExt::Buy(int num) {
  buyCount_ += num;
  Add(num);
}

void BaseDataExt::Arrive() {
  stockFlag_ = Lib::YES;
  stockNum_ = 1;
}

int BaseDataExt::GetShopBuyPrice() const {
  return IsShopPriceTypeMedal() ? ShopMedal() : std::max(ShopPrice(), 10);
}

int BaseDataExt::GetShopSalePrice() const {
  if (IsShopPriceTypeMedal()) return ShopMedal() * 10;
  // From 100 up the division gives at least 5, so the price doesn't drop at the border: 100 gives
  // 5, 150 gives 7.
  return ShopPrice() >= 100 ? ShopPrice() / 20 : 5;
}

}  // namespace brothwick::data
