#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class ItemData;
}

// Everybody in the company's shops, to look at.
Ref<SubForm> MakeAllClerks();

// The same, to choose who gets an item.
Ref<SubForm> MakeClerkChoice(data::ItemData& item);

}  // namespace brothwick
