#include "kit/framework/DecoratedBalloon.h"

#include <algorithm>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/BalloonParts.h"

namespace brothwick {
namespace {

RectangleF Intersect(const RectangleF& a, const RectangleF& b) {
  const float right = std::min(a.right, b.right), bottom = std::min(a.bottom, b.bottom);
  return {std::min(std::max(a.left, b.left), right), std::min(std::max(a.top, b.top), bottom),
          right, bottom};
}

// The area in which a balloon may draw. What it hangs over its box is seldom more than the margin.
class View {
 public:
  explicit View(const RectangleF& box) : box_(box) {
    constexpr float kMargin = 200;
    area_ = {box.left - kMargin, box.top - kMargin, box.right + kMargin, box.bottom + kMargin};
  }

  const RectangleF& GetArea() const { return area_; }

  void Clip(const RectangleF& clip) {
    area_ = Intersect(area_, clip);
    box_ = Intersect(box_, area_);
  }

  // False when nothing of the balloon is left.
  bool Mask(const RectangleF& mask) {
    const bool isAbove = mask.bottom < box_.top;
    const bool isBelow = mask.top > box_.bottom;
    const bool isLeft = mask.right < box_.left;
    const bool isRight = mask.left > box_.right;
    const int sides = isAbove + isBelow + isLeft + isRight;
    if (sides > 1) return true;
    if (sides == 1) {
      if (isAbove) area_.top = std::max(area_.top, mask.bottom);
      if (isBelow) area_.bottom = std::min(area_.bottom, mask.top);
      if (isLeft) area_.left = std::max(area_.left, mask.right);
      if (isRight) area_.right = std::min(area_.right, mask.left);
      return true;
    }
    const bool hasLeft = mask.left <= box_.left, hasRight = mask.right >= box_.right;
    const bool hasTop = mask.top <= box_.top, hasBottom = mask.bottom >= box_.bottom;
    if (hasLeft + hasRight + hasTop + hasBottom != 3) return false;
    if (!hasBottom) box_.top = area_.top = mask.bottom;
    if (!hasTop) box_.bottom = area_.bottom = mask.top;
    if (!hasRight) box_.left = area_.left = mask.right;
    if (!hasLeft) box_.right = area_.right = mask.left;
    return true;
  }

 private:
  RectangleF box_, area_;
};

Rect GetBounds(const DecoratedBalloon::Icon& icon) {
  return icon.pack ? icon.pack->GetSeb(icon.sheet).GetBoundingRect(icon.frame) : Rect();
}

// In the middle of the line, whose top is at y.
void DrawIcon(Graphics& g, const DecoratedBalloon::Icon& icon, float x, float y) {
  if (!icon.pack) return;
  const Rect bounds = GetBounds(icon);
  const int below = (g.GetFont().GetHeight() - bounds.Height) / 2;
  icon.pack->DrawSeb(g, x - static_cast<float>(bounds.X), y + static_cast<float>(below - bounds.Y),
                     icon.sheet, icon.frame);
}

}  // namespace

void DecoratedBalloon::Draw(Graphics& g, float x, float y) const {
  const auto toLocal = [this, x, y](const RectangleF& area) {
    return RectangleF{(area.left - x) / scale, (area.top - y) / scale, (area.right - x) / scale,
                      (area.bottom - y) / scale};
  };

  const Graphics::SavedState state(g);
  g.PushFont(fontSize);
  const BalloonText line(g.GetFont(), text);
  const BalloonFrame frame;
  const auto getWidth = [](const Icon& icon, int otherwise) {
    return icon.pack ? GetBounds(icon).Width + 1 : otherwise;
  };
  const int left = getWidth(leftIcon, space.left), right = getWidth(rightIcon, space.right);
  const Rect area =
      frame.PlaceAround({left + line.GetInnerWidth() + right, space.top + space.bottom});

  View view({static_cast<float>(area.X), static_cast<float>(area.Y),
             static_cast<float>(area.Right()),
             static_cast<float>(area.Bottom() + (hasTail ? 2 : 0))});
  if (clip) view.Clip(toLocal(*clip));
  for (const RectangleF& mask : masks) {
    if (!view.Mask(toLocal(mask))) return;
  }

  g.PushMatrix();
  g.BeginLocalCoordination(x, y);
  g.PushMatrix(Matrix::Scale(scale, scale));
  const RectangleF& visible = view.GetArea();
  g.PushClipRect(visible.left, visible.top, visible.Width(), visible.Height());
  frame.Draw(g, area);
  if (hasTail) frame.DrawTail(g);

  const Rect inside = frame.GetInside(area);
  const float textX = static_cast<float>(inside.X + left) - line.GetOverhang();
  const auto top = static_cast<float>(area.Y + BalloonFrame::kTextTop + space.top);
  const float textY = top + static_cast<float>(BalloonText::kSize - fontSize) / 2;
  if (shadowColor) line.DrawShadow(g, textX, textY, *shadowColor);
  line.Draw(g, textX, textY, textColor);

  const float leftX = textX - static_cast<float>(left);
  const float rightX = static_cast<float>(inside.Right() - right) + line.GetOverhang();
  DrawIcon(g, leftIcon, leftX, top);
  DrawIcon(g, rightIcon, rightX + 1, top);
  if (filler) {
    const auto from = static_cast<float>(inside.Y - 4),
               to = static_cast<float>(inside.Bottom() + 5);
    filler(g, top, {leftX, from, leftX + static_cast<float>(left), to},
           {rightX, from, rightX + static_cast<float>(right), to});
  }
  g.PopMatrix();
  g.EndLocalCoordination();
}

void SurfaceBalloons::Add(const Graphics& surface, DecoratedBalloon balloon, float x, float y) {
  const auto toPixels = [&surface](const RectangleF& area) {
    return surface.GetTransRect(area.left, area.top, area.Width(), area.Height());
  };
  if (balloon.clip) balloon.clip = toPixels(*balloon.clip);
  for (RectangleF& mask : balloon.masks) mask = toPixels(mask);
  if (surface.IsClipEnable()) {
    const RectangleF clip = surface.GetRenderRect();
    balloon.clip = balloon.clip ? Intersect(*balloon.clip, clip) : clip;
  }
  const RectangleF unit = toPixels({0, 0, 1, 1});
  balloon.scale *= std::min(unit.Width(), unit.Height());
  tasks_.AddElement({std::move(balloon), surface.GetTransPoint(x, y)});
}

void SurfaceBalloons::AddMask(const RectangleF& pixels) {
  for (Task& task : tasks_) task.balloon.masks.AddElement(pixels);
}

void SurfaceBalloons::Draw(Graphics& screen, const RectangleF& place,
                           const RectangleF& part) const {
  const Graphics::SavedState state(screen);
  const Font::LocalizeSetting asItIs(false);
  const float scale = std::min(place.Width() / part.Width(), place.Height() / part.Height());
  float left = place.left, top = place.top;
  screen.PushMatrix();
  screen.BeginLocalCoordination(left, top);
  screen.PushClipRect(left, top, place.Width(), place.Height());
  screen.PushMatrix(Matrix::Translate(-part.left, -part.top).PostScale(scale, scale));
  for (const Task& task : tasks_) task.balloon.Draw(screen, task.tip.x, task.tip.y);
  screen.PopMatrix();
  screen.EndLocalCoordination();
}

}  // namespace brothwick
