/*
 * Lets the mouse draw, reshape and remove rectangles on a surface and shows their places and
 * sizes. Update turns button states into presses and drags: a press goes through Take, which puts
 * the rectangle to work on at the end of the list, and each further frame moves its free corner.
 * Points stay fractional in the list; GetPaintRect makes whole units of them for drawing and for
 * finding corners.
 */
#include "framework/app/touch/PaintRects.h"

#include <algorithm>
#include <array>

#include "framework/app/touch/SurfaceBase.h"
#include "framework/render/Graphics.h"
#include "host/Host.h"
#include "host/Input.h"
#include "host/Screen.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

PointF GetMouse(const SurfaceBase& surface) {
  host::Host& host = host::Host::Get();
  const auto height = static_cast<float>(host.GetScreen().GetHeight());
  const PointF pixels{host.GetInput().GetMouseX() - static_cast<float>(surface.GetX()),
                      height - host.GetInput().GetMouseY() - static_cast<float>(surface.GetY())};
  // The ratio is a percentage: at 200, a mouse 300 pixels right of the surface's edge is at 150
  // units.
  return pixels * 100 / surface.GetScaleRatio();
}

std::array<Point, 4> GetCorners(const Rect& rect) {
  return {{{rect.Left(), rect.Top()},
           {rect.Right(), rect.Top()},
           {rect.Right(), rect.Bottom()},
           {rect.Left(), rect.Bottom()}}};
}

// Just outside the rectangle.
std::array<Point, 4> GetPaintHandlePoint(const Rect& rect) {
  return GetCorners({rect.X - 1, rect.Y - 1, rect.Width + 1, rect.Height + 1});
}

void DrawLabel(Graphics& g, StringView text, float x, float y) {
  g.SetColor(0, 0, 0, 150);
  const auto height = static_cast<float>(g.GetFont().GetHeight());
  g.FillRect(x - 1, y - 1, g.StringWidthF(text) + 2, height + 2);
  g.DrawString(text, x, y, Graphics::kTopLeft, Graphics::WHITE);
}

}  // namespace

void PaintRects::Update(const SurfaceBase& surface) {
  host::Input& input = host::Host::Get().GetInput();
  const PointF mouse = GetMouse(surface);
  const bool wasDrawing = std::exchange(isDrawing_, input.IsMouseHeld(host::MouseButton::Left));
  const bool wasRemoving = std::exchange(isRemoving_, input.IsMouseHeld(host::MouseButton::Right));
  // Left wins over right, so nothing is removed during a drag and the last element is still the
  // one that Take added.
  if (isDrawing_) {
    if (!wasDrawing) Take(mouse);
    paintRects_.LastElement().moving = {
        std::clamp(mouse.X, 0.0f, static_cast<float>(surface.GetGameWidth())),
        std::clamp(mouse.Y, 0.0f, static_cast<float>(surface.GetGameHeight()))};
  } else if (isRemoving_ && !wasRemoving && !paintRects_.IsEmpty()) {
    paintRects_.RemoveElementAt(paintRects_.Size() - 1);
  }
}

void PaintRects::Take(PointF mouse) {
  const std::optional<Handle> handle = GetSelectPaintPoint(mouse);
  if (!handle) return paintRects_.AddElement({mouse, mouse});
  const std::array<Point, 4> corners = GetCorners(GetPaintRect(paintRects_[handle->rect]));
  paintRects_.RemoveElementAt(handle->rect);
  // The opposite corner stays put: taking the lower left, 3, fixes (3 + 2) % 4 = 1, the upper
  // right. The corners were copied before the removal, which makes the index stale.
  paintRects_.AddElement({PointF(corners.at((handle->corner + 2) % 4)), mouse});
}

Rect PaintRects::GetPaintRect(const PaintRect& points) {
  const auto [left, right] = std::minmax(points.fixed.X, points.moving.X);
  const auto [top, bottom] = std::minmax(points.fixed.Y, points.moving.Y);
  // The nudge of 0.1 keeps a value just under a whole number from losing a unit. Both edges are
  // cut before subtracting: 9.95 to 20.3 gives 10 to 20, a width of 10.
  const Point corner{Truncate(left + 0.1f), Truncate(top + 0.1f)};
  return {corner.X, corner.Y, Truncate(right + 0.1f) - corner.X,
          Truncate(bottom + 0.1f) - corner.Y};
}

std::optional<PaintRects::Handle> PaintRects::GetSelectPaintPoint(PointF mouse) const {
  float nearest = 36;  // 6 units, squared
  std::optional<Handle> found;
  for (int rect = 0; rect < paintRects_.Size(); rect++) {
    const std::array<Point, 4> handles = GetPaintHandlePoint(GetPaintRect(paintRects_[rect]));
    for (int corner = 0; corner < 4; corner++) {
      const PointF way = PointF(handles.at(corner)) - mouse;
      // A corner exactly 6 units away still counts, and of equally near ones the later wins, whose
      // rectangle is drawn on top.
      if (way.Dot(way) > nearest) continue;
      nearest = way.Dot(way);
      found = {rect, corner};
    }
  }
  return found;
}

void PaintRects::Draw(Graphics& g, const SurfaceBase& surface) const {
  g.ResetRender();
  g.Scale(surface.GetScaleRatio());
  // Scaling is already on, so pixel offsets have to become units: 30 pixels at a ratio of 300 make
  // 10.
  const auto toUnits = [&](int pixels) {
    return Truncate(static_cast<float>(pixels) * 100 / surface.GetScaleRatio() + 0.01f);
  };
  g.SetOrigin(toUnits(surface.GetX()), toUnits(surface.GetY()));
  g.PushFont(6);
  const int line = g.GetFont().GetHeight();
  const std::optional<Handle> underMouse = GetSelectPaintPoint(GetMouse(surface));
  for (int i = 0; i < paintRects_.Size(); i++) {
    const Rect rect = GetPaintRect(paintRects_[i]);
    g.SetColor(Graphics::RED);
    g.DrawRect(rect.X - 1, rect.Y - 1, rect.Width + 1, rect.Height + 1);
    const std::array<Point, 4> handles = GetPaintHandlePoint(rect);
    for (int corner = 0; corner < 4 && !isDrawing_; corner++) {
      g.SetColor(underMouse == Handle{i, corner} ? Graphics::WHITE : 0xFFFF96FF);
      g.FillRect(handles.at(corner).X - 0.5f, handles.at(corner).Y - 0.5f, 2, 2);
    }
    const String place = JInteger::ToString(rect.X) + u"," + JInteger::ToString(rect.Y);
    const String size = JInteger::ToString(rect.Width) + u"x" + JInteger::ToString(rect.Height);
    // The place goes above the rectangle if a line fits there, otherwise to the top: with a line
    // of 8, Y = 20 puts it at 11 and Y = 5 at 0.
    DrawLabel(g, place, rect.X, rect.Y > line ? rect.Y - line - 1 : 0);
    DrawLabel(g, size, rect.Right() - g.StringWidthF(size),
              std::min(rect.Bottom() + 1, surface.GetGameHeight() - line));
  }
  g.ResetRender();
}

}  // namespace brothwick
