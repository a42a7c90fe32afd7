#pragma once

#include <array>

#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// The framed windows and boxes that all screens share. Windows stand in the middle of the game,
// moved by an offset. One without a size draws nothing.
class WindowToolbox {
 public:
  // Whether the drawing origin moves to the window's corner.
  enum class Origin { Keep, Window };

  // A window with a title bar.
  static void DrawWindow(Graphics& g, Size size, Point offset, StringView title,
                         Origin origin = Origin::Keep);
  // A window under a title plate that stands `titleHeight` above it. Gives the plate's place, from
  // the window's corner.
  static Rect DrawWindowBase(Graphics& g, Size size, Point offset, StringView title,
                             Origin origin = Origin::Keep, int titleHeight = 14);
  static void DrawWindowBack(Graphics& g, const Rect& area);
  static Point GetWindowOrigin(Size size, int top);

  static void DrawSubBox(Graphics& g, const Rect& area);         // a blue plate
  static void DrawBox(Graphics& g, const Rect& area);            // cream
  static void DrawBlueBox(Graphics& g, const Rect& area);        // white with a blue frame
  static void DrawFoundationBox(Graphics& g, const Rect& area);  // with cut corners
  static void DrawBoxCorner(Graphics& g, const Rect& area);      // only the cream corners
  static void DrawBlueBoxCorner(Graphics& g, const Rect& area);

  static void DrawArcRect(Graphics& g, const Rect& area, int radius);
  static void FillArcRect(Graphics& g, const Rect& area, int radius);
  static void DrawFillArcRect(Graphics& g, const Rect& area, int radius, int fillColor,
                              int lineColor);

  struct Bevel {
    int outline, fill, light, dark;
  };
  static void Draw3DBox(Graphics& g, const Rect& area, const Bevel& colors);

  // A glow behind something small, as bright as `brightness` of 255.
  static void DrawLight(Graphics& g, int x, int y, int brightness, int radius);
};

}  // namespace brothwick
