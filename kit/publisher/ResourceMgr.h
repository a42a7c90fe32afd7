#pragma once

#include "kit/publisher/WwwLoaderMgr.h"

namespace brothwick {

// Files by name: those that ship with the program, newer ones of the same names in the folder
// "DownloadRes" beside the saves or, in a game that grows after its installation, those of a
// server. That one keeps a folder for each version of a file, and three lists that say what there
// is.
class ResourceMgr {
 public:
  using ResourceDelegate = std::function<void(const std::optional<ByteArray>& resource)>;

  // Whether the files beside the saves count. Only for who checks what comes there.
  enum class Upgrades { No, Yes };

  // The server may come with a port and a folder; without one all files are here. Lives as long as
  // the downloads.
  explicit ResourceMgr(WwwLoaderMgr& downloads, StringView server = u"",
                       Upgrades upgrades = Upgrades::No);

  void InitPreloadResources();  // asks for the lists
  bool IsPreloadLoaded() const;
  const std::optional<Vector<String>>& GetDownloadStrategy() const { return downloadStrategy_; }
  const std::optional<Vector<String>>& GetLocalLevel() const { return localLevel_; }

  // None without such a file. What is here already is handed out at once.
  void Load(const String& name, const ResourceDelegate& complete);

  // A file in each line, as "name$part$202701020304". Throws when one makes no sense, and changes
  // nothing then.
  void ParseVersionData(std::span<const uint8_t> text);

 private:
  struct Version {
    int cacheID;
    String cachePath;
  };
  void Fetch(const String& file, std::optional<KeptFile> kept, const ResourceDelegate& complete);

  WwwLoaderMgr& downloads_;
  const String urlBase_;
  const Upgrades upgrades_;
  std::optional<std::map<String, Version>> versions_;  // by name
  std::optional<Vector<String>> downloadStrategy_, localLevel_;
};

}  // namespace brothwick
