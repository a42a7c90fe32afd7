#pragma once

#include <deque>
#include <functional>

#include "publisher/net/Packet.h"

namespace brothwick {

// Hands packets on to whoever handles them. The answers to the requests that bring a player into
// the game wait for each other: they are handled in the order of their requests, one a second.
class PacketManager {
 public:
  using Handler = std::function<void(const Packet& packet)>;

  static bool IsSequence(const Packet& packet);  // is or answers such a request
  // Whether the server has such a message. One that is damaged anywhere throws, so that no good
  // code counts which stands before nonsense.
  static bool IsMessage(const Packet& packet);

  explicit PacketManager(Handler handler) : handler_(std::move(handler)) {}

  void RequestPacket(const Packet& packet);  // it has gone out
  void ReceivePacket(const Packet& packet);  // an answer that nobody asked for is dropped
  void Update();

  std::deque<Packet> TakeRequests();  // that are still without an answer

 private:
  const Handler handler_;
  std::deque<Packet> requests_, answers_;
};

}  // namespace brothwick
