/*
 * Checks that answers are handed on in the order of their requests, whatever order they arrive in,
 * while a packet outside that order, such as a heartbeat, does not wait.
 */
#include <gmock/gmock.h>

#include "publisher/net/PacketManager.h"

namespace brothwick {
namespace {

using enum PacketOpcode;
using testing::ElementsAre;

TEST(PacketManagerTest, AnswersWaitForThoseBeforeThem) {
  std::vector<PacketOpcode> handled;
  PacketManager packets([&](const Packet& packet) { handled.push_back(packet.opcode); });
  const Packet role(C2GS_CREATE_ROLE_REQ, ""), entry(C2GS_LOGIN_GAME_SERVER_REQ, "");
  packets.ReceivePacket(entry);  // that nobody asked for
  packets.RequestPacket(role);
  packets.RequestPacket(entry);
  packets.ReceivePacket(entry);
  packets.ReceivePacket({C2GS_HEARTBEAT_REQ, ""});
  packets.Update();
  EXPECT_THAT(handled, ElementsAre(C2GS_HEARTBEAT_REQ));
  packets.ReceivePacket(role);
  packets.Update();
  EXPECT_THAT(handled, ElementsAre(C2GS_HEARTBEAT_REQ, C2GS_CREATE_ROLE_REQ));
  // One update hands on one waiting answer. The second shows that the unasked entry from the start
  // was dropped.
  packets.Update();
  packets.Update();
  EXPECT_THAT(handled,
              ElementsAre(C2GS_HEARTBEAT_REQ, C2GS_CREATE_ROLE_REQ, C2GS_LOGIN_GAME_SERVER_REQ));
}

}  // namespace
}  // namespace brothwick
