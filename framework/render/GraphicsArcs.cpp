/*
 * Turns arcs, pie slices and rounded rectangles into triangles. An Arc brings the angles into
 * rising order, Walk hands out the angles at which a rim corner is due, and each figure joins the
 * new corners to the previous ones. DrawArc and FillArc share corners_ and triangles_ as scratch
 * space, so both clear them first and pass them to AddShape last.
 */
#include <algorithm>
#include <cmath>

#include "framework/render/Graphics.h"
#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

// The way along an ellipse, counter-clockwise from the right.
class Arc {
 public:
  // Leaves end_ between 0 and 360 degrees past start_. A negative arc begins at its far end: 30
  // with -90 becomes -60 to 30.
  Arc(float startAngle, float arcAngle) {
    start_ = std::fmod(startAngle, 360.0f);
    if (start_ < 0) start_ += 360;
    const float way = std::clamp(arcAngle, -360.0f, 360.0f);
    if (way < 0) start_ += way;
    end_ = start_ + std::abs(way);
  }

  float GetStart() const { return start_; }

  // Calls back for every multiple of the step on the way, from the second one on, and for the end.
  template <class Visit>
  void Walk(float step, Visit visit) const {
    if (start_ == end_) return;
    // From 0 to 90 in steps of 8 this visits 16, 24 and so on up to 88, then 90. The strict
    // comparison keeps the end from being visited twice.
    float angle = step * (std::trunc((start_ + step) / step) + 1);
    for (; angle < end_; angle += step) visit(angle);
    visit(end_);
  }

 private:
  float start_, end_;
};

Position GetRim(float x, float y, float radiusX, float radiusY, float angle) {
  return {x + radiusX * FastMath::Cos(angle), y - radiusY * FastMath::Sin(angle)};
}

}  // namespace

void Graphics::DrawArc(float x, float y, float width, float height, float startAngle,
                       float arcAngle, float lineWidth) {
  const Matrix matrix = GetFigureMatrix(x, y);
  const Arc arc(startAngle, arcAngle);
  const float radiusX = width * 0.5f, radiusY = height * 0.5f;
  corners_.clear();
  triangles_.clear();
  const auto add = [&](float angle) {
    for (const float inset : {lineWidth, 0.0f}) {
      const Position rim =
          GetRim(x + radiusX, y + radiusY, radiusX - inset, radiusY - inset, angle);
      corners_.push_back(matrix.Map(rim.x, rim.y));
    }
  };
  add(arc.GetStart());
  // Larger ellipses get more segments: 50 by 50 gives 48, a step of 7.5 degrees.
  const float segments = std::trunc(((width + height) * 2 / 50 + 1) * 8 + 8);
  arc.Walk(360 / segments, [&](float angle) {
    // Corners come in pairs, inner then outer, so last is the inner corner of the previous pair.
    const auto last = static_cast<uint32_t>(corners_.size()) - 2;
    add(angle);
    for (const uint32_t corner : {0, 1, 3, 0, 3, 2}) triangles_.push_back(last + corner);
  });
  AddShape(corners_, triangles_);
}

void Graphics::DrawArc2(float x, float y, float width, float height, float startAngle,
                        float arcAngle) {
  DrawArc(x, y, width - 1, height - 1, startAngle, arcAngle, 1);
}

void Graphics::FillArc(float x, float y, float width, float height, float startAngle,
                       float arcAngle) {
  const Matrix matrix = GetFigureMatrix(x, y);
  const Arc arc(startAngle, arcAngle);
  const float radiusX = width * 0.5f, radiusY = height * 0.5f;
  const float centerX = x + radiusX, centerY = y + radiusY;
  corners_.clear();
  triangles_.clear();
  const auto add = [&](float angle) {
    const Position rim = GetRim(centerX, centerY, radiusX, radiusY, angle);
    corners_.push_back(matrix.Map(rim.x, rim.y));
  };
  // Corner 0 is the centre, shared by all triangles of the fan.
  corners_.push_back(matrix.Map(centerX, centerY));
  add(arc.GetStart());
  constexpr float kStep = 8;
  arc.Walk(kStep, [&](float angle) {
    const auto last = static_cast<uint32_t>(corners_.size()) - 1;
    add(angle);
    for (const uint32_t corner : {0u, last, last + 1}) triangles_.push_back(corner);
  });
  AddShape(corners_, triangles_);
}

// Needs a radius of at most half the width and half the height, so that the parts meet without
// overlapping and translucent colours stay even. At 100 by 40 with radius 10, the side strips are
// 10 by 20 and the middle is 80 by 40.
void Graphics::FillRoundRect(float x, float y, float width, float height, float radius) {
  const float size = radius * 2;
  const float right = x + width - size, bottom = y + height - size;
  FillArc(x, y, size, size, 90, 90);
  FillArc(right, y, size, size, 0, 90);
  FillArc(right, bottom, size, size, 270, 90);
  FillArc(x, bottom, size, size, 180, 90);
  FillRect(x, y + radius, radius, height - size);
  FillRect(x + radius, y, width - size, height);
  FillRect(x + width - radius, y + radius, radius, height - size);
}

}  // namespace brothwick
