#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Another player, as the server tells of him: "7|%E3%81%82|3|300|1700000000".
struct Friend {
  enum State : int { STATE_APPLY = 1, STATE_APPLY_WAIT, STATE_FRIEND };

  String id;    // a number
  String name;  // as he wrote it, without what could do harm
  int state = STATE_APPLY;
  int minutes = 0;  // for which he has played
  int updated = 0;  // when he began to play last, in seconds since 1970

  // None when the record makes no sense.
  static std::optional<Friend> Read(StringView record);
  static Vector<Friend> ReadAll(StringView records);  // with commas between them

  // Of another player, whatever he calls himself.
  static String CleanName(StringView name);

  template <class Archive>
  void Fields(Archive& ar) {
    ar(id, state, minutes, updated, name);
  }
};

}  // namespace brothwick
