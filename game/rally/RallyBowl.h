#pragma once

#include <array>
#include <optional>
#include <vector>

#include "game/data/RallyData.h"

namespace brothwick {

class RamenRecipe;

namespace data {
class Customer;
class EnemyStoreModel;
}  // namespace data

// What a guest makes of a bowl.
struct RallyScore {
  int points = 0;  // for the stand
  int liking = 0;  // how well the kind of ramen suits him, 0 to 5
  int match = 0;   // how well its values meet his wishes, 0 to 5

  // What a special guest gives on top of these points, or of those that a bowl came to.
  int GetBonus(int ofPoints) const {
    return ofPoints * (250 + 125 * (liking > 0) + 125 * (match > 0)) / 1000;
  }
};

// What the guests of a rally wish for, all in all.
using RallyTaste = std::array<data::RallyData::Taste, PARAM_END>;
RallyTaste GetRallyTaste(const data::RallyData& rally);

// What a stand serves: a ramen as its shop makes it, though no rival can weaken it here, or the
// menu of a rival. A copy, so that a rally can run without recipes and shops.
class RallyBowl {
 public:
  explicit RallyBowl(const RamenRecipe& ramen);
  explicit RallyBowl(const data::EnemyStoreModel& rival);

  RallyScore Judge(const data::Customer& guest, const RallyTaste& taste) const;
  int GetPoints(const data::RallyData& rally) const;  // from each of its guests once

  int popular_ = 0;    // draws guests to the stand
  int charisma_ = 0;   // lifts their mood
  int eatTime_ = 100;  // steps that a guest takes

 private:
  float GetMatch(const data::Customer& guest) const;
  int GetSkillPoints(const data::Customer& guest) const;

  std::vector<int> soups_;  // their bases
  struct Noodles {
    int thickType, shapeType;
  };
  std::optional<Noodles> noodles_;  // none of a rival: nobody asks for them
  std::array<int, PARAM_END> params_{};
  bool isBoom_ = false;  // the town longs for this soup

  // Points that the skills of a ramen are worth to those whom they please.
  struct Skills {
    int soup = -1, forSoup = 0;  // to those who like that base
    int forMen = 0, forWomen = 0;
  };
  Skills skills_;
};

}  // namespace brothwick
