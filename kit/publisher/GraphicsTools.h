#pragma once

#include "kit/publisher/SceneObject.h"

// Lines that stand in a scene as objects.
namespace brothwick::GraphicsTools {

Ref<SceneObject> DrawDottedLine(std::vector<Vector3D> points, float startW, float endW,
                                Color startCol = {}, Color endCol = {});
// On the ground, with a point after so many degrees each.
Ref<SceneObject> DrawDottedCircle(const Vector3D& center, float radius, int degSpace, float startW,
                                  float endW);

}  // namespace brothwick::GraphicsTools
