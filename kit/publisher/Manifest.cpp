/*
 * Keeps the list of packages with their assets, reads it from XML, changes it and writes it back
 * as XML. Each record lists its fields once in Attributes; Read passes it a function that fills
 * them from an element, and Writer passes itself to print them. Lookups go by File through Find
 * and FindAsset, which give pointers into the vectors, so a result holds only until the packages
 * or assets change. Load and the Add methods look for duplicates before they add.
 */
#include "kit/publisher/Manifest.h"

#include <algorithm>

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Items are equal only if all their fields are: one texture under two values of PropertyName stays
// twice in the list.
template <class T>
void AddOnce(std::vector<T>& list, const T& item) {
  if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

// Tells whether the asset exists, not whether the item was new; one already listed gives true as
// well.
template <class T>
bool AddOnce(Ptr<Manifest::Asset> asset, std::vector<T> Manifest::Asset::*list, const T& item) {
  if (asset) AddOnce((*asset).*list, item);
  return bool(asset);
}

template <class List>
auto Find(List& list, StringView file) -> Ptr<std::remove_reference_t<decltype(list[0])>> {
  const auto found =
      std::ranges::find_if(list, [&](const auto& item) { return item.File == file; });
  return found == list.end() ? nullptr : &*found;
}

template <class Packages>
auto FindAsset(Packages& packages, StringView file) -> decltype(Find(packages[0].assets, file)) {
  for (auto& package : packages) {
    if (const auto asset = Find(package.assets, file)) return asset;
  }
  return nullptr;
}

template <class T>
T Read(const XmlElement& element) {
  T item;
  const auto read = [&](const char* name, auto& field) { element.Read(name, field); };
  item.Attributes(read);
  return item;
}

Manifest::Asset ReadAsset(const XmlElement& element) {
  auto asset = Read<Manifest::Asset>(element);
  for (const XmlElement& child : element.children) {
    if (child.tag == "DependentTexture") {
      AddOnce(asset.textures, Read<Manifest::DependentTexture>(child));
    } else if (child.tag == "DependentMaterial") {
      AddOnce(asset.materials, Read<Manifest::DependentMaterial>(child));
    } else if (child.tag == "DependentAnimation") {
      AddOnce(asset.animations, Read<Manifest::DependentAnimation>(child));
    }
  }
  return asset;
}

class Writer {
 public:
  // An element without its end.
  template <class T>
  void Open(std::string_view tag, T item) {
    // The item comes as a copy because Attributes isn't const and takes the fields by plain
    // reference, while the manifest written out is const.
    text_.append("<").append(tag);
    item.Attributes(*this);
  }
  void Write(std::string_view text) { text_ += text; }
  template <class T>
  void WriteAll(std::string_view tag, const std::vector<T>& items) {
    for (const T& item : items) {
      Write("\t\t\t");
      Open(tag, item);
      Write("/>\n");
    }
  }

  void operator()(const char* name, const String& value) {
    text_.append(" ").append(name).append("=\"");
    for (const char c : ToUtf8(value)) {
      // Bytes of UTF-8 above 127 are negative where char is signed, so c >= 0 keeps them out of
      // the escapes. A quote becomes &#34; and a line break &#10;, which a parser would otherwise
      // turn into a blank.
      if (c == '"' || c == '<' || c == '&' || (c >= 0 && c < ' ')) {
        text_ += "&#" + std::to_string(c) + ";";
      } else {
        text_ += c;
      }
    }
    text_ += '"';
  }
  void operator()(const char* name, int value) { (*this)(name, JInteger::ToString(value)); }
  void operator()(const char* name, double value) { (*this)(name, JDouble::ToString(value)); }

  std::string TakeText() { return std::move(text_); }

 private:
  std::string text_;
};

}  // namespace

