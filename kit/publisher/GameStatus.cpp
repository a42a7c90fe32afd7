/*
 * Moves a player between login, main view and role making, tells listeners of it, and hands
 * packets to processors by module. SetGameState notes the next state and DoGameStateChange makes
 * it current, while Update carries the login on as long as nothing is paused. Packets take a
 * separate path: a processor must be added for a module before a packet of it arrives.
 */
#include "kit/publisher/GameStatus.h"

namespace brothwick {

void GameStatusManager::Initialize() {
  isPaused_ = false;
  state_ = GameState::INVALID;
  stateEntered.Notify(state_);
}

void GameStatusManager::SetGameState(GameState state) {
  next_ = state;
  if (state == GameState::INVALID) return;
  isPaused_ = true;
  if (state == GameState::LOGIN) DoGameStateChange();
}

void GameStatusManager::DoGameStateChange() {
  if (state_ == GameState::MAIN) leaveMainView.Notify();
  // Taking next_ empties it, so a second call without a new SetGameState ends in INVALID.
  state_ = std::exchange(next_, GameState::INVALID);
  if (state_ == GameState::ROLE_CREATE) return;
  stateEntered.Notify(state_);
  if (state_ == GameState::MAIN) enterMainView.Notify();
  if (state_ != GameState::INVALID) isPaused_ = false;
}

void GameStatusManager::Update() {
  if (isPaused_ || state_ != GameState::LOGIN) return;
  switch (loginState_) {
    case ELoginState::INI_GAME:
      if (isSDKSetAdressOK) loginState_ = ELoginState::GET_SERVERLIST;
      return;
    case ELoginState::GET_SERVERLIST: loginState_ = ELoginState::PLAY_MOVIE; return;
    case ELoginState::PLAY_MOVIE:
      if (hasPlayedMoving) loginState_ = ELoginState::SERVER_LIST;
      return;
    case ELoginState::SERVER_LIST: return;
  }
}

void GameStatusManager::Release() {
  leaveMainView.Notify();
  isPaused_ = false;
  state_ = GameState::INVALID;
}

void PacketProcessorMgr::AddPacketProcessor(int module, PacketProcessor processor) {
  // try_emplace leaves the first processor in place, so a module that is taken throws and changes
  // nothing.
  if (!processors_.try_emplace(module, std::move(processor)).second) {
    throw InvalidOperationException(u"Somebody processes these packets already");
  }
}

void PacketProcessorMgr::ProcessPacket(const Packet& packet) const {
  const auto processor = processors_.find(GetPacketModule(packet.opcode));
  if (processor == processors_.end()) {
    throw InvalidOperationException(u"Nobody processes these packets");
  }
  processor->second(packet);
}

}  // namespace brothwick
