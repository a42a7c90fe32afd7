#pragma once

#include "kit/publisher/Manifest.h"
#include "kit/publisher/SceneObject.h"

namespace brothwick::AssetCreator {

using DependObjects = std::map<String, Ref<AssetObject>>;  // by asset

// An asset as it came out of its package, put together with those that it needs: an object gets its
// materials and clips, a material its textures, both as copies. Any other asset is itself.
Ref<AssetObject> CreateAsset(const Manifest::Asset& asset, const Ref<AssetObject>& packed,
                             const DependObjects& needed);

}  // namespace brothwick::AssetCreator
