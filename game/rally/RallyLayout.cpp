/*
 * Measures the sheets once in Load, then turns the number of a stand and of a chair or place in
 * its queue into a point on the floor. Guests walk to these points, and the frame counts time
 * their pictures.
 */
#include "game/rally/RallyLayout.h"

#include "framework/io/ResourceManager.h"
#include "framework/render/Graph.h"
#include "game/drawing/SebIds.h"

namespace brothwick {

RallyLayout RallyLayout::Load(const ResourceManager& rally, const ResourceManager& body) {
  constexpr int kChairFrame = 1;
  const Seb& stand = rally.GetSeb(RESRALLY_STORE);
  // Guests take remainders by the walking, eating and blowing lengths, so these sheets need at
  // least one frame.
  const auto getLength = [&](int seb) { return body.GetSeb(seb).GetMaxFrame(); };
  RallyLayout layout = {.standWidth = stand.GetBoundingRect().Width,
                        .floorHeight = rally.GetSeb(RESRALLY_FLOOR).GetBoundingRect().Height,
                        .walkLength = getLength(RESBODY_SEB_WALK),
                        .eatLength = getLength(RESBODY_SEB_SIT_RAMEN_EAT_UP),
                        .blowLength = getLength(RESBODY_SEB_SIT_RAMEN_FU_FU_EAT_UP),
                        .drinkLength = getLength(RESBODY_SEB_SIT_SOUP_DRINK_UP)};
  for (int layer = 0; layer < stand.GetLayersNum(); layer++) {
    // Each layer with a picture in this frame is a chair, and its place is the middle of its lower
    // edge: x 10, y 12, width 8 and height 6 give (14, 18).
    const std::optional<Sprite> chair = stand.GetSprite(kChairFrame, layer);
    if (!chair || chair->texId < 0) continue;
    layout.chairs.push_back({chair->x + chair->width / 2, chair->y + chair->height});
  }
  return layout;
}

PointF RallyLayout::GetChair(int stand, int chair) const {
  constexpr int kBehind = 2;  // whoever sits there, so that the chair is drawn over him
  return PointF(chairs.at(chair) + Point{stand * standWidth, -kBehind});
}

// The queue leaves to the right and bends back beneath the next stand.
PointF RallyLayout::GetLinePlace(int stand, int place) const {
  // For stand 1 and a width of 60 the curve starts at (90, 10), is drawn towards (150, 40) and
  // ends at (210, 30).
  const int middle = stand * standWidth + standWidth / 2, end = 40 - 10 * stand;
  return PointF(Graph::Bezier({middle, 10}, {middle + standWidth, (end - 10) / 2 + 30},
                              {middle + 2 * standWidth, end}, 409 * place));
}

}  // namespace brothwick
