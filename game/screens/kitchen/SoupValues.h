#pragma once

#include <array>
#include <vector>

#include "game/player/cooking/SoupPot.h"

namespace brothwick {

// The eight values below the pot. Pieces of taste fly there and add up to a jumping number; before
// that they tell what a material would bring.
class SoupValues {
 public:
  // Lower cells leave room for a line above them.
  enum class Layout { Plain, BelowLine };
  explicit SoupValues(Layout layout) : layout_(layout) {}

  void Step(const SoupPot& pot);
  void Follow(const SoupPot& pot);  // after each step of the pot
  // What the choice would bring is told when the player has read what has landed.
  void DrawCells(Graphics& g, const SoupPot& pot, Ptr<const SoupPot::Material> choice) const;
  void DrawPieces(Graphics& g, const SoupPot& pot) const;  // over everything

  Rect GetCell(int param) const;

 private:
  struct Sum {  // of what has landed lately
    int value = 0;
    int frame = -1;  // none is shown
  };
  struct Flash {
    int param;
    bool isGain;
    int frame = 0;
  };

  void Land(const SoupPot::Piece& piece);
  void DrawSum(Graphics& g, const Rect& cell, const Sum& sum) const;

  Layout layout_;
  std::array<Sum, SOUP_PARAM_END> sums_;
  std::vector<Flash> flashes_;
};

}  // namespace brothwick
