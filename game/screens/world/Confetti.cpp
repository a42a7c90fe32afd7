/*
 * Sets copies of one confetti animation side by side, 38 apart, all at the same frame, and clips
 * them to the hall.
 */
#include "game/screens/world/Confetti.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick {

void DrawConfetti(Graphics& g, const Rect& hall, int frame) {
  constexpr int kStep = 38;
  g.PushClipRect(hall.X, hall.Y, hall.Width, hall.Height);
  for (int x = hall.X; x < hall.Right(); x += kStep) {
    Lib::DrawSeb(g, x, hall.Y, RESWINDOW_SEB_CONFETTI, frame);
  }
  g.PopClip();
}

}  // namespace brothwick
