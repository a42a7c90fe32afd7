#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class Rally;

// Why a rally went as it did: what a bowl of each stand was worth to each guest of the panel, how
// many came, and what the player's commands have brought.
void DrawRallyReport(SubForm& form, Graphics& g, const Rally& rally);

}  // namespace brothwick
