#include "publisher/sdk/SdkTexts.h"

#include <nlohmann/json.hpp>

namespace brothwick::SdkTexts {

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> pieces;
  while (true) {
    const size_t end = text.find(separator);
    pieces.emplace_back(text.substr(0, end));
    if (end == text.npos) return pieces;
    text.remove_prefix(end + 1);
  }
}

std::map<std::string, std::string> ReadJson(std::string_view text) {
  using nlohmann::json;
  constexpr int kDeepest = 2;
  const auto isNear = [](int depth, json::parse_event_t, const json&) { return depth <= kDeepest; };
  const json flat = json::parse(text, isNear).flatten();
  std::map<std::string, std::string> values;
  for (const auto& [path, value] : flat.items()) {
    if (value.is_null()) continue;
    values[path] = value.is_string() ? value.get<std::string>() : value.dump();
  }
  return values;
}

}  // namespace brothwick::SdkTexts
