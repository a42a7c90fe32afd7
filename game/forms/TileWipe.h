#pragma once

namespace brothwick {

class Graphics;

// A curtain of tiles. It falls over the game from the upper left corner, diagonal by diagonal, so
// that something can change beneath it, and goes away from there.
class TileWipe {
 public:
  static constexpr int kFrames = 20;  // until the last tile is there, or gone

  static void DrawFalling(Graphics& g, int frame);
  static void DrawLeaving(Graphics& g, int frame);
};

}  // namespace brothwick
