#pragma once

#include "game/data/GameDate.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

namespace data {
class Economy;
}

// The trend in town. Once a night a wheel turns and stops on the next one, which then holds until
// another takes its place. A part of the company.
class EconomyRoulette {
 public:
  Ptr<const data::Economy> GetEconomy() const;  // none before the first night

  void ProEconomy(const GameDate& date);  // in the first two ticks of a frame
  void DrawEconomy(Graphics& g) const;

 private:
  friend class Player;  // saves it
  enum Step : int { IDLE, WAIT, OPEN, TURN };

  void FillWheel(int month);
  void TakeEffect();

  int economyIndex_ = -1;  // rows of Economy, as those on the wheel
  Step economyStep_ = IDLE;
  int economyFrame_ = 0;
  Vector<int> economyRoulette_;  // the last one wins
};

}  // namespace brothwick
