#pragma once

#include <array>
#include <memory>
#include <optional>

#include "host/Audio.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum SoundType : int { TYPE_BGM = 0, TYPE_SE = 1 };

// A sound of the game: music or an effect. Without data it is silence.
class SoundOGG {
 public:
  enum State : int { NO_DATA = 0, PLAYING = 2, PAUSED = 3 };

  SoundOGG() = default;
  explicit SoundOGG(const ByteArray& file);

  State GetState() const;
  SoundType GetSoundType() const { return type_; }
  void SetSoundType(SoundType type) { type_ = type; }
  bool IsLoop() const { return loop_; }
  void SetLoop(bool loop) { loop_ = loop; }  // counts from the next Play

  const String& GetName() const { return name_; }
  void SetName(StringView name) { name_ = name; }

 private:
  friend class SoundPlayer;
  std::shared_ptr<host::Clip> clip_;
  SoundType type_ = TYPE_SE;
  bool loop_ = false;
  String name_;
};

// Plays sounds on a few ports. When all are taken, what loops pushes out music that plays once, and
// both push out effects. Volume and mute are kept for music and effects apart. Main thread only.
class SoundPlayer {
 public:
  static constexpr int MAX_VOLUME = 255;

  static SoundPlayer& GetInstance();

  void Play(const Ref<SoundOGG>& sound);  // from its start, even when it is playing
  // Plays the intro first. Both count as the loop.
  void Play(const Ref<SoundOGG>& loop, const SoundOGG& intro);
  void Stop(const SoundOGG& sound);
  bool IsPlaying(const SoundOGG& sound) const;

  // These also reach what is playing. A muted effect doesn't even start; muted music goes on
  // unheard.
  void SetVolume(SoundType type, int volume);
  void SetMute(SoundType type, bool mute);

  // For other editions: nothing in the program calls these.
  bool IsMute(SoundType type) const { return mutes_[type]; }

 private:
  std::optional<int> TakePort(const Ref<SoundOGG>& sound);
  int ChoosePort(const SoundOGG& sound) const;
  void ApplyVolumes();

  std::array<Ref<SoundOGG>, host::Audio::kPorts> ports_;  // what was started last on each
  std::array<int, 2> volumes_{127, 127};                  // by SoundType
  std::array<bool, 2> mutes_{};
};

}  // namespace brothwick
