#pragma once

#include <exception>
#include <functional>
#include <map>
#include <memory>

#include "runtime/compat/Text.h"

namespace brothwick {

enum class LogLevel { Trace, Info, Warning, Error, Fatal };

// All output of the program for its developers. It goes to the console, and only while
// Config::PRINT is on. Any thread may log.
class Log {
 public:
  static void Print(StringView text);
  static void DebugLog(StringView text);  // whatever Config::PRINT says

  // Prints the text and tells the listeners, unless this level is switched off.
  static void Write(LogLevel level, StringView text);
  static bool IsLogLevelEnabled(LogLevel level);

  // These return the line they made. With an error, it opens with the error's name, and the error
  // itself follows.
  static String Info(StringView text);
  static String Info(StringView text, const std::exception& error);
  static String Warning(StringView text);
  static String Error(StringView text);
  static String Error(StringView text, const std::exception& error);
  static String Fatal(StringView text, const std::exception& error);

  // The type without "Exception" or "Error": "IO" for an IOException.
  static String GetThrowableName(const std::exception& error);

  // Counts what is drawn, by name, between the first two.
  static void StartLogDrawCall();
  static std::map<String, int> EndLogDrawCall();
  static bool IsLoggingDrawCall() { return isLoggingDrawCall_; }
  static void AddLogDrawCall(StringView name, int count = 1);  // only while it counts

  // Hears all that is written, besides the console, for as long as the result is kept. What it logs
  // itself nobody hears. It never throws.
  using Listener = std::function<void(LogLevel level, StringView text)>;
  [[nodiscard]] static std::shared_ptr<const Listener> Listen(Listener listener);

  // For other editions: nothing in the program calls these.
  static void EnableLogLevel(LogLevel level, bool enable);

 private:
  static inline bool isLoggingDrawCall_ = false;  // main thread only
};

}  // namespace brothwick
