/*
 * Turns an unpacked asset into one ready for use by filling in the assets it refers to.
 * CreateAsset chooses by runtime type: a scene object is cloned and its parts get materials and
 * clips, a material is copied and gets textures, anything else comes back as the same reference.
 * What it needs is looked up by file in a map, so the caller loads that first.
 */
#include "kit/publisher/AssetCreator.h"

#include <algorithm>

#include "kit/publisher/ObjectUtil.h"

namespace brothwick::AssetCreator {
namespace {

constexpr int kMostMaterials = 64;

// None when it is of another kind.
template <class T>
Ref<T> Get(const DependObjects& needed, const String& file) {
  // A missing file and one of another kind both give null; the callers store that null and don't
  // throw.
  const auto found = needed.find(file);
  return found == needed.end() ? nullptr : std::dynamic_pointer_cast<T>(found->second);
}

SceneObject& FindPart(const Ref<SceneObject>& object, const String& path) {
  const Ref<SceneObject> part = ObjectUtil::GetTransFromRoot(object, path);
  if (!part) throw FormatException(object->name + u" has no part " + path);
  return *part;
}

Ref<SceneObject> CreateObjectHierarchy(const Manifest::Asset& asset, const SceneObject& packed,
                                       const DependObjects& needed) {
  Ref<SceneObject> object = packed.Clone();
  for (const auto& [file, index, path] : asset.materials) {
    // This must come before the resize: a negative index would turn into a huge size_t there. 0 to
    // 63 pass.
    if (index < 0 || index >= kMostMaterials) throw FormatException(u"A material has no place");
    auto& materials = FindPart(object, path).materials;
    // Grows the list but never cuts it: index 5 on a part with two materials makes six slots, of
    // which 2 to 4 stay empty.
    materials.resize(std::max(materials.size(), static_cast<size_t>(index) + 1));
    materials[index] = Get<Material>(needed, file);
  }
  for (const auto& [file, name, path] : asset.animations) {
    FindPart(object, path).clips[name] = Get<AnimationClip>(needed, file);
  }
  return object;
}

Ref<Material> CreateMaterial(const Manifest::Asset& asset, const Material& packed,
                             const DependObjects& needed) {
  auto material = MakeRef<Material>(packed);
  for (const auto& [file, purpose] : asset.textures) {
    material->textures[purpose] = Get<TextureAsset>(needed, file);
  }
  return material;
}

}  // namespace

Ref<AssetObject> CreateAsset(const Manifest::Asset& asset, const Ref<AssetObject>& packed,
                             const DependObjects& needed) {
  if (const auto object = std::dynamic_pointer_cast<SceneObject>(packed)) {
    return CreateObjectHierarchy(asset, *object, needed);
  }
  if (const auto material = std::dynamic_pointer_cast<Material>(packed)) {
    return CreateMaterial(asset, *material, needed);
  }
  return packed;
}

}  // namespace brothwick::AssetCreator
