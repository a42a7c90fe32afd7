#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/company/recipes/RamenRecipe.h"

namespace brothwick::simulation {

// Somebody who plays the game without a window. Each kind is a plan that stands in a file of its
// own; what all of them can do is in Kitchen and Business.
class SimulatedPlayer {
 public:
  virtual ~SimulatedPlayer() = default;

  // What he cooks in the lessons.
  virtual Ref<RamenRecipe> CookFromPackets() = 0;
  virtual Ref<RamenRecipe> CookHomeMade() = 0;

  virtual void LookRound() {}     // every hour of the day
  virtual void EnterContest() {}  // the contests take entries

 protected:
  // Since he last asked.
  bool HasNewGoods();  // to cook with
  bool HasBegunMonth();

 private:
  int goodsKnown_ = 0, month_ = 0;
};

struct PlayerKind {
  std::string name;
  std::unique_ptr<SimulatedPlayer> (*make)();
};
const std::vector<PlayerKind>& GetPlayerKinds();

std::unique_ptr<SimulatedPlayer> MakeGoodPlayer();
std::unique_ptr<SimulatedPlayer> MakePlainCook();  // plays as well, but his ramen is cheap
std::unique_ptr<SimulatedPlayer> MakeCarefulPlayer();
std::unique_ptr<SimulatedPlayer> MakeHastyPlayer();
std::unique_ptr<SimulatedPlayer> MakeWatchingPlayer();
std::unique_ptr<SimulatedPlayer> MakeHeedlessPlayer();
std::unique_ptr<SimulatedPlayer> MakeHandyPlayer();  // the same, with an eye for his kitchen

}  // namespace brothwick::simulation
