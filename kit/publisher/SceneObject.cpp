/*
 * Keeps a tree of placed objects in which a parent owns its children and a child only points back
 * weakly. Just the local placements are stored, and those in the world are worked out up the chain
 * of parents at each call. SetParent therefore reads the world placement first, relinks both
 * sides, and writes it back against the new parent.
 */
#include "kit/publisher/SceneObject.h"

namespace brothwick {
namespace {

Vector3D Multiply(const Vector3D& a, const Vector3D& b) {
  return {a.X * b.X, a.Y * b.Y, a.Z * b.Z};
}
Vector3D Divide(const Vector3D& a, const Vector3D& b) { return {a.X / b.X, a.Y / b.Y, a.Z / b.Z}; }

}  // namespace

Ref<SceneObject> SceneObject::Clone() const {
  auto clone = MakeRef<SceneObject>(*this);
  // The plain copy still names the original's parent and shares its children, so the parent goes
  // and each child gives way to its own clone. Materials and clips stay shared.
  clone->parent_.reset();
  for (Ref<SceneObject>& child : clone->children_) {
    child = child->Clone();
    child->parent_ = clone;
  }
  return clone;
}

void SceneObject::SetParent(Ptr<SceneObject> parent) {
  // This walk comes before any change, so a refusal leaves the tree as it was.
  for (Ref<SceneObject> above = parent ? parent->shared_from_this() : nullptr; above;
       above = above->GetParent()) {
    if (above.get() == this) throw InvalidOperationException(u"An object can't hang on itself");
  }
  // The old parent's list may hold the last strong reference, and this one keeps the object alive
  // between the two lists.
  const Ref<SceneObject> self = shared_from_this();
  const Placement world = GetWorldPlacement();
  if (const Ref<SceneObject> old = GetParent()) std::erase(old->children_, self);
  parent_.reset();
  if (parent) {
    parent_ = parent->weak_from_this();
    parent->children_.push_back(self);
  }
  SetWorldPlacement(world.position, world.rotation);
  local.scale = parent ? Divide(world.scale, parent->GetWorldPlacement().scale) : world.scale;
}

SceneObject::Placement SceneObject::GetWorldPlacement() const {
  const Ref<SceneObject> parent = GetParent();
  if (!parent) return local;
  const Placement above = parent->GetWorldPlacement();
  return {above.position + above.rotation.Turn(Multiply(above.scale, local.position)),
          above.rotation * local.rotation, Multiply(above.scale, local.scale)};
}

void SceneObject::SetWorldPlacement(const Vector3D& position, const Quaternion& rotation) {
  const Ref<SceneObject> parent = GetParent();
  const Placement above = parent ? parent->GetWorldPlacement() : Placement();
  const Quaternion back = above.rotation.Inverse();
  // Undoes GetWorldPlacement in reverse order: offset, turn, scale. With an unturned parent at 4
  // of scale 2, a world position of 10 becomes (10 - 4) / 2 = 3.
  local.position = Divide(back.Turn(position - above.position), above.scale);
  local.rotation = back * rotation;
}

}  // namespace brothwick
