#include "publisher/net/PacketManager.h"

#include <algorithm>

namespace brothwick {

bool PacketManager::IsSequence(const Packet& packet) {
  return packet.opcode == PacketOpcode::C2GS_CREATE_ROLE_REQ ||
         packet.opcode == PacketOpcode::C2GS_LOGIN_GAME_SERVER_REQ;
}

void PacketManager::RequestPacket(const Packet& packet) {
  if (IsSequence(packet)) requests_.push_back(packet);
}

void PacketManager::ReceivePacket(const Packet& packet) {
  if (!IsSequence(packet)) return handler_(packet);
  const auto count = [&](const std::deque<Packet>& packets) {
    return std::ranges::count(packets, packet.opcode, &Packet::opcode);
  };
  if (count(answers_) < count(requests_)) answers_.push_back(packet);
}

void PacketManager::Update() {
  if (requests_.empty()) return;
  const auto found = std::ranges::find(answers_, requests_.front().opcode, &Packet::opcode);
  if (found == answers_.end()) return;
  const Packet answer = std::move(*found);
  answers_.erase(found);
  requests_.pop_front();
  handler_(answer);
}

std::deque<Packet> PacketManager::TakeRequests() {
  answers_.clear();
  return std::exchange(requests_, {});
}

}  // namespace brothwick
