/*
 * Checks a finished file by decoding it and measuring what comes out, since lossy encoding can
 * change levels and peaks. Hear comes first: it compares the length with the recording and cuts
 * off the padding, so that the later checks see the true end. Each check passes its result to
 * Expect, which reports a failure at the line where the song or effect is written. The targets of
 * LoudnessOf also serve the recording, so both sides measure in the same way.
 */
#include "tools/compose/Quality.h"

#include <algorithm>
#include <iomanip>
#include <sstream>
#include <stdexcept>

#include "tools/compose/Loudness.h"
#include "tools/compose/OggFile.h"

namespace brothwick::compose {
namespace {

constexpr double kHighestPeak = -3;  // dB
// Eight bars of four beats.
constexpr int kSectionBeats = 8 * 4;

void Expect(bool good, const Line& source, const std::string& what, double value) {
  if (good) return;
  std::ostringstream text;
  // Three significant digits: -23.456 is shown as -23.5.
  text << what << ": " << std::setprecision(3) << value;
  source.Fail(text.str());
}

void CheckLoudness(const Sound& heard, const Loudness& loudness, const Line& source) {
  const double lufs = loudness.measure(heard);
  // The target comes with its own way of measuring; the result may be less than 1 dB off on either
  // side.
  Expect(std::abs(lufs - loudness.lufs) < 1, source,
         "the loudness is wrong, its strokes may be too hard", lufs);
  const double peak = MeasurePeak(heard);
  Expect(peak <= kHighestPeak, source, "the peak is too high", peak);
}

Sound Hear(const std::string& ogg, const Sound& recorded, const Line& source) {
  Sound heard = Listen(ogg);
  // Computed as doubles, because the difference of unsigned lengths would wrap when samples were
  // lost. A recording of 1000 samples may come back as 1024, with 24 more.
  const double more = static_cast<double>(heard.Length()) - static_cast<double>(recorded.Length());
  Expect(more >= 0 && more <= kBuffer, source, "samples were added or lost", more);
  for (Samples& channel : heard.channels) channel.resize(recorded.Length());
  return heard;
}

// Eight bars must not be much louder or softer than others.
void CheckSections(const Song& song, const Sound& heard) {
  // At tempo 120 this is 32 * 60 / 120 = 16 seconds. A shorter rest at the end is not compared.
  const size_t length = ToSamples(kSectionBeats * 60.0 / song.tempo);
  // Start values that the first section replaces. If no whole section fits, the difference is -100
  // and the check passes.
  double softest = 0, loudest = -100;
  for (size_t start = 0; start + length <= heard.Length(); start += length) {
    Sound section;
    for (const Samples& channel : heard.channels) {
      section.channels.emplace_back(channel.begin() + start, channel.begin() + start + length);
    }
    const double lufs = MeasureLoudness(section);
    softest = std::min(softest, lufs);
    loudest = std::max(loudest, lufs);
  }
  Expect(loudest - softest <= 2, song.head, "its sections differ by more than 2 dB",
         loudest - softest);
}

// From the last sample to the first there is no larger step than around them.
void CheckSeam(const Song& song, const Sound& heard) {
  constexpr size_t kAround = kSampleRate / 100;
  for (const Samples& channel : heard.channels) {
    // The jump into sample i from the one before. The remainders make step(size) the jump from the
    // last sample to the first; i must be at least 1, or i - 1 would wrap.
    const auto step = [&](size_t i) {
      return std::abs(channel[i % channel.size()] - channel[(i - 1) % channel.size()]);
    };
    float largest = 0;
    for (size_t i = 1; i < kAround; i++) {
      largest = std::max({largest, step(i), step(channel.size() - i)});
    }
    const float seam = step(channel.size());
    Expect(seam <= largest, song.head, "the loop has a seam", seam);
  }
}

// An intro sounds until its loop begins.
void CheckEnd(const Song& song, const Sound& heard) {
  Sound end;
  for (const Samples& channel : heard.channels) {
    // As long as one window of MeasureLoudestMoment. The sound must last at least that long.
    end.channels.emplace_back(channel.end() - ToSamples(0.1), channel.end());
  }
  const double lufs = MeasureLoudestMoment(end);
  Expect(lufs > -40, song.head, "it falls silent before its loop", lufs);
}

// The time until a tenth of the peak is reached, in ms.
double MeasureAttack(const Sound& heard) {
  // 20 dB below the peak is a tenth of its amplitude.
  const float tenth = ToFactor(MeasurePeak(heard) - 20);
  const Samples& samples = heard.channels[0];
  const auto start = std::ranges::find_if(samples, [&](float s) { return std::abs(s) >= tenth; });
  return 1000.0 * (start - samples.begin()) / kSampleRate;
}

}  // namespace

// The level of a song shifts the target of its kind: a loop with level -2 aims at -25 LUFS.
Loudness LoudnessOf(const Song& song) {
  switch (song.kind) {
    case Kind::Loop: return {MeasureLoudness, -23.0 + song.level};
    case Kind::Intro: return {MeasureLoudestMoment, -17.0 + song.level};
    case Kind::Jingle: return {MeasureLoudestMoment, -14.0 + song.level};
  }
  throw std::logic_error("a song of no kind");
}

Loudness LoudnessOf(const Effect& effect) { return {MeasureLoudestMoment, -13.0 + effect.level}; }

void Check(const Song& song, const Sound& recorded, const std::string& ogg) {
  const Sound heard = Hear(ogg, recorded, song.head);
  CheckLoudness(heard, LoudnessOf(song), song.head);
  if (song.kind == Kind::Intro) CheckEnd(song, heard);
  // Jingles and intros end here; only a loop is followed by itself and needs even sections.
  if (song.kind != Kind::Loop) return;
  CheckSections(song, heard);
  CheckSeam(song, heard);
}

void Check(const Effect& effect, const Sound& recorded, const std::string& ogg) {
  const Sound heard = Hear(ogg, recorded, effect.head);
  // An effect without steps is silent and could not meet a target, but its length has been checked
  // above.
  if (effect.steps.empty()) return;
  CheckLoudness(heard, LoudnessOf(effect), effect.head);
  const double attack = MeasureAttack(heard);
  Expect(attack <= 6, effect.head, "it starts too late, after milliseconds", attack);
}

}  // namespace brothwick::compose
