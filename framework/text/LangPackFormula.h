#pragma once

#include "framework/text/LangPackRecord.h"

namespace brothwick {

// Many texts differ only in a number at the end, so a pack may build a translation from another:
// "=#12" is that of record 12, and "=MID(#12,1,-3)&'s'" is its first line without the last three
// characters, followed by an "s". Puts texts in place of all formulas; what only looks like one
// stays as it is. Whatever is built from a text without a translation has none either.
void EvaluateFormulas(LangPackRecords& records);

}  // namespace brothwick
