/*
 * Serves a game's assets from memory: a test fills assets.files by name, and ReadAsset returns a
 * copy of the content, or nothing for an unknown name. Other file access goes to DiskFiles in the
 * host's temporary folder.
 */
#pragma once

#include <map>

#include "host/base/DiskFiles.h"
#include "tests/TestHost.h"

namespace brothwick {

// A host whose game ships with these files.
class AssetHost : public TestHost {
 public:
  class Assets : public host::DiskFiles {
   public:
    using DiskFiles::DiskFiles;
    std::optional<host::Bytes> ReadAsset(std::string_view name) override {
      const auto found = files.find(std::string(name));
      if (found == files.end()) return std::nullopt;
      return host::Bytes(found->second.begin(), found->second.end());
    }
    std::map<std::string, std::string> files;
  };

  host::Files& GetFiles() override { return assets; }
  Assets assets{GetOptions().dataFolder};
};

}  // namespace brothwick
