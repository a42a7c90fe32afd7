#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class Invest;
}

// A plan is finished: tells it, and shows what has come of it.
Ref<SubForm> MakeInvestEnd(data::Invest& plan);

}  // namespace brothwick
