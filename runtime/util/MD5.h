#pragma once

#include <span>

#include "runtime/compat/Text.h"

namespace brothwick::MD5 {

// The digest as 32 hexadecimal digits in lower case.
String GetValue(std::span<const uint8_t> bytes);

}  // namespace brothwick::MD5
