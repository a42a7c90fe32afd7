#pragma once

#include <optional>

#include "runtime/compat/Text.h"

// What a store writes about a purchase: JSON without objects in it.
namespace brothwick::PurchaseText {

// The value of a key, a text or a number; empty when it is anything else, none without the key.
std::optional<String> Read(StringView text, StringView key);
int64_t ReadNumber(StringView text, StringView key);  // 0 for anything else

// Keeps what the game asks about, in one order: two texts about a purchase become the same.
String Adjust(StringView text);

}  // namespace brothwick::PurchaseText
