#pragma once

#include "publisher/core/Event.h"
#include "publisher/core/Globals.h"
#include "publisher/net/NetManager.h"
#include "publisher/net/PacketManager.h"
#include "publisher/net/SecureRemotePassword.h"

namespace brothwick {

// The player's session on the publisher's servers: the login step by step, the heartbeat that keeps
// it alive, and the way back after a broken line. Each answer of the login brings the next request;
// a refusal ends it until the next start.
class GSNetManager : public NetManager {
 public:
  explicit GSNetManager(Globals& globals) : globals_(globals) {}

  void Login();  // anew, whatever went before; without a login server nothing happens
  bool IsInGame() const { return isInGame_ && GetState() == ConnectionState::Connected; }
  bool HasRole() const { return hasRole_; }  // a new account has none

  Event<> entered;         // the player is in the game with his role, or back in it
  Event<Packet> received;  // whatever the servers say

  void Ask(Packet request);  // its answer counts, once
  void FixedStep() override;

 protected:
  virtual BigNumber DrawSecret() const { return SecureRemotePassword::DrawSecret(); }

 private:
  void OnConnected() override;
  void OnPacket(const Packet& packet) override;
  void OnSent(const Packet& packet) override { packets_.RequestPacket(packet); }
  void OnStep() override { packets_.Update(); }
  void HandlePacket(const Packet& packet);

  void ReceiveCheckChannelAndVersion(const Packet& packet);
  void ReceiveTh3PlatformVerifySession(const Packet& packet);
  void ReceiveLoginChallenge(const Packet& packet);
  void ReceiveLoginProof(const Packet& packet);
  void ReceiveLoginAnnouncement(const Packet& packet);
  void ReceiveLoginConfirmGameServer(const Packet& packet);
  void ReceiveEnterGameServer(const Packet& packet);
  void ReceiveReConnectGameServer(const Packet& packet);

  void StartCrypt();
  void KeepAlive();

  Globals& globals_;
  PacketManager packets_{[this](const Packet& packet) { HandlePacket(packet); }};
  std::optional<PacketOpcode> awaited_;  // the answer that the login, or the way back, waits for
  std::optional<SecureRemotePassword> srpProtocol_;
  bool hasEntered_ = false;  // in this session: a new line leads back into the game
  bool hasRole_ = false;
  bool isInGame_ = false;
  int secondsSinceHeartbeat_ = 0, unansweredHeartbeats_ = 0;
};

}  // namespace brothwick
