/*
 * Keeps the running effects of all maps in one list, from the oldest to the newest. UpdataEffect
 * ages them and drops the finished ones, and RegistZSortEffect hands those of one map to the
 * sorted drawing. DrawEffect stands apart from the list and draws a single frame for any caller.
 */
#include "game/map/MapEffects.h"

#include <limits>

#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/ZSortList.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int jumpTable_[] = {2, 3, 4, 5, 6, 6, 6, 5, 4, 3, 2, 1, 0};  // how high money jumps
constexpr int kFront = std::numeric_limits<int>::max();

constexpr int kSoundMark = -99;  // as a frame's first layer

void PlayEffectSe(SebEffect seb) {
  if (seb == RESEFFECT_SEB_SOUP_SPLASH) PlaySe(RESSND_SE_WATER);
}

}  // namespace

void MapEffects::AddDestructEffect(int map, Point place) {
  effect_.push_back({Kind::Destruct, map, place});
}

void MapEffects::AddMoneyEffect(int map, Point place, int64_t amount) {
  effect_.push_back({Kind::Money, map, place, amount});
}

void MapEffects::UpdataEffect() {
  for (Effect& effect : effect_) effect.frame++;
  // Must follow the ageing at once: it keeps a money effect's frame within 0 to 12, which
  // RegistZSortEffect uses unchecked as an index into jumpTable_.
  std::erase_if(effect_,
                [](const Effect& effect) { return effect.frame >= GetLength(effect.kind); });
}

int MapEffects::GetLength(Kind kind) {
  return kind == Kind::Money ? std::size(jumpTable_)
                             : Lib::GetSeb(RESEFFECT_SEB_DESTRUCT_SMOKE).GetMaxFrame();
}

// The oldest comes last, on top.
void MapEffects::RegistZSortEffect(ZSortList& list, int map, Point offset) const {
  for (auto effect = effect_.rbegin(); effect != effect_.rend(); ++effect) {
    if (effect->map != map) continue;
    const Point place = offset + effect->place;
    if (effect->kind == Kind::Destruct) {
      // All share kFront, so the order of insertion has to settle which lies on top.
      list.InsertGameObject({kFront, place.X, place.Y,
                             GameObject::Effect{RESEFFECT_SEB_DESTRUCT_SMOKE, effect->frame}});
    } else {
      list.InsertGameObject({kFront, place.X, place.Y - jumpTable_[effect->frame],
                             GameObject::Money{effect->amount}});
    }
  }
}

void MapEffects::DrawEffect(Graphics& g, float x, float y, SebEffect seb, int frame, Sound sound) {
  if (frame < 0 || frame >= Lib::GetSeb(seb).GetMaxFrame()) return;
  const auto first = Lib::GetSeb(seb).GetSprite(frame, 0);
  // The sound starts each time a marked frame is drawn, so whoever draws the same frame again
  // should pass Silent.
  if (sound == Sound::Heard && first && first->texId == kSoundMark) PlayEffectSe(seb);
  Lib::DrawSeb(g, x, y, seb, frame);
}

}  // namespace brothwick
