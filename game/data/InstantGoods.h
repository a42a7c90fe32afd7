#pragma once

#include "game/data/BaseDataExt.h"

namespace brothwick::data {

// Ready-made noodles or soup. Whoever has none in stock buys them on the spot.
class InstantGoods : public BaseDataExt {
 public:
  String GetName() const override { return name_; }
  int GetMaxNum() const override { return 99; }
  int GetFirstGetNum() const override { return 0; }
  bool IsSoldAtFirst() const override { return isSoldAtFirst_; }
  int ShopPrice() const override { return price_; }

  String name_;
  int price_ = 0;
  bool isSoldAtFirst_ = false;
  int rare_ = 0;
  // What it adds to the price and the cost of a ramen.
  int salePrice_ = 0;
  int costPrice_ = 0;

 protected:
  void LoadGoods(StringArrayStream& columns);  // the columns that all have in front
  void DrawPacket(Graphics& g, float x, float y, int frame) const;
};

}  // namespace brothwick::data
