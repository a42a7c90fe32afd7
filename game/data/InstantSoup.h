/*
 * Adds a colour and a list of values to the ready-made goods, and derives the feature from that
 * list.
 */
#pragma once

#include "game/data/InstantGoods.h"
#include "game/data/SoupParams.h"

namespace brothwick::data {

// Ready-made soup.
class InstantSoup : public InstantGoods {
 public:
  void DataLoad(StringArrayStream& columns) override;

  // The namespace must be named, or the member would hide the free function.
  int GetFeatureIndex() const { return brothwick::GetFeatureIndex(param_.Span()); }

  void DrawIcon(Graphics& g, float x, float y) const override { DrawPacket(g, x, y, 1); }

  SoupColor colorType_{};
  Array<int> param_;  // a value for each SoupParam
};

}  // namespace brothwick::data
