#pragma once

#include "game/drawing/AnySeb.h"

namespace brothwick {

class Graphics;

// Gauges, and the bar beside a list.
namespace Lib {

// The first sprite of a sheet, and over it so many percent of the second one.
enum class Grow { Rightwards, Upwards };
void DrawMater(Graphics& g, int x, int y, AnySeb seb, int percent, Grow way = Grow::Rightwards);

// A thin bar beside what slides, or under it. Its thumb stands for the rows in view.
struct ScrollRows {
  int first, visible, total;
};
enum class ScrollWay { Down, Right };
void DrawSlipScroll(Graphics& g, int x, int y, int length, ScrollRows rows, ScrollWay way,
                    int alpha);

}  // namespace Lib
}  // namespace brothwick
