#pragma once

#include <array>
#include <vector>

#include "game/data/RamenCalc.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// The digits of a new number jump one after another.
inline constexpr std::array kDigitJump = {0, -2, -3, -4, -4, -3, -2, 0, 0};
int GetJumpLength(int number);  // frames until the last one has

// What a ramen has gained, on its way from the bowl to the values below it: pieces burst out,
// bounce about and fly home, where they add up to a jumping number. The ramen has them already; its
// window shows the value without those that are still in the air.
class FlyingAmounts {
 public:
  using Gain = data::RamenCalc::Gain;

  // The middle of the first value's symbol, and how far it is to the next one.
  FlyingAmounts(Point home, int step) : home_(home), step_(step) {}

  void Launch(const Vector<Gain>& gains);
  Vector<Gain> Step();                    // gives what has come home
  bool IsOver() const;                    // the numbers have been read, too
  int GetFlying(RamenParam param) const;  // in sum

  void Draw(Graphics& g) const;
  // What has come home of a value lately. False when there is nothing to draw.
  bool DrawSum(Graphics& g, RamenParam param, int x, int y) const;

 private:
  struct Piece {
    Gain gain;
    int delay;            // steps until it is seen
    PointF place, speed;  // of its middle
    PointF start = {};    // of the flight home
    int freeSteps = 10;   // left until then
    int homeFrame = 0;
  };
  struct Sum {
    int value = 0;
    int frame = -1;  // none is shown
  };

  static void Bounce(Piece& piece);
  bool FlyHome(Piece& piece) const;  // true when it is there

  Point home_;
  int step_;
  std::vector<Piece> pieces_;
  std::array<Sum, PARAM_END> sums_;
};

}  // namespace brothwick
