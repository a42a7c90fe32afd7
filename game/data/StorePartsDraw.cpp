/*
 * Draws one shop part layer by layer. The sheet gives the shape and the look gives the picture, so
 * one sheet serves all designs of its kind.
 */
#include "framework/io/ResourceManager.h"
#include "game/data/StoreParts.h"
#include "game/drawing/ResourcePacks.h"

namespace brothwick::data {
namespace {

void Draw(Graphics& g, float x, float y, StoreParts::Sheet sheet, const StoreParts::Sample& sample,
          const StoreParts::Look& look) {
  const ResourceManager& pack = *ResourcePacks::GetInstance().resStoreParts_;
  const Seb& film = pack.GetSeb(sheet);
  for (int layer = 0; layer < film.GetLayersNum(); layer++) {
    if (sample.layer != Seb::kAllLayers && sample.layer != layer) continue;
    std::optional<Sprite> sprite = film.GetSprite(sample.frame, layer);
    if (!sprite || sprite->texId < 0) continue;
    // The sheet's own texture number only tells a chair from the rest. In a counter sheet, 1 takes
    // the picture of the chosen chair and 0 that of the counter. The sprite is a local copy, so
    // the shared film stays unchanged.
    sprite->texId =
        look[sprite->texId == StoreParts::kChairPicture ? StoreParts::TYPE_CHAIR : sample.type];
    Seb::Draw(g, x, y, pack.img, *sprite);
  }
}

}  // namespace

void StoreParts::DrawSample(Graphics& g, float x, float y, const Sample& sample, const Look& look) {
  Draw(g, x, y, GetSeb(sample.type), sample, look);
}

void StoreParts::DrawWithoutChairs(Graphics& g, float x, float y, const Sample& sample,
                                   const Look& look) {
  const Sheet sheet = GetSeb(sample.type);
  Draw(g, x, y, sheet == SEB_COUNTER ? SEB_COUNTER_ONLY : sheet, sample, look);
}

}  // namespace brothwick::data
