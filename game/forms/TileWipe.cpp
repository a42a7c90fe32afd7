/*
 * Covers the game with a grid of tiles whose opacity depends only on the frame passed in. Both
 * public calls share one Draw and differ in the direction of the fading; nothing is kept between
 * frames, so the caller does the counting.
 */
#include "game/forms/TileWipe.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

// Every window has its own number of diagonals, but all take the same time.
void Draw(Graphics& g, int frame, int alphaBefore, int alphaAfter) {
  constexpr int kFading = TileWipe::kFrames / 2;  // of a single tile
  const int side = Lib::GetSeb(RESWINDOW_SEB_WIPE_TILE).GetBoundingRect().Width;
  const GameView& view = GameView::GetInstance();
  // The extra one covers what the division cuts off.
  const int columns = view.GetGameWidth() / side + 1, rows = view.GetGameHeight() / side + 1;
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  for (int row = 0; row < rows; row++) {
    for (int column = 0; column < columns; column++) {
      // With 10 rows and 6 columns the last tile starts at 14 * 10 / 14 = 10 and is done at 20,
      // which is kFrames.
      const int start = (row + column) * kFading / (rows + columns - 2);
      const int alpha = Graph::Easing(alphaBefore, alphaAfter, kFading, frame - start, 100);
      if (alpha == 0) continue;
      Lib::SetAlpha(g, alpha);
      Lib::DrawSeb(g, column * side, row * side, RESWINDOW_SEB_WIPE_TILE);
    }
  }
  Lib::ClearAlpha(g);
}

}  // namespace

void TileWipe::DrawFalling(Graphics& g, int frame) { Draw(g, frame, 0, 255); }
void TileWipe::DrawLeaving(Graphics& g, int frame) { Draw(g, frame, 255, 0); }

}  // namespace brothwick
