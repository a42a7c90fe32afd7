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

// Four sounds play at a time, each on a port of its own. Without a sound card all of it is silence.
class Audio {
 public:
  static constexpr int kPorts = 4;

  virtual ~Audio() = default;

  virtual std::shared_ptr<Clip> Load(std::span<const uint8_t> ogg) = 0;  // none when unreadable
  virtual void Play(int port, std::shared_ptr<Clip> clip, bool loop) = 0;
  virtual void Stop(int port) = 0;
  virtual bool IsPlaying(int port) = 0;
  virtual void SetVolume(int port, float volume) = 0;  // 0 to 1
  virtual void Suspend(bool suspended) = 0;
};

}  // namespace brothwick::host
