#include "runtime/util/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

std::mutex listenerMutex;
std::function<void(StringView)> listener;
std::map<String, int> drawCallLog;

String Tell(String line) {
  std::function<void(StringView)> told;
  {
    const std::lock_guard lock(listenerMutex);
    told = listener;
  }
  if (told) told(line);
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

String Log::Info(StringView text) {
  Print(text);
  return String(text);
}

String Log::Info(StringView text, const std::exception& error) {
  String line = GetThrowableName(error) + u":" + String(text);
  Print(line + u"\n" + Describe(error));
  return line;
}

String Log::Error(StringView text) { return Tell(Info(text)); }

String Log::Error(StringView text, const std::exception& error) { return Tell(Info(text, error)); }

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
  return std::exchange(drawCallLog, {});
}

void Log::AddLogDrawCall(StringView name, int count) {
  if (isLoggingDrawCall_) drawCallLog[String(name)] += count;
}

void Log::SetListener(std::function<void(StringView)> newListener) {
  const std::lock_guard lock(listenerMutex);
  listener = std::move(newListener);
}

}  // namespace brothwick
