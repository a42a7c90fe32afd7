#pragma once

#include <exception>

#include "runtime/compat/Text.h"

namespace brothwick {

// Receives the lines of errors, besides the console.
class LogListener {
 public:
  virtual ~LogListener() = default;
  virtual void OnRecvLog(StringView log) = 0;
};

// All output of the program for its developers. It goes to the console, and only while
// Config::PRINT is on. Any thread may log.
class Log {
 public:
  static void Print(StringView text);
  static void DebugLog(StringView text);  // whatever Config::PRINT says

  // These return the line they made.
  static String Info(StringView text);
  static String Info(StringView text, const std::exception& error);
  static String Info(const std::exception& error);
  static String Error(StringView text);
  static String Error(StringView text, const std::exception& error);
  static String Error(const std::exception& error);

  // The type without "Exception" or "Error": "IO" for an IOException.
  static String GetThrowableName(const std::exception& error);
  static String GetThrowableLog(StringView text, const std::exception& error);

  static void SetListener(LogListener* listener);
};

}  // namespace brothwick
