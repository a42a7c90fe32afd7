#include "publisher/core/LogFile.h"

#include <algorithm>

#include "host/Clock.h"
#include "host/Files.h"
#include "host/Host.h"

namespace brothwick {
namespace {

constexpr size_t kLargestSize = 64 << 10;  // of the file, which is written anew with each line

}  // namespace

LogFile::LogFile() : path_(host::Host::Get().GetFiles().GetDataFolder() + "/phone_log.txt") {
  try {
    host::Host::Get().GetFiles().Remove(path_);  // yesterday's errors would look like today's
  } catch (const std::exception& error) {
    Log::Info(u"An old log stays", error);
  }
}

void LogFile::Add(LogLevel level, StringView text) {
  if (level < LogLevel::Error) return;
  const std::string time = std::to_string(host::Host::Get().GetClock().Now());
  std::string line = ToUtf8(text);
  std::ranges::replace_if(
      line, [](char c) { return c >= 0 && c < ' '; }, ' ');
  const std::lock_guard lock(mutex_);
  if (lines_.size() + line.size() > kLargestSize) return;
  lines_ +=
      "[" + time + "] [" + (level == LogLevel::Fatal ? "Fatal" : "Error") + "] " + line + "\n";
  try {
    host::Host::Get().GetFiles().Write(path_, AsBytes(lines_));
  } catch (const std::exception&) {
    // The disk is full, say. The console still has the line.
  }
}

}  // namespace brothwick
