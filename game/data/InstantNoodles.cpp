/*
 * Loads ready-made noodles and puts boiling times into words. Water ratio and thickness give a
 * number through GetExtraBoilTime, and GetBoilTimeBand finds its place in BOIL_DATA. From that
 * place come the label and the way to the next longer one.
 */
#include "game/data/InstantNoodles.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {
namespace {

struct BoilTime {
  StringView label;
  int threshold;
};
// The thresholds must fall from entry to entry, as the first one not above the number wins: 45
// misses 55 and takes 42.
constexpr std::array<BoilTime, 5> BOIL_DATA = {{
    {u"最長", 55},
    {u"長い", 42},
    {u"普通", 30},
    {u"短い", 12},
    {u"最速", 0},
}};

int GetBoilTimeValue(int waterRatioIndex, int thickType) {
  return GetExtraBoilTime(WATER_RATIO_LIST.at(waterRatioIndex).ratio, thickType);
}

size_t GetBoilTimeBand(int value) {
  for (size_t band = 0; band < BOIL_DATA.size(); band++) {
    if (BOIL_DATA[band].threshold <= value) return band;
  }
  return 0;
}

}  // namespace

void InstantNoodles::DataLoad(StringArrayStream& columns) {
  LoadGoods(columns);
  salePrice_ = columns.GetInt();
  costPrice_ = columns.GetInt();
  flavor_ = columns.GetInt();
  texture_ = columns.GetInt();
  waterRatioIndex_ = columns.GetInt();
  thickType_ = columns.GetInt();
  shapeType_ = columns.GetInt();
}

NoodlesParams InstantNoodles::GetParams() const {
  return {flavor_, texture_, GetWaterRatio(), thickType_, shapeType_};
}

String InstantNoodles::GetBoilTime(int waterRatioIndex, int thickType) {
  return Language::LT(
      BOIL_DATA[GetBoilTimeBand(GetBoilTimeValue(waterRatioIndex, thickType))].label);
}

int InstantNoodles::GetBoilTimeRatio(int waterRatioIndex, int thickType) {
  const int value = GetBoilTimeValue(waterRatioIndex, thickType);
  const size_t band = GetBoilTimeBand(value);
  // No entry comes before the first, so the threshold at band - 1 must not be read for it.
  if (band == 0) return 100;
  if (band == BOIL_DATA.size() - 1) return 0;
  const int threshold = BOIL_DATA[band].threshold;
  // 36 lies in the band from 30 to 42, so 6 of 12 give 50.
  return Lib::GetRatio(value - threshold, BOIL_DATA[band - 1].threshold - threshold);
}

}  // namespace brothwick::data
