#pragma once

#include "runtime/compat/JThread.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class MivraBase;

// Reminders, for a player who does something else. This game has nothing to remind of, so far.
class NotifyManager {
 public:
  enum class FilterLevel { None, Important, Middle, All };

  explicit NotifyManager(MivraBase& client) : client_(client) {}
  virtual ~NotifyManager() = default;

  void DoNotify();  // the player has left his game for a while
  void DoCancel();  // he is back, and needs no reminder

  // For other editions: nothing in the program calls these.
  void SetFilterLevel(FilterLevel level) { filterLevel_ = level; }
  void SetPushEnable(bool enable) { pushEnable_ = enable; }
  // On this desktop, after so many milliseconds, unless the program has ended by then: a line, or a
  // text of several.
  void SendString(int64_t delay, StringView text, FilterLevel level = FilterLevel::All);
  void SendText(int64_t delay, StringView text, FilterLevel level = FilterLevel::All);
  // At a friend's. Blocks and fails as requests do; nothing happens unless it is enabled. Without a
  // number of its own (-1) it replaces no earlier one there. Tags such as "@level 2" tell the other
  // side more of it.
  void SendPushString(int id, StringView friendId, StringView text, StringView tags = u"");
  void SendPushText(int id, StringView friendId, StringView text, StringView tags = u"");

 protected:
  virtual void OnNotify() {}  // sends what there is to remind of

 private:
  MivraBase& client_;
  Vector<JThread> waiting_;  // for the time of their reminders
  FilterLevel filterLevel_ = FilterLevel::All;
  bool pushEnable_ = false;
};

}  // namespace brothwick
