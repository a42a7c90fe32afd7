/*
 * Builds arcs, triangles and cut-out pictures from corners, while plain rectangles and repeating
 * pictures go straight to the Graphics. Arc puts the angles in rising order, a Figure collects
 * corners and the triangles between them, and its Draw sends both off in one call. Angles are in
 * degrees, and y grows downwards, so the sine is subtracted.
 */
#include "kit/framework/Shapes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "framework/app/Canvas.h"
#include "framework/render/Image.h"
#include "kit/runtime/MoreMath.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick::Shapes {
namespace {

// The way along an ellipse, counter-clockwise from the right.
class Arc {
 public:
  // A negative way is taken from its far end, so that it too runs upwards: from 30 by -90 becomes
  // 300 to 390. The end isn't wrapped and may lie beyond 360, but no more than one turn after the
  // start.
  Arc(float startAngle, float arcAngle) {
    const float way = std::clamp(arcAngle, -360.0f, 360.0f);
    start_ = std::fmod(way < 0 ? startAngle + way : startAngle, 360.0f);
    if (start_ < 0) start_ += 360;
    end_ = start_ + std::abs(way);
  }

  float GetStart() const { return start_; }
  float GetEnd() const { return end_; }

  // Calls back for every multiple of the step on the way, from the second one on, and for the end.
  template <class Visit>
  void Walk(float step, Visit visit) const {
    if (start_ == end_) return;
    // The first multiple after the start is left out, so the first stretch is longer than the
    // others. From 10 to 40 in steps of 8 the visits are 24, 32 and 40; a multiple that falls on
    // the end comes once, after the loop.
    int steps = Truncate((start_ + step) / step) + 1;
    const auto getAngle = [&] { return step * static_cast<float>(steps); };
    for (; getAngle() < end_; steps++) visit(getAngle());
    visit(end_);
  }

 private:
  float start_, end_;
};

// A figure as it grows, corner by corner.
struct Figure {
  std::vector<Graphics::Corner> corners;
  std::vector<uint32_t> triangles;

  // Each further corner makes a triangle with the one before and the first one of all.
  void AddToFan(const Graphics::Corner& corner) {
    const auto last = static_cast<uint32_t>(corners.size());
    corners.push_back(corner);
    if (last < 2) return;
    // The fourth corner, index 3, adds 0, 2, 3.
    for (const uint32_t index : {0u, last - 1, last}) triangles.push_back(index);
  }
  void Draw(Graphics& g, Ptr<Image> image, float x, float y) const {
    g.DrawPolygons(image, corners, triangles, Position{x, y});
  }
};

Position GetRim(float x, float y, float radiusX, float radiusY, float angle) {
  return {x + radiusX * FastMath::Cos(angle), y - radiusY * FastMath::Sin(angle)};
}

// Where the ray from the middle of a rectangle leaves it, from its top left corner.
Position LeaveRect(float width, float height, float angle) {
  const float cos = FastMath::Cos(angle), sin = FastMath::Sin(angle);
  // The ray stops at the side it meets first. A cosine or sine of zero gives infinity, and min
  // takes the other side, provided that width and height are above zero. At angle 0, 40 by 20
  // gives {40, 10}.
  const float way = std::min(width / 2 / std::abs(cos), height / 2 / std::abs(sin));
  return {width / 2 + way * cos, height / 2 - way * sin};
}

}  // namespace

void FillRectPoint(Graphics& g, float left, float top, float right, float bottom) {
  g.FillRect(left, top, right - left, bottom - top);
}

void DrawRectPoint(Graphics& g, float left, float top, float right, float bottom) {
  g.DrawRect2(left, top, right - left, bottom - top);
}

void ClearRect(Graphics& g, float x, float y, float width, float height) {
  // Kept so that the caller's colour is the same afterwards.
  const int color = g.GetColor();
  g.SetColor(Canvas::GetInstance().GetBackColor());
  g.FillRect(x, y, width, height);
  g.SetColor(color);
}

void FillRoundRect(Graphics& g, float x, float y, float width, float height, float radius) {
  const float size = radius * 2;
  // The top left corners of the circles on the far sides. Three strips fill the rest without
  // overlapping: 100 wide with radius 10 gives 10, 80 and 10. This fits only while the radius is
  // at most half of the shorter side.
  const float right = x + width - size, bottom = y + height - size;
  FillArc(g, x, y, size, size, 90, 90);
  FillArc(g, right, y, size, size, 0, 90);
  FillArc(g, right, bottom, size, size, 270, 90);
  FillArc(g, x, bottom, size, size, 180, 90);
  g.FillRect(x, y + radius, radius, height - size);
  g.FillRect(x + radius, y, width - size, height);
  g.FillRect(x + width - radius, y + radius, radius, height - size);
}

void FillTriangle(Graphics& g, float x1, float y1, float x2, float y2, float x3, float y3) {
  Figure triangle;
  for (const auto& [x, y] : {Position{x1, y1}, {x2, y2}, {x3, y3}}) triangle.AddToFan({x, y});
  triangle.Draw(g, nullptr, x1, y1);
}

