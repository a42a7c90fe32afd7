/*
 * Reads a map of allowed cells from the resource pack and answers where a topping may lie. The
 * constructor checks the size against the data once, and the lookups rely on that. FindNearest
 * walks towards the middle and asks IsAllowed at each step.
 */
#include "game/player/cooking/ToppingGrid.h"

#include <cmath>

#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "game/drawing/ResourcePacks.h"
#include "runtime/compat/InputStream.h"
#include "runtime/util/Exception.h"

namespace brothwick {

ToppingGrid::ToppingGrid(const ByteArray& area) {
  ByteArrayInputStream in(area.Span());
  size_.Width = in.ReadNumber<int32_t>();
  size_.Height = in.ReadNumber<int32_t>();
  // In 64 bits, as 65536 by 65536 would overflow an int and could slip past the check below.
  const int64_t cells = static_cast<int64_t>(size_.Width) * size_.Height;
  if (size_.Width < 1 || size_.Height < 1 || cells > in.Available()) {
    throw FormatException(u"The area for toppings has no such size");
  }
  cells_ = in.ReadBytes(static_cast<int>(cells));
}

ToppingGrid ToppingGrid::Load() {
  const JarInflater pack(RecordStore(RS_RESOURCE).ReadRecord(RSRES_BOWL));
  const std::optional<ByteArray> area = pack.GetData(u"set_area.bin");
  if (!area) throw FormatException(u"The bowls have no area for toppings");
  return ToppingGrid(*area);
}

bool ToppingGrid::IsAllowed(Point place) const {
  // The bounds come first, since they guard the index. In a grid 10 wide, (3, 2) is cell 23.
  return Rect{0, 0, size_.Width, size_.Height}.Contains(place) &&
         cells_[place.Y * size_.Width + place.X] != 0;
}

std::optional<Point> ToppingGrid::FindNearest(Point wanted) const {
  const Point middle = GetMiddle();
  const float x = static_cast<float>(middle.X - wanted.X);
  const float y = static_cast<float>(middle.Y - wanted.Y);
  const float way = std::hypot(x, y);
  // From (0, 0) to a middle of (6, 8) the way is 10, and after 5 steps the place is (3, 4). If the
  // middle itself is wanted, the way is 0 and the loop with its division is skipped.
  for (float gone = 0; gone < way; gone++) {
    const Point place = wanted + Point{static_cast<int>(std::lround(x * gone / way)),
                                       static_cast<int>(std::lround(y * gone / way))};
    if (IsAllowed(place)) return place;
  }
  return IsAllowed(middle) ? std::optional(middle) : std::nullopt;
}

}  // namespace brothwick
