/*
 * Makes no sound but records for each port its clip, its volume and how often Play was called, for
 * tests to read. A clip stays until Stop or another Play, so IsPlaying doesn't depend on time.
 */
#pragma once

#include <array>

#include "host/Audio.h"
#include "tests/TestHost.h"

namespace brothwick {

// Plays everything until it is told to stop, and says what is heard.
class EndlessAudio : public host::Audio {
 public:
  struct Port {
    std::shared_ptr<host::Clip> clip;
    float volume = 0;
    int starts = 0;
  };
  std::array<Port, kPorts> ports;

  std::shared_ptr<host::Clip> Load(std::span<const uint8_t>) override {
    return std::make_shared<host::Clip>();
  }
  void Play(int port, std::shared_ptr<host::Clip> clip, bool) override {
    ports[port].clip = std::move(clip);
    ports[port].starts++;
  }
  // Nothing is queued, since the present clip never ends by itself.
  void PlayNext(int, std::shared_ptr<host::Clip>) override {}
  void Stop(int port) override { ports[port].clip = nullptr; }
  bool IsPlaying(int port) override { return ports[port].clip != nullptr; }
  void SetVolume(int port, float volume) override { ports[port].volume = volume; }
  void Suspend(bool) override {}
};

struct AudioHost : TestHost {
  EndlessAudio audio;
  host::Audio& GetAudio() override { return audio; }
};

}  // namespace brothwick
