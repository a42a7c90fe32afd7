#pragma once

#include <exception>
#include <functional>
#include <map>

#include "runtime/compat/Text.h"

namespace brothwick {

// All output of the program for its developers. It goes to the console, and only while
// Config::PRINT is on. Any thread may log.
class Log {
 public:
  static void Print(StringView text);
  static void DebugLog(StringView text);  // whatever Config::PRINT says

  // These return the line they made. With an error, it opens with the error's name, and the error
  // itself follows.
  static String Info(StringView text);
  static String Info(StringView text, const std::exception& error);
  static String Error(StringView text);
  static String Error(StringView text, const std::exception& error);

  // The type without "Exception" or "Error": "IO" for an IOException.
  static String GetThrowableName(const std::exception& error);

  // Counts what is drawn, by name, between the first two.
  static void StartLogDrawCall();
  static std::map<String, int> EndLogDrawCall();
  static bool IsLoggingDrawCall() { return isLoggingDrawCall_; }
  static void AddLogDrawCall(StringView name, int count = 1);  // only while it counts

  // Receives the lines of errors, besides the console. An empty one ends that.
  static void SetListener(std::function<void(StringView line)> listener);

 private:
  static inline bool isLoggingDrawCall_ = false;  // main thread only
};

}  // namespace brothwick
