/*
 * Finds objects by sending a ray from the camera through a point of the screen and testing it
 * against their boxes. PickObjects sorts what is hit by distance, and PickObject takes the front
 * of that list. GetWorldPos looks at no objects and needs the camera alone.
 */
#include "kit/publisher/SceneQueryUtil.h"

#include <cmath>

#include "kit/publisher/ObjectUtil.h"

namespace brothwick::SceneQueryUtil {
namespace {

std::optional<float> Hit(const Ray& ray, const SceneObject::Box& box) {
  // The normals point outwards, so a point inside is behind all six planes. For X from 2 to 5
  // these are -x + 2 and x - 5, both negative at x = 3.
  const Plane sides[] = {{{-1, 0, 0}, box.min.X}, {{0, -1, 0}, box.min.Y}, {{0, 0, -1}, box.min.Z},
                         {{1, 0, 0}, -box.max.X}, {{0, 1, 0}, -box.max.Y}, {{0, 0, 1}, -box.max.Z}};
  return YorvaneMath::Intersects(ray, sides);
}

}  // namespace

std::vector<Ref<SceneObject>> PickObjects(const Camera& camera, const Ref<SceneObject>& scene,
                                          PointF screenPos, std::optional<StringView> tag) {
  const Ray ray = camera.ScreenPointToRay(screenPos);
  // A multimap, so that objects at the same distance are all kept, in the order they were met.
  std::multimap<float, Ref<SceneObject>> hits;  // by distance
  for (const Ref<SceneObject>& object : ObjectUtil::GetSubtree(scene)) {
    // No tag lets every object with a box through, while an empty one asks for objects whose tag
    // is empty.
    if (!object->box || (tag && object->tag != *tag)) continue;
    if (const auto distance = Hit(ray, *object->box)) hits.emplace(*distance, object);
  }
  std::vector<Ref<SceneObject>> objects;
  for (const auto& [distance, object] : hits) objects.push_back(object);
  return objects;
}

Ref<SceneObject> PickObject(const Camera& camera, const Ref<SceneObject>& scene, PointF screenPos,
                            std::optional<StringView> tag) {
  const auto objects = PickObjects(camera, scene, screenPos, tag);
  return objects.empty() ? nullptr : objects.front();
}

Vector3D GetWorldPos(const Camera& camera, PointF screenPos) {
  // A depth counts forwards from the camera, hence the absolute value: Z = -10 gives 10.
  return camera.ScreenToWorldPoint(screenPos, std::abs(camera.position.Z));
}

}  // namespace brothwick::SceneQueryUtil
