/*
 * Encodes a sound to Ogg Vorbis in memory, and plays such a file back through the game's mixer to
 * get its samples. Samples pass through the encoder in chunks and become blocks, packets and then
 * pages, which are appended to one string. The headers must come first and an empty chunk last.
 */
#include "tools/compose/OggFile.h"

#include <algorithm>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

#include "host/Mixer.h"

namespace brothwick::compose {
namespace {

constexpr float kQuality = 0.4F;

// Encodes a sound. Everything that the library keeps for it goes when this does.
class Encoder {
 public:
  // Each step builds on an earlier one: the state needs the info, the block needs the state. The
  // stream's number is fixed, since a random one would change the bytes of every page.
  explicit Encoder(int channels) {
    vorbis_info_init(&info_);
    vorbis_encode_init_vbr(&info_, channels, kSampleRate, kQuality);
    vorbis_comment_init(&comment_);
    vorbis_analysis_init(&state_, &info_);
    vorbis_block_init(&state_, &block_);
    ogg_stream_init(&stream_, 1);
  }
  // Clears in the reverse order, as the state still refers to the info.
  ~Encoder() {
    ogg_stream_clear(&stream_);
    vorbis_block_clear(&block_);
    vorbis_dsp_clear(&state_);
    vorbis_comment_clear(&comment_);
    vorbis_info_clear(&info_);
  }
  // A copy would share the library's pointers and free them twice.
  Encoder(const Encoder&) = delete;

  std::string Encode(const Sound& sound) {
    WriteHead();
    constexpr size_t kChunk = 4096;
    for (size_t done = 0; done < sound.Length(); done += kChunk) {
      const size_t count = std::min(kChunk, sound.Length() - done);
      // Room is asked for a whole chunk, but Analyse reports how much was filled: 10000 samples go
      // in as 4096, 4096 and 1808.
      float** buffer = vorbis_analysis_buffer(&state_, kChunk);
      for (const Samples& channel : sound.channels) {
        std::copy_n(channel.begin() + static_cast<ptrdiff_t>(done), count, *buffer++);
      }
      Analyse(static_cast<int>(count));
    }
    // Zero samples mark the end of the stream; without this the last blocks and the unfinished
    // page would stay in the library.
    Analyse(0);  // nothing more
    return file_;
  }

 private:
  void WriteHead() {
    ogg_packet packets[3];
    vorbis_analysis_headerout(&state_, &comment_, &packets[0], &packets[1], &packets[2]);
    for (ogg_packet& packet : packets) ogg_stream_packetin(&stream_, &packet);
    // Flushing ends the page early, because the format wants audio to begin on a new one.
    ogg_page page;
    while (ogg_stream_flush(&stream_, &page) != 0) Write(page);
  }

  void Analyse(int samples) {
    vorbis_analysis_wrote(&state_, samples);
    while (vorbis_analysis_blockout(&state_, &block_) == 1) {
      vorbis_analysis(&block_, nullptr);
      vorbis_bitrate_addblock(&block_);
      ogg_packet packet;
      while (vorbis_bitrate_flushpacket(&state_, &packet) != 0) {
        ogg_stream_packetin(&stream_, &packet);
        ogg_page page;
        while (ogg_stream_pageout(&stream_, &page) != 0) Write(page);
      }
    }
  }

  // The page points into memory of the stream that later calls reuse, so it is copied at once.
  void Write(const ogg_page& page) {
    file_.append(reinterpret_cast<const char*>(page.header), page.header_len);
    file_.append(reinterpret_cast<const char*>(page.body), page.body_len);
  }

  std::string file_;
  vorbis_info info_;
  vorbis_comment comment_;
  vorbis_dsp_state state_;
  vorbis_block block_;
  ogg_stream_state stream_;
};

}  // namespace

std::string MakeOgg(const Sound& sound) {
  return Encoder(static_cast<int>(sound.channels.size())).Encode(sound);
}

Sound Listen(const std::string& ogg) {
  host::Mixer mixer;
  const auto clip = mixer.Load({reinterpret_cast<const uint8_t*>(ogg.data()), ogg.size()});
  if (!clip) throw std::runtime_error("the game cannot play this file");
  constexpr bool loops = false;
  mixer.Play(0, clip, loops);
  Sound heard{{{}, {}}};
  std::array<float, 2 * kBuffer> buffer;
  while (mixer.IsPlaying(0)) {
    mixer.Render(buffer);
    // The mixer's output alternates left and right. Every round adds kBuffer samples to both
    // channels, so the length is a multiple of 64.
    for (size_t i = 0; i < buffer.size(); i++) heard.channels[i % 2].push_back(buffer[i]);
  }
  return heard;
}

}  // namespace brothwick::compose
