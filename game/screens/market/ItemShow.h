#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class ItemData;
}

// An item has been used: what begins now.
Ref<SubForm> MakeItemShow(const data::ItemData& item);

}  // namespace brothwick
