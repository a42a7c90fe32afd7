#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Takes apart what the publisher's SDK and its services say.
namespace brothwick::SdkTexts {

std::vector<std::string> Split(std::string_view text, char separator);  // "a||" has three pieces

// The values of a JSON object, as texts, by their paths: "/data/channel_id". One that is null or
// lies deeper is left out. Anything else than JSON throws.
std::map<std::string, std::string> ReadJson(std::string_view text);

}  // namespace brothwick::SdkTexts
