#include "game/map/MapEffects.h"

#include <limits>

#include "framework/io/ResourceManager.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/map/ZSortList.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int jumpTable_[] = {2, 3, 4, 5, 6, 6, 6, 5, 4, 3, 2, 1, 0};  // how high money jumps
constexpr int kFront = std::numeric_limits<int>::max();

constexpr int kSoundMark = -99;  // as a frame's first layer

void PlayEffectSe(int seb) {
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
  std::erase_if(effect_,
                [](const Effect& effect) { return effect.frame >= GetLength(effect.kind); });
}

int MapEffects::GetLength(Kind kind) {
  return kind == Kind::Money ? std::size(jumpTable_)
                             : GetEffectMaxFrame(RESEFFECT_SEB_DESTRUCT_SMOKE);
}

// The oldest comes last, on top.
void MapEffects::RegistZSortEffect(ZSortList& list, int map, Point offset) const {
  for (auto effect = effect_.rbegin(); effect != effect_.rend(); ++effect) {
    if (effect->map != map) continue;
    const Point place = offset + effect->place;
    if (effect->kind == Kind::Destruct) {
      list.InsertGameObject({kFront, place.X, place.Y,
                             GameObject::Effect{RESEFFECT_SEB_DESTRUCT_SMOKE, effect->frame}});
    } else {
      list.InsertGameObject({kFront, place.X, place.Y - jumpTable_[effect->frame],
                             GameObject::Money{effect->amount}});
    }
  }
}

void MapEffects::DrawEffect(Graphics& g, float x, float y, int seb, int frame, Sound sound) {
  if (frame < 0 || frame >= GetEffectMaxFrame(seb)) return;
  const ResourceManager& pack = *ResourcePacks::GetInstance().resEffect_;
  const auto first = pack.GetSeb(seb).GetSprite(frame, 0);
  if (sound == Sound::Heard && first && first->texId == kSoundMark) PlayEffectSe(seb);
  pack.DrawSeb(g, x, y, seb, frame);
}

int MapEffects::GetEffectMaxFrame(int seb) {
  return ResourcePacks::GetInstance().resEffect_->GetSeb(seb).GetMaxFrame();
}

}  // namespace brothwick
