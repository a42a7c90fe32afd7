#pragma once

#include "game/data/GameDate.h"
#include "game/map/ShopMap.h"

namespace brothwick {

namespace data {
class Customer;
class Region;
}  // namespace data

// Where guests come from. Every hour some of a region's people decide to go out. A little later
// each of them is there and heads for a shop, looks at a building, or just walks by.
class Arrivals {
 public:
  static void Process(const GameDate::Begun& begun);  // every tick

  // How many people of a region decide so, drawn anew each time.
  static int DrawNumber(const data::Region& region, ShopMap::Mode map, int guestsThere);

  // The shop that tempts somebody, drawn anew each time; none when nothing does. Those that he has
  // been to today, by their first cells, are left out.
  static Ptr<StoreInfo> GetIsStopStore(ShopMap& map, const data::Customer& guest,
                                       const Vector<Point>& visited = {});
};

}  // namespace brothwick
