#include "kit/game/Tickets.h"

#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {

int GetTicketNum() {
  const AppData& game = AppData::GetInstance();
  return game.IsPlaying() ? game.player_->GetMedalNum() : 0;
}

int AddTicket(int add, MedalChange why) {
  const AppData& game = AppData::GetInstance();
  if (game.IsPlaying()) game.player_->AddMedal(why, add);
  return GetTicketNum();
}

}  // namespace brothwick
