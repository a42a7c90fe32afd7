#pragma once

#include "kit/publisher/SceneObject.h"

// Looks for objects in a scene, and hangs them on others.
namespace brothwick::ObjectUtil {

using Objects = std::vector<Ref<SceneObject>>;

// An object and all that hangs on it, each before those on it. All searches go in this order.
Objects GetSubtree(const Ref<SceneObject>& parent);
Objects GetChildObjectsByDepth(const Ref<SceneObject>& parent, int depth);  // 0: itself

// By name, whatever its case. None has an empty one.
Objects FindChildObjects(const Ref<SceneObject>& parent, StringView name);
Ref<SceneObject> FindChildObject(const Ref<SceneObject>& parent, StringView name);  // the first
// This one is exact about case.
Ref<SceneObject> FindChildObject(const Ref<SceneObject>& parent, StringView name, int depth);

int GetTransformDepth(const SceneObject& object);    // 0 for a root
String GetTransRootPath(const SceneObject& object);  // "Hero/Body/Arm"
// The way back, from the object that the path begins with. That one's name is in lower case, the
// others are exact: "hero/Body/Arm".
Ref<SceneObject> GetTransFromRoot(const Ref<SceneObject>& root, StringView path);

void AttachToParent(SceneObject& parent, SceneObject& child, const Vector3D& localPos = {},
                    const Quaternion& localRot = {});
void AttachToParentAndResetLocalTrans(SceneObject& parent, SceneObject& child);  // its size, too
void AttachToParentAndKeepLocalTrans(SceneObject& parent, SceneObject& child);
void DestroyChildObjects(SceneObject& parent);

void SetObjectLayer(const Ref<SceneObject>& object, int layer);  // with all that hangs on it
void SetRenderEnable(const Ref<SceneObject>& object, bool isDrawn);
SceneObject::Box GetMaxBounds(const Ref<SceneObject>& object);  // around all that can be seen
// b, negated where a is below zero, and without a sign elsewhere.
Vector3D KeepSign(const Vector3D& a, const Vector3D& b);

}  // namespace brothwick::ObjectUtil
