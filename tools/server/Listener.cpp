/*
 * Opens a TCP socket on the loopback address and closes it again in the destructor.
 */
#include "tools/server/Listener.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

namespace brothwick {

Listener::Listener() : socket(::socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* const generic = reinterpret_cast<sockaddr*>(&address);
  // The zeroed address asks for port 0, which lets the system choose a free one. Which it chose
  // can be learnt from getsockname after bind.
  if (bind(socket, generic, size) != 0 || listen(socket, 8) != 0 ||
      getsockname(socket, generic, &size) != 0) {
    throw std::runtime_error("No port to listen on");
  }
  port = ntohs(address.sin_port);
}

Listener::~Listener() { close(socket); }

}  // namespace brothwick
