#include "tools/server/LocalServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>

namespace brothwick::host {
namespace {

constexpr std::string_view kHeaderEnd = "\r\n\r\n";

// Where the body begins and how long it is, once the header is whole.
std::optional<LocalServer::Request> Parse(std::string_view received) {
  const size_t headerEnd = received.find(kHeaderEnd);
  if (headerEnd == std::string_view::npos) return {};
  constexpr std::string_view kLength = "\r\nContent-Length: ";
  size_t length = 0;
  if (const size_t at = received.find(kLength); at < headerEnd) {
    length = std::stoul(std::string(received.substr(at + kLength.size())));
  }
  const std::string_view body = received.substr(headerEnd + kHeaderEnd.size());
  if (body.size() < length) return {};
  const size_t target = received.find(' ') + 1;
  return LocalServer::Request{
      std::string(received.substr(target, received.find(' ', target) - target)), std::string(body)};
}

}  // namespace

LocalServer::LocalServer(Handler handler)
    : handler_(std::move(handler)), socket_(socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* const generic = reinterpret_cast<sockaddr*>(&address);
  if (bind(socket_, generic, size) != 0 || listen(socket_, 8) != 0 ||
      getsockname(socket_, generic, &size) != 0) {
    throw std::runtime_error("No port to listen on");
  }
  port_ = ntohs(address.sin_port);
  thread_ = std::thread([this] { Serve(); });
}

LocalServer::~LocalServer() {
  shutdown(socket_, SHUT_RDWR);  // ends the wait for the next request
  thread_.join();
  close(socket_);
}

std::string LocalServer::Url(std::string_view target) const {
  return "http://127.0.0.1:" + std::to_string(port_) + std::string(target);
}

void LocalServer::Serve() {
  if (!handler_) return;
  for (int client; (client = accept(socket_, nullptr, nullptr)) >= 0; close(client)) {
    std::string received;
    std::optional<Request> request;
    char buffer[4096];
    for (ssize_t count; !request && (count = read(client, buffer, sizeof buffer)) > 0;) {
      received.append(buffer, static_cast<size_t>(count));
      request = Parse(received);
    }
    if (!request) continue;
    const std::optional<std::string> content = handler_(*request);
    if (!content) continue;
    const std::string reply = "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                              std::to_string(content->size()) + std::string(kHeaderEnd) + *content;
    if (send(client, reply.data(), reply.size(), MSG_NOSIGNAL) < 0) continue;
  }
}

}  // namespace brothwick::host
