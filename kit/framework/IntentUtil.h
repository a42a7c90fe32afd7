#pragma once

#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

// Data as a text that another application can be started with: packed, checked and hidden.
namespace brothwick::IntentUtil {

String PackSendData(std::span<const uint8_t> data);

// Reads what the other application answered with. Anything else throws an IOException.
ByteArray UnpackReceivedData(StringView text);

}  // namespace brothwick::IntentUtil
