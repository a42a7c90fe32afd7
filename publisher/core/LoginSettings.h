#pragma once

#include <optional>
#include <string>
#include <vector>

namespace brothwick {

// Where the publisher's login server is, and what it shares with the game. All of it stands in the
// settings; docs/online.md tells how.
struct LoginSettings {
  std::string server;
  int port = 10007;
  std::string passwordSalt;
  std::vector<uint8_t> seedKeyOut, seedKeyIn;  // of the ciphers to the server and back
  std::string deviceId;                        // of this installation, drawn at its first login

  static std::optional<LoginSettings> Find();  // none without a server
};

}  // namespace brothwick
