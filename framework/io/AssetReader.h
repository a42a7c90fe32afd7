#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Reads what ships with the game: the packs and a few loose files. Storage is the way to them.
class AssetReader {
 public:
  // None when no variant of the file ships. Packs come out deciphered.
  static std::optional<ByteArray> GetData(StringView file);

  // Where a file may lie, best place first: the folders of the player's language, then its own.
  static Vector<String> GetAccessFilesList(StringView file);
};

}  // namespace brothwick
