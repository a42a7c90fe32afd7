/*
 * Searches here list a whole subtree, parents before children, and then erase what doesn't fit.
 * Erasing keeps the order, so the first object left is the first in the tree. Depths and paths
 * come from walking up the parents to the root, and GetTransFromRoot walks back down one name at a
 * time. Setters for layer and drawing use the same list, so they reach the object itself as well
 * as all below it.
 */
#include "kit/publisher/ObjectUtil.h"

#include <algorithm>
#include <cmath>

#include "kit/publisher/PathUtil.h"
#include "runtime/compat/StringEx.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::ObjectUtil {
namespace {

Ref<SceneObject> GetFirst(const Objects& objects) {
  return objects.empty() ? nullptr : objects.front();
}

}  // namespace

// The parent must not be null, since its children are read without a check.
Objects GetSubtree(const Ref<SceneObject>& parent) {
  Objects objects{parent};
  for (const Ref<SceneObject>& child : parent->GetChildren()) {
    std::ranges::copy(GetSubtree(child), std::back_inserter(objects));
  }
  return objects;
}

Objects GetChildObjectsByDepth(const Ref<SceneObject>& parent, int depth) {
  Objects objects = GetSubtree(parent);
  // The depth asked for counts from the parent, while GetTransformDepth counts from the root. For
  // a parent at depth 2, a depth of 1 keeps the objects at 3. A negative depth finds nothing, as
  // the list holds nothing above the parent.
  const int wanted = GetTransformDepth(*parent) + depth;
  std::erase_if(objects, [&](const auto& object) { return GetTransformDepth(*object) != wanted; });
  return objects;
}

Objects FindChildObjects(const Ref<SceneObject>& parent, StringView name) {
  Objects objects = GetSubtree(parent);
  std::erase_if(objects, [&](const auto& object) {
    // Without the check for an empty name, a search for one would return the objects that have no
    // name.
    return name.empty() || !StringEx::EqualsIgnoreCase(object->name, name);
  });
  return objects;
}

Ref<SceneObject> FindChildObject(const Ref<SceneObject>& parent, StringView name) {
  return GetFirst(FindChildObjects(parent, name));
}

Ref<SceneObject> FindChildObject(const Ref<SceneObject>& parent, StringView name, int depth) {
  Objects objects = GetChildObjectsByDepth(parent, depth);
  std::erase_if(objects, [&](const auto& object) { return object->name != name; });
  return GetFirst(objects);
}

int GetTransformDepth(const SceneObject& object) {
  const Ref<SceneObject> parent = object.GetParent();
  return parent ? GetTransformDepth(*parent) + 1 : 0;
}

String GetTransRootPath(const SceneObject& object) {
  const Ref<SceneObject> parent = object.GetParent();
  return parent ? GetTransRootPath(*parent) + u"/" + object.name : object.name;
}

Ref<SceneObject> GetTransFromRoot(const Ref<SceneObject>& root, StringView path) {
  const Vector<String> names =
      StringUtil::Split(PathUtil::UnifyPathNoLower(path), u"/", {.trim = false});
  if (names.IsEmpty() || names[0] != StringUtil::ToLowerCase(root->name)) return nullptr;
  Ref<SceneObject> object = root;
  // Depth 1 allows direct children only, so a deeper object of the same name can't be taken for
  // the next step. A step that finds nothing leaves null, which ends the loop and is the result.
  // Of two children with one name the first is followed, even if only the second has the rest of
  // the path.
  for (int i = 1; i < names.Size() && object; ++i) object = FindChildObject(object, names[i], 1);
  return object;
}

void AttachToParent(SceneObject& parent, SceneObject& child, const Vector3D& localPos,
                    const Quaternion& localRot) {
  child.SetParent(&parent);
  child.local.position = localPos;
  child.local.rotation = localRot;
}

void AttachToParentAndResetLocalTrans(SceneObject& parent, SceneObject& child) {
  child.SetParent(&parent);
  child.local = {};
}

void AttachToParentAndKeepLocalTrans(SceneObject& parent, SceneObject& child) {
  // The copies are needed because AttachToParent takes references and sets the parent first.
  // References into child.local would then only assign its fields to themselves, whatever
  // SetParent had made of them.
  AttachToParent(parent, child, Vector3D(child.local.position), Quaternion(child.local.rotation));
}

void DestroyChildObjects(SceneObject& parent) {
  // The loop counts on SetParent to take the child out of this list. The extra reference keeps the
  // child alive until that call is over, even if the list held the last one.
  while (!parent.GetChildren().empty())
    Ref<SceneObject>(parent.GetChildren().back())->SetParent({});
}

void SetObjectLayer(const Ref<SceneObject>& object, int layer) {
  for (const Ref<SceneObject>& each : GetSubtree(object)) each->layer = layer;
}

void SetRenderEnable(const Ref<SceneObject>& object, bool isDrawn) {
  for (const Ref<SceneObject>& each : GetSubtree(object)) each->isDrawn = isDrawn;
}

Vector3D KeepSign(const Vector3D& a, const Vector3D& b) {
  const auto keep = [](float sign, float value) { return sign < 0 ? -value : std::abs(value); };
  return {keep(a.X, b.X), keep(a.Y, b.Y), keep(a.Z, b.Z)};
}

SceneObject::Box GetMaxBounds(const Ref<SceneObject>& object) {
  std::optional<SceneObject::Box> all;
  for (const Ref<SceneObject>& each : GetSubtree(object)) {
    if (!each->box) continue;
    // Starting from the first box found, not from zeros, keeps the origin out of the result unless
    // a box reaches it.
    if (!all) all = each->box;
    const auto& [min, max] = *each->box;
    all->min = {std::min(all->min.X, min.X), std::min(all->min.Y, min.Y),
                std::min(all->min.Z, min.Z)};
    all->max = {std::max(all->max.X, max.X), std::max(all->max.Y, max.Y),
                std::max(all->max.Z, max.Z)};
  }
  const Vector3D place = object->GetWorldPlacement().position;
  // When nothing in the subtree has a box, the result is one without size at the object's place in
  // the world.
  return all.value_or(SceneObject::Box{place, place});
}

}  // namespace brothwick::ObjectUtil
