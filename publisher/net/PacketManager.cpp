/*
 * Checks packets against the messages that can arrive, and puts the answers to sequence requests
 * back into the order of those requests. RequestPacket notes what has gone out, ReceivePacket
 * keeps the answers that match, and Update hands on at most one of them per call. Other packets go
 * straight to the handler and never enter the queues.
 */
#include "publisher/net/PacketManager.h"

#include <algorithm>

namespace brothwick {
namespace {

using enum PacketOpcode;

// Reads the body only for the exception that a bad one throws; the message itself is dropped.
template <class Message>
void ReadWhole(const Packet& packet) {
  packet.Read<Message>();
}

constexpr std::pair<PacketOpcode, void (*)(const Packet& packet)> kMessages[] = {
    {C2GS_CREATE_ROLE_REQ, ReadWhole<sg::GS2C_Create_Player_Res>},
    {C2GS_LOGIN_GAME_SERVER_REQ, ReadWhole<sg::GS2C_Enter_Game_Res>},
    {GS2C_MULTIPLE_LOGIN, ReadWhole<sg::GS2C_Multiple_Login_Res>},
    {GS2C_MANAGER_KICK_OUT, ReadWhole<sg::GS2C_Manager_Kick_Out_Res>},
    {C2GS_RECONNECT_REQ, ReadWhole<sg::GS2C_Reconnection_Res>},
    {C2GS_HEARTBEAT_REQ, ReadWhole<sg::GS2C_Heartbeat_Res>},
    {Check_Player_Name_Req, ReadWhole<sg::GS2C_Check_Player_Name_Res>},
    {C2GS_OSS_PUT_BUCKET_REQ, ReadWhole<sg::GS2C_OSS_Put_Bucket_Res>},
    {C2GS_OSS_GET_BUCKET_REQ, ReadWhole<sg::GS2C_OSS_Get_Bucket_Res>},
    {C2GS_OSS_DEL_BUCKET_REQ, ReadWhole<sg::GS2C_OSS_Del_Bucket_Res>},
    {C2GS_OSS_GET_BUCKET_KEY_REQ, ReadWhole<sg::GS2C_OSS_Get_Bucket_Key_Res>},
    {C2GS_OSS_NOTIFY_End_REQ, ReadWhole<sg::GS2C_OSS_Notify_End_Res>},
    {GS2C_RECHARGE_ADD_RES, ReadWhole<sg::Send_Player_Role>},
    {GS2C_RECHARGE_UPDATE_STATE_RES, ReadWhole<sg::Send_Player_Wealth>},
    {LOGIN_CHALLENGE_REQ, ReadWhole<sg::LS2C_Login_Challenge_Res>},
    {LOGIN_PROOF_REQ, ReadWhole<sg::LS2C_Login_Proof_Res>},
    {CONFORM_SERVER_REQ, ReadWhole<sg::LS2C_Confirm_Server_Res>},
    {USER_BINDING_REQ, ReadWhole<sg::LS2C_Account_Bind_Res>},
    {USER_UNBINDING_REQ, ReadWhole<sg::LS2C_Account_Unbind_Res>},
    {CHANNEL_AND_VERSION_REQ, ReadWhole<sg::LS2C_Channel_And_Version_Res>},
    {VERIFY_SESSION_REQ, ReadWhole<sg::LS2C_Verify_Session_Res>},
    {ALL_GAME_BULLETIN_BOARD, ReadWhole<sg::LS2C_Login_Game_Notify_Res>},
};

}  // namespace

bool PacketManager::IsMessage(const Packet& packet) {
  const auto found = std::ranges::find(kMessages, packet.opcode,
                                       [](const auto& message) { return message.first; });
  if (found == std::end(kMessages)) return false;
  // An unknown opcode gives false, but a known one with a bad body leaves by an exception, so
  // callers have to expect both.
  found->second(packet);
  return true;
}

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
  // An answer is kept only while fewer of its opcode are waiting than were requested: with one
  // login request open, a second login answer is dropped.
  if (count(answers_) < count(requests_)) answers_.push_back(packet);
}

void PacketManager::Update() {
  if (requests_.empty()) return;
  // Only the oldest request may be answered. If the role was requested before the login and the
  // login's answer comes first, that one waits until the role's answer has been handled.
  const auto found = std::ranges::find(answers_, requests_.front().opcode, &Packet::opcode);
  if (found == answers_.end()) return;
  // The answer is moved out and both queues are settled before the handler runs, since the handler
  // may itself note a new request or take the open ones.
  const Packet answer = std::move(*found);
  answers_.erase(found);
  requests_.pop_front();
  handler_(answer);
}

std::deque<Packet> PacketManager::TakeRequests() {
  // Waiting answers go, too: their requests are still in the queue and are returned with the
  // others, so an answer to the old round can't be matched with a repeated request.
  answers_.clear();
  return std::exchange(requests_, {});
}

}  // namespace brothwick
