#include "game/data/BaseDataExt.h"

#include <algorithm>

namespace brothwick::data {

void BaseDataExt::NewGame() {
  find_ = Lib::NO;
  new_ = Lib::YES;
  stockNew_ = Lib::YES;
  num_ = 0;
  Add(GetFirstGetNum());
  stockFlag_ = Lib::ToFlag(IsInfiniteSale());
  stockNum_ = IsInfiniteSale() ? 3 : 0;
  stockInterval_ = 0;
  buyCount_ = 0;
}

void BaseDataExt::SaveTakeData(OutputStream& out) { StreamUtil::WriteInt(out, GetNum()); }

void BaseDataExt::LoadTakeData(InputStream& in) { Add(StreamUtil::ReadInt(in)); }

int BaseDataExt::GetNum() const { return std::max(std::min(num_, GetMaxNum()), 0); }

void BaseDataExt::SetNum(int num) {
  num_ = std::max(std::min(num, GetMaxNum()), 0);
  if (num_ > 0) find_ = Lib::YES;
}

void BaseDataExt::Add(int num) { SetNum(num_ + num); }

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
  return ShopPrice() >= 100 ? ShopPrice() / 20 : 5;
}

}  // namespace brothwick::data
