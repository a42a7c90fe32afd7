/*
 * Turns what a form draws into touch areas. The AddTouch variants work out a rectangle, draw the
 * arrow or image that belongs to it, and end in Register. That draws the control, adds the origin,
 * draws the highlights, widens the area by its margins, brings it to the scale of the view, stores
 * it and divides overlaps with the areas stored before. EndTouchRegist closes the round with the
 * scroll buttons, the area that unmarks and the marker frames. Rows have to come after their
 * scroll bar, which sets addScrollMargin_ for them.
 */
#include <algorithm>

#include "framework/app/FormManagerBase.h"
#include "framework/io/Seb.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/surface/GameView.h"
#include "runtime/compat/JString.h"
#include "runtime/config/Config.h"

// How the areas that forms draw become touch areas.

namespace brothwick {
namespace {

bool IsScrollBar(int id) {
  return id == GameView::ID_VSCROLLBAR || id == GameView::ID_VSCROLLBAR2 ||
         id == GameView::ID_VSCROLLBAR3;
}

// The forms below the top one are drawn but not touched.
bool MayRegister() {
  const FormManagerBase& forms = *FormManagerBase::GetInstance();
  return forms.GetCurrentForm() == forms.GetTopForm();
}

// Touching edges count.
bool Overlap(const Rect& a, const Rect& b) {
  // Areas that merely touch pass with a shared length of 0, and Part then changes nothing.
  return b.Right() >= a.X && a.Right() >= b.X && b.Bottom() >= a.Y && a.Bottom() >= b.Y;
}

// Gives either of two neighbours half of what they share.
void Part(int& aStart, int& aLength, int& bStart, int& bLength, int shared) {
  // The one that starts first gives up its end, the other its beginning. Areas from 0 to 50 and
  // from 40 to 90 share 10 and then meet at 45; of an odd 7 the first gives 3 and the second 4.
  int& firstLength = aStart <= bStart ? aLength : bLength;
  int& secondStart = aStart <= bStart ? bStart : aStart;
  int& secondLength = aStart <= bStart ? bLength : aLength;
  firstLength -= shared / 2;
  secondStart += shared - shared / 2;
  secondLength -= shared - shared / 2;
}

bool IsUpDownArrow(int id) {
  return id == GameView::ID_ARROW_UD || id == GameView::ID_ARROW_UD_PRESS;
}

// The arrow that shines in the place of a sprite; held ones are larger.
std::optional<GameView::Picture> FindArrow(GameView::Id id, int frame, bool isHeld) {
  using enum GameView::Picture;
  // Frames 1 and 2 point right among the level arrows, and frame 2 points up among the upright
  // ones; FlashArrow and TouchArrowUpDown test the frame the same way.
  const bool isRight = frame == 1 || frame == 2, isUp = frame == 2;
  switch (id) {
    case GameView::ID_DLGPAGE:
    case GameView::ID_ARROW:
    case GameView::ID_ARROWPRESS:
    case GameView::ID_ARROWPRESS_L:
    case GameView::ID_ARROWPRESS_R:
    case GameView::ID_ARROWPRESS_2:
    case GameView::ID_ARROWPRESS_3:
      if (isHeld) return isRight ? TEX_RIGHT_ARW_L : TEX_LEFT_ARW_L;
      return isRight ? TEX_RIGHT_ARW : TEX_LEFT_ARW;
    case GameView::ID_ARROW_UD:
    case GameView::ID_ARROW_UD_PRESS:
      if (isHeld) return isUp ? TEX_UP_ARW_L : TEX_DOWN_ARW_L;
      return isUp ? TEX_UP_ARW : TEX_DOWN_ARW;
    default: return std::nullopt;
  }
}

// How much further than its sprite an arrow is touched.
Rect GetReach(GameView::Id id, int frame, bool hasOption) {
  switch (id) {
    case GameView::ID_ARROW:
    case GameView::ID_ARROWPRESS:
      // X and Y move the start of the sprite's rectangle, and the lengths are added to its size.
      // Frame 0 reaches 72 units to the left and 84 - 72 = 12 to the right, other frames the
      // reverse. An option turns this reach off.
      return hasOption ? Rect{} : Rect{frame == 0 ? -72 : -12, -24, 84, 36};
    case GameView::ID_ARROWPRESS_2:
    case GameView::ID_ARROWPRESS_3: return {frame == 0 ? -32 : -12, -12, 44, 24};
    case GameView::ID_ARROW_UD:
    case GameView::ID_ARROW_UD_PRESS: return {-8, frame == 2 ? -30 : 0, 20, 30};
    default: return {};
  }
}

// Keeps the flags that the caller has given, and makes an option where there is none.
void AddFlags(TouchComponent& area, int flags) {
  if (!area.option) area.option.emplace();
  area.option->flag |= flags;
}

}  // namespace

Ref<TouchComponent> GameView::AddTouch(Id id, int value, std::optional<TouchOption> option) {
  GameView& view = GetInstance();
  return view.Register(nullptr, {.id = id,
                                 .area = {0, 0, view.GetGameWidth(), view.GetGameHeight()},
                                 .value = value,
                                 .option = std::move(option)});
}

Ref<TouchComponent> GameView::AddTouch(Graphics& g, Id id, const Rect& area, int value,
                                       std::optional<TouchOption> option) {
  return GetInstance().Register(
      &g, {.id = id, .area = area, .value = value, .option = std::move(option)});
}

Ref<TouchComponent> GameView::AddTouch(Graphics& g, Id id, const Ref<Image>& image, int x, int y,
                                       const Rect& source, int value,
                                       std::optional<TouchOption> option) {
  g.DrawImage(image, x, y, source.X, source.Y, source.Width, source.Height);
  return AddTouch(g, id, Rect{x, y, source.Width, source.Height}, value, std::move(option));
}

Ref<TouchComponent> GameView::AddTouch(Graphics& g, Id id, int x, int y, const Seb& seb, int frame,
                                       int value, std::optional<TouchOption> option) {
  const GameView& view = GetInstance();
  const Rect sprite = seb.GetBoundingRect(frame);
  if (const auto arrow = FindArrow(id, frame, view.CheckTouch(id, value))) {
    if (!IsUpDownArrow(id)) {  // in the middle of the sprite that it stands for
      // Puts the centre of the arrow on that of the sprite: with a sprite from 0 to 20 and a face
      // from -12 to 12, x moves by 10 - 0 = 10.
      const RectF face = view.GetImageRect(*arrow);
      x += Truncate(sprite.X + sprite.Width / 2 - (face.X + face.Width / 2));
      y += Truncate(sprite.Y + sprite.Height / 2 - (face.Y + face.Height / 2));
    }
    view.DrawImage(g, x, y, *arrow);
  }
  const Rect beyond = GetReach(id, frame, option.has_value());
  const Rect area{x + sprite.X + beyond.X, y + sprite.Y + beyond.Y, sprite.Width + beyond.Width,
                  sprite.Height + beyond.Height};
  Ref<TouchComponent> component = AddTouch(g, id, area, value, std::move(option));
  // Replaces the position that Register stored, so that a flash appears exactly where the arrow
  // was drawn. There is no component when the area was not registered.
  if (component) component->SetPaint(x + g.GetOriginX(), y + g.GetOriginY(), frame);
  return component;
}

Ref<TouchComponent> GameView::Register(Ptr<Graphics> g, TouchComponent area) {
  if (area.id == ID_ENTER && TypeOf(area.value) == VALUE_TAB) {
    if (!area.option) area.option.emplace();
    area.option->Margin(0, 0, 18, 0);  // as far as the title with its arrows
  }
  if (area.id == ID_DLGCMD) {
    AddFlags(area, TouchOption::FLAG_SAME_ID | TouchOption::FLAG_TOUCH_LIGHT);
  } else if (area.id == ID_DLGSEL || area.id == ID_DRUG_SEL) {
    AddFlags(area, TouchOption::FLAG_SAME_ID);  // what is dragged may end on it
  }
  // Runs before the checks below, so that a form under the top one still shows its bars, and
  // before the origin is added, because the bars replace the area with one that counts from it.
  if (g) DrawControl(*g, area);
  if (!MayRegister() || area.Check(TouchOption::FLAG_CANCEL_COMPONENT)) return nullptr;
  if (area.value < 0 && Config::PRINT) {
    throw ArgumentException(u"valueの値が不正です(value=" + JString::ValueOf(area.value) + u")");
  }
  if (g) {
    area.area.X += g->GetOriginX();
    area.area.Y += g->GetOriginY();
    DrawHighlights(*g, area);
  }
  if (!IsRegistering()) return nullptr;

  const Rect drawn = area.area;
  Widen(area, g ? g->GetScale() : GetScaleRatio());
  // A form may draw at a scale other than the view's; distances from the origin then change by the
  // ratio. At 100 on a view of 200, with the origin at 100, a start of 140 becomes 120 and a width
  // of 60 becomes 30.
  if (g && g->GetScale() != GetScaleRatio()) {
    const double ratio = static_cast<double>(g->GetScale()) / GetScaleRatio();
    const auto scale = [ratio](int length) { return Truncate(length * ratio); };
    const int x = g->GetOriginX(), y = g->GetOriginY();
    area.area = {x + scale(area.area.X - x), y + scale(area.area.Y - y), scale(area.area.Width),
                 scale(area.area.Height)};
  }
  Ref<TouchComponent> component = AddTouchComponent(std::move(area));
  component->SetPaint(drawn.X, drawn.Y);
  // Looks at the areas stored so far; later ones compare themselves with this one when they are
  // registered.
  ShareOverlaps(*component);
  return component;
}

void GameView::Widen(TouchComponent& area, float scale) {
  const Kind& kind = Kind::Of(area.id);
  // An option's margins replace those of the kind; they are not added to them.
  TouchOption::Margins margins =
      area.option && area.option->margin ? *area.option->margin : kind.margins;
  if (area.id == ID_SLIST && addScrollMargin_) margins.right += 120;

  Rect& rect = area.area;
  if (IsScrollBar(area.id) || area.id == ID_TRACKBAR) {
    // DrawScrollBar has already stretched a held scroll bar, so here just the track bar grows to
    // the whole game. A scroll bar that is not held gets 20 units more above and below, which
    // makes a short thumb easier to hit.
    if (CheckFirstTouch(area.id, area.value)) {  // the finger may leave it
      AddFlags(area, TouchOption::FLAG_TOP_PRIORITY);
      if (area.id == ID_TRACKBAR) rect = {0, 0, GetGameWidth(), GetGameHeight()};
    } else if (area.id != ID_TRACKBAR) {
      margins.top += 20;
      margins.bottom += 20;
    }
  }
  int left = rect.X - margins.left, right = rect.Right() + margins.right;
  int top = rect.Y - margins.top, bottom = rect.Bottom() + margins.bottom;
  if (kind.staysOnScreen && !area.Check(TouchOption::FLAG_CANCEL_SCREEN_LIMIT)) {
    left = std::max(left, 0);
    top = std::max(top, 0);
    // Turns the size of the surface into units of the drawing: 480 at a scale of 200 gives 240.
    right = std::min(right, Truncate(GetWidth() * 100 / scale + 0.01f));
    bottom = std::min(bottom, Truncate(GetHeight() * 100 / scale + 0.01f));
  }
  rect = {left, top, right - left, bottom - top};
}

// The kinds of neighbours with which it shares, a bit each: its own, mostly.
int64_t GameView::GetCollisionBits(const TouchComponent& area) {
  // The bits need 64 places, as ID_SLIDER is already 32; a kind that shares overlaps must have an
  // id below 64.
  const int64_t own = Kind::Of(area.id).sharesOverlap ? int64_t{1} << area.id : 0;
  return area.option ? own | area.option->collisionBits : own;
}

// Neighbours that both reach over the same strip get half of it each.
void GameView::ShareOverlaps(TouchComponent& added) {
  const int64_t kinds = GetCollisionBits(added);
  for (int i = 0; i < GetComponentLength(); i++) {
    TouchComponent& other = *GetComponent(i);
    if (&other == &added || other.GetPriority() != added.GetPriority() ||
        !Overlap(added.area, other.area)) {
      continue;
    }
    const bool isNeighbour =
        (kinds >> other.id & 1) != 0 || (GetCollisionBits(other) >> added.id & 1) != 0;
    if (!isNeighbour) continue;
    Rect& a = added.area;
    Rect& b = other.area;
    const int width = a.X <= b.X ? a.Right() - b.X : b.Right() - a.X;
    const int height = a.Y <= b.Y ? a.Bottom() - b.Y : b.Bottom() - a.Y;
    // The strip is cut across its shorter side, but areas of one column count as stacked and areas
    // of one row as side by side. List rows from 0 to 24 and from 20 to 44 share 4 units and then
    // meet at 22.
    const bool sideBySide = (width < height && (a.X != b.X || a.Width != b.Width)) ||
                            (a.Y == b.Y && a.Height == b.Height);
    if (sideBySide) {
      Part(a.X, a.Width, b.X, b.Width, width);
    } else {
      Part(a.Y, a.Height, b.Y, b.Height, height);
    }
  }
}

void GameView::EndTouchRegist(Graphics& g) {
  AddScrollButtons();
  bool canMark = false;
  for (int i = 0; i < GetComponentLength(); i++) {
    canMark = canMark || GetComponent(i)->Check(TouchOption::FLAG_MARKER);
  }
  if (canMark) {
    AddTouchComponent(ID_UNMARKER, {0, 0, GetGameWidth(), GetGameHeight()}, 0,
                      TouchOption(TouchOption::FLAG_THROUGH));
  }
  DrawMarkerFrames(g);
  loopFrame_ = (loopFrame_ + 1) % INT_MAX;
  SurfaceBase::EndTouchRegist(g);
}

// A held row of a list that is pulled past the list's end lands on a button that scrolls on.
void GameView::AddScrollButtons() {
  Ref<TouchComponent> bar, first, last;
  std::vector<Ref<TouchComponent>> rows;
  for (int i = 0; i < GetComponentLength(); i++) {
    const Ref<TouchComponent> area = GetComponent(i);
    if (area->id == ID_VSCROLLBAR || area->id == ID_VSCROLLBAR3) bar = area;
    if (area->id != ID_SLIST) continue;
    rows.push_back(area);
    if (!first || ToNumber(area->value) < ToNumber(first->value)) first = area;
    if (!last || ToNumber(area->value) > ToNumber(last->value)) last = area;
  }
  if (!first) return;

  int left = INT_MAX, right = INT_MIN;
  bool upperHeld = false, lowerHeld = false;
  // Read before the loop, because growing the first or last row would change them. Rows that lie
  // beside each other on an edge all grow.
  const int top = first->area.Y, bottom = last->area.Bottom();
  for (const Ref<TouchComponent>& row : rows) {
    const bool isUpper = row->area.Y == top, isLower = row->area.Bottom() == bottom;
    if (!isUpper && !isLower) continue;
    left = std::min(left, row->area.X);
    right = std::max(right, row->area.Right());
    const bool isHeld = CheckTouch(row->id, row->value);
    upperHeld = upperHeld || (isUpper && isHeld);
    lowerHeld = lowerHeld || (isLower && isHeld);
    if (isUpper)
      row->area = {row->area.X, row->area.Y - 10, row->area.Width, row->area.Height + 10};
    if (isLower) row->area.Height += 10;
  }
  if (!bar) return;

  // The number half tells the two buttons apart, 0 above and 1 below, as TouchScrollButton reads
  // it; the bar's own value must have 0 there.
  const int above = bar->value, below = bar->value | 1;
  const TouchOption option(bar->option->args);
  // The button also stays while it is touched itself; otherwise it would vanish once the finger
  // had left the row for it.
  if (upperHeld || CheckTouch(ID_VSCROLLBTN, above)) {
    AddTouchComponent(ID_VSCROLLBTN, {left, 0, right - left, first->area.Y}, above, option);
  }
  if (lowerHeld || CheckTouch(ID_VSCROLLBTN, below)) {
    AddTouchComponent(ID_VSCROLLBTN, {left, last->area.Bottom(), right - left, kWidth}, below,
                      option);
  }
  // With nothing to scroll the bar gives way: it moves 20 units aside, and the rows reach 20 units
  // further.
  const bool allVisible = bar->option->args[1] >= bar->option->args[0];
  if (!allVisible) return;
  AddFlags(*bar, TouchOption::FLAG_MIN_PRIORITY);
  bar->area.X += 20;
  for (const Ref<TouchComponent>& row : rows) row->area.Width += 20;
}

}  // namespace brothwick
