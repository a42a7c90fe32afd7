/*
 * Keeps the settings in memory as texts by key, and in the data folder as one "key=value" line
 * each. The file is read once, on construction, and written by Save if anything was set or removed
 * since. Values from the options hide the stored ones for this run; stored_ remembers what they
 * hid, so that Save can put it back.
 */
#include "host/base/SettingsFile.h"

#include <charconv>
#include <iostream>
#include <system_error>

namespace brothwick::host {
namespace {

// A line feed would end the value, and the first "=" the key.
std::string Escape(std::string_view text) {
  std::string escaped;
  for (const char c : text) {
    if (c == '\n') {
      escaped += "\\n";
    } else if (c == '=') {
      escaped += "\\e";
    } else if (c == '\\') {
      escaped += "\\\\";
    } else {
      escaped += c;
    }
  }
  return escaped;
}

std::string Unescape(std::string_view text) {
  std::string plain;
  for (size_t i = 0; i < text.size(); ++i) {
    // A backslash at the very end has no code after it and stays as it is.
    if (text[i] != '\\' || i + 1 == text.size()) {
      plain += text[i];
      continue;
    }
    const char code = text[++i];
    // An unknown code stands for itself, which also turns a doubled backslash into one.
    plain += code == 'n' ? '\n' : code == 'e' ? '=' : code;
  }
  return plain;
}

}  // namespace

SettingsFile::SettingsFile(Files& files, const Options& options)
    : files_(files), path_(files.GetDataFolder() + "/settings") {
  if (const std::optional<Bytes> bytes = ReadFile()) Load(*bytes);
  for (const auto& [key, value] : options.settings) {
    // Has to come before the new value is set. Nothing is remembered as nothing, so Save removes
    // the key again.
    stored_[key] = GetText(key);
    values_[key] = value;
  }
}

void SettingsFile::Load(const Bytes& bytes) {
  std::string_view rest(reinterpret_cast<const char*>(bytes.data()), bytes.size());
  while (!rest.empty()) {
    const std::string_view line = rest.substr(0, rest.find('\n'));
    // The last line may lack its line feed, and then size plus one would reach past the end.
    rest.remove_prefix(std::min(line.size() + 1, rest.size()));
    const size_t sign = line.find('=');
    if (sign == line.npos) continue;
    // When a key occurs twice, the first line wins.
    values_.emplace(Unescape(line.substr(0, sign)), Unescape(line.substr(sign + 1)));
  }
}

std::optional<Bytes> SettingsFile::ReadFile() {
  try {
    return files_.Read(path_);
  } catch (const std::system_error& error) {
    std::cerr << error.what() << std::endl;
    isUnreadable_ = true;
    return std::nullopt;
  }
}

std::optional<std::string> SettingsFile::GetText(std::string_view key) {
  const auto found = values_.find(key);
  if (found == values_.end()) return std::nullopt;
  return found->second;
}

void SettingsFile::SetText(std::string_view key, std::optional<std::string_view> text) {
  const auto found = values_.find(key);
  if (!text && found == values_.end()) return;
  changed_ = true;
  if (!text) {
    values_.erase(found);
  } else if (found != values_.end()) {
    found->second = *text;
  } else {
    values_.emplace(key, *text);
  }
}

int64_t SettingsFile::GetNumber(std::string_view key, int64_t otherwise) {
  const auto found = values_.find(key);
  if (found == values_.end()) return otherwise;
  const std::string& text = found->second;
  int64_t number = 0;
  const char* end = text.data() + text.size();
  // The whole text must be a number: "12" counts, but "12a", an empty text or one too large for 64
  // bits gives the fallback.
  const bool whole =
      std::from_chars(text.data(), end, number) == std::from_chars_result{end, std::errc()};
  return whole ? number : otherwise;
}

void SettingsFile::SetNumber(std::string_view key, int64_t number) {
  SetText(key, std::to_string(number));
}

void SettingsFile::Save() {
  if (!changed_) return;
  // Moved aside first, so that the write below does not replace contents that nobody could read.
  if (isUnreadable_) files_.Move(path_, path_ + "-unreadable");
  isUnreadable_ = false;
  auto values = values_;
  for (const auto& [key, value] : stored_) {
    if (value)
      values[key] = *value;
    else
      values.erase(key);
  }
  std::string text;
  for (const auto& [key, value] : values) text += Escape(key) + "=" + Escape(value) + "\n";
  files_.Write(path_, {reinterpret_cast<const uint8_t*>(text.data()), text.size()});
  // Comes last: if the write throws, the next Save tries again.
  changed_ = false;
}

}  // namespace brothwick::host
