#include <gtest/gtest.h>

#include "game/map/people/MealRating.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(MealRatingTest, EverythingAddsToTheRamen) {
  const struct {
    const char* name;
    MealRating meal;
    int rating;
  } kCases[] = {
      {"the ramen alone", {.ramen = 64}, 64},
      {"shares of the ramen, not of each other",
       {.ramen = 50, .clerk = 10, .equipment = 20, .item = 30},
       80},
      {"each share is rounded down", {.ramen = 39, .clerk = 5, .equipment = 5, .item = 5}, 42},
      {"points are no share", {.ramen = 39, .clerk = 5, .points = 8}, 48},
      {"the first aura", {.ramen = 33, .aura = 0}, 49},
      {"the last aura, of the sum", {.ramen = 20, .points = 5, .aura = 3}, 75},
      {"enough has been eaten", {.ramen = 90, .eaten = 75}, 90},
      {"something is left", {.ramen = 90, .eaten = 60}, 54},
      {"leftovers come last", {.ramen = 33, .aura = 2, .eaten = 50}, 41},
  };
  for (const auto& [name, meal, rating] : kCases) EXPECT_EQ(meal.Get(), rating) << name;
}

TEST(MealRatingTest, ABowlHardlyTouchedIsStillWorthSomething) {
  const TestHost host;
  for (int i = 0; i < 100; i++) {
    const int rating = MealRating{.ramen = 100, .eaten = 3}.Get();
    EXPECT_TRUE(rating >= 1 && rating <= 5) << rating;
  }
}

TEST(MealRatingTest, WhatGuestsThinkMakesAShopPopular) {
  const struct {
    int rating, depth, popularity;
  } kCases[] = {{100, 0, 3}, {99, 0, 1},  {80, 0, 1},   {79, 0, 0},  {31, 0, 0},
                {30, 0, -1}, {99, 99, 1}, {99, 200, 3}, {30, 400, 0}};
  for (const auto& [rating, depth, popularity] : kCases) {
    EXPECT_EQ(MealRating::GetPopularity(rating, depth), popularity) << rating << ", " << depth;
  }
}

}  // namespace
}  // namespace brothwick
