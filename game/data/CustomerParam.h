#pragma once

namespace brothwick::data {

// What customers bring along: money, appetite and patience.
enum CustomerParam : int { PARAM_BUDGET, PARAM_EAT_SPEED, PARAM_LINE_LIMIT, CUSTOMER_PARAM_END };

}  // namespace brothwick::data
