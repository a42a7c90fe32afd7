#pragma once

#include "game/company/Price.h"
#include "game/data/Custom.h"
#include "runtime/compat/Vector.h"

namespace brothwick::Upgrading {

// How the player improves what all his shops cook, level by level. Where a tier is locked, he buys
// the right to its levels first.

// What the next step asks for: a price, or all that the lock wants. A rank only has to be reached.
struct Term {
  data::Custom::Lock::Kind kind;
  int amount;
  bool IsMet() const;
};
Vector<Term> GetTerms(const data::Custom& upgrade);
Price GetPrice(const data::Custom& upgrade);  // none while any other term isn't met

// How much harder the next level makes a ramen on the menus to cook, at most.
int ForeseeDifficulty(data::Custom& upgrade);

// Looks at rank and purse as they are now. Nothing has changed unless it is raised or unlocked.
enum class Result { Raised, Unlocked, Complete, LowRank, NoPoints, NoMoney };
Result Buy(data::Custom& upgrade);

}  // namespace brothwick::Upgrading
