/*
 * Builds assets out of downloaded packages, together with the assets they depend on. CreateLoader
 * walks the manifest and links the loaders to one another. The owner then asks Load repeatedly: it
 * gives null until the package and all dependencies are there, and afterwards the same object. A
 * failed download shows in GetError, while the progress stays below 1.
 */
#include "publisher/kit/AssetLoader.h"

#include <algorithm>

#include "publisher/kit/AssetCreator.h"
#include "publisher/kit/PathUtil.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {

Ref<AssetObject> AssetLoader::Load() {
  if (object_ || GetProgress() < 1) return object_;
  const Ref<AssetObject> packed = unpack_(*package_->GetContent(), asset_.File);
  if (!packed) throw FormatException(u"A package lacks the asset " + asset_.File);
  AssetCreator::DependObjects needed;
  for (const auto& [file, loader] : dependencies_) needed[file] = loader->Load();
  return object_ = AssetCreator::CreateAsset(asset_, packed, needed);
}

float AssetLoader::GetProgress() const {
  float progress = package_->IsDone() && package_->GetContent() ? 1 : 0;
  for (const auto& [file, loader] : dependencies_) progress += loader->GetProgress();
  // The own package weighs as much as one dependency with all that it needs. With the package done
  // and one of two dependencies ready, this is (1 + 1 + 0) / 3, about 0.67.
  return progress / static_cast<float>(dependencies_.size() + 1);
}

String AssetLoader::GetError() const {
  if (package_->IsDone() && !package_->GetContent()) return package_->GetError();
  for (const auto& [file, loader] : dependencies_) {
    if (String error = loader->GetError(); !error.empty()) return error;
  }
  return {};
}

AssetLoaderManager::AssetLoaderManager(const Manifest& manifest, StringView server,
                                       UnpackAsset unpack)
    : manifest_(manifest), basePath_(Http::MakeAddress(server)), unpack_(std::move(unpack)) {}

Ref<AssetLoader> AssetLoaderManager::CreateLoader(const String& assetFile,
                                                  std::vector<String> users) {
  // The map holds weak references, so a loader is shared while somebody keeps it and made anew
  // afterwards.
  if (Ref<AssetLoader> present = loaders_[assetFile].lock()) return present;
  const auto package = manifest_.GetAssetPackage(assetFile);
  if (!package) throw ArgumentException(u"No package holds the asset " + assetFile);
  // The users are the path down to this asset, copied for each branch. A needing B needing A is
  // refused, while B and C may both need D. Without the check the recursion wouldn't end, as a
  // loader enters the map only after its dependencies.
  if (std::ranges::find(users, assetFile) != users.end()) {
    throw ArgumentException(u"This asset needs itself: " + assetFile);
  }
  users.push_back(assetFile);

  const Manifest::Asset& asset = *manifest_.GetAsset(assetFile);
  AssetLoader::Dependencies needed;
  const auto add = [&](const auto& list) {
    for (const auto& item : list) needed[item.Asset] = CreateLoader(item.Asset, users);
  };
  add(asset.materials);
  add(asset.animations);
  add(asset.textures);

  const String url = PathUtil::CombinePath({basePath_, package->File}) + u"_" +
                     JInteger::ToString(package->Version) + u".assetbundle";
  auto loader = MakeRef<AssetLoader>(asset, downloads_.CreateLoader(url, package->Version),
                                     std::move(needed), unpack_);
  loaders_[assetFile] = loader;
  return loader;
}

}  // namespace brothwick
