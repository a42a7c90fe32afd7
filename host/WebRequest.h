#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/Connection.h"

namespace brothwick::host {

struct WebAnswer {
  int status = 0;     // 0 when no answer came
  std::string error;  // what went wrong on the way, else empty
  std::vector<uint8_t> bytes;
};

// One transfer under way. It moves on only while somebody polls it, which waits a moment for news;
// dropping it cancels it.
class WebRequest {
 public:
  virtual ~WebRequest() = default;
  virtual std::optional<WebAnswer> Poll() = 0;  // the answer, once
};

class WebClient {
 public:
  virtual ~WebClient() = default;

  // With a body the request is a POST. Certificates are checked.
  virtual std::unique_ptr<WebRequest> Start(std::string_view url,
                                            std::optional<std::vector<uint8_t>> body) = 0;
  // A line to a port of this server: enciphered and with a checked certificate, unless it is this
  // machine.
  virtual std::unique_ptr<Connection> Connect(const std::string& server, int port) = 0;
};

// Speaks to real servers.
std::unique_ptr<WebClient> OpenWebClient(Patience patience);

}  // namespace brothwick::host
