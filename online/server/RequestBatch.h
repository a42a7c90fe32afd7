#pragma once

#include <functional>
#include <mutex>
#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Makes the start shorter: what the last start has asked goes out in one request, and each question
// then finds its answer here. Between Start and End any thread may ask.
class RequestBatch {
 public:
  // Sends a batch and gives back the whole reply to each of its requests.
  using Send = std::function<Vector<ByteArray>(const ByteArray& batch)>;

  using IsOurs = std::function<bool(StringView url)>;  // readable, as people see it
  void Start(const IsOurs& isOurs, const Send& send);
  void End();  // remembers what was asked this time

  // The whole reply, "OK" included; none when this was not asked last time. Each serves once.
  std::optional<ByteArray> TakeReply(StringView url, const std::optional<ByteArray>& body);

 private:
  struct Command {
    String url, readable;
    std::optional<ByteArray> body;
    std::optional<ByteArray> reply;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(url, readable, body);
    }
    bool Is(StringView otherUrl, const std::optional<ByteArray>& otherBody) const {
      return url == otherUrl && body == otherBody;
    }
  };

  static Vector<Command> LoadLastStart();
  static void Store(Vector<Command>& commands);

  std::mutex mutex_;  // guards what follows
  bool isOpen_ = false;
  Vector<Command> last_, now_;
};

}  // namespace brothwick
