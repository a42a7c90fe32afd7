/*
 * Each function reads one packaged file and gives none when it is missing. The version is looked
 * up in an ini file, and the other two are taken as plain text.
 */
#include "kit/publisher/PackagedSettings.h"

#include "host/Files.h"
#include "host/Host.h"
#include "kit/publisher/IniFileIO.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::PackagedSettings {
namespace {

std::optional<String> ReadText(const char* file) {
  const auto bytes = host::Host::Get().GetFiles().ReadAsset(file);
  if (!bytes) return {};
  return StringUtil::GetString(*bytes);
}

}  // namespace

std::optional<String> LoadVersionSetting() {
  const auto bytes = host::Host::Get().GetFiles().ReadAsset("GameSetting/Version");
  if (!bytes) return {};
  IniFileIO settings;
  settings.OpenBuffer(*bytes);
  return settings.ReadString(u"Version", u"Version");
}

std::optional<String> ReadSettingInResFolder() {
  std::optional<String> text = ReadText("GameSetting/Setting.txt");
  // Only the first line counts. Without a line break the search gives npos, and the minimum then
  // keeps the whole text.
  if (text) text->resize(std::min(text->find_first_of(u"\r\n"), text->size()));
  return text;
}

std::optional<String> ReadSDKPlatform() { return ReadText("SDKPlatform"); }

}  // namespace brothwick::PackagedSettings
