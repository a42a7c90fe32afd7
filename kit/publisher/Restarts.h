#pragma once

#include "host/Clock.h"
#include "host/Host.h"
#include "publisher/core/Event.h"
#include "publisher/core/Globals.h"

namespace brothwick {

// Whether the publisher's side should begin anew, for a program that can. This one logs in again by
// itself.
class Restarts {
 public:
  Restarts(Globals& globals, Event<bool>& paused)
      : globals_(globals),
        paused_(paused.Subscribe([this](bool isPaused) { isPaused ? Leave() : Return(); })) {}

  bool isNextFlagRestart = false;
  bool isSwitchServer = false, isRelogin = false;  // why

  void Restart() { globals_.settings.WriteConfigFile(); }
  void GameInsideToServerList() {
    isSwitchServer = true;
    Restart();
  }
  void Relogin() {
    isRelogin = true;
    Restart();
  }

 private:
  static constexpr int64_t kLongestAbsence = 600'000;  // milliseconds

  static int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }
  void Leave() { left_ = Now(); }
  void Return() { isNextFlagRestart |= Now() - left_ > kLongestAbsence; }

  Globals& globals_;
  int64_t left_ = 0;
  const Event<bool>::Subscription paused_;
};

}  // namespace brothwick
