/*
 * Picks a random plot for a rival's shop and works out the cells it covers. The side of the road
 * decides the plan, the direction in which the shop extends and which column is its front.
 */
#include "game/map/RivalSite.h"

#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopMap.h"

namespace brothwick {

std::optional<RivalSite> RivalSite::Find(const ShopMap& lane, data::EnemyStoreModel& rival) {
  const data::StoreData& kind = *DataTables::GetInstance().storeDataList_[rival.modelID_];
  Vector<RivalSite> sites;
  for (const Point plot : lane.GetEnemyApperPos()) {
    // The road counts as being on the left whenever the cell to the right of the plot is not
    // roadside.
    const RivalSite site{&rival, &kind, plot, !lane.IsRoadside(plot + Point{1, 0})};
    if (site.GetPlan() && lane.CheckApperEnemyStore(site)) sites.AddElement(site);
  }
  if (sites.IsEmpty()) return {};
  return sites[Lib::Random(sites.Size())];
}

Ptr<const data::StoreDataManager::Store> RivalSite::GetPlan() const {
  return isRoadOnLeft ? kind->GetRightModel() : kind->GetModel();
}

Rect RivalSite::GetArea() const {
  // The front column lies one cell beyond the plot, towards the road. For plot column 10 and width
  // 4 the shop covers columns 9 to 12 with the road on the left, and 8 to 11 otherwise.
  const int left = isRoadOnLeft ? plot.X - 1 : plot.X + 2 - kind->width_;
  return {left, plot.Y, kind->width_, kind->height_};
}

Rect RivalSite::GetHouse(const Rect& area, bool isRoadOnLeft) {
  return {isRoadOnLeft ? area.X + 1 : area.X, area.Y, area.Width - 1, area.Height};
}

Point RivalSite::GetMiddle(const Rect& area, bool isRoadOnLeft) {
  const Rect house = GetHouse(area, isRoadOnLeft);
  const Point cell{house.X + house.Width / 2, house.Y + house.Height / 2};
  return ShopMap::GetCellPos(cell) + Point{ShopMap::STEP_X, 0};
}

}  // namespace brothwick
