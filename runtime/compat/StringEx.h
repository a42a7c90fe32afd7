#pragma once

#include "runtime/compat/Text.h"

// Texts whose case does not matter.
namespace brothwick::StringEx {

bool EqualsIgnoreCase(StringView a, StringView b);
// One spelling for letters that differ only in case or width: "ＡＢＣ ｶﾞ" becomes "abc ガ".
String Fold(StringView text);

}  // namespace brothwick::StringEx
