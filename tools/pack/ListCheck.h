#pragma once

#include <functional>

#include "runtime/util/Exception.h"
#include "tools/pack/Archive.h"

namespace brothwick::pack {

// What is wrong with a line, and with which part of it.
struct ListMistake : FormatException {
  ListMistake(StringView part, StringView mistake) : FormatException(mistake), part(part) {}
  String part;
};

// Takes the lines of a list one after the other, and throws where the game would stumble over the
// line or over the file that it names.
using ListCheck = std::function<void(const String& line)>;

// The check for a list of this name; none for a file that is no list.
ListCheck FindListCheck(const String& name, const Entries& pack);

}  // namespace brothwick::pack
