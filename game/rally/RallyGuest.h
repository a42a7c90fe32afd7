#pragma once

#include <optional>

#include "game/data/RallyData.h"
#include "game/rally/RallyBowl.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Rally;

// Somebody who walks into the hall, chooses a stand, queues, eats, and gives it his points.
class RallyGuest {
 public:
  enum State { SEARCH, APPROACH, QUEUE, TO_CHAIR, EAT, LEAVE };
  static constexpr int kMaxAura = 3;

  const data::Customer& GetModel() const { return *model_; }
  State GetState() const { return state_; }
  Ptr<const RallyStand> GetStand() const;  // that he has chosen

  // For the picture. Places count from the left end of the floor's upper edge.
  PointF place_;
  int seb_ = 0, frame_ = 0;               // of the body pack
  int aura_ = 0;                          // how excited he is
  std::optional<int> feeling_;            // the picture above him, a frame of its sheet
  bool IsEating() const;                  // from the first bite until he leaves the chair
  bool IsInRapture() const;               // nothing was ever better
  std::optional<int> GetVerdict() const;  // his points, once he has emptied the bowl

 private:
  friend class Rally;
  Ptr<const data::Customer> model_;
  State state_ = SEARCH;
};

}  // namespace brothwick
