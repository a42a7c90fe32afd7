#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace brothwick::host {

using Bytes = std::vector<uint8_t>;

struct FileEntry {
  std::string name;
  bool isFolder;
};

// Files of the program's own data and of the player. "Missing" is an answer; any other trouble
// throws a std::system_error, so a full disk or a bad sector can never look like a first start.
class Files {
 public:
  virtual ~Files() = default;

  // What ships with the game, read only. A name never leads out of the packaged folder.
  virtual std::optional<Bytes> ReadAsset(std::string_view name) = 0;
  virtual std::optional<int64_t> GetAssetTime(std::string_view name) = 0;  // its last change, in ms

  // The player's folders, with "/" between names.
  virtual std::string GetDataFolder() = 0;     // saves and settings
  virtual std::string GetPictureFolder() = 0;  // screenshots for the player

  virtual std::optional<Bytes> Read(const std::string& path) = 0;
  // The file is the old or the new one at any moment, whatever happens to the process or the power.
  virtual void Write(const std::string& path, std::span<const uint8_t> bytes) = 0;
  virtual void Move(const std::string& from, const std::string& to) = 0;
  virtual void Remove(const std::string& path) = 0;  // a folder goes with all it holds
  virtual bool Exists(const std::string& path) = 0;
  virtual std::vector<FileEntry> List(const std::string& folder) = 0;  // sorted; empty when missing
};

}  // namespace brothwick::host
