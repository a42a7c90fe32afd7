#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <thread>

#include "tools/server/Listener.h"

namespace brothwick::host {

// A web server on this machine for one test. It answers one request at a time and runs until the
// test is over.
class LocalServer {
 public:
  struct Request {
    std::string target;  // "/path?query"
    std::string body;
  };
  // Gives the content of the answer; none hangs up without one.
  using Handler = std::function<std::optional<std::string>(const Request&)>;

  explicit LocalServer(Handler handler);
  ~LocalServer();

  std::string Url(std::string_view target) const;
  int GetPort() const { return listener_.port; }

 private:
  void Serve();

  Handler handler_;
  Listener listener_;
  std::thread thread_;
};

}  // namespace brothwick::host
