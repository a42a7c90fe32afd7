#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum Media : int {
  MEDIA_DATAFOLDER = 1,   // files that the program writes for itself
  MEDIA_RESOURCE = 3,     // what ships with the game, read only
  MEDIA_RECORDSTORE = 4,  // the records of RecordStore
};

// The one file layer of the framework: a medium and a name with "/" between folders. A missing file
// is an answer; any other trouble is an IOException, or a NotPermitException where the system
// refuses access. A written file is the old or the new one at any moment, whatever happens. No name
// leads out of its medium's folder.
class Storage {
 public:
  static std::optional<ByteArray> Read(Media media, StringView name);
  static void Write(Media media, StringView name, const ByteArray& data);
  static void Move(Media media, StringView from, StringView to);  // replaces what is there
  static void Delete(Media media, StringView name);               // a folder goes with all it holds
  static bool Exists(Media media, StringView name);
  static Vector<String> GetFiles(Media media);  // sorted, sub-folders included
};

}  // namespace brothwick
