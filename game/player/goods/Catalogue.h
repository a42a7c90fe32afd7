#pragma once

#include "game/player/goods/BillingItem.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum BillingItemId : int { ITEM_AD_OFF, ITEM_SUBSCRIPTION };

inline constexpr StringView kMedalPack = u"ﾒﾀﾞﾙ<0>枚";

// All that can be bought for real money, where there is a store.
Vector<BillingItem> MakeCatalogue();

}  // namespace brothwick
