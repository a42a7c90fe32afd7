#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "framework/io/Errand.h"
#include "runtime/compat/OutputStream.h"

namespace brothwick {

// Carries data to the support's server and back, in pieces that it takes: one request at a time.
// After a failure it goes on with the same one, so that nothing travels twice. All of it belongs to
// the main thread, but for the request itself.
class SupportTransfer {
 public:
  static constexpr int kUnknownCode = -200;  // nothing waits under that code

  SupportTransfer() = default;
  SupportTransfer(const SupportTransfer&) = delete;
  SupportTransfer& operator=(const SupportTransfer&) = delete;

  // Each replaces what was still on its way. An update a frame does the work.
  void Send(StringView report, const ByteArray& data);  // the report is for people
  void Fetch(StringView code);   // what support has laid down under it, or else for everybody
  void Forget(StringView code);  // it has arrived
  void Stop();

  enum class State { Running, Failed, Done };
  State Update();  // after a failure it tries again

  int GetPercent() const;
  int GetErrorCode() const { return errorCode_; }  // the server's own, or 0
  ByteArray GetReceived() const { return received_.ToByteArray(); }

 private:
  struct Request {
    String url;
    std::optional<ByteArray> send;
    // Reads an answer without a status, and throws when it makes no sense.
    std::function<void(const ByteArray&)> take;
  };

  void Ask(Request request);
  void AskForPieces(const String& file, const ByteArray& reply);
  void CheckRefusal(const ByteArray& reply);

  std::deque<Request> requests_;
  int total_ = 0;
  std::optional<Errand<ByteArray>> errand_;  // the first of them, on its way
  int errorCode_ = 0;
  ByteArrayOutputStream received_;
};

}  // namespace brothwick
