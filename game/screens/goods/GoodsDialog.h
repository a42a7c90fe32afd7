#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class MedalItem;
}

// Shows what goods for medals hold or do, and sells them. The result is 1 when they were bought.
Ref<SubForm> MakeGoodsDialog(data::MedalItem& goods);

}  // namespace brothwick
