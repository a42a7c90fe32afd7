/*
 * Draws a region's picture, whole or as a small framed piece, both from the cell at iconU_ and
 * iconV_ of the same sheet.
 */
#include "framework/render/Graphics.h"
#include "game/data/Region.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void Region::Draw(Graphics& g, int x, int y, Back back) const {
  const Sprite picture = Lib::GetCell(RESWINDOW_SEB_REGION, iconU_, iconV_);
  if (back == Back::Filled) {
    // The fill is 4 larger than the picture in both directions, and the shift by 2 below leaves an
    // even border of 2 on each side.
    Lib::Fill(g, Graphics::GetColorOfRGB(81, 169, 247),
              {x, y, picture.width + 4, picture.height + 4});
    x += 2;
    y += 2;
  }
  Lib::DrawSprite(g, x, y, RESWINDOW_SEB_REGION, picture);
}

// A piece of the picture, in a frame.
void Region::DrawIconMini(Graphics& g, int x, int y) const {
  const Sprite picture = Lib::GetCell(RESWINDOW_SEB_REGION, iconU_, iconV_);
  Sprite piece = Lib::GetSprite(RESWINDOW_SEB_REGION_SMALL, 0);
  // Only the texture and the origin come from the picture; size and offset remain those of the
  // small sprite, which the outline below relies on.
  piece.texId = picture.texId;
  piece.u = picture.u;
  piece.v = picture.v;
  Lib::DrawSprite(g, x, y, RESWINDOW_SEB_REGION_SMALL, piece);
  Lib::Outline(g, Graphics::GetColorOfRGB(241, 93, 0),
               {x + piece.x, y + piece.y, piece.width, piece.height});
}

}  // namespace brothwick::data
