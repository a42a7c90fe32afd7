#pragma once

#include "runtime/util/Exception.h"

namespace brothwick {

// A failure of the user interface. The numbers are those that whoever throws one may give it.
class UIException : public Exception {
 public:
  enum Status : int {
    NONE = -1,
    UNDEFINED,
    ILLEGAL_STATE,
    NO_RESOURCES,
    BUSY_RESOURCE,
    UNSUPPORTED_FORMAT,
  };

  explicit UIException(Status status = NONE) : Exception(u""), status_(status) {}
  int GetStatus() const { return status_; }

 private:
  Status status_;
};

}  // namespace brothwick
