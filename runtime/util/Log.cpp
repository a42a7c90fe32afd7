/*
 * Sends each line to stderr and then to the listeners. The methods named after levels pass through
 * WriteLine to Write, which drops a line of a silenced level before either output, though the
 * caller still gets its text back. Config::PRINT holds back the console alone, so listeners hear
 * lines that are not printed. The draw counts are a separate matter of the main thread.
 */
#include "runtime/util/Log.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <utility>
#include <vector>

#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

// Stored as the negative so that zero initialization leaves every level enabled.
std::atomic<bool> isSilenced[5];  // by level

std::mutex listenersMutex;
std::vector<std::weak_ptr<const Log::Listener>> listeners;
// Set while this thread is calling listeners, so that a line logged by one of them cannot come
// back to Tell and recurse. Other threads are still heard meanwhile.
thread_local bool isTelling = false;

std::map<String, int> drawCallLog;

void Tell(LogLevel level, StringView text) {
  if (isTelling) return;
  std::unique_lock lock(listenersMutex);
  std::erase_if(listeners, [](const auto& listener) { return listener.expired(); });
  // Listeners are called from a copy with the mutex released, so one of them may call Listen
  // without a deadlock. Locking each weak pointer keeps its function alive during the call.
  const auto told = listeners;
  lock.unlock();
  isTelling = true;
  for (const auto& listener : told) {
    if (const auto hears = listener.lock()) (*hears)(level, text);
  }
  isTelling = false;
}

String WriteLine(LogLevel level, StringView text) {
  Log::Write(level, text);
  return String(text);
}

String WriteLine(LogLevel level, StringView text, const std::exception& error) {
  String line = Log::GetThrowableName(error) + u":" + String(text);
  // With the text "save" and an IOException "disk full", the log gets "IO:save" and below it
  // "IOException: disk full"; the caller gets only "IO:save".
  Log::Write(level, line + u"\n" + Describe(error));
  return line;
}

}  // namespace

void Log::Print(StringView text) {
  if (Config::PRINT) DebugLog(text);
}

void Log::DebugLog(StringView text) {
  const std::string line = ToUtf8(text) + "\n";
  std::fwrite(line.data(), 1, line.size(), stderr);  // in one piece, whatever other threads write
}

void Log::Write(LogLevel level, StringView text) {
  if (!IsLogLevelEnabled(level)) return;
  Print(text);
  Tell(level, text);
}

void Log::EnableLogLevel(LogLevel level, bool enable) {
  isSilenced[static_cast<int>(level)] = !enable;
}

bool Log::IsLogLevelEnabled(LogLevel level) { return !isSilenced[static_cast<int>(level)]; }

String Log::Info(StringView text) { return WriteLine(LogLevel::Info, text); }
String Log::Info(StringView text, const std::exception& error) {
  return WriteLine(LogLevel::Info, text, error);
}
String Log::Warning(StringView text) { return WriteLine(LogLevel::Warning, text); }
String Log::Error(StringView text) { return WriteLine(LogLevel::Error, text); }
String Log::Error(StringView text, const std::exception& error) {
  return WriteLine(LogLevel::Error, text, error);
}
String Log::Fatal(StringView text, const std::exception& error) {
  return WriteLine(LogLevel::Fatal, text, error);
}

String Log::GetThrowableName(const std::exception& error) {
  String name = TypeName(error);
  for (const StringView ending : {u"Exception", u"Error"}) {
    if (name.ends_with(ending)) name.resize(name.size() - ending.size());
  }
  return name;
}

void Log::StartLogDrawCall() {
  drawCallLog.clear();
  isLoggingDrawCall_ = true;
}

std::map<String, int> Log::EndLogDrawCall() {
  isLoggingDrawCall_ = false;
  // Hands the counts over and leaves an empty map behind.
  return std::exchange(drawCallLog, {});
}

void Log::AddLogDrawCall(StringView name, int count) {
  if (isLoggingDrawCall_) drawCallLog[String(name)] += count;
}

std::shared_ptr<const Log::Listener> Log::Listen(Listener listener) {
  auto hears = std::make_shared<const Listener>(std::move(listener));
  const std::lock_guard lock(listenersMutex);
  // The list keeps only a weak pointer, so dropping the result ends the listening; Tell clears the
  // dead entry later.
  listeners.push_back(hears);
  return hears;
}

}  // namespace brothwick
