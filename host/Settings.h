/*
 * An interface for stored texts and whole numbers, each found by its key.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace brothwick::host {

// Small values that survive a restart.
class Settings {
 public:
  virtual ~Settings() = default;

  // The optional keeps a key without a text apart from one whose text is empty.
  virtual std::optional<std::string> GetText(std::string_view key) = 0;
  virtual void SetText(std::string_view key,
                       std::optional<std::string_view> text) = 0;  // none deletes
  virtual int64_t GetNumber(std::string_view key, int64_t otherwise) = 0;
  virtual void SetNumber(std::string_view key, int64_t number) = 0;
  virtual void Delete(std::string_view key) = 0;
  virtual void Save() = 0;
};

}  // namespace brothwick::host
