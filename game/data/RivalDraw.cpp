#include "game/data/EnemyStoreModel.h"
#include "game/data/RallyData.h"
#include "game/shell/AppData.h"
#include "game/shell/SebIds.h"

namespace brothwick::data {

void EnemyStoreModel::DrawOwner(Graphics& g, int x, int y, int frame, Side side) const {
  if (frame < 0) return;
  const ResourceManager& pack = *AppData::GetInstance().resWindow_;
  const Seb& sheet = pack.GetSeb(side == Side::Right ? RESWINDOW_SEB_RIVAL_CLERK_RIGHT
                                                     : RESWINDOW_SEB_RIVAL_CLERK);
  const Sprite cell = sheet.GetSprite(0, 0).value_or(Sprite());
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    std::optional<Sprite> sprite = sheet.GetSprite(frame % sheet.GetMaxFrame(), layer);
    if (!sprite || sprite->texId < 0) continue;
    sprite->u += cell.width * imgU_;
    sprite->v += cell.height * imgV_;
    Seb::Draw(g, x, y, pack.img, *sprite);
  }
}

// Large stars in rows of five, every row but the first a little to the right; small ones beside
// them.
void RallyData::DrawDifficult(Graphics& g, int x, int y) const {
  enum Frame { LARGE, SMALL };
  const ResourceManager& pack = *AppData::GetInstance().resWindow_;
  for (int i = 0; i < difficult_ / 10; i++) {
    const int row = i / 5;
    pack.DrawSeb(g, x + i % 5 * 5 + (row % 5 == 0 ? 0 : 2), y + row * 4, RESWINDOW_SEB_RALLY_STAR,
                 LARGE);
  }
  for (int i = 0; i < difficult_ % 10; i++) {
    pack.DrawSeb(g, x + 28 + 4 * i, y + 4, RESWINDOW_SEB_RALLY_STAR, SMALL);
  }
}

}  // namespace brothwick::data
