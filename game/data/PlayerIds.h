#pragma once

#include "runtime/compat/Text.h"

namespace brothwick {

// What is won by cooking and pays for better recipes.
inline constexpr StringView kPointName = u"魂ﾎﾟｲﾝﾄ";

// What a company has opened or reached for good.
enum EventFlag : int {
  FLAG_ENDING,              // the final result has been shown
  FLAG_MAP_CHANGE,          // the lane
  FLAG_APPEAR_RIVAL_STORE,  // rivals may come, once the lane is open
  FLAG_REVIEW_OPEN,
  FLAG_RALLY_OPEN,
  FLAG_RANK_BONUS,
  FLAG_PARAM_LIMIT,
  FLAG_OPEN_VORAZUR,  // the food shop
  FLAG_OPEN_STRENGTH,
  FLAG_OPEN_ITEM_SHOP,
  FLAG_OPEN_ANALYSIS,
  FLAG_OPEN_CREATE,
  FLAG_FIND_VORAZUR,  // has been visited, as those below
  FLAG_FIND_STRENGTH,
  FLAG_FIND_ITEM_SHOP,
  FLAG_FIND_ANALYSIS,
  FLAG_FIND_CREATE,
  FLAG_OPEN_CREATE_INFO,
  FLAG_OPEN_S_N_CREATE,  // soups and noodles of one's own
  FLAG_OPEN_ECONOMY_OK,
  FLAG_USE_TAKE_DATA,  // began with what an earlier game left
  FLAG_HARD_MODE,
  FLAG_END
};

// In a hard game guests wish for more, and rivals are stronger.
enum class GameMode { Normal, Hard };

// What a company counts.
enum PlayerCount : int {
  COUNT_CREATE_NOODLE,
  COUNT_CREATE_SOUP,
  COUNT_CREATE_RAMEN,
  COUNT_GUEST_NUM,
  COUNT_LINE_MAX,     // the longest queue so far
  COUNT_SUPER_STORE,  // rivals beaten
  COUNT_END
};

// How far a company may go: limits that bonuses and the upgrade shop raise.
enum PlayerState : int {
  STATE_WATER_PLUS,  // by how much the noodles' water ratio can differ from the normal one
  STATE_WATER_MINUS,
  STATE_THICK_PLUS,  // and their thickness
  STATE_THICK_MINUS,
  STATE_SHAPE,
  STATE_SOUP_MATERIAL,  // materials in one soup
  STATE_TOPPING,        // toppings on one ramen
  STATE_POINT,          // research points that can be held
  STATE_LINE_FLOOR,     // pieces of floor on which a shop's guests queue
  STATE_INVEST_NUM,     // investments at the same time
  STATE_ROAD_UP,        // a better road lets guests walk faster
  STATE_STRATEGY,       // strength in rallies
  STATE_MOVE_ITEM,      // items in use at the same time
  STATE_END
};

// Where money comes from and goes to.
enum MoneyType : int {
  MONEY_TYPE_SALE,
  MONEY_TYPE_RAMEN_COST,
  MONEY_TYPE_GUEST,
  MONEY_TYPE_RUNNING,
  MONEY_TYPE_OTHER,
  MONEY_TYPE_END
};

// What a purchase can fail for.
enum LowCost : int { LOW_COST_MONEY, LOW_COST_RESOURCES, LOW_COST_MEDAL, LOW_COST_STAMINA };

// Why the number of medals changed.
enum MedalChange : int {
  MEDAL_ADD_GAME,
  MEDAL_ADD_BOOT,  // the bonus for coming back every day
  MEDAL_ADD_SHOP,
  MEDAL_ADD_NET,
  MEDAL_ADD_DEBUG,  // stays out of the history
};

}  // namespace brothwick
