#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// What one of the company's shops sells. A ramen comes from the book or straight from the kitchen,
// and goes back into the book.
Ref<SubForm> MakeMenuEdit(StoreInfo& shop);

}  // namespace brothwick
