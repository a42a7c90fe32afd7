/*
 * Turns wishes for music and effects into calls of the SoundPlayer. Music changes at once, while
 * effects wait in requests_ for PlaySeFinal, which must run each frame because it also times the
 * end of a jingle and moves the loudness. Fades, jingles and stops share course_ and loudness_.
 */
#include "game/sound/SoundRequests.h"

#include <algorithm>

#include "framework/io/ResourceManager.h"
#include "framework/io/SoundPlayer.h"
#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {
namespace {

// Level 5, the highest, comes to 255.
constexpr int kVolumePerLevel = 51;

void SetVolume(SoundType type, int level, int volume) {
  SoundPlayer::GetInstance().SetVolume(type, volume);
  SoundPlayer::GetInstance().SetMute(type, level == 0);
}

}  // namespace

SoundRequests& SoundRequests::GetInstance() {
  static SoundRequests& instance = *new SoundRequests;
  return instance;
}

void SoundRequests::SetSounds(Ref<ResourceManager> pack) {
  for (int i = 0; i < std::min<int>(RESSND_BGM_END, pack->sound.Size()); i++) {
    if (!pack->sound[i]) continue;
    pack->sound[i]->SetSoundType(TYPE_BGM);
    // An intro has to end so that its piece can follow.
    pack->sound[i]->SetLoop(!GetPieceOf(i));
  }
  resSound_ = std::move(pack);
}

// Silence where the pack has no such sound.
Ref<SoundOGG> SoundRequests::Find(int sound) const {
  static const Ref<SoundOGG> silence = MakeRef<SoundOGG>();
  const bool exists = resSound_ && resSound_->sound.HasIndex(sound) && resSound_->sound[sound];
  return exists ? resSound_->sound[sound] : silence;
}

void SoundRequests::PlayBgm(SoundId bgm) {
  const std::optional<SoundId> piece = GetPieceOf(bgm);
  const Ref<SoundOGG> music = Find(piece.value_or(bgm));
  // For an intro this asks about the piece behind it, so a main theme under way isn't started
  // over.
  if (music->GetState() == SoundOGG::PLAYING) return;
  StopBgm();
  piece ? SoundPlayer::GetInstance().Play(music, *Find(bgm))
        : SoundPlayer::GetInstance().Play(music);
}

void SoundRequests::StopBgm() {
  for (int bgm = 0; bgm < RESSND_BGM_END; bgm++) SoundPlayer::GetInstance().Stop(*Find(bgm));
  // A jingle leaves the course Steady at loudness 0, so music changed meanwhile stays silent until
  // the jingle is over.
  if (course_ == Steady) return;
  course_ = Steady;
  loudness_ = kLoud;
  SetMusicVolume();
}

void SoundRequests::FadeBgm() { course_ = Fading; }

void SoundRequests::PlaySe(SoundId se) {
  if (se < 0 || se >= RESSOUND_SND_END) return;  // a number from a table
  // A repeated request moves to the end and counts once.
  std::erase(requests_, se);
  requests_.push_back(se);
}

void SoundRequests::PlayJingle(SoundId jingle) {
  constexpr int kPause = 20;
  if (volumes_.effects == 0) return;  // nobody would hear why the music stops
  jingle_ = Find(jingle);
  jingleWait_ = kPause;
  // Ends a fade under way; otherwise TurnMusic would find loudness 0 and stop the music.
  course_ = Steady;
  loudness_ = 0;
  SetMusicVolume();
  PlaySe(jingle);
}

void SoundRequests::PlaySeFinal() {
  constexpr int kPause = 51;  // more than a frame
  constexpr size_t kMostAtOnce = 2;
  const int64_t now = host::Host::Get().GetClock().Elapsed();
  std::erase_if(requests_, [&](SoundId se) { return now < nextStart_[se]; });
  // Of five requests this starts at index 3, of one at 0; the minimum keeps the unsigned
  // difference from wrapping.
  for (size_t i = requests_.size() - std::min(requests_.size(), kMostAtOnce); i < requests_.size();
       i++) {
    nextStart_[requests_[i]] = now + kPause;
    SoundPlayer::GetInstance().Play(Find(requests_[i]));
  }
  requests_.clear();
  WatchJingle();
  TurnMusic();
}

void SoundRequests::WatchJingle() {
  // The wait shrinks only while the jingle isn't playing, so the music rises at the 21st such
  // check.
  if (!jingle_ || jingle_->GetState() == SoundOGG::PLAYING || jingleWait_-- > 0) return;
  jingle_ = nullptr;
  course_ = Rising;
}

void SoundRequests::TurnMusic() {
  if (course_ == Steady) return;
  loudness_ = std::clamp(loudness_ + course_, 0, kLoud);
  if (course_ == Fading && loudness_ == 0) return StopBgm();
  if (loudness_ == kLoud) course_ = Steady;
  SetMusicVolume();
}

void SoundRequests::SetVolumes(const Volumes& volumes) {
  volumes_ = volumes;
  SetMusicVolume();
  SetVolume(TYPE_SE, volumes_.effects, volumes_.effects * kVolumePerLevel);
}

void SoundRequests::SetMusicVolume() const {
  // Level 3 at half loudness gives 3 * 51 * 10 / 20 = 76.
  SetVolume(TYPE_BGM, volumes_.music, volumes_.music * kVolumePerLevel * loudness_ / kLoud);
}

}  // namespace brothwick
