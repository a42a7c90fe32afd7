#pragma once

#include <vector>

#include "game/rally/RallyBowl.h"
#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class RallyGuest;

// One of the stands of a rally: what it serves, who sits there, and how it does.
class RallyStand {
 public:
  static constexpr int kLine = 10;  // guests that may queue

  RallyStand(int place, const RallyBowl& bowl, int chairs, Ptr<const data::EnemyStoreModel> rival);

  bool IsPlayer() const { return !rival_; }
  int GetPopular() const { return GetPopular(Commands::Felt); }  // a long line halves it
  int GetCharisma() const { return GetCharisma(Commands::Felt); }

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

  // The rest is for the rally alone. Whether a command has made the difference, it learns by asking
  // for a value without them, too.
  enum class Commands { Felt, Ignored };
  int GetPopular(Commands commands) const;
  int GetCharisma(Commands commands) const;

  void Step();
  bool HasRoom() const { return !chairs_.empty() && line_.size() < kLine; }

  // What a command adds, in hundredths. It wears off.
  struct Boost {
    int start, length, frame = 0;
    int GetValue() const;
  };
  std::vector<Boost> popularBoosts_, charismaBoosts_;
  int wonPopular_ = 0, wonCharisma_ = 0;  // from happy guests
  // Of all arrivals, per cent: how many it draws, and how many it would without commands.
  int share_ = 0, plainShare_ = 0;
  std::vector<Ptr<RallyGuest>> line_;    // the first one next to the chairs
  std::vector<Ptr<RallyGuest>> chairs_;  // none where nobody sits
};

}  // namespace brothwick
