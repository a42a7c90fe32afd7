#pragma once

#include "online/server/ServerPart.h"

namespace brothwick {

// Friends beside the client of the servers: what is kept of them, what every start asks, and what
// the player is told where he rests.
class FriendPart : public ServerPart {
 public:
  void Load(const Block& block) override;
  Block Write() override;
  void NewGame() override;
  void LoadGame(const Block& block) override;

  void Start() override;
  void Update(RestPlace place) override;

 private:
  bool hasPlayed_ = false;  // in this run
};

// Gives the player a way to them, and where there is a portal, to the ranking of all players.
void AddFriends();

}  // namespace brothwick
