#pragma once

#include "game/data/Topics.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// What can be read again: all issues of the newsletter that have arrived, the newest first, or all
// tips about noodles or soups.
Ref<SubForm> MakeNewsHistory();
Ref<SubForm> MakeTips(data::Topics::Type kind);

}  // namespace brothwick
