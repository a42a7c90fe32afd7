/*
 * Builds scene objects that carry a line, with a circle worked out as points and passed on to the
 * plain line.
 */
#include "kit/publisher/GraphicsTools.h"

#include <cmath>
#include <numbers>

namespace brothwick::GraphicsTools {

Ref<SceneObject> DrawDottedLine(std::vector<Vector3D> points, float startW, float endW,
                                Color startCol, Color endCol) {
  auto object = MakeRef<SceneObject>(u"LineInst");
  object->line = {std::move(points), startW, endW, startCol, endCol};
  return object;
}

Ref<SceneObject> DrawDottedCircle(const Vector3D& center, float radius, int degSpace, float startW,
                                  float endW) {
  if (degSpace <= 0) throw ArgumentException(u"A circle needs its points apart");
  std::vector<Vector3D> points;
  // 360 is included so that the line closes: steps of 90 give five points, the last on the first.
  // Steps of 100 end at 300 and leave a gap.
  for (int degrees = 0; degrees <= 360; degrees += degSpace) {
    const float angle = static_cast<float>(degrees) * std::numbers::pi_v<float> / 180;
    points.push_back(center + Vector3D{std::cos(angle), 0, std::sin(angle)} * radius);
  }
  return DrawDottedLine(std::move(points), startW, endW);
}

}  // namespace brothwick::GraphicsTools
