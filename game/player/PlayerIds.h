#pragma once

namespace brothwick {

// What a company has opened or reached for good.
enum EventFlag : int {
  FLAG_ENDING,              // the final result has been shown
  FLAG_MAP_CHANGE,          // the second map
  FLAG_APPEAR_RIVAL_STORE,  // rivals may come, once there is a second map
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

// A hard game has richer guests and stronger rivals.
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

}  // namespace brothwick
