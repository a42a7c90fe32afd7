#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class HumanClerk;

namespace data {
class ItemData;
}

// Makes a clerk better for good, with as many pieces of an item as the player wants.
Ref<SubForm> MakeUseClerkItem(HumanClerk& clerk, data::ItemData& item);
Ref<SubForm> MakeClerkItems(HumanClerk& clerk);  // the items that could do so

}  // namespace brothwick
