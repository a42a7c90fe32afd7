#pragma once

#include <optional>
#include <span>

#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// Of texts in windows, and of the names in them.
inline constexpr int COLOR_FONT_BLACK = 0xFF1E1E1E, COLOR_FONT_BLUE = 0xFF1D33AB;

// The shapes, patterns and outlined texts that all screens are made of. Colours are those of the
// palette, 0xRRGGBB, and opaque.
namespace Lib {

int GetColorOfRGB(int r, int g, int b);
void SetGraphicsColor(Graphics& g, int color);
void Fill(Graphics& g, int color, const Rect& area);
void Outline(Graphics& g, int color, const Rect& area);  // its outermost units

// Each holds for what follows, until it is cleared.
void SetAlpha(Graphics& g, int alpha);
void SetHalfDarkAlpha(Graphics& g);
void ClearAlpha(Graphics& g);
void SetBlendColor(Graphics& g, int color);  // the light of the time of day
void ClearBlendColor(Graphics& g);

// Translucent veils that are no more than beauty are left out when the player wants it fast.
enum class Veil { ForBeauty, Needed };
void FillAlpha(Graphics& g, int color, const Rect& area, int alpha = 128,
               Veil veil = Veil::ForBeauty);

// What the clip leaves of an area, in whole units.
std::optional<Rect> ClipArea(const Graphics& g, const RectF& area);
std::optional<Rect> ClipArea(const RectF& clip, const RectF& area);
void FillRect(Graphics& g, const RectF& area);  // only that, also where nothing else is clipped
void DrawRect(Graphics& g, const RectF& area);

// Puts a screen of that size in the middle of the game.
void SetCenterOrigin(Graphics& g, Size size = {240, 240});

// Outlines one inside the other, from the outside in; the last colour fills the middle.
void DrawBox(Graphics& g, const Rect& area, std::span<const int> colors,
             std::optional<int> shadow = {});
void DrawLine(Graphics& g, float x1, float y1, float x2, float y2);  // in steps of whole units
void DrawBrokenLine(Graphics& g, int x, int y, int width, int step);
void FillCheck(Graphics& g, const Rect& area, int color1, int color2, Point offset = {},
               int size = 5);
void FillCross(Graphics& g, const Rect& area, int lineColor, int startColor, int endColor);

// Gradients in bands of `step` units. The end colour is reached after maxRatio percent of the way.
enum class Towards { Bottom, Top };
void FillGradationRectV(Graphics& g, const Rect& area, int startColor, int endColor, int step,
                        int maxRatio = 100, Towards end = Towards::Bottom);
void FillCenterGradationRectV(Graphics& g, const Rect& area, int startColor, int endColor, int step,
                              int maxRatio = 100);  // from both edges to the middle
void FillGradationRectU(Graphics& g, const Rect& area, int startColor, int endColor, int step);
int GetGradationColor(int startColor, int endColor, int percent);

// Where an object of that size begins when it is anchored at a point.
Point GetAnchorPos(int x, int y, Size size, int anchor);

void DrawShadowString(Graphics& g, StringView text, int x, int y, int anchor, int mainColor,
                      int shadowColor);
// The first colour is the widest outline, the last one the text itself.
void DrawStringBold(Graphics& g, StringView text, float x, float y, int anchor,
                    std::span<const int> colors, const TextFormat& format = {});
Point FillString(Graphics& g, StringView text, int fontColor, int backColor, int x, int y,
                 int anchor);
void DrawString2(Graphics& g, StringView text, int x, int y, int anchor, int lineSpace);

// Texts without their tags; `arguments`, separated by tabs, take the places of <0>, <1> and so on.
String GetEraseTagStr(StringView text, StringView arguments = u"");
int TagStringWidth(Graphics& g, StringView text, StringView arguments = u"");

}  // namespace Lib
}  // namespace brothwick
