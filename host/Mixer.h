#pragma once

#include <array>
#include <mutex>
#include <vector>

#include "host/Audio.h"

namespace brothwick::host {

class VorbisStream;

// Adds up what plays on all ports. Sounds are decoded while they play, so that long music takes
// neither time to load nor memory. The sound card renders from a thread of its own.
class Mixer : public Audio {
 public:
  static constexpr int kSampleRate = 44'100;

  Mixer();
  ~Mixer() override;

  std::shared_ptr<Clip> Load(std::span<const uint8_t> ogg) override;
  void Play(int port, std::shared_ptr<Clip> clip, bool loop) override;
  void PlayNext(int port, std::shared_ptr<Clip> loop) override;
  void Stop(int port) override;
  bool IsPlaying(int port) override;
  void SetVolume(int port, float volume) override;
  void Suspend(bool suspended) override;

  // Fills the buffer with the next samples, left and right in turn.
  void Render(std::span<float> stereo);

 private:
  struct Voice;
  void Release(int port);

  std::mutex mutex_;
  std::vector<Voice> voices_;
  std::array<float, kPorts> volumes_;
  bool suspended_ = false;
};

}  // namespace brothwick::host
