/*
 * Turns ground points into screen points and lays flat drawings on the ground or against walls.
 * LaidFlat works back from each screen pixel to the drawing, while the walls send each drawn pixel
 * forward through OnScreen.
 */
#include "tools/draw/Ground.h"

namespace brothwick::draw {
namespace {

constexpr int kCell = 30;

int Half(int value) { return (value - (value & 1)) / 2; }  // rounds down, below zero as well

}  // namespace

Point OnScreen(Point ground) {
  return {kCell + ground.X - ground.Y, Half(ground.X + ground.Y) - 1};
}

Picture LaidFlat(const Picture& flat, Point ground) {
  const Rect& bounds = flat.Bounds();
  const int left = ground.X + bounds.Left(), right = ground.X + bounds.Right();
  const int far = ground.Y + bounds.Top(), near = ground.Y + bounds.Bottom();
  Picture laid;
  laid.KeepFree({kCell + left - near, Half(left + far) - 1, right - left + near - far + 1,
                 Half(right + near) - Half(left + far) + 1});
  const Rect screen = laid.Bounds();
  for (int y = screen.Top(); y < screen.Bottom(); y++) {
    for (int x = screen.Left(); x < screen.Right(); x++) {
      // The middle of the pixel, in quarters of a ground pixel.
      const int across = 2 * x + 1 - 2 * kCell, down = 4 * (y + 1);
      // Both sums are odd, so no middle falls on the border between two ground pixels, and the
      // shift rounds down below zero too. Pixel (30,0) has across 1 and down 4, which gives (1,0).
      const Point p{(down + across) >> 2, (down - across) >> 2};
      if (const Colour colour = flat.At(p - ground); colour != kClear) laid.Set({x, y}, colour);
    }
  }
  return laid.Trimmed();
}

Picture OnLeftWall(const Picture& flat, Point ground, Slope slope) {
  Picture wall;
  const int foot = flat.Bounds().Bottom() - 1;
  flat.ForEach([&](Point p, Colour colour) {
    // A row 8 above the foot moves 4 along the wall, on screen 4 right and 2 down. With the 8 up,
    // that equals 4 deeper and 4 higher.
    const int back = slope == Slope::Leaning ? (foot - p.Y) / 2 : 0;
    wall.Set(OnScreen({ground.X + p.X + back, ground.Y}) + Point{0, p.Y - foot}, colour);
  });
  return wall;
}

Picture OnRightWall(const Picture& flat, Point ground, Slope slope) {
  Picture wall;
  const int foot = flat.Bounds().Bottom() - 1;
  flat.ForEach([&](Point p, Colour colour) {
    const int back = slope == Slope::Leaning ? (foot - p.Y) / 2 : 0;
    // The two ones cancel out sideways but decide the row, so that columns rise in pairs: from
    // (0,30), columns 0 and 1 both have their foot in row 13.
    wall.Set(OnScreen({ground.X, ground.Y - p.X - 1 + back}) + Point{-1, p.Y - foot}, colour);
  });
  return wall;
}

}  // namespace brothwick::draw
