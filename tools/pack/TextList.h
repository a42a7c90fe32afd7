#pragma once

#include <string>

#include "tools/pack/Archive.h"

namespace brothwick::pack {

// Every text of the game with its number and its place, for the makers of language packs: in
// Japanese, and in English in the same order. A text keeps its number for as long as its Japanese
// stays the same, so that packs outlive a version of the game.
struct TextLists {
  std::string japanese;
  std::string english;
};

// The translations are looked for among the entries of the pack of tables.
TextLists ListTexts(const Entries& tables);

}  // namespace brothwick::pack
