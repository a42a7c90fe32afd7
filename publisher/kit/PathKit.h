#pragma once

#include "host/Files.h"
#include "host/Host.h"

// Of the kit: nothing in the game calls it. Where the publisher's files are, and their names.
namespace brothwick::PathKit {

inline std::string GetRootPath() { return host::Host::Get().GetFiles().GetDataFolder() + "/"; }
inline std::string GetOSDataPath(const std::string& file) {
  return GetRootPath() + "cache/" + file;
}

inline std::string GetFileName(const std::string& path) { return path.substr(path.rfind('/') + 1); }

}  // namespace brothwick::PathKit
