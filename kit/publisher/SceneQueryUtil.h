#pragma once

#include "kit/publisher/SceneObject.h"

// What of a scene lies under a point of the screen.
namespace brothwick::SceneQueryUtil {

// Objects with a box, the nearest first; with a tag, only those that bear it.
std::vector<Ref<SceneObject>> PickObjects(const Camera& camera, const Ref<SceneObject>& scene,
                                          PointF screenPos, std::optional<StringView> tag = {});
Ref<SceneObject> PickObject(const Camera& camera, const Ref<SceneObject>& scene, PointF screenPos,
                            std::optional<StringView> tag = {});  // the nearest, if any

// The point of the world there, as deep in the picture as the camera is away from the middle.
Vector3D GetWorldPos(const Camera& camera, PointF screenPos);

}  // namespace brothwick::SceneQueryUtil
