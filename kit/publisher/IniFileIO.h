#pragma once

#include <map>
#include <optional>
#include <span>

#include "runtime/compat/Text.h"

namespace brothwick {

// Settings as text: lines like "key=value" below a line with the name of their section, "[name]".
// Other lines are skipped. Names and values are in lower case, whatever somebody wrote.
class IniFileIO {
 public:
  void OpenBuffer(std::span<const uint8_t> bytes);  // adds its settings
  bool OpenFile(const std::string& path);           // false without such a file
  void CreateFile(const std::string& path) const;   // with all settings

  // Of two values for one key the first stays. Throws for what would not come back from a file.
  void Write(StringView section, StringView key, StringView value);
  void WriteBool(StringView section, StringView key, bool value);
  void WriteInt(StringView section, StringView key, int value);
  void WriteFloat(StringView section, StringView key, float value);

  std::optional<String> ReadString(StringView section, StringView key) const;
  bool ReadBool(StringView section, StringView key) const;    // false without one
  int ReadInt(StringView section, StringView key) const;      // -1 without one
  float ReadFloat(StringView section, StringView key) const;  // the same

 private:
  std::map<String, std::map<String, String>> sectionSettings_;
};

}  // namespace brothwick
