#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>

namespace brothwick::host {

// How long a look at a request or a line may take.
enum class Patience {
  Moment,       // the program goes on meanwhile
  UntilAnswer,  // it stands still, so that a slow server changes nothing in a play
};

constexpr int kLongestWait = 20'000;  // for an answer, in milliseconds: machines may be busy

// A line to a server. A patient one waits until it stands, and then for the answer to what was
// sent; else no call waits. Dropping it hangs up.
class Connection {
 public:
  enum class State { Connecting, Open, Closed };

  virtual ~Connection() = default;
  virtual State GetState() = 0;
  virtual size_t Send(std::span<const uint8_t> bytes) = 0;  // how many went out
  virtual size_t Receive(std::span<uint8_t> room) = 0;      // how many came in
};

std::unique_ptr<Connection> OpenConnection(const std::string& server, int port, Patience patience);

}  // namespace brothwick::host
