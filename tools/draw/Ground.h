#pragma once

#include "tools/draw/Picture.h"

namespace brothwick::draw {

// The slanted view of the map. A ground point (u, v) is counted in pixels from the far corner of a
// cell, u to the lower right and v to the lower left; a cell measures 30 each way and is drawn in a
// box of 60 x 29, from whose top left corner everything is placed.

Point OnScreen(Point ground);

// A flat drawing on the ground or a table top: its rows run to the lower right.
Picture LaidFlat(const Picture& flat, Point ground);

// A flat drawing on a wall that faces the lower left or lower right. The point is its lower left
// corner. A roof leans back: it is as deep as high.
enum class Slope { Upright, Leaning };
Picture OnLeftWall(const Picture& flat, Point ground, Slope slope);
Picture OnRightWall(const Picture& flat, Point ground, Slope slope);

}  // namespace brothwick::draw
