#pragma once

#include <optional>
#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

// Data as a text that a player can copy from one device to another. It is packed, and carries a
// check value, so that a slip of the pen is noticed.
namespace brothwick::TransferText {

String PasswordEncode(std::span<const uint8_t> data);

std::optional<ByteArray> PassworDecode(StringView text);  // none when the text is not whole

}  // namespace brothwick::TransferText
