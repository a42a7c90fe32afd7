#pragma once

#include <map>
#include <memory>

#include "publisher/core/Event.h"
#include "publisher/net/Packet.h"

namespace brothwick {

// Where a player stands who has windows of the publisher's beside the game: in the login, in the
// main view, or about to make a role. Nothing in this program shows such windows.
class GameStatusManager {
 public:
  enum class GameState { INVALID, LOGIN, MAIN, ROLE_CREATE };
  enum class ELoginState { INI_GAME, GET_SERVERLIST, PLAY_MOVIE, SERVER_LIST };

  Event<GameState> stateEntered;  // not told of ROLE_CREATE
  Event<> enterMainView, leaveMainView;

  void Initialize();
  void SetGameState(GameState state);  // all but LOGIN wait for DoGameStateChange
  void DoGameStateChange();
  void Update();  // once a frame: the login goes on by a step
  void Release();

  GameState GetGameState() const { return state_; }
  ELoginState GetLoginState() const { return loginState_; }

  // What the login waits for.
  bool isSDKSetAdressOK = false;
  bool hasPlayedMoving = false;

 private:
  GameState state_ = GameState::INVALID, next_ = GameState::INVALID;
  ELoginState loginState_ = ELoginState::INI_GAME;
  bool isPaused_ = false;
};

// Hands packets to whoever knows what they are about, which the upper half of their number says.
class PacketProcessorMgr {
 public:
  using PacketProcessor = std::function<void(const Packet& packet)>;

  static int GetPacketModule(PacketOpcode opcode) { return static_cast<int>(opcode) >> 8; }
  void AddPacketProcessor(int module, PacketProcessor processor);  // one for each
  void RemovePacketProcessor(int module) { processors_.erase(module); }
  void ProcessPacket(const Packet& packet) const;

 private:
  std::map<int, PacketProcessor> processors_;
};

}  // namespace brothwick
