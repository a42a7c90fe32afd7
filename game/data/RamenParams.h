#pragma once

#include <algorithm>
#include <array>

#include "runtime/compat/Text.h"

namespace brothwick {

enum RamenParam : int { PARAM_DEPTH, PARAM_FLAVOR, PARAM_VOLUME, PARAM_CHARISMA, PARAM_END };

inline constexpr std::array<StringView, PARAM_END> PARAM_LIST = {u"コク", u"香り", u"ﾎﾞﾘｭｰﾑ",
                                                                 u"ｶﾘｽﾏ性"};

// The most that a function gives for any parameter, or 0.
template <class Function>
int GetMost(Function function) {
  int most = 0;
  for (int i = 0; i < PARAM_END; i++) most = std::max(most, function(static_cast<RamenParam>(i)));
  return most;
}

// Where the ranks of a parameter begin: E, D, C, B, A, S, SS and SSS. Below them all is F.
inline constexpr std::array<int, 8> PARAM_RANK = {30, 80, 150, 230, 340, 500, 650, 800};

// All values of a ramen, as items and reviews number them: what sells it, then its parameters.
enum ItemParam : int {
  ITEM_PARAM_DIFFICULT,
  ITEM_PARAM_SALE_PRICE,
  ITEM_PARAM_TASTE,
  ITEM_PARAM_CHARM,
  ITEM_PARAM_COST_PRICE,
  ITEM_PARAM_DEPTH,
  ITEM_PARAM_FLAVOR,
  ITEM_PARAM_VOLUME,
  ITEM_PARAM_CHARISMA,
  ITEM_PARAM_END
};

}  // namespace brothwick
