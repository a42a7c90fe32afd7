/*
 * Draws the owner of a rival shop from an animated sheet of several layers, on which imgU_ and
 * imgV_ choose the character.
 */
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {

void EnemyStoreModel::DrawOwner(Graphics& g, int x, int y, int frame, Side side) const {
  if (frame < 0) return;
  const SebWindow seb =
      side == Side::Right ? RESWINDOW_SEB_RIVAL_CLERK_RIGHT : RESWINDOW_SEB_RIVAL_CLERK;
  const Seb& sheet = Lib::GetSeb(seb);
  const Sprite cell = Lib::GetSprite(seb, 0);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    // The frame wraps round, so a running counter will do: with 4 frames, 6 shows frame 2.
    std::optional<Sprite> sprite = sheet.GetSprite(frame % sheet.GetMaxFrame(), layer);
    if (!sprite || sprite->texId < 0) continue;
    // Characters lie one cell apart, so the same animation serves them all once it is shifted by
    // whole cells.
    sprite->u += cell.width * imgU_;
    sprite->v += cell.height * imgV_;
    Lib::DrawSprite(g, x, y, seb, *sprite);
  }
}

}  // namespace brothwick::data
