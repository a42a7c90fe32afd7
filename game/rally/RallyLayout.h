#pragma once

#include <vector>

#include "runtime/math/Rect.h"

namespace brothwick {

class ResourceManager;

// What the rules of a rally read from pictures. Places count from the left end of the floor's upper
// edge, on which the stands stand side by side.
struct RallyLayout {
  // From the sheets of the stand and the floor, and of guests who walk and eat.
  static RallyLayout Load(const ResourceManager& rally, const ResourceManager& body);

  PointF GetChair(int stand, int chair) const;
  PointF GetLinePlace(int stand, int place) const;  // in the queue

  int standWidth = 60;
  std::vector<Point> chairs;  // from the corner of a stand
  int floorHeight = 28;
  int walkLength = 1, eatLength = 1, blowLength = 1, drinkLength = 1;  // frames of these sheets
};

}  // namespace brothwick
