#pragma once

#include "runtime/compat/Text.h"

namespace brothwick {

// What a Japanese edition may do with texts that it doesn't refuse: "えっちな店" becomes "***な店",
// however it is written. The list is its own, and stricter than the one for names. Other editions
// leave the text as it is.
String ConvBlockWord(StringView text);

}  // namespace brothwick
