#pragma once

#include "tools/server/Servers.h"

namespace brothwick {

// Codes, and what each of them brings once: "ramen" medals and a word of thanks.
void AddGifts(Servers& servers);

}  // namespace brothwick
