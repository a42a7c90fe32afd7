#pragma once

#include <map>

#include "runtime/compat/Text.h"

namespace brothwick {

// How much of the requests to each script the server writes down: of what is sent, of the answer,
// and of the query, a digit each.
class LogLevels {
 public:
  static constexpr int kUsual = -1;

  void SetLogLevel(StringView script, int send, int receive, int query);  // "login"
  String Apply(StringView url) const;  // an address of RequestAddress::MakeUrl, with its own level

 private:
  std::map<String, int, std::less<>> levels_;
};

}  // namespace brothwick
