#pragma once

namespace brothwick {

// What the player can do for his stand in a rally: draw more guests, lift their mood, or set all of
// them on fire.
enum RallyCommand { POPULAR_UP, CHARISMA_UP, SOUL_BOWL, COMMAND_END };

}  // namespace brothwick
