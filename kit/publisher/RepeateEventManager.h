#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

namespace brothwick {

// Calls that come after some time, once or again and again.
class RepeateEventManager {
 public:
  struct EventArgs {
    float limitTime = 0;       // seconds before each call
    float beforeNextTime = 0;  // seconds after it, before the next wait begins
    std::optional<int> times;  // how many calls; none: for ever
    std::function<void()> call;
  };

  int Add(EventArgs event) {  // gives its number, from 1
    events_[++lastId_] = {std::move(event)};
    return lastId_;
  }
  void Remove(int id) { events_.erase(id); }

  // Once a frame. Calls may add and remove others.
  void DoUpdate(float seconds);

 private:
  struct Running {
    EventArgs event;
    float time = 0;  // of the present wait or pause
    bool isPause = false;
    int calls = 0;
  };

  int lastId_ = 0;
  std::map<int, Running> events_;
};

}  // namespace brothwick
