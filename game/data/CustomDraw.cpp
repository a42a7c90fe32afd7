#include "game/data/Custom.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void Custom::DrawBigStar(Graphics& g, int x, int y) const {
  for (int i = 0; i < GetTier(); i++) {
    Lib::DrawSeb(g, x + i * 11, y, RESWINDOW_SEB_BIG_STAR);
  }
}

// Two rows of five, about the middle of the fuller one.
void Custom::DrawMiniStar(Graphics& g, int x, int y) const {
  const int stars = exeNum_ % kTierLevels;
  const int left = x - 3 * std::min(stars, 5);
  for (int i = 0; i < stars; i++) {
    const int row = i / 5;
    Lib::DrawSeb(g, left + i % 5 * 6, y + row * 7, RESWINDOW_SEB_SMALL_STAR);
  }
}

}  // namespace brothwick::data
