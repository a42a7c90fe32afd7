/*
 * Draws a trophy's picture, with type_ choosing the cell of the trophy sheet.
 */
#include "game/data/Trophy.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void Trophy::DrawIcon(Graphics& g, int x, int y) const {
  Lib::DrawCell(g, x, y, RESCOM_SEB_TROPHY, type_);
}

}  // namespace brothwick::data
