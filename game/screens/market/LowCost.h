#pragma once

#include "game/data/PlayerIds.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// Tells the player what he has too little of for a purchase. Too few medals open the bank while
// there are some in it.
Ref<SubForm> CreateLowCostDialog(LowCost lack);

// A price in money for a text with tags, in red when he has too little.
String SayPrice(int64_t price, StringView unit = u"G");

}  // namespace brothwick
