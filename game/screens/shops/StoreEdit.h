#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// One of the company's shops as the player looks after it: a picture of its rooms, its books, and
// the way to its staff, its menu, its appliances and its interior.
Ref<SubForm> MakeStoreEdit(StoreInfo& shop);
// The same, open at once on its kitchen or on its interior. Going back closes it.
Ref<SubForm> MakeKitchenEdit(StoreInfo& shop);
Ref<SubForm> MakeInteriorEdit(StoreInfo& shop);
Ref<SubForm> MakeQueueEdit(StoreInfo& branch);  // where its queue has just been laid

}  // namespace brothwick
