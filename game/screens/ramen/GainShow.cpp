/*
 * Plays back the gains of a ramen on a copy that starts from its noodles and soup alone and
 * catches up as amounts land. Launch starts the amounts and stars, Step advances everything by one
 * frame and books what arrives through Land, and the drawing methods read the result. Soul points
 * follow from landings, so they start later than the amounts that earn them. ShowTouch runs beside
 * this and changes the copy only when its number has finished jumping.
 */
#include "game/screens/ramen/GainShow.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/screens/ramen/RamenValues.h"

namespace brothwick {
namespace {

constexpr int kFirstRow = 135, kRow = 27;  // of the ramen's parameters
constexpr Point kTokens{142, kFirstRow};   // their symbols
constexpr Point kPoints{63, 103};          // where soul points are counted
constexpr int kPointFlight = 10;           // steps

}  // namespace

// The amounts aim at the middle of the first symbol, 8 to the right of and below its corner, and
// then one row further down for each parameter.
GainShow::GainShow(const RamenAssembly& assembly)
    : ramen_(assembly.GetRamen()->noodles_, assembly.GetRamen()->soup_),
      oldRecords_(assembly.GetOldRecords()),
      amounts_({kTokens.X + 8, kTokens.Y + 8}, kRow) {}

void GainShow::Launch(const Vector<Gain>& gains) {
  amounts_.Launch(gains);
  int sum = 0;
  for (const Gain& gain : gains) sum += gain.amount;
  // Losses are part of the sum, so gains of 30 and -10 are rated as 20. Without experience no star
  // appears.
  if (const int exp = RamenAssembly::GetExpOf(sum); exp > 0) AddStars(exp);
}

// The more there is to learn, the larger they are.
void GainShow::AddStars(int exp) {
  // Experience of 45 gives three large stars, and from 80 on there are five. The index serves as
  // the delay, so they leave the bowl one after another, except that the first two start together.
  const int size = exp >= 10 ? 1 : 0, count = std::min(1 + exp / 20, 5);
  for (int i = 0; i < count; i++) {
    const auto rand = [](int low, int high) {
      return static_cast<float>(Lib::GetShowRand(low, high));
    };
    const PointF place{120 + rand(-5, 5), 63 - rand(0, 19)};
    stars_.push_back({size, i, place, {rand(-8, 8), -rand(6, 10)}});
  }
}

// The sign is only for the number on show. A new touch replaces the one before, which must have
// ended by then for its effect to reach the ramen.
void GainShow::ShowTouch(const data::FinishSkill& skill, int value) {
  touch_ = {skill.type_, skill.GetItemParam(), skill.IsLowering() ? -value : value};
}

// Soul points come from what a value has gained here, so they are won as soon as so much of it has
// landed.
void GainShow::Land(const Gain& gain) {
  // Losses lower the ramen but not this count, so a rank regained after a loss brings no second
  // point. A single landing that crosses two ranks yields two points.
  int& landed = landed_[gain.param];
  const int rank = RamenRecipe::GetParamRank(landed);
  landed += std::max(gain.amount, 0);
  for (int i = rank; i < RamenRecipe::GetParamRank(landed); i++) points_.push_back({gain.param});
  ramen_.AddParam(gain.param, gain.amount);
}

void GainShow::Step() {
  constexpr float kLeft = 92, kRight = 186, kFloor = 113, kGravity = 0.98f;
  for (Star& star : stars_) {
    if (--star.delay > 0) continue;
    star.place.X += star.speed.X;
    // The speed keeps its upward value and the growing fall is added to it, so resetting
    // sinceFloor is enough for the next jump. A star that leaves with -10 jumps again with -6 and
    // then -3.6.
    star.place.Y += star.speed.Y + kGravity * static_cast<float>(star.sinceFloor++);
    if (star.place.X < kLeft || star.place.X > kRight) star.speed.X = -star.speed.X;
    star.place.X = std::clamp(star.place.X, kLeft, kRight);
    if (star.place.Y < kFloor) continue;
    star.place.Y = kFloor;
    star.speed = {star.speed.X * 0.6f, star.speed.Y * 0.6f};
    star.sinceFloor = 0;
  }
  // A point counts as won when its flight ends, but stays in the list until its sparkle has
  // played.
  std::erase_if(points_, [this](SoulPoint& point) {
    if (++point.frame == kPointFlight) wonPoints_++;
    const int sparkle = point.frame - kPointFlight;
    return sparkle > Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame();
  });
  for (const Gain& gain : amounts_.Step()) Land(gain);
  // The frame runs on past the length, so equality lets the effect be entered just once. It is
  // stored without the sign that ShowTouch added.
  if (!touch_ || ++touch_->frame != touch_->GetLength()) return;
  ramen_.finishEffect_[touch_->type] = std::abs(touch_->amount);
}

// Sparkles no longer count here, while IsOver waits for them as well. Neither waits for the stars.
bool GainShow::HasPoints() const {
  return std::ranges::any_of(points_, [](const SoulPoint& p) { return p.frame < kPointFlight; });
}

bool GainShow::IsOver() const {
  const bool isTouched = !touch_ || touch_->frame >= touch_->GetLength();
  return isTouched && amounts_.IsOver() && points_.empty();
}

// What the last touch does to a value stands in its place, and afterwards the value in blue.
bool GainShow::DrawTouch(Graphics& g, ItemParam value, const Rect& cell) const {
  if (!touch_ || touch_->value != value) return false;
  const int x = cell.X + cell.Width / 2, y = cell.Y + 3;
  // The number jumps at half speed, which is why the touch lasts twice the jump length. Step has
  // entered the effect by the time this branch ends.
  if (touch_->frame < touch_->GetLength()) {
    MapEffects::DrawEffect(g, x, y + 5, RESEFFECT_SEB_GREAT_SUCCESS, touch_->frame);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, touch_->amount, x, y,
                      {.anchor = Graphics::ANCHOR_CENTER,
                       .isSigned = true,
                       .jump = {kDigitJump, touch_->frame / 2, kDigitJump.size()}});
    return true;
  }
  if (value == ITEM_PARAM_COST_PRICE) return false;  // red like all costs
  Lib::DrawCommaNum(g, ramen_.GetItemParam(value), x, y, Graphics::ANCHOR_CENTER,
                    {.isNew = true, .unit = value == ITEM_PARAM_SALE_PRICE});
  return true;
}

