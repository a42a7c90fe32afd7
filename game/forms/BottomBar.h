#pragma once

#include <cstdint>
#include <functional>

#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;
enum SebGame : int;

// The bar along the lower edge of the map. All that the map screen has to say stands there: news,
// whoever the player points at, and what building would cost. It is laid out for a game 240 units
// wide; what keeps to the right moves along with a wider one.
namespace BottomBar {

constexpr int kLow = 22, kHigh = 39;  // with one line, with two

int GetWidth();
int FromRight(int x);

struct Look {
  SebGame seb;
  int height = kLow;
  int slide = 0;  // how far it has sunk
};
// The content counts from the bar's corner.
void Draw(Graphics& g, const Look& look, const std::function<void()>& content);

// What a select will do, its price in red if there is not enough money, and the fame that it
// brings.
struct Guide {
  String text;
  int64_t price = 0;
  int popular = 0;
  bool isKept = false;  // the price need only be in the purse
};
void DrawGuide(Graphics& g, const Guide& guide);

}  // namespace BottomBar
}  // namespace brothwick
