/*
 * Keeps settings by section and key in nested maps, and reads them from and writes them to text.
 * OpenBuffer splits text into lines, and SplitSection and SplitSetting decide what each line is.
 * Write uses the same two functions to refuse what they couldn't read back. The typed writers and
 * readers pass through Write and ReadString, and names are lowered both ways so that lookups
 * match.
 */
#include "kit/publisher/IniFileIO.h"

#include "host/Files.h"
#include "host/Host.h"
#include "publisher/config/StrParser.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// The name between the first brackets; none in any other line.
std::optional<String> SplitSection(StringView line) {
  const size_t begin = line.find(u'['), end = line.find(u']');
  if (begin == line.npos || end == line.npos || end <= begin + 1) return {};
  return String(line.substr(begin + 1, end - begin - 1));
}

struct Setting {
  String key, value;

  friend bool operator==(const Setting&, const Setting&) = default;
};

std::optional<Setting> SplitSetting(StringView line) {
  const size_t equals = line.find(u'=');
  // Exactly one equals sign is wanted: "a=b=c" is no setting.
  if (equals == line.npos || line.find(u'=', equals + 1) != line.npos) return {};
  return Setting{StringUtil::Trim(line.substr(0, equals)),
                 StringUtil::Trim(line.substr(equals + 1))};
}

}  // namespace

void IniFileIO::OpenBuffer(std::span<const uint8_t> bytes) {
  const String text = StringUtil::ToLowerCase(StringUtil::GetString(bytes));
  String section;
  for (const String& line : StringUtil::Split(text, u"\n")) {
    // Sections are tried first, so "a=[b]" opens the section "b" instead of setting "a".
    if (const auto name = SplitSection(line)) {
      section = *name;
    } else if (const auto setting = SplitSetting(line)) {
      sectionSettings_[section].try_emplace(setting->key, setting->value);
    }
  }
}

bool IniFileIO::OpenFile(const std::string& path) {
  const auto bytes = host::Host::Get().GetFiles().Read(path);
  if (bytes) OpenBuffer(*bytes);
  // True means that the file could be read, even if no line in it was a setting.
  return bytes.has_value();
}

void IniFileIO::CreateFile(const std::string& path) const {
  String text;
  // The maps are sorted, so the file comes out in the order of names, not in that of writing.
  for (const auto& [section, settings] : sectionSettings_) {
    if (!section.empty()) text += u"[" + section + u"]\n";  // those of no section come first
    for (const auto& [key, value] : settings) text += key + u"=" + value + u"\n";
  }
  host::Host::Get().GetFiles().Write(path, AsBytes(ToUtf8(text)));
}

void IniFileIO::Write(StringView section, StringView key, StringView value) {
  const String line = String(key).append(u"=").append(value);
  // The parts are put through the parsers as given: blanks at an end of the key, a second equals
  // sign, a bracketed name in the line or a line break make the check fail. An empty section fails
  // as well, since "[]" names none, so settings without a section come only from OpenBuffer.
  const bool isReadable = SplitSection(u"[" + String(section) + u"]") == section &&
                          SplitSetting(line) == Setting{String(key), String(value)} &&
                          !SplitSection(line) &&
                          (String(section) + line).find(u'\n') == String::npos;
  if (!isReadable) throw ArgumentException(u"No line can hold this setting: " + line);
  sectionSettings_[StringUtil::ToLowerCase(section)].try_emplace(StringUtil::ToLowerCase(key),
                                                                 StringUtil::ToLowerCase(value));
}

void IniFileIO::WriteBool(StringView section, StringView key, bool value) {
  Write(section, key, value ? u"true" : u"false");
}
void IniFileIO::WriteInt(StringView section, StringView key, int value) {
  Write(section, key, JInteger::ToString(value));
}
void IniFileIO::WriteFloat(StringView section, StringView key, float value) {
  Write(section, key, JFloat::ToString(value));
}

std::optional<String> IniFileIO::ReadString(StringView section, StringView key) const {
  const auto settings = sectionSettings_.find(StringUtil::ToLowerCase(section));
  if (settings == sectionSettings_.end()) return {};
  const auto setting = settings->second.find(StringUtil::ToLowerCase(key));
  if (setting == settings->second.end()) return {};
  return setting->second;
}

bool IniFileIO::ReadBool(StringView section, StringView key) const {
  // Any text but "true" is false, "1" and "yes" too.
  return ReadString(section, key) == u"true";
}
int IniFileIO::ReadInt(StringView section, StringView key) const {
  return StrParser::ParseDecInt(ToUtf8(ReadString(section, key).value_or(u"")), -1);
}
float IniFileIO::ReadFloat(StringView section, StringView key) const {
  return StrParser::ParseFloat(ToUtf8(ReadString(section, key).value_or(u"")), -1);
}

}  // namespace brothwick
