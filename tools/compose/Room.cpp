#include "tools/compose/Room.h"

namespace brothwick::compose {
namespace {

constexpr double kFade = 0.8;  // seconds until an echo is 60 dB softer
constexpr float kLowShare = 0.035F, kDullness = 0.35F;
// In samples. They have no common factors and are many, or some notes would ring louder than
// others.
constexpr int kWays[] = {1031, 1153, 1277, 1399, 1523, 1657, 1789, 1931,
                         2083, 2239, 2393, 2557, 2729, 2909, 3089, 3271};

}  // namespace

Room::Room() {
  for (const int way : kWays) {
    walls_.push_back({Samples(way), ToFactor(-60 * way / (kFade * kSampleRate))});
  }
}

std::array<float, 2> Room::Answer(float sound) {
  low_ += kLowShare * (sound - low_);
  float sum = 0;
  for (Wall& wall : walls_) {
    wall.echo += (1 - kDullness) * (wall.way[wall.next] * wall.keeps - wall.echo);
    sum += wall.echo;
  }
  const float shared = sum * 2 / static_cast<float>(walls_.size());
  std::array<float, 2> answer{};
  for (size_t i = 0; i < walls_.size(); i++) {
    Wall& wall = walls_[i];
    answer[i % 2] += i % 4 < 2 ? wall.echo : -wall.echo;
    wall.way[wall.next] = sound - low_ + wall.echo - shared;  // every wall answers all others
    wall.next = (wall.next + 1) % wall.way.size();
  }
  return answer;
}

}  // namespace brothwick::compose
