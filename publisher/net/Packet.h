#pragma once

#include "publisher/net/BucketMessages.h"
#include "publisher/net/GameMessages.h"
#include "publisher/net/LoginMessages.h"

namespace brothwick {

// What a message is about. A request and its answer share a number.
enum class PacketOpcode : uint16_t {
  C2GS_CREATE_ROLE_REQ = 4097,
  C2GS_LOGIN_GAME_SERVER_REQ,
  GS2C_MULTIPLE_LOGIN,
  GS2C_MANAGER_KICK_OUT,
  C2GS_RECONNECT_REQ = 4102,
  C2GS_HEARTBEAT_REQ,
  Check_Player_Name_Req,
  C2GS_OSS_PUT_BUCKET_REQ = 8193,
  C2GS_OSS_GET_BUCKET_REQ,
  C2GS_OSS_DEL_BUCKET_REQ,
  C2GS_OSS_GET_BUCKET_KEY_REQ,
  C2GS_OSS_NOTIFY_End_REQ,
  GS2C_RECHARGE_ADD_RES = 9473,    // brings the player's role
  GS2C_RECHARGE_UPDATE_STATE_RES,  // brings his wealth
  LOGIN_CHALLENGE_REQ = 24577,
  LOGIN_PROOF_REQ,
  CONFORM_SERVER_REQ,
  USER_BINDING_REQ,
  USER_UNBINDING_REQ,
  CHANNEL_AND_VERSION_REQ,
  VERIFY_SESSION_REQ,
  ALL_GAME_BULLETIN_BOARD,
};

// A message as it travels.
struct Packet {
  PacketOpcode opcode{};
  std::string body;

  Packet() = default;
  Packet(PacketOpcode theOpcode, std::string theBody)
      : opcode(theOpcode), body(std::move(theBody)) {}
  template <class Message>
  requires requires(Message& message, WireWriter& wire) { message.Fields(wire); }
  Packet(PacketOpcode theOpcode, Message message) : opcode(theOpcode) {
    WireWriter wire(body);
    message.Fields(wire);
  }

  // Throws when the body is none of these.
  template <class Message>
  Message Read() const {
    Message message;
    WireReader(body).Read(message);
    return message;
  }
};

}  // namespace brothwick
