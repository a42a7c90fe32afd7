#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class StoreInfo;

namespace data {
class ItemData;
}

// The staff of a shop, and the way to more of them. It doesn't close while somebody is missing.
Ref<SubForm> MakeClerkList(StoreInfo& shop);
// Everybody in the company's shops: to look at, or to choose for whom an item is.
Ref<SubForm> MakeAllClerks();
Ref<SubForm> MakeAllClerks(data::ItemData& item);

}  // namespace brothwick
