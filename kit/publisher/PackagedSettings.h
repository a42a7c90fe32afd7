#pragma once

#include <optional>

#include "runtime/compat/Text.h"

// What packaged files say of the program; none without them.
namespace brothwick::PackagedSettings {

std::optional<String> LoadVersionSetting();      // "GameSetting/Version", by its key of that name
std::optional<String> ReadSettingInResFolder();  // "GameSetting/Setting.txt": who lists the servers
std::optional<String> ReadSDKPlatform();         // "SDKPlatform"

}  // namespace brothwick::PackagedSettings
