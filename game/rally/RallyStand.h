#pragma once

#include <vector>

#include "game/rally/RallyBowl.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class RallyGuest;

// One of the stands of a rally: what it serves, who sits there, and how it does.
class RallyStand {
 public:
  static constexpr int kLine = 10;  // guests that may queue

  RallyStand(int place, const RallyBowl& bowl, int chairs, Ptr<const data::EnemyStoreModel> rival);

  bool IsPlayer() const { return !rival_; }
  int GetPopular() const;  // a long line halves it
  int GetCharisma() const;

  int place_;                               // from the left, 0 for the player's
  Ptr<const data::EnemyStoreModel> rival_;  // none for the player's
  RallyBowl bowl_;

  int rank_ = 0;  // 0 for the first
  int points_ = 0;
  bool isRankShown_ = false;  // at the end
  bool isGone_ = false;       // blown away

  // Steps since a number has changed, for those who shake it.
  struct Ages {
    int points = 100, popular = 100, charisma = 100, rank = 0;
  };
  Ages ages_;

  // The rest is for the rally alone.
  struct Boost {
    int start, length, frame = 0;
    int GetValue() const;
  };
  std::vector<Boost> popularBoosts_, charismaBoosts_;
  int wonPopular_ = 0, wonCharisma_ = 0;  // from happy guests
  int share_ = 0;                         // of all arrivals, per cent
  int lineLength_ = 0;
  std::vector<Ptr<RallyGuest>> chairs_;
};

}  // namespace brothwick
