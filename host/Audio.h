#pragma once

#include <cstdint>
#include <memory>
#include <span>

namespace brothwick::host {

// A sound in memory, ready to play.
class Clip {
 public:
  virtual ~Clip() = default;
};

// Four sounds play at a time, each on a port of its own.
class Audio {
 public:
  static constexpr int kPorts = 4;

  virtual ~Audio() = default;

  // An Ogg Vorbis file of 44,100 samples a second; none when it is anything else.
  virtual std::shared_ptr<Clip> Load(std::span<const uint8_t> ogg) = 0;
  virtual void Play(int port, std::shared_ptr<Clip> clip, bool loop) = 0;
  // Loops without a gap after what plays there, or at once.
  virtual void PlayNext(int port, std::shared_ptr<Clip> loop) = 0;
  virtual void Stop(int port) = 0;
  virtual bool IsPlaying(int port) = 0;
  virtual void SetVolume(int port, float volume) = 0;  // 0 to 1, also of what plays there next
  virtual void Suspend(bool suspended) = 0;
};

// Plays on the sound card. Without one nothing is heard, but every sound still takes its time.
std::unique_ptr<Audio> OpenSoundCard();

// Takes no time at all: what does not loop has ended as soon as it starts.
std::unique_ptr<Audio> MakeSilence();

}  // namespace brothwick::host
