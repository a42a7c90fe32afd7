#pragma once

#include "game/player/cooking/RamenAssembly.h"

namespace brothwick {

class GainShow;

// The noodles meet the soup: one after another its values come to the bowl, and there each is
// struck by four properties of the noodles. Whatever that brings flies out of the bowl.
class StrikeShow {
 public:
  StrikeShow(const RamenRecipe& ramen, RamenAssembly::Mixture mixture)
      : noodles_(ramen.noodles_.params_), soup_(ramen.soup_), mixture_(std::move(mixture)) {}

  void Step(GainShow& gains);
  bool IsOver() const { return value_ == SOUP_PARAM_END; }
  bool IsStriking() const { return phase_ != kGather && !IsOver(); }

  void DrawNoodles(Graphics& g, Point bowl) const;  // as they fall into it
  void DrawBoxes(Graphics& g) const;

 private:
  enum Phase { kGather, kCome, kStrike };

  // Each property strikes three steps after the one before.
  static constexpr int kStrikes = data::RamenCalc::NOODLES_FORM + 1, kStrikeSteps = 3;

  void Begin(Phase phase);
  void Strike(GainShow& gains);
  void Pour();
  int GetGatherStep() const;
  Rect GetNoodlesBox(int property) const;
  Rect GetSoupBox(int value) const;
  bool HasStruck(int property) const;  // just now, and it brings something

  const NoodlesParams noodles_;
  const SoupRecipe soup_;
  const RamenAssembly::Mixture mixture_;
  Phase phase_ = kGather;
  int steps_ = 0;     // of the phase
  int value_ = 0;     // of the soup, that is in turn
  int poured_ = 0;    // steps since the noodles began to fall
  int pourEnd_ = -1;  // steps since the last of them has left
};

}  // namespace brothwick
