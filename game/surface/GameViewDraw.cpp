/*
 * Draws the current forms at the scale of the view, the controls that look alike on each form, and
 * the marks on touched or marked areas. Register calls DrawControl while an area still counts from
 * the origin of the drawing; there the bars change the area, so that the thumb or the knob becomes
 * what is touched. DrawHighlights gets the area once the origin has been added and draws its marks
 * at once, except for marker frames, which it queues. DrawMarkerFrames draws and empties that
 * queue when registration ends.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "game/surface/GameView.h"
#include "game/surface/ScrollThumb.h"
#include "game/surface/SurfaceManager.h"

// What the view draws besides the forms: controls that look alike everywhere, and the marks of what
// is touched.

namespace brothwick {
namespace {

constexpr uint32_t kHighlight = 0xFF0095F1;

struct ScrollBarColors {
  uint32_t line, thumb, corner;
  std::optional<uint32_t> background;
};
constexpr uint32_t kHeldThumb = 0xFFF08200;
constexpr ScrollBarColors kDark{0xFF482123, 0xFF482123, 0xFF482123, std::nullopt};
constexpr ScrollBarColors kLight{0xFFCA9642, 0xFFF3D272, 0xFFCA9642, 0xFFA85F50};

struct ScrollBar {
  int first, visible, total;  // rows
  bool isHeld;
};

// Draws the bar and tells where its thumb lies, which stands for the visible rows; none when the
// list has moved out of sight.
std::optional<Rect> DrawVerticalScroll(Graphics& g, const Rect& area, const ScrollBar& bar,
                                       const ScrollBarColors& colors) {
  Rect track = area;
  // A bar without a background gets a track one unit wider on both sides, and the returned thumb
  // has that width too.
  if (colors.background) {
    g.SetColor(*colors.background);
    g.FillRect(area.X, area.Y - 1, area.Width + 2, area.Height + 2);
  } else {
    track.X -= 1;
    track.Width += 2;
  }
  g.SetColor(colors.line);
  g.FillRect(track.X + track.Width / 2, track.Y, 1, track.Height - 2);
  g.FillRect(track.X, track.Y, track.Width, 1);
  g.FillRect(track.X, track.Y + track.Height - 3, track.Width, 1);

  const auto [start, height] = Lib::GetThumb(track.Height, bar.first, bar.visible, bar.total);
  if (height < 1) return std::nullopt;
  const int top = track.Y + start;
  g.SetColor(bar.isHeld ? kHeldThumb : colors.thumb);
  g.FillRect(track.X, top, track.Width, height);
  g.SetColor(bar.isHeld ? kHeldThumb : colors.corner);
  for (const int x : {track.X, track.Right() - 1}) {
    for (const int y : {top, top + height - 1}) g.FillRect(x, y, 1, 1);
  }
  return Rect{track.X, top, track.Width, height};
}

}  // namespace

void GameView::Draw(Graphics& g) {
  g.SetRenderRect(GetX(), GetY(), GetWidth(), GetHeight());
  g.Scale(GetScaleRatio());
  FormManagerBase::GetInstance()->Draw(g);
  g.Scale(100);
  g.ClearRenderRect();
}

void GameView::DrawImage(Graphics& g, float x, float y, Picture picture) const {
  pictures_.Draw(g, x, y, picture);
}

TouchEffect& GameView::AddEffect(float x, float y, Picture picture) {
  return SurfaceManager::GetEffects().Add(pictures_.MakeEffect(this, x, y, picture));
}

void GameView::DrawControl(Graphics& g, TouchComponent& area) {
  const Rect& rect = area.area;
  const int middle = rect.Y + rect.Height / 2;
  const bool isHeld = CheckTouch(area.id, area.value);
  switch (area.id) {
    case ID_VSCROLLBAR:
    case ID_VSCROLLBAR2:
    case ID_VSCROLLBAR3: DrawScrollBar(g, area); break;
    case ID_TRACKBAR: DrawTrackBar(g, area); break;
    case ID_PLUS: DrawImage(g, rect.X + 15, middle, isHeld ? TEX_PLUS_L : TEX_PLUS); break;
    case ID_MINUS: DrawImage(g, rect.Right() - 15, middle, isHeld ? TEX_MINUS_L : TEX_MINUS); break;
    default: break;
  }
}

// Its thumb is what can be touched; once held, the finger may stray to either side.
void GameView::DrawScrollBar(Graphics& g, TouchComponent& area) {
  TouchOption& option = *area.option;
  const int total = option.args[0], visible = option.args[1];
  // A list that fits is never held, which also keeps total - visible above zero in the division
  // below.
  const bool isHeld = visible < total && CheckFirstTouch(area.id, area.value);
  if (isHeld) ClearMarker();
  // Set before the return, so the undrawn ID_VSCROLLBAR3 sets it too; Widen reads it for rows
  // registered after the bar.
  addScrollMargin_ = area.Check(TouchOption::FLAG_SCROLL_BAR_ADD_MARGIN);
  if (area.id == ID_VSCROLLBAR3) return;

  const Rect bar = area.area;
  const auto thumb = DrawVerticalScroll(g, bar, {Get(area.value), visible, total, isHeld},
                                        area.id == ID_VSCROLLBAR ? kDark : kLight);
  if (!thumb) return;
  if (!isHeld) {
    area.area = {bar.X, thumb->Y, 5, thumb->Height};
    return;
  }
  option.flag |= TouchOption::FLAG_MAX_PRIORITY | TouchOption::FLAG_CANCEL_SCREEN_LIMIT;
  // With one visible row a drag names the row itself. The cells need the origin here, since
  // Register adds it to area.area alone.
  if (visible == 1) {
    option.dragCell = {
        .area = {bar.X + g.GetOriginX(), bar.Y + g.GetOriginY(), bar.Width, bar.Height},
        .xcells = 0,
        .ycells = total};
  } else {
    // For a bar of 100 units, a thumb of 20 and 10 of 50 rows visible, a row takes (100 - 20) /
    // (50 - 10) = 2 units of the drag.
    const float step = static_cast<float>(bar.Height - thumb->Height) / (total - visible);
    option.dragGridH = step > 0 ? step : 1;
  }
  // FLAG_CANCEL_SCREEN_LIMIT, set above, keeps Widen from cutting this to the screen.
  area.area = {bar.X - 30, bar.Y - 1000, 125, 2000};
}

void GameView::DrawTrackBar(Graphics& g, TouchComponent& area) {
  const Rect& bar = area.area;
  const int top = bar.Y + (bar.Height - 4) / 2;
  g.SetColor(30, 30, 30);
  g.FillRect(bar.X + 1, top, bar.Width - 2, 4);
  g.FillRect(bar.X, top + 1, bar.Width, 2);
  // At least two places keep the divisor above zero. A bar of 102 units with 11 places moves the
  // knob 100 / 10 = 10 units a place.
  const int places = std::max(area.option->dragCell->xcells, 2);
  const int x = bar.X + (bar.Width - 2) / (places - 1) * Get(area.value);
  DrawImage(g, x, top + 2, TEX_TRACK_BAR);
  area.area = {x - 15, bar.Y, 32, bar.Height};
}

void GameView::DrawHighlights(Graphics& g, const TouchComponent& area) {
  if (!area.option) return;
  const Rect& rect = area.area;
  // The scale is stored with the rectangle, because the drawing may have another one by the time
  // the queue is drawn.
  if (area.Check(TouchOption::FLAG_MARKER) && CheckMarker(area.id, area.value) && !IsTouch()) {
    markerFrames_.push_back({rect, g.GetScale()});
  }
  const int color = g.GetColor();
  const Point origin{g.GetOriginX(), g.GetOriginY()};
  // The area already contains the origin.
  g.PushOrigin(0, 0);
  Rect marked = rect;
  if (const Vector<int>& args = area.option->args; args.Size() == 4) {
    marked = {args[0] + origin.X, args[1] + origin.Y, args[2], args[3]};
  }
  if (area.Check(TouchOption::FLAG_TOUCH_F_RECT) && !IsChosen(area)) {
    // In 45 frames the angle runs from 0 to 176 degrees, so the sine is never negative: the
    // strength is 0 at frame 0, 254 at frame 22 (88 degrees), then falls again.
    const float angle = loopFrame_ % 45 * 4 * std::numbers::pi_v<float> / 180;
    g.SetColor(kHighlight);
    g.PushRenderMode(Graphics::OP_ADD, Truncate(std::sin(angle) * 255),
                     255 - Truncate(std::sin(angle) * 255));
    g.DrawRect(marked.X, marked.Y, marked.Width - 1, marked.Height - 1);
    g.PopRenderMode();
  }
  if (area.Check(TouchOption::FLAG_TOUCH_RECT)) {
    const int inset = loopFrame_ / 12 % 2;
    g.SetColor(kHighlight);
    g.DrawRect(rect.X + inset, rect.Y + inset, rect.Width - 2 * inset, rect.Height - 2 * inset);
  }
  if (area.Check(TouchOption::FLAG_TOUCH_LIGHT) && CheckTouch(area.id, area.value)) {
    g.SetColor(Graphics::WHITE);
    g.PushRenderMode(Graphics::OP_ADD, 64, 255);
    g.FillRect(marked.X, marked.Y, marked.Width, marked.Height);
    g.PopRenderMode();
  }
  g.PopOrigin();
  g.SetColor(color);
}

// Around the marked area a frame grows by 5 units while it fades, again and again.
void GameView::DrawMarkerFrames(Graphics& g) {
  constexpr int kLight[] = {255, 224, 192, 160, 128, 96};
  const float scale = g.GetScale();
  g.PushOrigin(Truncate(GetX() * 100 / GetScaleRatio() + 0.01f),
               Truncate(GetY() * 100 / GetScaleRatio() + 0.01f));
  for (const MarkerFrame& marker : markerFrames_) {
    g.Scale(marker.scale);
    Rect rect = marker.area;
    const bool isLarge = rect.Width > 30 && rect.Height > 30;
    // DrawMarkerFrame reaches 3 units beyond its rectangle. A large area is shrunk first, so its
    // inner frame stays inside; a small one is framed from outside.
    if (isLarge) rect = {rect.X + 4, rect.Y + 3, rect.Width - 8, rect.Height - 6};
    // A step lasts 3 frames for a large area and 2 for a small one. At step 2 the light is 192 and
    // the outer frame lies 2 units further out.
    const int step = markComponentFrame_ / (isLarge ? 3 : 2) % 6;
    g.SetRenderMode(Graphics::OP_ADD, kLight[step], 255 - kLight[step]);
    DrawMarkerFrame(g, rect);
    if (step > 0) {
      DrawMarkerFrame(
          g, {rect.X - step, rect.Y - step, rect.Width + 2 * step, rect.Height + 2 * step});
    }
    g.SetRenderMode();
    // Counts drawn frames, so it rests while nothing is marked. The remainder starts it over
    // before the int can overflow.
    markComponentFrame_ = (markComponentFrame_ + 1) % INT_MAX;
  }
  markerFrames_.clear();
  g.PopOrigin();
  g.Scale(scale);
}

// Both ends are 5 units wide and the centre fills the gap: for X 10 and a width of 50 the pieces
// cover 7 to 12, 12 to 58 and 58 to 63.
void GameView::DrawMarkerFrame(Graphics& g, const Rect& area) const {
  const int top = area.Y - 3, height = area.Height + 6;
  pictures_.DrawScaled(g, area.X - 3, top, 5, height, TEX_MARKER_LEFT);
  pictures_.DrawScaled(g, area.X + 2, top, area.Width - 4, height, TEX_MARKER_CENTER);
  pictures_.DrawScaled(g, area.Right() - 2, top, 5, height, TEX_MARKER_RIGHT);
}

}  // namespace brothwick
