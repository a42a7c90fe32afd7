#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "game/sound/SoundIds.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class ResourceManager;
class SoundOGG;

// What the game wants to be heard. One piece of music plays at a time. Effects are collected while
// a frame is updated, so that a crowd doesn't drown itself.
class SoundRequests {
 public:
  static SoundRequests& GetInstance();

  void SetSounds(Ref<ResourceManager> pack);  // until then nothing is heard
  const Ref<ResourceManager>& GetSounds() const { return resSound_; }

  // Goes on where it is when it plays already. An intro leads into its piece.
  void PlayBgm(SoundId bgm);
  void StopBgm();
  void FadeBgm();  // the same, within a second

  void PlaySe(SoundId se);
  // A short piece for which the music falls silent, until a second after its end.
  void PlayJingle(SoundId jingle);
  bool IsMusicSilenced() const { return jingle_ != nullptr; }

  // Ends each frame's update. The two latest requests are heard, and none that has only just begun.
  void PlaySeFinal();

  struct Volumes {
    int music = 0, effects = 0;  // from 0 to 5
  };
  void SetVolumes(const Volumes& volumes);

 private:
  Ref<SoundOGG> Find(int sound) const;
  void WatchJingle();
  void TurnMusic();
  void SetMusicVolume() const;

  Ref<ResourceManager> resSound_;
  Volumes volumes_;

  std::vector<SoundId> requests_;                      // the latest at the end
  std::array<int64_t, RESSOUND_SND_END> nextStart_{};  // not before, in milliseconds
  Ref<SoundOGG> jingle_;
  int jingleWait_ = 0;  // frames

  static constexpr int kLoud = 20;  // frames between silence and what the player wants
  int loudness_ = kLoud;            // of the music, now
  enum { Fading = -1, Steady, Rising } course_ = Steady;
};

inline void PlayBgm(SoundId bgm) { SoundRequests::GetInstance().PlayBgm(bgm); }
inline void PlaySe(SoundId se) { SoundRequests::GetInstance().PlaySe(se); }
inline void PlayJingle(SoundId jingle) { SoundRequests::GetInstance().PlayJingle(jingle); }

}  // namespace brothwick
