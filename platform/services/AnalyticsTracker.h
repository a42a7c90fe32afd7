#pragma once

#include <cstdint>
#include <deque>

#include "runtime/compat/Text.h"

namespace brothwick {

// Tells a web analytics service which pages were opened, for whoever names one in the settings, and
// the id by which it knows the game. Else nothing is noted down, and what was is forgotten. A view
// that can't be sent waits for the next occasion. All of it belongs to the main thread, but for the
// request itself.
class AnalyticsTracker {
 public:
  static AnalyticsTracker& GetInstance();

  // When the program starts: goes on with what waits. The first run is a view of its own.
  void Setup();
  void TrackPageView(StringView path);  // below the program's own: "language/fr.csv"
  void DispatchPageView();              // one after the other, until one fails

 private:
  struct Hit {
    String url;
    int retry = 0;     // failures so far
    int64_t date = 0;  // when it happened
  };

  void Load(StringView stored);
  void Save() const;
  void End(bool isSent);

  String server_;  // its address; empty without one
  std::deque<Hit> hits_;
  bool isSending_ = false;  // the first of them
};

}  // namespace brothwick
