#pragma once

#include <optional>
#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick::Base64 {

// With padding and without line breaks.
String Encode(std::span<const uint8_t> bytes);

// None when the text, white space aside, is not whole and padded Base64.
std::optional<ByteArray> Decode(StringView text);

}  // namespace brothwick::Base64
