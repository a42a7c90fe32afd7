#pragma once

namespace brothwick {

// A free port of this machine that waits for lines.
struct Listener {
  Listener();
  ~Listener();
  Listener(const Listener&) = delete;
  Listener& operator=(const Listener&) = delete;

  int socket;
  int port;
};

}  // namespace brothwick
