#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace brothwick::Hex {

std::string Encode(std::span<const uint8_t> bytes);  // two digits a byte, in lower case
std::optional<std::vector<uint8_t>> Decode(std::string_view digits);  // none when it isn't that

}  // namespace brothwick::Hex
