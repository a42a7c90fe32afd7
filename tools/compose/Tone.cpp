/*
 * Mixes one synthetic sound into samples that exist already: AddTone takes each value from a sine
 * or from Wind's filtered noise and scales it by the envelope of StrengthAt.
 */
#include "tools/compose/Tone.h"

#include <algorithm>
#include <numbers>
#include <random>

namespace brothwick::compose {
namespace {

constexpr double kRelease = 0.01;  // seconds in which a steady tone ends
constexpr double kFade = 6.9;      // a fading one has lost 60 dB when it ends

// Noise around a pitch.
class Wind {
 public:
  double Blow(double pitch) {
    constexpr double kWidth = 0.7, kStrength = 0.7;
    // From 0.16 of the sample rate upwards the pitch is held, so speed stays below 1 (2 sin 0.16π
    // is about 0.96).
    const double speed = 2 * std::sin(std::numbers::pi * std::min(pitch / kSampleRate, 0.16));
    low_ += speed * band_;
    const double high = white_(chance_) - low_ - kWidth * band_;
    band_ += speed * high;
    return kStrength * band_ / std::sqrt(speed);  // a low band holds less of the noise
  }

 private:
  std::minstd_rand chance_{1};
  std::uniform_real_distribution<double> white_{-1, 1};
  double low_ = 0, band_ = 0;
};

double StrengthAt(const Tone& tone, double time) {
  // A swell of 0 starts at full strength: even 0 / 0 at the first sample gives 1, since std::min
  // keeps its first argument when compared with NaN.
  const double swell = std::min(1.0, time / tone.swell);
  const double rest = std::min(1.0, (tone.length - time) / kRelease);
  return swell * rest * (tone.steady ? 1 : std::exp(-kFade * time / tone.length));
}

}  // namespace

void AddTone(Samples& samples, const Tone& tone) {
  const size_t start = ToSamples(tone.start), length = ToSamples(tone.length);
  const double glide = tone.pitch.second / tone.pitch.first;
  // Summed up step by step, so that a gliding pitch leaves no jumps in the wave.
  double phase = 0;
  Wind wind;
  for (size_t i = 0; i < length && start + i < samples.size(); i++) {
    // Glides by equal ratios: from 200 to 800 Hz, halfway is 400.
    const double pitch = tone.pitch.first * std::pow(glide, static_cast<double>(i) / length);
    phase += 2 * std::numbers::pi * pitch / kSampleRate;
    const double wave = tone.noise ? wind.Blow(pitch) : std::sin(phase);
    const double strength = tone.strength * StrengthAt(tone, static_cast<double>(i) / kSampleRate);
    samples[start + i] += static_cast<float>(wave * strength);
  }
}

}  // namespace brothwick::compose
