#pragma once

#include <algorithm>
#include <array>
#include <span>

#include "runtime/compat/Text.h"

namespace brothwick {

// What a soup tastes of. The strongest of the first four is its base and names it.
enum SoupParam : int {
  PARAM_SOY_SAUCE,
  PARAM_MISO,
  PARAM_PORK,
  PARAM_SALT,
  PARAM_SEA_FOOD,
  PARAM_TASTE,
  PARAM_SMELL,
  PARAM_DARK,
  SOUP_PARAM_END
};
using SoupParams = std::array<int, SOUP_PARAM_END>;

inline constexpr std::array<StringView, SOUP_PARAM_END> PARAM_BASE_NAMES = {
    u"醤油", u"味噌", u"豚骨", u"塩", u"魚介", u"旨味", u"香り", u"濃さ",
};

// The base of a soup, from its parameters.
inline int GetFeatureIndex(std::span<const int> params) {
  const auto bases = params.first(PARAM_SALT + 1);
  return static_cast<int>(std::ranges::max_element(bases) - bases.begin());
}

enum SoupColor : int { COLOR_NONE, COLOR_RED, COLOR_BROWN, COLOR_WHITE, COLOR_END };

}  // namespace brothwick
