#include "game/drawing/LibFpsBoost.h"

#include <array>
#include <numeric>

#include "host/Clock.h"
#include "host/Host.h"
#include "runtime/compat/Vector.h"

namespace brothwick {
namespace {

constexpr int kWindow = 1000;                                       // milliseconds
constexpr int kFullSpeed = 18, kHalfSpeed = 13, kWantedSpeed = 20;  // frames a second

struct Measurement {
  int64_t nextTime = 0;
  int fpsCount = 0;
  std::array<int, 5> fpsAve{};  // of the latest windows, a ring
  int fpsAveFocus = 0;
};
Measurement measurement;

// The steps of each frame, over and over. They outlive the measurement, so a screen begins at the
// pace of the one before.
Vector<int> frameSkipList = {1};
int frameSkipCount = 0;

// Two steps in as many frames as it takes, spread evenly.
Vector<int> PlanSteps(int fps) {
  if (fps < kHalfSpeed) return {2};
  if (fps >= kFullSpeed) return {1};
  Vector<int> steps;
  const int doubled = (kWantedSpeed - fps) / 2;
  for (int i = 0; i < fps; i++) {
    steps.AddElement((i + 1) * doubled / fps > i * doubled / fps ? 2 : 1);
  }
  return steps;
}

}  // namespace

void Lib::InitFpsBoost() { measurement = {}; }

void Lib::CheckFpsBoost() {
  const int64_t now = host::Host::Get().GetClock().Elapsed();
  Measurement& m = measurement;
  if (now > m.nextTime + kWindow) m = {};  // the game has stood still, which isn't slow
  if (now <= m.nextTime) {
    m.fpsCount++;
    return;
  }
  m.nextTime = now + kWindow;
  m.fpsAve[m.fpsAveFocus] = std::exchange(m.fpsCount, 1);
  m.fpsAveFocus = (m.fpsAveFocus + 1) % m.fpsAve.size();
  const auto measured = m.fpsAve.size() - std::ranges::count(m.fpsAve, 0);
  if (measured == 0) return;
  frameSkipList = PlanSteps(std::accumulate(m.fpsAve.begin(), m.fpsAve.end(), 1) / measured);
  frameSkipCount = 0;
}

int Lib::GetFpsSkipNum() {
  frameSkipCount = (frameSkipCount + 1) % frameSkipList.Size();
  return frameSkipList[frameSkipCount];
}

}  // namespace brothwick