void DrawArc(Graphics& g, float x, float y, float width, float height, float startAngle,
             float arcAngle, float lineWidth) {
  const Arc arc(startAngle, arcAngle);
  const float radiusX = width * 0.5f, radiusY = height * 0.5f;
  Figure ring;
  // Each angle adds two corners, the inner one first, so the line lies inside the ellipse's edge.
  const auto add = [&](float angle) {
    for (const float inset : {lineWidth, 0.0f}) {
      const Position rim =
          GetRim(x + radiusX, y + radiusY, radiusX - inset, radiusY - inset, angle);
      ring.corners.push_back({rim.x, rim.y});
    }
  };
  add(arc.GetStart());
  // Larger ellipses get finer steps: 50 by 50 gives 48 segments of 7.5 degrees.
  const float segments = std::trunc(((width + height) * 2 / 50 + 1) * 8 + 8);
  arc.Walk(360 / segments, [&](float angle) {
    // Must be taken before add: it is the inner corner of the previous pair, which two triangles
    // join to the new pair.
    const auto last = static_cast<uint32_t>(ring.corners.size()) - 2;
    add(angle);
    for (const uint32_t corner : {0, 1, 3, 0, 3, 2}) ring.triangles.push_back(last + corner);
  });
  ring.Draw(g, nullptr, x, y);
}

void DrawArc2(Graphics& g, float x, float y, float width, float height, float startAngle,
              float arcAngle) {
  DrawArc(g, x, y, width - 1, height - 1, startAngle, arcAngle, 1);
}

void FillArc(Graphics& g, float x, float y, float width, float height, float startAngle,
             float arcAngle) {
  const Arc arc(startAngle, arcAngle);
  const float radiusX = width * 0.5f, radiusY = height * 0.5f;
  Figure fan;
  const auto add = [&](float angle) {
    const Position rim = GetRim(x + radiusX, y + radiusY, radiusX, radiusY, angle);
    fan.AddToFan({rim.x, rim.y});
  };
  // The middle comes first because the triangles of a fan share their first corner. An empty arc
  // adds one more corner and so draws no triangle.
  fan.AddToFan({x + radiusX, y + radiusY});
  add(arc.GetStart());
  constexpr float kStep = 8;
  arc.Walk(kStep, add);
  fan.Draw(g, nullptr, x, y);
}

void DrawImageArc(Graphics& g, Ptr<Image> image, float x, float y, float startAngle,
                  float arcAngle) {
  const Rect whole = image ? Rect{0, 0, image->GetWidth(), image->GetHeight()} : Rect();
  DrawImageArc(g, image, x, y, whole, startAngle, arcAngle);
}

void DrawImageArc(Graphics& g, Ptr<Image> image, float x, float y, const Rect& part,
                  float startAngle, float arcAngle) {
  if (!image) return g.DrawImage(image, x, y);  // tells the log
  // The negation also turns away an angle that is not a number.
  if (part.Width <= 0 || part.Height <= 0 || !(std::abs(arcAngle) >= 0.1f)) return;
  const Arc arc(startAngle, arcAngle);

  // From the middle, along the border from corner to corner.
  const auto width = static_cast<float>(part.Width), height = static_cast<float>(part.Height);
  Figure fan;
  const auto add = [&](Position at) {
    fan.AddToFan(
        {x + at.x, y + at.y, static_cast<float>(part.X) + at.x, static_cast<float>(part.Y) + at.y});
  };
  add({width / 2, height / 2});
  add(LeaveRect(width, height, arc.GetStart()));
  const float slope = FastMath::Atan2(width, height);
  // Without the rectangle's corners, straight edges would cut them off. The end may lie past 360,
  // hence the second round: in a square, from 300 by 120 the border points are at 300, 315, 405
  // and 420.
  for (const float round : {0.0f, 360.0f}) {
    for (const float turn : {slope, 180 - slope, 180 + slope, 360 - slope}) {
      const float angle = round + turn;
      if (angle > arc.GetStart() && angle < arc.GetEnd()) add(LeaveRect(width, height, angle));
    }
  }
  add(LeaveRect(width, height, arc.GetEnd()));
  fan.Draw(g, image, x, y);
}

void DrawImageRepeat(Graphics& g, Ptr<Image> image, float x, float y, const Rect& part) {
  if (!image) return g.DrawImage(image, x, y);  // tells the log
  if (image->GetWidth() <= 0 || image->GetHeight() <= 0) return;
  // A remainder takes the sign of the position, so -3 in a size of 10 has to be brought to 7.
  const auto place = [](int position, int size) { return (position % size + size) % size; };
  g.BeginLocalCoordination(x, y);
  for (int down = 0, tall; down < part.Height; down += tall) {
    const int top = place(part.Y + down, image->GetHeight());
    tall = std::min(part.Height - down, image->GetHeight() - top);
    for (int across = 0, wide; across < part.Width; across += wide) {
      const int left = place(part.X + across, image->GetWidth());
      // A piece ends where the picture or the part does. With a picture 32 wide, a part from 20
      // that is 50 wide is drawn as 12, 32 and 6.
      wide = std::min(part.Width - across, image->GetWidth() - left);
      g.DrawImage(image, x + static_cast<float>(across), y + static_cast<float>(down), left, top,
                  wide, tall);
    }
  }
  g.EndLocalCoordination();
}

}  // namespace brothwick::Shapes
