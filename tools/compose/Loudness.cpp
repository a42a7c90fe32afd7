/*
 * Turns samples into decibel figures. Apart from the peak, each measurement gets the power of
 * filtered windows from MeasureWindows, then either takes the largest or drops the soft ones and
 * averages the rest. Powers stay linear until ToLufs, because an average of decibels would not be
 * the average power.
 */
#include "tools/compose/Loudness.h"

#include <algorithm>
#include <functional>
#include <numbers>
#include <numeric>
#include <span>

namespace brothwick::compose {
namespace {

constexpr double kMoment = 0.1;

// A filter of second order.
struct Filter {
  double b0, b1, b2, a1, a2;
  // The memory between samples. It belongs to one channel, so MeasureWindows makes new filters for
  // each.
  double z1 = 0, z2 = 0;

  double operator()(double in) {
    const double out = b0 * in + z1;
    z1 = b1 * in - a1 * out + z2;
    z2 = b2 * in - a2 * out;
    return out;
  }
};

// The two filters of ITU-R BS.1770: the head lifts high notes, the ear ignores the lowest.
Filter MakeHead() {
  const double k = std::tan(std::numbers::pi * 1681.974450955533 / kSampleRate);
  const double high = std::pow(10, 3.999843853973347 / 20), band = std::pow(high, 0.4996667741545);
  const double damping = k / 0.7071752369554196, scale = 1 + damping + k * k;
  return {(high + band * damping + k * k) / scale, 2 * (k * k - high) / scale,
          (high - band * damping + k * k) / scale, 2 * (k * k - 1) / scale,
          (1 - damping + k * k) / scale};
}

Filter MakeEar() {
  const double k = std::tan(std::numbers::pi * 38.13547087602444 / kSampleRate);
  const double damping = k / 0.5003270373238773, scale = 1 + damping + k * k;
  return {1, -2, 1, 2 * (k * k - 1) / scale, (1 - damping + k * k) / scale};
}

// The power of every window, a new one beginning after each step. Windows last several steps.
std::vector<double> MeasureWindows(std::span<const Samples> channels, double window, double step) {
  const size_t stride = ToSamples(step), width = ToSamples(window);
  // The difference of two entries is the power of a window, so overlapping windows need no second
  // pass. One second, with windows of 0.4 and steps of 0.1, has 11 entries and 7 windows.
  std::vector<double> sums(channels[0].size() / stride + 1);  // of all power until each step
  for (const Samples& channel : channels) {
    Filter head = MakeHead(), ear = MakeEar();
    double sum = 0;
    for (size_t i = 0; i < channel.size(); i++) {
      const double heard = ear(head(channel[i]));
      sum += heard * heard;
      if ((i + 1) % stride == 0) sums[(i + 1) / stride] += sum;
    }
  }
  const double speakers = 2.0 / channels.size();
  const size_t steps = width / stride, last = sums.size() - 1;
  std::vector<double> powers;
  // A sound shorter than a window still gives one, divided by the full width as if silence
  // followed.
  for (size_t start = 0; start == 0 || start + steps <= last; start++) {
    powers.push_back(speakers * (sums[std::min(start + steps, last)] - sums[start]) / width);
  }
  return powers;
}

double ToLufs(double power) { return ToDecibels(power) - 0.691; }

// No windows give 0, which ToLufs turns into about -120.7.
double Average(const std::vector<double>& powers) {
  return std::accumulate(powers.begin(), powers.end(), 0.0) / std::max<size_t>(powers.size(), 1);
}

void RemoveBelow(std::vector<double>& powers, double lufs) {
  std::erase_if(powers, [&](double power) { return ToLufs(power) < lufs; });
}

}  // namespace

double MeasureLoudness(const Sound& sound) {
  std::vector<double> powers = MeasureWindows(sound.channels, 0.4, 0.1);
  RemoveBelow(powers, -70);
  // This limit is 10 below the average of what passed the first one, so that long silence does not
  // pull it down.
  RemoveBelow(powers, ToLufs(Average(powers)) - 10);
  return ToLufs(Average(powers));
}

double MeasureLoudestMoment(const Sound& sound) {
  return ToLufs(std::ranges::max(MeasureWindows(sound.channels, kMoment, 0.01)));
}

double MeasurePlaying(const Samples& part) {
  std::vector<double> powers = MeasureWindows({&part, 1}, kMoment, kMoment);
  RemoveBelow(powers, ToLufs(std::ranges::max(powers)) - 40);
  std::ranges::sort(powers, std::greater());
  // Keeps the loudest fifth, rounded up: 11 windows leave 3. The loudest always passes the limit
  // above, so at least one is left.
  powers.resize((powers.size() + 4) / 5);
  return ToLufs(Average(powers));
}

double MeasurePeak(const Sound& sound) {
  double peak = 0;
  for (const Samples& channel : sound.channels) {
    for (const float sample : channel) peak = std::max<double>(peak, std::abs(sample));
  }
  // ToDecibels takes a power, hence the square: a peak of 0.5 gives about -6 dB.
  return ToDecibels(peak * peak);
}

}  // namespace brothwick::compose
