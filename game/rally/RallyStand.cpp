/*
 * Works out how strongly a stand draws guests and lifts their mood, from its bowl, the praise it
 * has won and the boosts of commands. Step ages the boosts and drops those that are spent.
 */
#include "game/rally/RallyStand.h"

#include "framework/render/Graph.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

int GetSum(const std::vector<RallyStand::Boost>& boosts) {
  int sum = 0;
  for (const RallyStand::Boost& boost : boosts) sum += boost.GetValue();
  // Divides only after adding up, so ten boosts of 50 hundredths make 5 and not 0.
  return sum / 100;
}

void WearOff(std::vector<RallyStand::Boost>& boosts) {
  for (RallyStand::Boost& boost : boosts) boost.frame++;
  std::erase_if(boosts, [](const RallyStand::Boost& boost) { return boost.GetValue() < 1; });
}

}  // namespace

RallyStand::RallyStand(int place, const RallyBowl& bowl, int chairs,
                       Ptr<const data::EnemyStoreModel> rival)
    : place_(place), rival_(rival), bowl_(bowl), rank_(place), chairs_(chairs) {}

int RallyStand::Boost::GetValue() const { return Graph::Easing(start, 0, length, frame, 0); }

int RallyStand::GetPopular(Commands commands) const {
  int popular = bowl_.popular_ + wonPopular_;
  if (commands == Commands::Felt) popular += GetSum(popularBoosts_);
  const int line = Lib::GetRatio(static_cast<int>(line_.size()), kLine);
  // With five of ten places taken, a popular of 200 falls to 150, and with a full line to 100.
  return std::max(popular - line * popular / 200, 0);
}

int RallyStand::GetCharisma(Commands commands) const {
  int charisma = bowl_.charisma_ + wonCharisma_;
  if (commands == Commands::Felt) charisma += GetSum(charismaBoosts_);
  return std::max(charisma, 0);
}

void RallyStand::Step() {
  WearOff(popularBoosts_);
  WearOff(charismaBoosts_);
}

}  // namespace brothwick
