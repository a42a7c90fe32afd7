/*
 * Loads outside bytes as a sound, plays it and mixes 10,000 samples, so that the bytes are put to
 * use and not only opened.
 */
#include "host/Mixer.h"
#include "tests/TestFile.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class SoundReader : public Reader {
  std::vector<ByteArray> MakeExamples() override { return {ReadTestFile("host/data/tone.ogg")}; }
  void Read(const ByteArray& bytes) override {
    host::Mixer mixer;
    const std::shared_ptr<host::Clip> clip = mixer.Load(bytes.Span());
    // A null clip is a refusal without an exception.
    if (!clip) return;
    mixer.Play(0, clip, true);
    std::vector<float> stereo(10'000);
    mixer.Render(stereo);
  }
};

const Registered<SoundReader> kRegistered("Sound");

}  // namespace
}  // namespace brothwick
