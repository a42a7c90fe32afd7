#pragma once

#include <optional>

#include "framework/io/SaveArchive.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A report that nobody waits for. It is sent when there is time, and again when that fails, within
// limits: -1 is none.
struct ConnectTask {
  static constexpr int kMostLimit = 100;

  String url;  // as it was when the task began to wait
  std::optional<ByteArray> send;
  int64_t time = 0;  // since when it waits, in milliseconds since 1970
  int8_t count = 0;  // attempts so far
  int8_t dayMax = -1;
  int8_t countMax = -1;

  bool MayTryAgain(int64_t now) const;

  template <class Archive>
  void Fields(Archive& ar) {
    bool hasBody = send.has_value();
    ar(url, hasBody);
    if (hasBody) ar(send);
    ar(time, count, dayMax, countMax);
  }
};

// Those that wait, the oldest first. It stays in the list while it is on its way: should the
// program end meanwhile, it comes twice rather than never.
class RequestQueue {
 public:
  void Add(ConnectTask task) { tasks_.AddElement(std::move(task)); }
  std::optional<ConnectTask> TryFirst();  // counts an attempt
  void RemoveFirst() { tasks_.RemoveElementAt(0); }
  int Size() const { return tasks_.Size(); }

  template <class Archive>
  void Fields(Archive& ar) {
    ar.List(tasks_);
  }

 private:
  Vector<ConnectTask> tasks_;
};

}  // namespace brothwick
