/*
 * Lets the company into a rally for a fee and books what comes of it. Enter makes the check
 * itself, so nobody has to call Check before it.
 */
#include "game/player/Rallying.h"

#include "game/data/RallyData.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/Spoils.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {

Rallying::Result Rallying::Check(const data::RallyData& rally) {
  const Player& player = Player::GetInstance();
  // Grade comes before money, so a company that lacks both is told about its grade.
  if (player.GetGrade() < rally.gradeRank_) return Result::LowGrade;
  return player.GetMoney() < rally.cost_ ? Result::TooExpensive : Result::Done;
}

Rallying::Result Rallying::Enter(data::RallyData& rally) {
  const Result result = Check(rally);
  if (result != Result::Done) return result;
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, -rally.cost_);
  rally.challengeNum_++;
  return result;
}

RallyEntry Rallying::MakeEntry(const RamenRecipe& ramen) {
  return {.bowl = RallyBowl(ramen), .strategy = Player::GetInstance().state_[STATE_STRATEGY]};
}

Rallying::Outcome Rallying::Finish(data::RallyData& rally, const Rally& fight, int rating) {
  Player& player = Player::GetInstance();
  // The rating counts only for a win. There 40 points of experience become 100 at rating 0 and 30
  // at rating 3, while a defeat leaves them at 40.
  const float ratio = fight.IsWon() ? GetExperienceRatio(rating) : 1;
  Outcome outcome{.experience = Truncate(static_cast<float>(fight.GetExperience()) * ratio)};
  player.AddManagementExp(outcome.experience);
  // A defeat ends here: no prize, no new shuffle and no fever in the shops.
  if (!fight.IsWon()) {
    player.rallyLoseCount_++;
    return outcome;
  }
  outcome.prize = rally.CreatePrize();  // before another one is drawn
  rally.winNum_++;
  rally.Shuffle();
  for (const Ref<StoreInfo>& shop : player.GetShops()) shop->ExeFever();
  return outcome;
}

}  // namespace brothwick
