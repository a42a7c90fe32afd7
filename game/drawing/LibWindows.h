#pragma once

#include <span>

#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
enum SebWindow : int;

// The windows of the game and their standard box. A form draws its window with its own DrawWindow,
// which adds pages; game/forms/Boxes.h has the boxes of some windows alone.
namespace Lib {

// Whether the drawing origin moves to the window's corner.
enum class Origin { Keep, Window };

// Windows stand in the middle of the game, moved by an offset. One without a size draws nothing.
// This one has a title bar.
void DrawWindow(Graphics& g, Size size, Point offset, StringView title,
                Origin origin = Origin::Keep);
// One under a title plate that stands `titleHeight` above it. Gives the plate's place, from the
// window's corner.
Rect DrawWindowBase(Graphics& g, Size size, Point offset, StringView title,
                    Origin origin = Origin::Keep, int titleHeight = 14);

// What windows stand in, so that they lie on the game: a ring of wood round the area, and a shadow.
void DrawWoodenRing(Graphics& g, const Rect& area);

void DrawBox(Graphics& g, const Rect& area);  // cream, for reading
// Plain outlines one inside the other, from the outside in; the last colour fills the middle.
void DrawBox(Graphics& g, const Rect& area, std::span<const int> colors);
void DrawSubBox(Graphics& g, const Rect& area);  // a blue plate

// The four frames of a sheet of the window pack, each in its corner.
void DrawCorners(Graphics& g, SebWindow corners, const Rect& area);

}  // namespace Lib
}  // namespace brothwick
