#pragma once

#include <optional>

#include "game/player/cooking/Dough.h"
#include "game/player/cooking/Kneading.h"
#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// What the player chooses before it starts, each with a part of the machine.
enum NoodlesChoice : int { CHOICE_WHEAT, CHOICE_BRINE, CHOICE_SETTINGS, CHOICE_START, CHOICE_END };

// The noodle machine as the player sees it: the left half of the window in which noodles are made,
// the strip of strokes below it, and the board on which the hits add up. It pours in what it needs,
// kneads it, and lets the finished noodles out. What comes of it is known before.
class NoodleMachine {
 public:
  // With the wall behind it, which is as wide as the window. The part that is chosen has an
  // outline.
  void DrawResting(Graphics& g, const Dough& dough, std::optional<NoodlesChoice> choice) const;

  void Start(const Kneading& kneading, const Dough& dough);
  bool IsRunning() const;  // until the noodles are out
  void Step();
  // Once it has started, over all that the window shows. It shakes from frame to frame, however
  // many steps it takes in one, and at the end it stands there with the noodles.
  void Draw(Graphics& g, int frame) const;

  int GetShownChange() const;  // of flavour and firmness, as far as it has reached them

 private:
  enum class Phase {
    Lift,  // jugs and flour rise above it
    Water,
    Flour,
    Brine,
    Wake,    // until its eyes are open
    Settle,  // the jugs tip back
    Knead,
    Board,  // slides in
    Spin,   // chance runs over the strokes
    Hit,    // one of them flies onto the board; then chance goes on to the next
    Sum,    // counts up
    Land,   // flies to flavour and firmness
    Reach,  // flows into them
    Out,    // the noodles hang out of it
    Jump,   // onto a tray
    Shine
  };
  int GetLength() const;  // of the phase, in steps
  void GoOn();
  void PlaySound() const;

  // The picture of what is poured in that phase: from 0, at rest, to the last one.
  int GetPoured(Phase phase, int last) const;
  bool IsPouring() const { return phase_ > Phase::Lift && phase_ < Phase::Settle; }
  const Kneading::Hit& GetHit() const { return kneading_->GetHits()[hit_]; }
  int GetLead() const;  // in which soul points rise, before the stroke flies
  int GetHitFrame() const { return phase_ == Phase::Hit ? frame_ - GetLead() : -1; }
  int GetPointed(int spun) const;  // after so many steps
  bool IsTaken(int stroke) const;

  void DrawBody(Graphics& g, int frame) const;
  void DrawPouring(Graphics& g, int frame) const;
  void DrawBoard(Graphics& g) const;
  void DrawStrokes(Graphics& g) const;
  void DrawReaching(Graphics& g) const;
  void DrawNoodles(Graphics& g) const;

  std::optional<Kneading> kneading_;
  Ptr<const data::NoodlesMaterial> wheat_, brine_;
  Phase phase_ = Phase::Lift;
  int frame_ = 0;      // steps since the phase began
  int litFrames_ = 0;  // steps since the first stroke began to shine
  int hit_ = 0;        // the one that chance looks for
};

}  // namespace brothwick
