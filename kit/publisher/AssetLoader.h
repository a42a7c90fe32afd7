#pragma once

#include "kit/publisher/Manifest.h"
#include "kit/publisher/SceneObject.h"
#include "kit/publisher/WwwLoaderManager.h"

namespace brothwick {

// Takes an asset out of a package. Only who makes packages knows their form.
using UnpackAsset =
    std::function<Ref<AssetObject>(const ByteArray& package, const String& assetFile)>;

// An asset on its way: the packages that hold it and all that it needs.
class AssetLoader {
 public:
  using Dependencies = std::map<String, Ref<AssetLoader>>;  // by asset

  AssetLoader(Manifest::Asset asset, Ref<WwwLoader> package, Dependencies dependencies,
              UnpackAsset unpack)
      : asset_(std::move(asset)),
        package_(std::move(package)),
        dependencies_(std::move(dependencies)),
        unpack_(std::move(unpack)) {}

  Ref<AssetObject> Load();    // none until all is there
  float GetProgress() const;  // up to 1
  String GetError() const;    // why it never will be; else empty

 private:
  const Manifest::Asset asset_;
  const Ref<WwwLoader> package_;
  const Dependencies dependencies_;
  const UnpackAsset unpack_;
  Ref<AssetObject> object_;
};

// Loads assets that a manifest knows. Who asks for the same one gets the same, as long as somebody
// keeps it.
class AssetLoaderManager {
 public:
  // The server may come with a port and a folder.
  AssetLoaderManager(const Manifest& manifest, StringView server, UnpackAsset unpack);

  // Throws for an asset that is in no package, or that needs itself.
  Ref<AssetLoader> CreateLoader(const String& assetFile) { return Build(assetFile, 0); }
  // An asset that needs no others, out of a package that the manifest may not know.
  Ref<AssetLoader> CreateLoader(const String& assetFile, const String& packageFile);
  void Update() { downloads_.Update(); }  // once a frame

 private:
  Ref<AssetLoader> Build(const String& assetFile, int depth);
  String GetUrl(const String& packageFile, int version) const;

  const Manifest& manifest_;
  const String basePath_;
  const UnpackAsset unpack_;
  WwwLoaderManager downloads_;
  std::map<String, std::weak_ptr<AssetLoader>> loaders_;
};

}  // namespace brothwick
