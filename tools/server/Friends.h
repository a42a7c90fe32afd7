#pragma once

#include "tools/server/Servers.h"

namespace brothwick {

// Players who find each other by their ID, and the ranking of all. They are kept in the file
// "players", so that games with other data folders meet them, one after the other or side by side.
void AddFriends(Servers& servers, int64_t now);

}  // namespace brothwick
