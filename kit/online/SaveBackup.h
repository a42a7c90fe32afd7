#pragma once

#include <functional>
#include <optional>

#include "framework/io/Errand.h"

namespace brothwick {

class MivraBase;

// Sends whatever its method makes to the maker's backup server: when somebody has asked for that,
// and by itself about twice a week. What is due outlives the program. All of it belongs to the main
// thread, but for the request itself.
class SaveBackup {
 public:
  using Method = std::function<std::optional<ByteArray>()>;  // none: there is nothing to keep

  explicit SaveBackup(MivraBase& client) : client_(client) {}

  void SetMethod(Method method);                    // every three to seven days
  void SetMethod(Method method, int64_t interval);  // in milliseconds; 0: only when asked
  void Reserve();
  void Update();  // once a frame

  int64_t GetLastTime() const;  // in milliseconds since 1970; 0: never

  // Packed, if that makes them shorter, and with a mark before them.
  static ByteArray Compress(const ByteArray& data);
  static ByteArray Expand(const ByteArray& data);

 private:
  void ReserveInTime();
  void Begin();
  void End();
  void Pause(int64_t seconds);

  MivraBase& client_;
  Method method_;
  int64_t interval_ = 0;
  std::optional<Errand<bool>> upload_;
  int failures_ = 0;  // in a row
  int64_t pauseEnd_ = 0;
};

}  // namespace brothwick
