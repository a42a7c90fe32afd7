#pragma once

#include "runtime/compat/Text.h"

namespace brothwick {

class MivraBase;

// Reminders, for a player who does something else. This game has nothing to remind of, so far.
class NotifyManager {
 public:
  enum class FilterLevel { None, Important, Middle, All };

  explicit NotifyManager(MivraBase& client) : client_(client) {}

  void SetFilterLevel(FilterLevel level) { filterLevel_ = level; }
  void SetPushEnable(bool enable) { pushEnable_ = enable; }

  // On this desktop, after so many milliseconds, unless the program has ended by then.
  void SendString(int64_t delay, StringView text, FilterLevel level = FilterLevel::All);
  // At a friend's. Blocks and fails as requests do; nothing happens unless it is enabled. Without a
  // number of its own (-1) it replaces no earlier one there.
  void SendPushString(int id, StringView friendId, StringView text);

 private:
  MivraBase& client_;
  FilterLevel filterLevel_ = FilterLevel::All;
  bool pushEnable_ = false;
};

}  // namespace brothwick
