#pragma once

namespace brothwick {

// How a guest judges his meal. What the shop does for him adds to the worth of the ramen, his aura
// doubles or trebles the sum, and whoever could not finish his bowl thinks less of it.
struct MealRating {
  static constexpr int kDelicious = 80, kPerfect = 100;

  int ramen = 0;                           // its worth by itself
  int clerk = 0, equipment = 0, item = 0;  // each adds so many per cent of that
  int points = 0;                          // added to it
  int aura = -1;                           // a level; -1 for none
  int eaten = 100;                         // per cent of the bowl

  bool IsLeftOver() const { return eaten < 75; }
  int Get() const;

  // What a judgement does to the fame of the shop. The depth of the ramen makes it weigh more.
  static int GetPopularity(int rating, int depth);
};

}  // namespace brothwick
