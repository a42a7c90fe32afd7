#pragma once

#include "game/data/PlayerIds.h"

namespace brothwick {

// The medals of the game in play, for what knows no company. Without a game there are none.
int GetTicketNum();
int AddTicket(int add, MedalChange why);  // gives the new number

}  // namespace brothwick
