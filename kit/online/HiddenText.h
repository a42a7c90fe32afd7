#pragma once

#include <initializer_list>

#include "runtime/compat/Text.h"

// Texts that don't catch the eye of somebody who looks through the program. That protects nothing.
namespace brothwick::HiddenText {

String Encode(StringView text);  // "12,-7,…" to put into the source; empty unless Config says DEBUG
String Decode(std::initializer_list<int> numbers);

}  // namespace brothwick::HiddenText
