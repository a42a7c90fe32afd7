/*
 * Decodes Ogg Vorbis clips from memory while they play and adds them up into one stereo buffer.
 * Play and PlayNext open a decoder and hand it to a voice in the shared list; Render, called from
 * the sound thread, draws samples from each voice and is what finally removes it. Stopping only
 * parts a voice from its port, and the next Render fades it out. One mutex guards voices, volumes
 * and the suspended flag, and decoders are opened before it is taken, so that Render waits as
 * briefly as possible.
 */
#include "host/Mixer.h"

#include <algorithm>
#include <vorbis/vorbisfile.h>

namespace brothwick::host {
namespace {

struct OggClip : Clip {
  std::vector<uint8_t> file;
};

constexpr int kNoPort = -1;

}  // namespace

// One run through a clip.
class VorbisStream {
 public:
  // The decoder keeps `this` as its data source, so a stream must stay at its address: it cannot
  // be copied, and voices hold it by pointer. The shared clip keeps the bytes alive for as long as
  // the stream reads them.
  explicit VorbisStream(std::shared_ptr<const OggClip> clip) : clip_(std::move(clip)) {
    const ov_callbacks memory{
        .read_func = Read, .seek_func = Seek, .close_func = nullptr, .tell_func = Tell};
    isOpen_ = ov_open_callbacks(this, &decoder_, nullptr, 0, memory) == 0;
  }
  ~VorbisStream() {
    if (isOpen_) ov_clear(&decoder_);
  }
  VorbisStream(const VorbisStream&) = delete;

  // Nothing here resamples, so a clip at another rate would play at the wrong speed and pitch.
  bool IsPlayable() { return isOpen_ && ov_info(&decoder_, -1)->rate == Mixer::kSampleRate; }

  struct Samples {
    const float* left;
    const float* right;
    int count;  // 0 at the end
  };
  // The pointers lead into the decoder's own buffers and hold only until the next call. Fewer
  // samples than asked for are normal, so Render calls in a loop. Errors other than a hole count
  // as the end.
  Samples Next(int atMost) {
    float** channels = nullptr;
    int link = 0;
    long count;
    do {
      count = ov_read_float(&decoder_, &channels, atMost, &link);
    } while (count == OV_HOLE);  // some samples were lost; the next ones are good
    if (count <= 0) return {nullptr, nullptr, 0};
    const bool mono = ov_info(&decoder_, link)->channels == 1;
    // A mono clip gives its one channel to both sides.
    return {channels[0], channels[mono ? 0 : 1], static_cast<int>(count)};
  }
  bool Rewind() { return ov_pcm_seek(&decoder_, 0) == 0; }

 private:
  static VorbisStream& Of(void* source) { return *static_cast<VorbisStream*>(source); }

  static size_t Read(void* to, size_t size, size_t count, void* source) {
    VorbisStream& stream = Of(source);
    // Seek keeps the position within 0 and the file's size, so this subtraction cannot wrap. At
    // the end the length is 0, which the decoder takes as the end of the file.
    const size_t length = std::min(size * count, stream.clip_->file.size() - stream.position_);
    std::copy_n(stream.clip_->file.begin() + stream.position_, length, static_cast<uint8_t*>(to));
    stream.position_ += length;
    return length / size;
  }
  static int Seek(void* source, ogg_int64_t offset, int whence) {
    VorbisStream& stream = Of(source);
    const auto size = static_cast<ogg_int64_t>(stream.clip_->file.size());
    if (whence == SEEK_CUR) offset += static_cast<ogg_int64_t>(stream.position_);
    if (whence == SEEK_END) offset += size;
    if (offset < 0 || offset > size) return -1;
    stream.position_ = static_cast<size_t>(offset);
    return 0;
  }
  static long Tell(void* source) { return static_cast<long>(Of(source).position_); }

