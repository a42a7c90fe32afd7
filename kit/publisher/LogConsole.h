#pragma once

#include <algorithm>
#include <mutex>
#include <vector>

#include "host/Clock.h"
#include "host/Host.h"
#include "runtime/util/Log.h"

namespace brothwick {

// What any thread has logged while it exists, and which entry a reader sees last. Keys would move
// that; there is no window for it.
class LogConsole {
 public:
  struct LogEntry {
    LogLevel level;
    String text;
    int64_t time;  // since the program began, in milliseconds
  };

  static int CountLine(StringView text) {
    return 1 + static_cast<int>(std::ranges::count(text, u'\n'));
  }

  std::vector<LogEntry> GetLogs() const {
    const std::lock_guard lock(mutex_);
    return logs_;
  }
  int GetLastEntry() const { return lastEntry_; }  // below 0 it follows the newest

  void PageUp() { Move(-kPage); }
  void PageDown() { Move(kPage); }
  void LineUp() { Move(-1); }
  void LineDown() { Move(1); }

 private:
  static constexpr int kPage = 25;

  void Move(int entries) {
    const int count = static_cast<int>(GetLogs().size());
    if (lastEntry_ < 0 && entries > 0) return;
    if (lastEntry_ < 0) lastEntry_ = count - 1;
    lastEntry_ = std::max(lastEntry_ + entries, 0);
    if (lastEntry_ >= count && entries > 0) lastEntry_ = -1;
  }

  mutable std::mutex mutex_;  // guards the entries
  std::vector<LogEntry> logs_;
  int lastEntry_ = -1;
  const std::shared_ptr<const Log::Listener> listener_ =
      Log::Listen([this](LogLevel level, StringView text) {
        const std::lock_guard lock(mutex_);
        logs_.push_back({level, String(text), host::Host::Get().GetClock().Elapsed()});
      });
};

}  // namespace brothwick
