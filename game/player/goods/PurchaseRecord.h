#pragma once

#include <array>

#include "runtime/compat/Text.h"

namespace brothwick {

// When a purchase was made, used up and handed over, as the maker's server is told.
struct PurchaseRecord {
  enum State : int8_t { NONE = -1, PURCHASE, CONSUME, PROVISION };

  String productId, orderId;
  std::array<int, 3> timestamp = {-1, -1, -1};  // of each state, in seconds since 1970
  State state = NONE;
  bool send = false;  // the server doesn't know yet

  void ChangeState(State state, int64_t milliseconds);
  String GetTimeStamp(State state) const;  // "2015-03-07 09:05:00", perhaps empty
  String ToReport() const;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(productId, orderId, timestamp[PURCHASE], timestamp[CONSUME], timestamp[PROVISION], state,
       send);
  }
};

}  // namespace brothwick
