#pragma once

#include "runtime/compat/Text.h"

// What a String lacks: indexes that are checked and fit an int, and questions that ignore case.
namespace brothwick::StringEx {

inline int Length(StringView text) { return static_cast<int>(text.size()); }
char16_t CharAt(StringView text, int index);

// From `begin` up to, not including, `end`.
String SubstringJ(StringView text, int begin, int end);
String SubstringJ(StringView text, int begin);

// The place of a character, or -1.
int IndexOf(StringView text, char16_t unit, int from = 0);
int LastIndexOf(StringView text, char16_t unit);

bool StartsWith(StringView text, StringView prefix, int offset);
bool EqualsIgnoreCase(StringView a, StringView b);
// One spelling for letters that differ only in case or width: "ＡＢＣ ｶﾞ" becomes "abc ガ".
String Fold(StringView text);

}  // namespace brothwick::StringEx
