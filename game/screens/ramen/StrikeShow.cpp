#include "game/screens/ramen/StrikeShow.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/ramen/GainShow.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kGatherSteps = 20, kComeSteps = 5;
constexpr int kFallSteps = 10, kFillSteps = 128;  // from the edge into the bowl, until it is full
constexpr int kStream = 58;                       // how long the stream of noodles gets
constexpr int kColumn = 189;                      // where the soup's values wait
constexpr Point kMeeting{94, 49};                 // over the bowl

int Ease(int start, int end, int length, int step) {
  return Graph::Easing(start, end, length, step, 100);
}

// To the columns at both sides of the bowl.
Rect Gather(const Rect& start, const Rect& end, int step) {
  const auto ease = [step](int a, int b) { return Ease(a, b, kGatherSteps, step); };
  return {ease(start.X, end.X), ease(start.Y, end.Y), ease(start.Width, end.Width),
          ease(start.Height, end.Height)};
}

void DrawLabel(Graphics& g, StringView text, const Rect& box) {
  Lib::DrawBox(g, box, std::array{0xFF9C27, 0xFBE6A6, 0xFCFCF4});
  Lib::DrawFitting(g, Language::LT(text), box.X + box.Width / 2, box.Y + 2, box.Width - 4,
                   Graphics::kTopCenter, COLOR_FONT_BLACK);
}

}  // namespace

void StrikeShow::Begin(Phase phase) {
  phase_ = phase;
  steps_ = 0;
}

void StrikeShow::Step(GainShow& gains) {
  if (IsOver()) return;
  steps_++;
  if (phase_ != kGather) Pour();
  switch (phase_) {
    case kGather:
      if (steps_ > kGatherSteps) Begin(kCome);
      return;
    case kCome:
      if (steps_ > kComeSteps) Begin(kStrike);
      return;
    case kStrike: return Strike(gains);
  }
}

// The next value waits for soul points. After the last one everything has to be home, and read.
void StrikeShow::Strike(GainShow& gains) {
  if (steps_ > kStrikes * kStrikeSteps) {
    const bool isLast = value_ + 1 == SOUP_PARAM_END;
    if (isLast ? !gains.IsOver() : gains.HasPoints()) return;
    value_++;
    Begin(kCome);
  } else if (steps_ % kStrikeSteps == 1) {
    const Vector<GainShow::Gain>& won = mixture_.strikes[value_][steps_ / kStrikeSteps];
    PlaySe(won.IsEmpty() ? RESSND_SE_MISS : RESSND_SE_PARAM_UP);
    gains.Launch(won);
  }
}

// It ends with the last value of the soup, but not before there are noodles enough.
void StrikeShow::Pour() {
  poured_++;
  if (pourEnd_ >= 0) {
    pourEnd_++;
  } else if (poured_ > kFallSteps + kFillSteps && value_ + 1 == SOUP_PARAM_END) {
    pourEnd_ = 0;
  }
}

// Those in the bowl come into view slowly, as the soup has room for them.
void StrikeShow::DrawNoodles(Graphics& g, Point bowl) const {
  const int alpha = std::clamp(256 * (poured_ - kFallSteps) / kFillSteps, 0, 255);
  if (alpha > 0) {
    Lib::SetAlpha(g, alpha);
    Lib::DrawSeb(g, bowl.X, bowl.Y, RESBOWL_SEB_NOODLES, noodles_.thickType);
    Lib::ClearAlpha(g);
  }
  if (poured_ == 0 || pourEnd_ >= kFallSteps || IsOver()) return;

  enum Part { kEnd = 0, kStart = 3, kMiddle = 6 };  // each in three looks
  const int look = poured_ / 8 % 3;
  const int top = pourEnd_ < 0 ? 0 : Ease(0, kStream, kFallSteps, pourEnd_);
  const int bottom = Ease(0, kStream, kFallSteps, poured_);
  const int tile = Lib::GetSprite(RESWINDOW_SEB_FALLING_NOODLES, kMiddle).height;
  g.PushClipRect(0, top, 240, bottom - top);
  for (int y = bottom; tile > 0 && y > top; y -= tile) {
    Lib::DrawSeb(g, bowl.X, y - tile, RESWINDOW_SEB_FALLING_NOODLES, kMiddle + look);
  }
  g.PopClip();
  Lib::DrawSeb(g, bowl.X, bottom, RESWINDOW_SEB_FALLING_NOODLES, kEnd + look);
  if (pourEnd_ >= 0) Lib::DrawSeb(g, bowl.X, top, RESWINDOW_SEB_FALLING_NOODLES, kStart + look);
}

