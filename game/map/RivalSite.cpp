#include "game/map/RivalSite.h"

#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopMap.h"

namespace brothwick {

std::optional<RivalSite> RivalSite::Find(const ShopMap& hall, data::EnemyStoreModel& rival) {
  const data::StoreData& kind = *DataTables::GetInstance().storeDataList_[rival.modelID_];
  Vector<RivalSite> sites;
  for (const Point plot : hall.GetEnemyApperPos()) {
    const Ptr<const ShopChip> right = hall.GetMapChip(plot + Point{1, 0});
    const bool isRoadOnLeft = !right || right->baseType_ != ShopChip::BASE_TYPE_SHOP_OUT_ROAD;
    const RivalSite site{&rival, &kind, plot, isRoadOnLeft};
    const auto plan = isRoadOnLeft ? kind.GetRightModel() : kind.GetModel();
    if (plan && hall.CheckApperEnemyStore(site)) sites.AddElement(site);
  }
  if (sites.IsEmpty()) return {};
  return sites[Lib::Random(sites.Size())];
}

Rect RivalSite::GetArea() const {
  const int left = isRoadOnLeft ? plot.X - 1 : plot.X + 2 - kind->width_;
  return {left, plot.Y, kind->width_, kind->height_};
}

Point RivalSite::GetMiddle() const {
  const Rect area = GetArea();
  const int houseLeft = isRoadOnLeft ? area.X + 1 : area.X;
  const Point cell{houseLeft + (area.Width - 1) / 2, area.Y + area.Height / 2};
  return ShopMap::GetCellPos(cell) + Point{ShopMap::STEP_X, 0};
}

}  // namespace brothwick
