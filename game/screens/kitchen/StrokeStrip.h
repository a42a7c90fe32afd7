#pragma once

#include <optional>

#include "game/player/cooking/Kneading.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
enum SebWindow : int;

// The strip below the noodle machine, with a light for every stroke: red for a bad one, gold for a
// good one, green for one that also brings soul points.
class StrokeStrip {
 public:
  StrokeStrip(Graphics& g, const Kneading& kneading) : g_(g), kneading_(kneading) {}

  void DrawFrame() const;

  static constexpr int kLightFrames = 3;  // of each stroke, until it shines in full
  void DrawLight(int stroke, int frame) const;
  void DrawPointer(int stroke, bool isLit) const;  // makes it larger
  // It flashes, and soul points rise out of it. Then they sparkle.
  static int GetRiseFrames();
  void DrawPoints(int stroke, int points, int frame) const;

  // A light that has left the strip.
  static Point GetPlace(int stroke);
  static void DrawChip(Graphics& g, Point place, bool isBad);

 private:
  SebWindow GetSheet(int stroke) const;

  Graphics& g_;
  const Kneading& kneading_;
};

}  // namespace brothwick
