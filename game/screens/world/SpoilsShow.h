#pragma once

#include <vector>

#include "game/player/Spoils.h"
#include "game/screens/world/Tumble.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// How the player sees the spoils of a rival, which are his already: they burst out of the shop and
// bounce to rest, money and stars of experience fly to their sums, and the caskets open one after
// another. He can hurry them on.
class SpoilsShow {
 public:
  SpoilsShow() = default;
  explicit SpoilsShow(const Spoils& spoils);

  void Frame();
  bool IsOver() const { return pieces_.empty(); }
  void Draw(Graphics& g) const;  // above the whole view

 private:
  enum Kind : int { MONEY, EXPERIENCE, CASKET };
  struct Piece {
    Kind kind;
    int value;  // an amount, or the casket's number
    int delay;  // frames until it moves
    Tumble flight;
    int frame = 0;  // since it has flown up to its sum, or begun to open

    Point GetSpot() const;  // in the view
  };
  struct Sum {
    int value = 0;
    int frame = 0;  // since it has grown
  };

  bool Scatter();  // true when all have come to rest
  void LineUp();
  bool Collect();  // true when nothing but caskets is left
  void OpenCasket();

  void DrawPiece(Graphics& g, const Piece& piece) const;
  void DrawCasket(Graphics& g, const Piece& casket) const;
  void DrawSum(Graphics& g, Kind kind) const;

  enum class Phase { Scatter, Collect, Caskets } phase_ = Phase::Scatter;
  std::vector<Piece> pieces_;
  Vector<data::Casket::Prize> caskets_;
  std::array<Sum, CASKET> sums_;
};

}  // namespace brothwick
