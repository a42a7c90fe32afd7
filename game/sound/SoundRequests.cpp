#include "game/sound/SoundRequests.h"

#include <algorithm>

#include "framework/io/SoundPlayer.h"
#include "game/records/AppData.h"
#include "runtime/compat/JSystem.h"

namespace brothwick {
namespace {

constexpr int kVolumePerLevel = 51;
constexpr int kFade = 20;  // frames

// Silence where the pack has no such sound.
Ref<SoundOGG> Find(int sound) {
  static const Ref<SoundOGG> silence = MakeRef<SoundOGG>();
  const Ref<ResourceManager>& pack = AppData::GetInstance().resSound_;
  const bool exists = pack && pack->sound.HasIndex(sound) && pack->sound[sound];
  return exists ? pack->sound[sound] : silence;
}

void SetVolume(SoundType type, int level) {
  SoundPlayer::GetInstance().SetVolume(type, level * kVolumePerLevel);
  SoundPlayer::GetInstance().SetMute(type, level == 0);
}

}  // namespace

void SoundRequests::PlayBgm(SoundId bgm) {
  const std::optional<SoundId> piece = GetPieceOf(bgm);
  const Ref<SoundOGG> music = Find(piece.value_or(bgm));
  if (music->GetState() == SoundOGG::PLAYING) return;
  StopBgm();
  piece ? SoundPlayer::GetInstance().Play(music, *Find(bgm))
        : SoundPlayer::GetInstance().Play(music);
}

void SoundRequests::StopBgm() {
  for (int bgm = 0; bgm < RESSND_BGM_END; bgm++) SoundPlayer::GetInstance().Stop(*Find(bgm));
  if (std::exchange(fade_, 0) > 0) SetVolumes();
}

void SoundRequests::FadeBgm() { fade_ = kFade; }

void SoundRequests::PlaySe(SoundId se) {
  if (se < 0 || se >= RESSOUND_SND_END) return;  // a number from a table
  std::erase(requests_, se);
  requests_.push_back(se);
}

void SoundRequests::PlayJingle(SoundId jingle) {
  constexpr int kPause = 20;
  jingle_ = Find(jingle);
  jingleWait_ = kPause;
  SoundPlayer::GetInstance().SetVolume(TYPE_BGM, 0);
  PlaySe(jingle);
}

void SoundRequests::PlaySeFinal() {
  constexpr int kShortestPause = 50;
  constexpr size_t kMostAtOnce = 2;
  const int64_t now = JSystem::CurrentTimeMillis();
  std::erase_if(requests_, [&](SoundId se) { return now - startTime_[se] <= kShortestPause; });
  for (size_t i = requests_.size() - std::min(requests_.size(), kMostAtOnce); i < requests_.size();
       i++) {
    startTime_[requests_[i]] = now;
    SoundPlayer::GetInstance().Play(Find(requests_[i]));
  }
  requests_.clear();
  WatchJingle();
  FadeMusic();
}

void SoundRequests::WatchJingle() {
  if (!jingle_ || jingle_->GetState() == SoundOGG::PLAYING || jingleWait_-- > 0) return;
  jingle_ = nullptr;
  SetVolumes();
}

void SoundRequests::FadeMusic() {
  if (fade_ == 0) return;
  if (fade_ == 1) return StopBgm();
  const int loudest = AppData::GetInstance().sysSave_.ints[SYSSAVEI_BGM_LEVEL] * kVolumePerLevel;
  SoundPlayer::GetInstance().SetVolume(TYPE_BGM, loudest * --fade_ / kFade);
}

void SoundRequests::SetVolumes() {
  const Property& settings = AppData::GetInstance().sysSave_;
  SetVolume(TYPE_BGM, settings.ints[SYSSAVEI_BGM_LEVEL]);
  SetVolume(TYPE_SE, settings.ints[SYSSAVEI_SE_LEVEL]);
}

}  // namespace brothwick
