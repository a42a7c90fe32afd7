#pragma once

#include "game/forms/SubForm.h"
#include "game/rally/RallyCommand.h"

namespace brothwick {

class Rally;
class RallyEffects;

// The picture of a rally, 240 by 240: the scores, the hall with stands and guests, a row for each
// stand, and the commands, which can be touched while they can be used.
void DrawRally(SubForm& form, Graphics& g, const Rally& rally, const RallyEffects& effects);

// The shutter flies up in the next step, and everybody may start.
bool IsRallyOpening(const Rally& rally);

// What fires a command: its button presses the key.
KeyId GetRallyKey(RallyCommand command);
Point GetRallyButton(RallyCommand command);  // its middle

}  // namespace brothwick
