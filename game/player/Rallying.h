#pragma once

#include <optional>

#include "game/data/StoryScene.h"
#include "game/rally/Rally.h"

namespace brothwick {

class RamenRecipe;

// Rallies as the company sees them: what it takes to enter one, and what comes of it.
namespace Rallying {

// Looks at grade and purse as they are now. Nothing is paid unless it is done.
enum class Result { Done, LowGrade, TooExpensive };
Result Check(const data::RallyData& rally);
Result Enter(data::RallyData& rally);

RallyEntry MakeEntry(const RamenRecipe& ramen);  // with all that the company knows about rallies

// When it is over the company has the experience at once, more of it for worse ramen (see
// ForeseeRally). Only the prize waits until somebody shows it and hands it over.
struct Outcome {
  int experience = 0;
  std::optional<data::StoryScene> prize;
};
Outcome Finish(data::RallyData& rally, const Rally& fight, int rating);

}  // namespace Rallying
}  // namespace brothwick
