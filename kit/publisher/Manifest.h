#pragma once

#include "publisher/config/XmlElement.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// Which packages there are to download, what they hold, and what each of these assets needs of the
// others.
class Manifest {
 public:
  struct DependentTexture {
    String Asset, PropertyName;  // what the material uses it for

    template <class Archive>
    void Attributes(Archive& ar) {
      ar("Asset", Asset);
      ar("PropertyName", PropertyName);
    }
    friend bool operator==(const DependentTexture&, const DependentTexture&) = default;
  };
  struct DependentMaterial {
    String Asset;
    int MaterialIndex = 0;
    String TransformPath;  // of the object that bears it, for ObjectUtil::GetTransFromRoot

    template <class Archive>
    void Attributes(Archive& ar) {
      ar("Asset", Asset);
      ar("MaterialIndex", MaterialIndex);
      ar("TransformPath", TransformPath);
    }
    friend bool operator==(const DependentMaterial&, const DependentMaterial&) = default;
  };
  struct DependentAnimation {
    String Asset, AnimationName, TransformPath;

    template <class Archive>
    void Attributes(Archive& ar) {
      ar("Asset", Asset);
      ar("AnimationName", AnimationName);
      ar("TransformPath", TransformPath);
    }
    friend bool operator==(const DependentAnimation&, const DependentAnimation&) = default;
  };

  struct Asset {
    String File;
    int Version = 0;
    String FromAsset;
    std::vector<DependentTexture> textures;  // none twice, like the other two
    std::vector<DependentMaterial> materials;
    std::vector<DependentAnimation> animations;

    template <class Archive>
    void Attributes(Archive& ar) {
      ar("File", File);
      ar("Version", Version);
      ar("FromAsset", FromAsset);
    }
  };
  struct Package {
    String File;
    int Version = 0;
    double CreateTime = 0;
    std::vector<Asset> assets;

    template <class Archive>
    void Attributes(Archive& ar) {
      ar("File", File);
      ar("Version", Version);
      ar("CreateTime", CreateTime);
    }
  };

  void Load(const XmlElement& root);  // adds the packages that are new, in their order
  std::string ToXMLString() const;

  const std::vector<Package>& GetPackages() const { return packages_; }
  Ptr<const Package> GetAssetPackage(StringView assetFile) const;  // the first that holds it
  Ptr<const Asset> GetAsset(StringView assetFile) const;

  const String& CreateNewPackage(double createTime);           // gives its name, a number
  void UpdatePackageVersion(StringView package, int version);  // never back
  bool RemovePackage(StringView package);                      // false without such a package

  // These give false when the package or the asset is missing, or when the new asset isn't.
  bool AddAssetToPackage(StringView package, Asset asset);
  bool AddDependTexToAsset(StringView assetFile, const DependentTexture& texture);
  bool AddDependMatToAsset(StringView assetFile, const DependentMaterial& material);
  bool AddDependAnimToAsset(StringView assetFile, const DependentAnimation& animation);

  // "DependentTexture", "DependentAnimation" or "DependentMaterial"; none when it doesn't need it.
  std::optional<StringView> GetDependentType(StringView assetFile,
                                             StringView dependAssetFile) const;

 private:
  std::vector<Package> packages_;
};

}  // namespace brothwick
