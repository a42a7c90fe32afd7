#pragma once

#include <exception>
#include <string>
#include <typeinfo>

#include "runtime/compat/Text.h"

namespace brothwick {

// What the program throws. The message says what was being done to what; `inner` is the failure
// underneath, if there is one. The frame driver catches whatever a frame throws, tells the player
// and closes the game in good order, so misuse throws instead of crashing.
class Exception : public std::exception {
 public:
  explicit Exception(StringView message, std::exception_ptr inner = nullptr)
      : message_(message), utf8_(ToUtf8(message)), inner_(std::move(inner)) {}

  const String& Message() const { return message_; }
  const std::exception_ptr& Inner() const { return inner_; }
  const char* what() const noexcept override { return utf8_.c_str(); }

 private:
  String message_;
  std::string utf8_;
  std::exception_ptr inner_;
};

// The simple name of a type: "IOException". Works for library errors too.
String TypeName(const std::type_info& type);
String TypeName(const std::exception& error);

// The message of any exception, and "TypeName: message" for the log and the error dialog.
String MessageOf(const std::exception& error);
String Describe(const std::exception& error);

// Misuse: a mistake in the program or in its data.
struct NullReferenceException : Exception {
  using Exception::Exception;
};
struct ArgumentException : Exception {
  using Exception::Exception;
};
struct ArgumentOutOfRangeException : ArgumentException {
  using ArgumentException::ArgumentException;
};
struct IndexOutOfRangeException : Exception {
  using Exception::Exception;
};
struct InvalidOperationException : Exception {
  using Exception::Exception;
};
struct NotSupportedException : Exception {
  using Exception::Exception;
};
struct ArithmeticException : Exception {
  using Exception::Exception;
};
struct DivideByZeroException : ArithmeticException {
  using ArithmeticException::ArithmeticException;
};

// The outside world: texts, files, servers.
struct FormatException : Exception {
  using Exception::Exception;
};
struct OverflowException : Exception {
  using Exception::Exception;
};
struct IOException : Exception {
  using Exception::Exception;
};
struct EOFException : IOException {
  using IOException::IOException;
};
struct IllegalFileException : IOException {  // a stored record that fails its check
  using IOException::IOException;
};

// Ends a sleep or a wait of a thread that is told to stop.
struct ThreadInterruptedException : Exception {
  using Exception::Exception;
};

// The framework's own failures carry a text that is fit for the player, in Japanese: whoever shows
// it translates it.
class MivraException : public Exception {
 public:
  MivraException(StringView message, StringView displayMessage, std::exception_ptr inner = nullptr)
      : Exception(message, std::move(inner)), displayMessage_(displayMessage) {}

  const String& DisplayMessage() const { return displayMessage_; }

 protected:
  String displayMessage_;
};

// The system refuses access to the game's files.
struct NotPermitException : MivraException {
  explicit NotPermitException(StringView message, std::exception_ptr inner = nullptr)
      : MivraException(message,
                       u"権限：ストレージを許可して起動し直してください。<br>"
                       u"※ゲームの保存に必要となります。",
                       std::move(inner)) {}
};

// Out of line, so that the checks of references and lists stay small where they are used.
[[noreturn]] void ThrowAbsent(const char* type);
[[noreturn]] void ThrowIndex(long long index, long long size);

}  // namespace brothwick
