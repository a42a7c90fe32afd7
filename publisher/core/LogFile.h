#pragma once

#include <mutex>

#include "runtime/util/Log.h"

namespace brothwick {

// Keeps what went wrong in this run in the file "phone_log.txt" beside the saves, a line each, so
// that a player can send it in. Without errors there is no file.
class LogFile {
 public:
  LogFile();

 private:
  void Add(LogLevel level, StringView text);

  const std::string path_;
  std::mutex mutex_;  // guards the lines: any thread may log
  std::string lines_;
  const std::shared_ptr<const Log::Listener> listener_ =
      Log::Listen([this](LogLevel level, StringView text) { Add(level, text); });
};

}  // namespace brothwick
