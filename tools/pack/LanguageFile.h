#pragma once

#include <string>
#include <vector>

#include "framework/text/LangPackRecord.h"

namespace brothwick::pack {

// Reads a language pack (see content/README.md), which the game takes as it is. Gives all that the
// game could not use, would leave out or would show wrongly, each mistake with its place. The texts
// are those of the game, in English.
std::vector<std::string> CheckLanguage(const std::string& file, const ByteArray& pack,
                                       const LangPackRecords& texts);

// A pack that says everything in English, for a translator to write over.
std::string MakeNewLanguage(const LangPackRecords& texts);

}  // namespace brothwick::pack