void Manifest::Load(const XmlElement& root) {
  if (root.tag != "Packages") return;
  for (const XmlElement& element : root.children) {
    if (element.tag != "Package") continue;
    auto package = Read<Package>(element);
    // A known name skips the whole package, so its assets aren't merged into the one already
    // there.
    if (Find(packages_, package.File)) continue;
    for (const XmlElement& child : element.children) {
      if (child.tag != "Asset") continue;
      Asset asset = ReadAsset(child);
      // Only this package is searched, so two packages may load the same file; GetAsset then finds
      // the one in the earlier package.
      if (!Find(package.assets, asset.File)) package.assets.push_back(std::move(asset));
    }
    packages_.push_back(std::move(package));
  }
}

std::string Manifest::ToXMLString() const {
  Writer out;
  out.Write("<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<Packages>\n");
  for (const Package& package : packages_) {
    out.Write("\t");
    out.Open("Package", package);
    out.Write(">\n");
    for (const Asset& asset : package.assets) {
      out.Write("\t\t");
      out.Open("Asset", asset);
      out.Write(">\n");
      out.WriteAll("DependentTexture", asset.textures);
      out.WriteAll("DependentMaterial", asset.materials);
      out.WriteAll("DependentAnimation", asset.animations);
      out.Write("\t\t</Asset>\n\n");
    }
    out.Write("\t</Package>\n\n");
  }
  out.Write("</Packages>\n");
  return out.TakeText();
}

Ptr<const Manifest::Package> Manifest::GetAssetPackage(StringView assetFile) const {
  for (const Package& package : packages_) {
    if (Find(package.assets, assetFile)) return &package;
  }
  return nullptr;
}

Ptr<const Manifest::Asset> Manifest::GetAsset(StringView assetFile) const {
  return FindAsset(packages_, assetFile);
}

const String& Manifest::CreateNewPackage(double createTime) {
  int64_t last = 0;
  for (const Package& package : packages_) {
    // Names that are no numbers count as 0. With "00001", "00007" and "extra" the new package is
    // "00008". The sum is made in 64 bits, as the largest int plus one would overflow.
    last = std::max<int64_t>(last, JInteger::TryParseInt(package.File).value_or(0));
  }
  const String name = StringUtil::FormatString(JLong::ToString(last + 1), 5, u'0');
  // The reference points into packages_, so copy the name before packages are added or removed.
  return packages_.emplace_back(Package{.File = name, .CreateTime = createTime}).File;
}

void Manifest::UpdatePackageVersion(StringView name, int version) {
  if (const auto package = Find(packages_, name)) {
    package->Version = std::max(package->Version, version);
  }
}

bool Manifest::RemovePackage(StringView name) {
  return std::erase_if(packages_, [&](const Package& package) { return package.File == name; }) > 0;
}

bool Manifest::AddAssetToPackage(StringView name, Asset asset) {
  const auto package = Find(packages_, name);
  // All packages are searched, not just the named one, so a file enters the manifest this way
  // once.
  if (!package || GetAsset(asset.File)) return false;
  package->assets.push_back(std::move(asset));
  return true;
}

bool Manifest::AddDependTexToAsset(StringView assetFile, const DependentTexture& texture) {
  return AddOnce(FindAsset(packages_, assetFile), &Asset::textures, texture);
}
bool Manifest::AddDependMatToAsset(StringView assetFile, const DependentMaterial& material) {
  return AddOnce(FindAsset(packages_, assetFile), &Asset::materials, material);
}
bool Manifest::AddDependAnimToAsset(StringView assetFile, const DependentAnimation& animation) {
  return AddOnce(FindAsset(packages_, assetFile), &Asset::animations, animation);
}

std::optional<StringView> Manifest::GetDependentType(StringView assetFile,
                                                     StringView dependAssetFile) const {
  const auto asset = GetAsset(assetFile);
  if (!asset) return {};
  const auto isIn = [&](const auto& list) {
    return std::ranges::any_of(list,
                               [&](const auto& item) { return item.Asset == dependAssetFile; });
  };
  // A file listed in several ways is reported by the first list here: textures, then animations,
  // then materials.
  if (isIn(asset->textures)) return u"DependentTexture";
  if (isIn(asset->animations)) return u"DependentAnimation";
  if (isIn(asset->materials)) return u"DependentMaterial";
  return {};
}

}  // namespace brothwick
