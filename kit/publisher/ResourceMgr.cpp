/*
 * Without a server, Load answers before it returns, from the upgrade folder if that counts and
 * else from the package. With one, InitPreloadResources has to come first: it fetches the list of
 * versions, which Load needs to find the folder of a file. Both then download through Fetch, and
 * answers come through callbacks.
 */
#include "kit/publisher/ResourceMgr.h"

#include <algorithm>

#include "host/Files.h"
#include "host/Host.h"
#include "kit/publisher/PathKit.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int64_t kFirstVersion = 201201010000;  // a minute of the server's calendar

std::optional<ByteArray> LoadPackaged(const String& name) {
  auto bytes = host::Host::Get().GetFiles().ReadAsset(ToUtf8(name));
  if (!bytes) return {};
  return ByteArray(std::move(*bytes));
}

// "Config/Word" is "Config~Word.AssetBundle" there.
std::optional<ByteArray> LoadUpgrade(String name) {
  std::erase(name, u' ');
  std::ranges::replace_if(
      name, [](char16_t c) { return c == u'/' || c == u'\\'; }, u'~');
  auto bytes = host::Host::Get().GetFiles().Read(PathKit::GetRootPath() + "DownloadRes/" +
                                                 ToUtf8(name) + ".AssetBundle");
  if (!bytes) return {};
  return ByteArray(std::move(*bytes));
}

}  // namespace

ResourceMgr::ResourceMgr(WwwLoaderMgr& downloads, StringView server, Upgrades upgrades)
    : downloads_(downloads), urlBase_(Http::MakeAddress(server)), upgrades_(upgrades) {}

void ResourceMgr::InitPreloadResources() {
  if (urlBase_.empty()) return;
  const auto preload = [this](const String& name,
                              const std::function<void(const ByteArray&)>& read) {
    // The answer may come after this function has returned, so the name and the reader are
    // captured by copy.
    Fetch(name, {}, [=](const std::optional<ByteArray>& list) {
      // A list that is missing or malformed is only logged, and the others are still read. Its
      // member stays unset, so IsPreloadLoaded remains false.
      try {
        if (!list) throw IOException(u"It didn't come");
        read(*list);
      } catch (const std::exception& error) {
        Log::Warning(u"The list " + name + u": " + Describe(error));
      }
    });
  };
  const auto getLines = [](const ByteArray& list) {
    return StringUtil::Split(FromUtf8(list.Span()), u"\n", {.skipEmpty = true});
  };
  preload(u"version", [this](const ByteArray& list) { ParseVersionData(list.Span()); });
  preload(u"DownloadStrategy", [=, this](const auto& list) { downloadStrategy_ = getLines(list); });
  preload(u"LocalLevel", [=, this](const auto& list) { localLevel_ = getLines(list); });
}

bool ResourceMgr::IsPreloadLoaded() const {
  return urlBase_.empty() || (versions_ && downloadStrategy_ && localLevel_);
}

void ResourceMgr::Load(const String& name, const ResourceDelegate& complete) {
  if (urlBase_.empty()) {
    const auto upgrade = upgrades_ == Upgrades::Yes ? LoadUpgrade(name) : std::nullopt;
    return complete(upgrade ? upgrade : LoadPackaged(name));
  }
  // Server files are listed without folders, so "Config/Word" is looked up as "Word". A name
  // without a "/" stays whole, as npos + 1 is 0.
  const String file = name.substr(name.rfind(u'/') + 1);
  // Until the list of versions is here, every name is answered with none.
  if (!versions_ || !versions_->contains(file)) return complete({});
  const auto& [cacheID, cachePath] = versions_->at(file);
  // With the row "Word$a$202701020304" this asks for "202701020304_a/Word" below the server's
  // address. The kept file's address leaves out that folder and so is the same for all versions;
  // only cacheID tells them apart.
  Fetch(cachePath + u"/" + file, KeptFile{urlBase_ + u"/" + file, cacheID}, complete);
}

void ResourceMgr::ParseVersionData(std::span<const uint8_t> text) {
  // The rows go into a map of their own, so a bad line throws before versions_ is touched.
  std::map<String, Version> versions;
  for (const String& line : StringUtil::Split(FromUtf8(text), u"\n", {.skipEmpty = true})) {
    const Vector<String> fields = StringUtil::Split(line, u"$");
    if (fields.Size() < 3) throw FormatException(u"A file without a version: " + line);
    const int64_t minute = JLong::ParseLong(fields[2]);
    // The minute alone is too large for an int. Less the first version, 202701020304 becomes
    // 1500010304, which fits. If a name comes twice, the later line counts.
    versions[fields[0]] = {static_cast<int>(minute - kFirstVersion), fields[2] + u"_" + fields[1]};
  }
  versions_ = std::move(versions);
}

void ResourceMgr::Fetch(const String& file, std::optional<KeptFile> kept,
                        const ResourceDelegate& complete) {
  downloads_.Download(urlBase_ + u"/" + file + u".assetbundle", std::move(kept),
                      [complete](const WwwLoader& www) { complete(www.GetContent()); });
}

}  // namespace brothwick
