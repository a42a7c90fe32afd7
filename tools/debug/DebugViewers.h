#pragma once

#include "tools/debug/DebugForm.h"

namespace brothwick {

// The pages on which developers see and hear what is in the packs, and what the game makes of it.

DebugPage TestSounds();
DebugPage ShowMapSheets(DebugForm& form);

// People in each of their poses, on a ground of any colour.
DebugPage ShowGuests(DebugForm& form);
DebugPage ShowClerks(DebugForm& form);
DebugPage ShowMasters(DebugForm& form);

DebugPage ComposeRamenName();
DebugPage ShowContestScores();  // of those that are open: at least one
DebugPage ScalePicture();

}  // namespace brothwick
