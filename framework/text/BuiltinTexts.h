#pragma once

#include <span>

#include "runtime/compat/Text.h"

namespace brothwick {

struct BuiltinText {
  StringView source;  // Japanese, as the code writes it
  StringView english;
};

// The texts of the framework itself, and the labels of soft keys and buttons, in English. They are
// there before any file is read.
std::span<const BuiltinText> GetBuiltinTexts();
std::span<const BuiltinText> GetBuiltinLabels();

}  // namespace brothwick
