#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class Rally;

// Why a rally went as it did: what a bowl of each stand was worth to each guest of the panel, how
// many came, and what the player's commands have brought. Gives the place for the arrow that leads
// on.
Point DrawRallyReport(SubForm& form, Graphics& g, const Rally& rally);

}  // namespace brothwick
