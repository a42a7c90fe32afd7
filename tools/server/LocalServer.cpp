/*
 * Runs a thread that accepts a connection, reads until Parse finds a whole request, lets the
 * handler answer it and closes the connection. The handler therefore runs on that thread and not
 * on the owner's. The destructor shuts the listening socket down to wake the thread, then waits
 * for it.
 */
#include "tools/server/LocalServer.h"

#include <sys/socket.h>
#include <unistd.h>

namespace brothwick::host {
namespace {

constexpr std::string_view kHeaderEnd = "\r\n\r\n";

// Where the body begins and how long it is, once the header is whole.
std::optional<LocalServer::Request> Parse(std::string_view received) {
  const size_t headerEnd = received.find(kHeaderEnd);
  if (headerEnd == std::string_view::npos) return {};
  const std::string_view header = received.substr(0, headerEnd);
  constexpr std::string_view kLength = "\r\nContent-Length: ";
  size_t length = 0;
  // Without this field the body counts as empty and the request is whole as soon as its header is.
  if (const size_t at = header.find(kLength); at != std::string_view::npos) {
    length = std::stoul(std::string(header.substr(at + kLength.size())));
  }
  const std::string_view body = received.substr(headerEnd + kHeaderEnd.size());
  if (body.size() < length) return {};
  // The target lies between the first two spaces: "POST /a?b HTTP/1.1" gives "/a?b".
  const size_t target = received.find(' ') + 1;
  return LocalServer::Request{
      std::string(received.substr(target, received.find(' ', target) - target)), std::string(body)};
}

}  // namespace

// The thread is declared last in the class, so the handler and the socket are ready before Serve
// uses them.
LocalServer::LocalServer(Handler handler)
    : handler_(std::move(handler)), thread_([this] { Serve(); }) {}

LocalServer::~LocalServer() {
  shutdown(listener_.socket, SHUT_RDWR);  // ends the wait for the next request
  thread_.join();
}

std::string LocalServer::Url(std::string_view target) const {
  return "http://127.0.0.1:" + std::to_string(listener_.port) + std::string(target);
}

void LocalServer::Serve() {
  for (int client; (client = accept(listener_.socket, nullptr, nullptr)) >= 0; close(client)) {
    std::string received;
    std::optional<Request> request;
    char buffer[4096];
    for (ssize_t count; !request && (count = read(client, buffer, sizeof buffer)) > 0;) {
      received.append(buffer, static_cast<size_t>(count));
      request = Parse(received);
    }
    if (!request) continue;
    const std::optional<std::string> content = handler_(*request);
    // The loop's last part still closes the client here.
    if (!content) continue;
    const std::string reply = "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                              std::to_string(content->size()) + std::string(kHeaderEnd) + *content;
    // The flag keeps a client that has gone away from ending the program by SIGPIPE.
    if (send(client, reply.data(), reply.size(), MSG_NOSIGNAL) < 0) continue;
  }
}

}  // namespace brothwick::host
