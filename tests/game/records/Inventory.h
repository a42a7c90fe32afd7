#pragma once

#include <string>
#include <vector>

namespace brothwick {

// What is in the game in play, as it was saved or will be: a line for each thing, such as
// "money 93085". Old games are compared with the lines that they had: so new values get new lines.
std::vector<std::string> TakeInventory();

// The same of what a new game has taken over from a finished one.
std::vector<std::string> TakeInventoryOfLegacy();

}  // namespace brothwick
