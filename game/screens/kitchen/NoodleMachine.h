#pragma once

#include <optional>

#include "game/player/recipes/Kneading.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class Graphics;

namespace data {
class NoodlesMaterial;
}

// The noodle machine as the player sees it: the left half of the window in which noodles are made,
// the strip of strokes below it, and the board on which the hits add up. It pours in what it needs,
// kneads it, and lets the finished noodles out. What comes of it is known before.
class NoodleMachine {
 public:
  enum Part : int { FLOUR, BRINE, JUG, NOZZLE };  // a marked one has an outline

  void DrawResting(Graphics& g, Ptr<const data::NoodlesMaterial> brine,
                   std::optional<Part> marked) const;

  void Start(const Kneading& kneading, Ptr<const data::NoodlesMaterial> brine);
  bool IsRunning() const { return kneading_.has_value(); }  // until the noodles are out
  void Step();
  void Draw(Graphics& g, int frame) const;  // while it runs

  int GetShownChange() const;  // of flavour and firmness, as far as it has reached them

 private:
  std::optional<Kneading> kneading_;
  Ptr<const data::NoodlesMaterial> brine_;
};

}  // namespace brothwick