  std::shared_ptr<const OggClip> clip_;
  size_t position_ = 0;
  OggVorbis_File decoder_{};
  bool isOpen_ = false;
};

struct Mixer::Voice {
  int port;  // kNoPort once it was stopped: it fades out, since a sudden end would click
  std::unique_ptr<VorbisStream> stream, next;
  bool loop;
  float volume;  // as last heard
};

Mixer::Mixer() { volumes_.fill(1); }
Mixer::~Mixer() = default;

std::shared_ptr<Clip> Mixer::Load(std::span<const uint8_t> ogg) {
  auto clip = std::make_shared<OggClip>();
  clip->file.assign(ogg.begin(), ogg.end());
  // A trial stream reads the headers here, so that bad data shows as null at loading and not
  // during play.
  if (!VorbisStream(clip).IsPlayable()) return nullptr;
  return clip;
}

void Mixer::Play(int port, std::shared_ptr<Clip> clip, bool loop) {
  auto stream = std::make_unique<VorbisStream>(std::static_pointer_cast<OggClip>(std::move(clip)));
  const std::lock_guard lock(mutex_);
  Release(port);
  // The voice starts at the port's present volume, so it does not fade in, while the released one
  // fades out beside it.
  voices_.push_back({port, std::move(stream), nullptr, loop, volumes_.at(port)});
}

void Mixer::PlayNext(int port, std::shared_ptr<Clip> loop) {
  auto next = std::make_unique<VorbisStream>(std::static_pointer_cast<OggClip>(std::move(loop)));
  const std::lock_guard lock(mutex_);
  const auto playing = std::ranges::find(voices_, port, &Voice::port);
  if (playing == voices_.end()) {
    voices_.push_back({port, std::move(next), nullptr, true, volumes_.at(port)});
  } else {
    // The change comes when the present clip reaches its end, also when that clip loops. A second
    // call before then replaces the one that waits.
    playing->next = std::move(next);
  }
}

void Mixer::Stop(int port) {
  const std::lock_guard lock(mutex_);
  Release(port);
}

void Mixer::Release(int port) {
  for (Voice& voice : voices_) {
    if (voice.port == port) voice.port = kNoPort;
  }
}

bool Mixer::IsPlaying(int port) {
  const std::lock_guard lock(mutex_);
  return std::any_of(voices_.begin(), voices_.end(),
                     [port](const Voice& voice) { return voice.port == port; });
}

void Mixer::SetVolume(int port, float volume) {
  const std::lock_guard lock(mutex_);
  // Only the goal is stored; Render moves each voice towards it.
  volumes_.at(port) = volume;
}

void Mixer::Suspend(bool suspended) {
  const std::lock_guard lock(mutex_);
  suspended_ = suspended;
}

void Mixer::Render(std::span<float> stereo) {
  std::fill(stereo.begin(), stereo.end(), 0.0F);
  const std::lock_guard lock(mutex_);
  // The buffer is already silent here, and no voice advances, so all go on later from where they
  // were.
  if (suspended_) return;

  const int frames = static_cast<int>(stereo.size() / 2);
  std::erase_if(voices_, [&](Voice& voice) {
    // A new volume is reached in the course of one buffer.
    const float target = voice.port == kNoPort ? 0 : volumes_[voice.port];
    // From volume 1 to 0 over 512 frames, each frame takes off 1/512.
    const float step = (target - voice.volume) / static_cast<float>(frames);
    bool heardSinceRewind = true;
    for (int done = 0; done < frames;) {
      const VorbisStream::Samples samples = voice.stream->Next(frames - done);
      if (samples.count == 0 && voice.next) {
        voice.stream = std::move(voice.next);
        voice.loop = true;
        continue;
      }
      if (samples.count == 0) {
        // A clip that gives nothing even after a rewind is dropped; otherwise this loop would
        // never end.
        if (!voice.loop || !heardSinceRewind || !voice.stream->Rewind()) return true;
        heardSinceRewind = false;
        continue;
      }
      heardSinceRewind = true;
      for (int i = 0; i < samples.count; i++, done++) {
        voice.volume += step;
        stereo[2 * done] += samples.left[i] * voice.volume;
        stereo[2 * done + 1] += samples.right[i] * voice.volume;
      }
    }
    // Setting the goal exactly removes the rounding errors of the many small steps.
    voice.volume = target;
    return voice.port == kNoPort;
  });
}

}  // namespace brothwick::host
