#pragma once

#include <optional>

#include "game/data/StoreDataManager.h"
#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopMap;

namespace data {
class EnemyStoreModel;
class StoreData;
}  // namespace data

// Where a rival is going to open, or has opened: his shop fills a plot, and its front row stands on
// the pavement beside it.
struct RivalSite {
  // Any plot beside the pavement on which his shop has room, drawn anew each time.
  static std::optional<RivalSite> Find(const ShopMap& lane, data::EnemyStoreModel& rival);

  Ptr<data::EnemyStoreModel> rival;
  Ptr<const data::StoreData> kind;
  Point plot;  // the cell that was chosen for him
  bool isRoadOnLeft = false;

  // Shops have a plan for each side of the road; some are built on one side only.
  Ptr<const data::StoreDataManager::Store> GetPlan() const;
  Rect GetArea() const;  // all cells that the shop covers
  Rect GetHouse() const { return GetHouse(GetArea(), isRoadOnLeft); }
  Point GetMiddle() const { return GetMiddle(GetArea(), isRoadOnLeft); }

  // Of a shop that covers these cells: all but its front row, and where its middle is on the map.
  static Rect GetHouse(const Rect& area, bool isRoadOnLeft);
  static Point GetMiddle(const Rect& area, bool isRoadOnLeft);
};

}  // namespace brothwick
