#include "tools/compose/Desk.h"

#include <algorithm>
#include <numbers>

#include "tools/compose/Loudness.h"
#include "tools/compose/Room.h"

namespace brothwick::compose {
namespace {

constexpr double kStrokes = 13;  // dB by which they may stand out of their part
constexpr double kEcho = -26;    // dB; many walls answer
constexpr double kPeak = -4;     // dB; the last one is for what packing adds
constexpr size_t kGrip = 128;    // samples in which the limiter gets softer, and louder again

void Multiply(Sound& sound, float factor) {
  for (Samples& channel : sound.channels) {
    for (float& sample : channel) sample *= factor;
  }
}

// The smallest of all values up to kGrip away, then the average of as many: a smooth curve that is
// nowhere above the first.
Samples Soften(const Samples& factors, bool loop) {
  const ptrdiff_t length = static_cast<ptrdiff_t>(factors.size()), grip = kGrip;
  const auto near = [&](ptrdiff_t i) {
    return loop ? (i + length) % length : std::clamp<ptrdiff_t>(i, 0, length - 1);
  };
  Samples lowest(factors.size(), 1), soft(factors.size(), 1);
  for (ptrdiff_t i = 0; i < length; i++) {
    if (factors[i] == 1) continue;
    for (ptrdiff_t away = -grip; away <= grip; away++) {
      float& value = lowest[near(i + away)];
      value = std::min(value, factors[i]);
    }
  }
  double sum = 0;
  for (ptrdiff_t i = -grip; i <= grip; i++) sum += lowest[near(i)];
  for (ptrdiff_t i = 0; i < length; i++) {
    soft[i] = static_cast<float>(sum / (2 * grip + 1));
    sum += lowest[near(i + grip + 1)] - lowest[near(i - grip)];
  }
  return soft;
}

}  // namespace

void SetLevel(Samples& part, double lufs) {
  Sound sound{{std::move(part)}};
  Multiply(sound, ToFactor(lufs - MeasurePlaying(sound.channels[0])));
  Limit(sound, lufs + kStrokes);
  part = std::move(sound.channels[0]);
}

void AddPart(Sound& mix, const Samples& part, double place) {
  const double angle = (place + 1) * std::numbers::pi / 4;
  const auto left = static_cast<float>(std::cos(angle)),
             right = static_cast<float>(std::sin(angle));
  for (size_t i = 0; i < part.size(); i++) {
    mix.channels[0][i] += part[i] * left;
    mix.channels[1][i] += part[i] * right;
  }
}

void AddRoom(Sound& mix) {
  const float strength = ToFactor(kEcho);
  Room room;
  for (size_t i = 0; i < mix.Length(); i++) {
    const auto [left, right] = room.Answer(mix.channels[0][i] + mix.channels[1][i]);
    mix.channels[0][i] += left * strength;
    mix.channels[1][i] += right * strength;
  }
}

void Cut(Sound& sound, size_t length) {
  for (Samples& channel : sound.channels) {
    for (size_t i = length; sound.loop && i < channel.size(); i++) {
      channel[i % length] += channel[i];
    }
    channel.resize(length);
  }
}

void Limit(Sound& sound, double peak) {
  if (MeasurePeak(sound) <= peak) return;
  const float highest = ToFactor(peak);
  Samples factors(sound.Length(), 1);
  for (const Samples& channel : sound.channels) {
    for (size_t i = 0; i < channel.size(); i++) {
      factors[i] = std::min(factors[i], highest / std::max(highest, std::abs(channel[i])));
    }
  }
  factors = Soften(factors, sound.loop);
  for (Samples& channel : sound.channels) {
    std::ranges::transform(channel, factors, channel.begin(), std::multiplies());
  }
}

void Master(Sound& sound, const Loudness& loudness) {
  for (int round = 0; round < 3; round++) {  // what the limiter took is given back
    Multiply(sound, ToFactor(loudness.lufs - loudness.measure(sound)));
    Limit(sound, kPeak);
  }
}

}  // namespace brothwick::compose
