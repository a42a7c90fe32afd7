#pragma once

#include <vector>

#include "runtime/util/Log.h"

// Of the kit: nothing in the game calls it.
namespace brothwick {

// What was logged while it exists, and which entry a reader sees last. Keys would move that; there
// is no window for it. Main thread only.
class LogConsole {
 public:
  struct LogEntry {
    LogLevel level;
    String text;
  };

  const std::vector<LogEntry>& GetLogs() const { return logs_; }
  int GetLastEntry() const { return lastEntry_; }  // below 0 it follows the newest

  void PageUp() { Move(-kPage); }
  void PageDown() { Move(kPage); }
  void LineUp() { Move(-1); }
  void LineDown() { Move(1); }

 private:
  static constexpr int kPage = 25;

  void Move(int entries) {
    const int count = static_cast<int>(logs_.size());
    if (lastEntry_ < 0 && entries > 0) return;
    if (lastEntry_ < 0) lastEntry_ = count - 1;
    lastEntry_ = std::max(lastEntry_ + entries, 0);
    if (lastEntry_ >= count && entries > 0) lastEntry_ = -1;
  }

  std::vector<LogEntry> logs_;
  int lastEntry_ = -1;
  const std::shared_ptr<const Log::Listener> listener_ =
      Log::Listen([this](LogLevel level, StringView text) {
        logs_.push_back({level, String(text)});
      });
};

}  // namespace brothwick
