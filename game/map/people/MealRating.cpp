/*
 * Works out a guest's score for his meal and how far that score moves the shop's fame.
 */
#include "game/map/people/MealRating.h"

#include <array>

#include "game/drawing/LibMath.h"

namespace brothwick {

int MealRating::Get() const {
  constexpr std::array kAuraPercent = {100, 150, 200, 250, 300};
  int rating = ramen + clerk * ramen / 100 + equipment * ramen / 100 + item * ramen / 100 + points;
  // Ramen 50, clerk 20 and points 5 make 65, which aura 0 raises to 97. An aura outside -1 to 3
  // makes at() throw.
  rating = rating * kAuraPercent.at(aura + 1) / 100;
  if (!IsLeftOver()) return rating;
  rating = rating * eaten / 100;
  return rating < 5 ? Lib::GetRand(1, 5) : rating;
}

int MealRating::GetPopularity(int rating, int depth) {
  const int weight = rating + depth / 100 * rating / 100;
  if (weight >= kPerfect) return 3;
  if (weight >= kDelicious) return 1;
  return weight > 30 ? 0 : -1;
}

}  // namespace brothwick
