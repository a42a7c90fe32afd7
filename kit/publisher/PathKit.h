/*
 * Builds paths below the data folder and takes paths apart by plain text work, without looking at
 * the disk.
 */
#pragma once

#include <algorithm>

#include "host/Files.h"
#include "host/Host.h"
#include "runtime/util/Exception.h"

// Where the publisher's files are, and their names.
namespace brothwick::PathKit {

inline std::string GetRootPath() { return host::Host::Get().GetFiles().GetDataFolder() + "/"; }
inline std::string GetOSDataPath(const std::string& file) {
  return GetRootPath() + "cache/" + file;
}

inline std::string GetURLPath(const std::string& file) { return "file://" + GetOSDataPath(file); }

// Without a "/" rfind gives npos, and adding 1 wraps it to 0, so a name alone comes back whole.
inline std::string GetFileName(const std::string& path) { return path.substr(path.rfind('/') + 1); }
inline std::string GetFileDir(std::string path) {  // throws for a name alone
  // This lets "a\b.txt" give the folder "a".
  std::ranges::replace(path, '\\', '/');
  const size_t end = path.rfind('/');
  if (end == path.npos) throw ArgumentException(u"No folder is named in " + FromUtf8(path));
  return path.substr(0, end);
}

}  // namespace brothwick::PathKit