bool StrikeShow::HasStruck(int property) const {
  const int since = steps_ - kStrikeSteps * property;
  return phase_ == kStrike && !IsOver() && since >= 1 && since <= kStrikeSteps &&
         !mixture_.strikes[value_][property].IsEmpty();
}

int StrikeShow::GetGatherStep() const { return phase_ == kGather ? steps_ : kGatherSteps; }

// From a row above the values of the soup to a column at the left. Whoever strikes leaps out of it.
Rect StrikeShow::GetNoodlesBox(int property) const {
  constexpr int kWidths[] = {44, 44, 53, 63}, kLefts[] = {20, 63, 106, 158};
  constexpr int kLeap[] = {10, 12, 0};
  Rect box = Gather({kLefts[property], 30, kWidths[property], 31}, {0, 15 + 25 * property, 63, 28},
                    GetGatherStep());
  const int since = steps_ - kStrikeSteps * property;
  if (phase_ == kStrike && since >= 0 && since < kStrikeSteps) box.X += kLeap[since];
  return box;
}

// From two rows to a column at the right, and one by one to the bowl. There it trembles when it is
// struck.
Rect StrikeShow::GetSoupBox(int value) const {
  const auto [width, height] = kSoupCell;
  const Rect start{value % 4 * 50 + 20, value / 4 * 30 + 126, width, height};
  const Rect column{kColumn, 13 * value + 13, width, height};
  if (phase_ == kGather) return Gather(start, column, steps_);
  if (value > value_) return column;
  const int way = phase_ == kCome ? steps_ : kComeSteps;
  Rect box = column;
  box.X = Ease(column.X, kMeeting.X, kComeSteps, way);
  box.Y = Ease(column.Y, kMeeting.Y, kComeSteps, way);
  if (phase_ != kStrike || steps_ == 0) return box;
  constexpr Point kTremble[] = {{3, -2}, {-3, 2}, {1, 1}, {-2, -1}, {}};
  const int struck = std::min((steps_ - 1) / kStrikeSteps, kStrikes - 1);
  const Point off = kTremble[std::min(steps_ - 1 - struck * kStrikeSteps, 4)];
  return {box.X + off.X, box.Y + off.Y, width, height};
}

void StrikeShow::DrawBoxes(Graphics& g) const {
  if (phase_ != kGather) g.PushClipRect(0, 0, 240, 118);  // the last ones wait half under the table
  DrawLabel(g, u"麺", Gather({46, 66, 39, 15}, {0, 0, 63, 15}, GetGatherStep()));
  DrawLabel(g, u"スープ", Gather({154, 68, 39, 15}, {kColumn, 0, 51, 15}, GetGatherStep()));
  bool isStruck = false;
  for (int i = 0; i < kStrikes; i++) {
    isStruck |= HasStruck(i);
    DrawNoodlesCell(g, GetNoodlesBox(i), static_cast<NoodlesCell>(i), noodles_,
                    HasStruck(i) ? StateBack::Yellow : StateBack::Blue);
  }
  const auto draw = [&](int value) {
    const Rect box = GetSoupBox(value);
    const auto param = static_cast<SoupParam>(value);
    DrawSoupCell(g, box.X, box.Y, param, soup_.GetParam(param),
                 isStruck && value == value_ ? StateBack::Yellow : StateBack::Blue);
  };
  // The one in turn lies over the others.
  for (int value = value_ + 1; value < SOUP_PARAM_END; value++) draw(value);
  if (!IsOver()) draw(value_);
  if (phase_ != kGather) g.PopClip();
}

}  // namespace brothwick
