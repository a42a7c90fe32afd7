#pragma once

#include <optional>

#include "game/data/Casket.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class StoreInfo;

// Splits a reward into pieces that can fly through a picture: as many units to each as it takes to
// stay within the most, and the rest.
Vector<int> SplitReward(int amount, int unit, int most = 20);

// A battle that drove a rival out: how well the ramen that won it was rated, 0 to 3.
struct WonBattle {
  int rating;
};
float GetExperienceRatio(int rating);  // who wins with worse ramen learns more

// What a beaten rival leaves behind.
struct Spoils {
  // He closes: his guests go on, and the company has all that he leaves. It happens at once, so
  // that no saved game can hold a part of it; whoever shows it has a copy.
  static Spoils Take(StoreInfo& rival, std::optional<WonBattle> battle = {});

  int money = 0, experience = 0;
  Vector<data::Casket::Prize> caskets;
};

}  // namespace brothwick
