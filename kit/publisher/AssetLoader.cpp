/*
 * Loads assets from downloaded packages together with the assets they need. The manager walks the
 * manifest and builds a tree of loaders, dependencies first; its weak references let two users
 * share a loader without keeping it alive. Downloads advance through the manager's Update, while
 * Load is polled until it gives an object. The manager holds the manifest by reference, so that
 * must outlive it.
 */
#include "kit/publisher/AssetLoader.h"

#include "kit/publisher/AssetCreator.h"
#include "kit/publisher/PathUtil.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

constexpr int kDeepest = 16;  // of assets that need others; real ones need 2

}  // namespace

Ref<AssetObject> AssetLoader::Load() {
  // Once built, the object is kept and later calls return it. If unpacking or building throws,
  // object_ stays empty and the next call tries again.
  if (object_ || GetProgress() < 1) return object_;
  const Ref<AssetObject> packed = unpack_(*package_->GetContent(), asset_.File);
  if (!packed) throw FormatException(u"A package lacks the asset " + asset_.File);
  AssetCreator::DependObjects needed;
  for (const auto& [file, loader] : dependencies_) needed[file] = loader->Load();
  return object_ = AssetCreator::CreateAsset(asset_, packed, needed);
}

float AssetLoader::GetProgress() const {
  float progress = package_->GetProgress();
  for (const auto& [file, loader] : dependencies_) progress += loader->GetProgress();
  // The package and each direct dependency weigh the same: a finished package with dependencies at
  // 1 and 0.5 gives 2.5 / 3, about 0.83, and Load still waits.
  return progress / static_cast<float>(dependencies_.size() + 1);
}

String AssetLoader::GetError() const {
  if (package_->HasFailed()) return package_->GetError();
  for (const auto& [file, loader] : dependencies_) {
    if (String error = loader->GetError(); !error.empty()) return error;
  }
  return {};
}

AssetLoaderManager::AssetLoaderManager(const Manifest& manifest, StringView server,
                                       UnpackAsset unpack)
    : manifest_(manifest), basePath_(Http::MakeAddress(server)), unpack_(std::move(unpack)) {}

Ref<AssetLoader> AssetLoaderManager::CreateLoader(const String& assetFile,
                                                  const String& packageFile) {
  // An asset that already has a living loader keeps it, whatever package is named here.
  if (Ref<AssetLoader> present = loaders_[assetFile].lock()) return present;
  auto loader = MakeRef<AssetLoader>(Manifest::Asset{.File = assetFile},
                                     downloads_.CreateLoader(GetUrl(packageFile, 0)),
                                     AssetLoader::Dependencies(), unpack_);
  loaders_[assetFile] = loader;
  return loader;
}

Ref<AssetLoader> AssetLoaderManager::Build(const String& assetFile, int depth) {
  if (Ref<AssetLoader> present = loaders_[assetFile].lock()) return present;
  const auto package = manifest_.GetAssetPackage(assetFile);
  if (!package) throw ArgumentException(u"No package holds the asset " + assetFile);
  // A loader enters loaders_ after its dependencies are built, so a circle never meets itself
  // there. The depth stops it instead: 16 still passes, 17 throws.
  if (depth > kDeepest) throw ArgumentException(u"An asset needs itself: " + assetFile);

  const Manifest::Asset& asset = *manifest_.GetAsset(assetFile);
  AssetLoader::Dependencies needed;
  const auto add = [&](const auto& list) {
    // An asset listed twice costs nothing more: needed holds the first loader, so the second Build
    // finds it alive.
    for (const auto& item : list) needed[item.Asset] = Build(item.Asset, depth + 1);
  };
  add(asset.materials);
  add(asset.animations);
  add(asset.textures);

  const String url = GetUrl(package->File, package->Version);
  // The kept file's name has no version in it; the version goes beside the name, unlike in the
  // address.
  auto loader = MakeRef<AssetLoader>(
      asset,
      downloads_.CreateLoader(url, KeptFile{basePath_ + u"/" + package->File, package->Version}),
      std::move(needed), unpack_);
  loaders_[assetFile] = loader;
  return loader;
}

String AssetLoaderManager::GetUrl(const String& packageFile, int version) const {
  return PathUtil::CombinePath({basePath_, packageFile}) + u"_" + JInteger::ToString(version) +
         u".assetbundle";
}

}  // namespace brothwick