void GainShow::DrawParam(Graphics& g, RamenParam param) const {
  constexpr int kMostBesideName = 999;
  const int y = kFirstRow + kRow * param, value = ramen_.param_[param];
  Lib::DrawSeb(g, kTokens.X, y, RESWINDOW_SEB_RA_MEN_STATE_ICON, param);
  Lib::DrawSeb(g, 150, y - 8, RESCOM_SEB_GRADE, RamenRecipe::GetParamRank(value));
  // The sum takes the place of the name, which also gives way to values of four digits.
  if (!amounts_.DrawSum(g, param, 159, y + 1) && value <= kMostBesideName) {
    Lib::DrawSeb(g, 178, y, RESWINDOW_SEB_RA_MEN_STATE_FONT, param);
  }
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, 221, y + 1,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  // The bar follows what has landed without losses, as the soul points do, and not the value
  // beside it. A ratio of 50 fills 29 of the 58 pixels inside.
  const Rect way{161, y + 12, 60, 4};  // to the next soul point
  Lib::Fill(g, 0x2E2A33, way);
  Lib::Fill(g, 0xFFC61A,
            {way.X + 1, way.Y + 1,
             (way.Width - 2) * RamenRecipe::GetNextParamRankRatio(landed_[param]) / 100, 2});
  // A record of 0 counts as none, and equalling one earns no mark.
  const int record = oldRecords_[param];
  if (record > 0 && value > record) Lib::DrawSeb(g, 214, y - 8, RESWINDOW_SEB_NEW_RECORD);
}

void GainShow::DrawValues(Graphics& g) const {
  const RamenValues values{
      .ramen = &ramen_, .step = 20, .drawChange = [&](ItemParam value, const Rect& cell) {
        return DrawTouch(g, value, cell);
      }};
  Lib::DrawBox(g, {13, 122, 121, 116});
  DrawRamenDifficulty(g, 33, 131, 84, values);
  DrawRamenValueBox(g, 21, 154, values);
  Lib::DrawBox(g, {135, 122, 92, 116});
  for (int i = 0; i < PARAM_END; i++) DrawParam(g, static_cast<RamenParam>(i));
}

void GainShow::DrawFlights(Graphics& g) const {
  for (const Star& star : stars_) {
    if (star.delay > 0) continue;
    Lib::DrawSeb(g, star.place.X, star.place.Y, RESGAME_SEB_EXP_STARS, star.size);
  }
  amounts_.Draw(g);
  if (wonPoints_ > 0) Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, wonPoints_, kPoints.X + 20, 101);
  for (const auto& [from, frame] : points_) {
    const int x = Graph::Easing(kTokens.X, kPoints.X, kPointFlight, frame, 100);
    const int y = Graph::Easing(kFirstRow + kRow * from, kPoints.Y, kPointFlight, frame, 100);
    if (frame <= kPointFlight) {
      Lib::DrawSeb(g, x, y, RESCOM_SEB_RESEARCH_POINT_ICON, Lib::TOKEN_SOUL_POINT);
    } else {
      MapEffects::DrawEffect(g, x + 7, y + 7, RESEFFECT_SEB_GET_EFFECT, frame - kPointFlight);
    }
  }
}

}  // namespace brothwick
