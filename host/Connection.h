#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>

namespace brothwick::host {

// A line to a server. No call waits; dropping it hangs up.
class Connection {
 public:
  enum class State { Connecting, Open, Closed };

  virtual ~Connection() = default;
  virtual State GetState() = 0;
  virtual size_t Send(std::span<const uint8_t> bytes) = 0;  // how many went out
  virtual size_t Receive(std::span<uint8_t> room) = 0;      // how many came in
};

std::unique_ptr<Connection> OpenConnection(const std::string& server, int port);

}  // namespace brothwick::host
