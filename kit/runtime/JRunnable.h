#pragma once

#include <memory>

#include "runtime/compat/JThread.h"

namespace brothwick {

// A thread's routine as an object.
class JRunnable {
 public:
  virtual ~JRunnable() = default;
  virtual void Run() = 0;
};

inline JThread MakeThread(std::shared_ptr<JRunnable> target) {
  return JThread([target = std::move(target)] { target->Run(); });
}

}  // namespace brothwick
