/*
 * Paints a soup from above in layers, base first and shine last, and the label that names its
 * base.
 */
#include "game/company/recipes/SoupRecipe.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick {

void SoupRecipe::DrawSoup(Graphics& g, int x, int y) const {
  enum Layer { LAYER_BASE, LAYER_COLOR, LAYER_SHINE };
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP, 0, LAYER_BASE);
  // GetLayers() gives the weaker colour first, so the stronger one covers it.
  for (const SoupColor color : GetLayers()) {
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP, color, LAYER_COLOR);
  }
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP, 0, LAYER_SHINE);
}

void SoupRecipe::DrawFeatureBox(Graphics& g, int x, int y, int feature) {
  // The fill lies 2 inside the frame on each side and is drawn first, so the frame's edge covers
  // it.
  Lib::Fill(g, 0xFFFF70, {x + 2, y + 2, 70, 13});
  Lib::DrawNinePieces(g, {x, y, 74, 17}, RESWINDOW_SEB_SELECT_EFFECT_FRAME, 0);
  Lib::DrawSeb(g, x + 4, y + 2, RESWINDOW_SEB_SOUP_STATE_FONT, feature);
  Lib::DrawSeb(g, x + 36, y + 3, RESWINDOW_SEB_SOUP_FONT);
}

}  // namespace brothwick
