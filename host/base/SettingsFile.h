#pragma once

#include <map>

#include "host/Files.h"
#include "host/Options.h"
#include "host/Settings.h"

namespace brothwick::host {

// The settings as lines "key=value" of one file in the player's data folder. A file that can't be
// read is no reason not to play: it is kept under another name when the first settings are saved.
class SettingsFile : public Settings {
 public:
  // What is set for this run alone is never saved.
  explicit SettingsFile(Files& files, const Options& options = {});

  std::optional<std::string> GetText(std::string_view key) override;
  void SetText(std::string_view key, std::optional<std::string_view> text) override;
  int64_t GetNumber(std::string_view key, int64_t otherwise) override;
  void SetNumber(std::string_view key, int64_t number) override;
  void Delete(std::string_view key) override { SetText(key, std::nullopt); }
  void Save() override;

 private:
  std::optional<Bytes> ReadFile();
  void Load(const Bytes& bytes);

  Files& files_;
  std::string path_;
  bool isUnreadable_ = false;
  std::map<std::string, std::string, std::less<>> values_;
  std::map<std::string, std::optional<std::string>> stored_;  // what this run's own values hide
  bool changed_ = false;
};

}  // namespace brothwick::host
