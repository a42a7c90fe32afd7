#pragma once

#include <optional>

#include "runtime/compat/InputStream.h"
#include "runtime/compat/OutputStream.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A report that nobody waits for. It is sent when there is time, and again when that fails, within
// limits: -1 is none.
struct ConnectTask {
  static constexpr int kMostLimit = 100;  // stored as a byte

  String url;  // as it was when the task began to wait
  std::optional<ByteArray> send;
  int64_t time = 0;  // since when it waits, in milliseconds since 1970
  int count = 0;     // attempts so far
  int dayMax = -1;
  int countMax = -1;

  bool MayTryAgain(int64_t now) const;

  void Write(OutputStream& stream) const;
  void Load(InputStream& stream);
};

// Those that wait, the oldest first. It stays in the list while it is on its way: should the
// program end meanwhile, it comes twice rather than never.
class RequestQueue {
 public:
  void Add(ConnectTask task) { tasks_.AddElement(std::move(task)); }
  std::optional<ConnectTask> TryFirst();  // counts an attempt
  void RemoveFirst() { tasks_.RemoveElementAt(0); }
  int Size() const { return tasks_.Size(); }

  void Write(OutputStream& stream) const;
  void Load(InputStream& stream);

 private:
  Vector<ConnectTask> tasks_;
};

}  // namespace brothwick
