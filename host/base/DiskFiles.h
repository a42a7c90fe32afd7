#pragma once

#include <filesystem>

#include "host/Files.h"
#include "host/base/Descriptor.h"

namespace brothwick::host {

// Files on the disk. Whatever a path says, nothing outside the player's folders is touched.
class DiskFiles : public Files {
 public:
  // An empty folder stands for the desktop's usual places.
  explicit DiskFiles(const std::string& dataFolder);

  // Keeps the data folder to this object. False when another program has it.
  bool LockDataFolder();

  std::optional<Bytes> ReadAsset(std::string_view name) override;
  std::optional<int64_t> GetAssetTime(std::string_view name) override;

  std::string GetDataFolder() override { return data_; }
  std::string GetPictureFolder() override { return pictures_; }

  std::optional<Bytes> Read(const std::string& path) override;
  void Write(const std::string& path, std::span<const uint8_t> bytes) override;
  void Move(const std::string& from, const std::string& to) override;
  void Remove(const std::string& path) override;
  bool Exists(const std::string& path) override;
  std::vector<FileEntry> List(const std::string& folder) override;

 private:
  std::filesystem::path Resolve(const std::string& path) const;

  std::filesystem::path assets_, data_, pictures_;
  std::optional<Descriptor> lock_;
};

}  // namespace brothwick::host
