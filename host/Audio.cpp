#include "host/Audio.h"

#include <SDL.h>
#include <array>
#include <future>
#include <iostream>

#include "host/Mixer.h"

namespace brothwick::host {
namespace {

// Opens the device aside, which may take a while: the first picture need not wait for the sound.
class SoundCard : public Mixer {
 public:
  SoundCard() : device_(std::async(std::launch::async, [this] { return FindDevice(); })) {}
  // Waits for the opening to finish, then closes the device while the Mixer base still exists,
  // since the callback renders from it.
  ~SoundCard() override { SDL_CloseAudioDevice(device_.get()); }

 private:
  SDL_AudioDeviceID FindDevice() {
    SDL_AudioDeviceID device = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 ? Open() : 0;
    if (device == 0) {
      std::cerr << "No sound: " << SDL_GetError() << '\n';
      // The dummy driver discards the samples but still asks for them at the usual pace, so sounds
      // run and end in time.
      if (SDL_AudioInit("dummy") == 0) device = Open();
    }
    // SDL opens a device paused; this starts the callbacks.
    SDL_PauseAudioDevice(device, 0);
    SDL_TLSCleanup();  // SDL frees what it keeps for a thread only where it has started it
    return device;
  }

  SDL_AudioDeviceID Open() {
    const SDL_AudioSpec wanted{
        .freq = kSampleRate,
        .format = AUDIO_F32SYS,
        .channels = 2,
        .samples = 1024,
        .callback =
            [](void* mixer, Uint8* buffer, int size) {
              // The size comes in bytes: 1024 stereo frames are 8192 bytes, or 2048 floats.
              static_cast<SoundCard*>(mixer)->Render(
                  {reinterpret_cast<float*>(buffer), size / sizeof(float)});
            },
        .userdata = this,
    };
    // With no room given for the obtained format, SDL converts by itself, and Render can count on
    // the wanted one.
    return SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  }

  std::future<SDL_AudioDeviceID> device_;
};

class Silence : public Audio {
 public:
  std::shared_ptr<Clip> Load(std::span<const uint8_t>) override { return std::make_shared<Clip>(); }
  // A sound that does not loop leaves the port idle at once. A port outside 0 to 3 throws, through
  // at().
  void Play(int port, std::shared_ptr<Clip>, bool loop) override { isLooping_.at(port) = loop; }
  void PlayNext(int port, std::shared_ptr<Clip>) override { isLooping_.at(port) = true; }
  void Stop(int port) override { isLooping_.at(port) = false; }
  bool IsPlaying(int port) override { return isLooping_.at(port); }
  void SetVolume(int, float) override {}
  void Suspend(bool) override {}

 private:
  std::array<bool, kPorts> isLooping_{};
};

}  // namespace

std::unique_ptr<Audio> OpenSoundCard() { return std::make_unique<SoundCard>(); }
std::unique_ptr<Audio> MakeSilence() { return std::make_unique<Silence>(); }

}  // namespace brothwick::host
