/*
 * Names the four abilities of a clerk and gives them a common order for arrays, with
 * CLERK_PARAM_END as their number.
 */
#pragma once

#include <array>

#include "runtime/compat/Text.h"

namespace brothwick {

// What clerks are good at.
enum ClerkParam : int { PARAM_COOK, PARAM_SERVICE, PARAM_SPEED, PARAM_PHYSICAL, CLERK_PARAM_END };
using ClerkParams = std::array<int, CLERK_PARAM_END>;

// In the order of ClerkParam, which serves as the index.
inline constexpr std::array<StringView, CLERK_PARAM_END> CLERK_PARAM_NAMES = {u"調理", u"接客",
                                                                              u"速さ", u"体力"};

}  // namespace brothwick
