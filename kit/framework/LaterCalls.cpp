#include "kit/framework/LaterCalls.h"

#include <algorithm>

#include "framework/app/IApplication.h"
#include "runtime/compat/JSystem.h"

namespace brothwick {

void PostAtTime(std::function<void()> call, int64_t time) {
  JThread([call = std::move(call), time, &app = *IApplication::GetCurrentApp()] {
    constexpr int64_t kLongestSleep = 1000;  // then it looks whether the clock was turned
    for (int64_t left; (left = time - JSystem::CurrentTimeMillis()) > 0;) {
      JThread::Sleep(std::min(left, kLongestSleep));
    }
    app.PostToUiThread(call);
  }).Start();
}

bool UpdateCalls::RunOnUpdate(std::function<void()> call) {
  if (isUpdating_) {
    call();
  } else {
    calls_.push_back(std::move(call));
  }
  return isUpdating_;
}

void UpdateCalls::Update(const std::function<void()>& update) {
  struct Updating {
    explicit Updating(bool& flag) : flag(flag) { flag = true; }
    ~Updating() { flag = false; }
    bool& flag;
  } const updating(isUpdating_);

  while (!calls_.empty()) {
    const std::function<void()> call = std::move(calls_.front());
    calls_.pop_front();
    call();
  }
  update();
}

}  // namespace brothwick
