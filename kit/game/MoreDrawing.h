#pragma once

#include "game/drawing/LibGauges.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// More to draw with, in the manner of LibShapes.h, LibTexts.h and LibGauges.h.
namespace Lib {

// Where a line stands above a box, and where one below it.
constexpr int GetBoxHeaderY(int boxTop) { return boxTop - 16; }
constexpr int GetBoxFooterY(int boxBottom) { return boxBottom + 4; }

void DrawBrokenLine(Graphics& g, int x, int y, int width, int step);  // in the current colour
void FillCross(Graphics& g, const Rect& area, int lineColor, int startColor, int endColor);

void DrawShadowString(Graphics& g, StringView text, int x, int y, int anchor, int mainColor,
                      int shadowColor);
// On a field of its own colour. Gives its corner.
Point FillString(Graphics& g, StringView text, int fontColor, int backColor, int x, int y,
                 int anchor);
// A line that begins in the current colour. After <co=FF8000> it goes on in that one, and after
// </co> in the given one. It is anchored to the left, the middle or the right alone.
void DrawTagString(Graphics& g, StringView text, int x, int y, int color, int anchor);

// As DrawMater, but the bar begins at the right.
void DrawMaterReverse(Graphics& g, int x, int y, AnySeb seb, int percent);

// Large stars for the tens, small ones for the units; and five faces, filled by so many percent.
void DrawDifficult(Graphics& g, int x, int y, int difficulty);
void DrawSmileGraph(Graphics& g, int x, int y, int percent);

// A blue bar beside a list, golden while a finger holds it.
enum class BarState { Free, Held };
void DrawVerticalScroll(Graphics& g, int x, int y, int height, ScrollRows rows,
                        BarState state = BarState::Free);

}  // namespace Lib
}  // namespace brothwick
