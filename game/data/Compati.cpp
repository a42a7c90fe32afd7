/*
 * Rates noodles against a soup base by adding points for thickness, shape and water. Each property
 * finds its row in the table, the row's mark for the soup becomes points, and the sum is cut down
 * to 0 to 3.
 */
#include "game/data/Compati.h"

#include <array>

#include "game/data/DataTables.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {
namespace {

// Indexed by the mark, and not in rising order: mark 1 is worth more than mark 2. Any mark outside
// 0 to 4 makes at() throw.
constexpr std::array<float, 5> kPoints = {-0.5f, 0.5f, 0.0f, 1.0f, 2.0f};

Compati::WaterClass GetWaterClass(int waterRatio) {
  const int index = GetWaterRatioIndex(waterRatio);
  if (index == kNormalWaterRatio) return Compati::WATER_NORMAL;
  return index > kNormalWaterRatio ? Compati::WATER_WET : Compati::WATER_DRY;
}

}  // namespace

void Compati::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  mainType_ = static_cast<MainType>(columns.GetInt());
  subType_ = columns.GetInt();
  rate_ = columns.GetIntArray();
}

int Compati::GetCompati(const NoodlesParams& noodles, int soupType) {
  // In the order of MainType, so that a row's mainType_ picks the value to compare with.
  const std::array<int, MAIN_TYPE_END> properties = {noodles.thickType, noodles.shapeType,
                                                     GetWaterClass(noodles.waterRatio)};
  std::array<float, MAIN_TYPE_END> points{};  // the last row for a property counts
  for (const auto& row : DataTables::GetInstance().compatiList_) {
    if (row->mainType_ < 0 || row->mainType_ >= MAIN_TYPE_END) continue;
    if (row->subType_ != properties[row->mainType_]) continue;
    points[row->mainType_] = kPoints.at(row->rate_[soupType]);
  }
  const float sum = points[MAIN_TYPE_THICK] + points[MAIN_TYPE_SHAPE] + points[MAIN_TYPE_WATER];
  // Two marks of 4 and a neutral one make 4 points and rate 3; two marks of 3 with a neutral one
  // make 2 and rate 2. A sum of exactly 0 rates 0.
  if (sum >= 4) return 3;
  if (sum >= 2) return 2;
  return sum > 0 ? 1 : 0;
}

}  // namespace brothwick::data
