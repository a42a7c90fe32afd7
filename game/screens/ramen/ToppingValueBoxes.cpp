/*
 * Draws panels of numbers for a topping, or for a ramen that has just got one: main values,
 * parameters and skills. Each panel reads the present values of the ramen once and builds a
 * short-lived ValueCell per cell, which decides from the roll whether the gain, the value or both
 * can be seen; the panel only supplies two callbacks that draw a number in its style. Nothing is
 * kept between frames, since the caller passes the progress in ToppingChange. One index, kind,
 * picks matching entries from before, gains, rolled and the present values.
 */
#include "game/screens/ramen/ToppingValueBoxes.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/screens/ramen/FlyingAmounts.h"
#include "game/screens/ramen/RamenValues.h"

namespace brothwick {
namespace {

using DrawNumber = std::function<void(int value, int y)>;

// A cell with the gain, the value, or both on their way.
class ValueCell {
 public:
  // Without a ramen the roll is held at 0, so the gain stays in its place whatever change.rolled
  // says.
  ValueCell(Graphics& g, const ToppingChange& change, const ToppingValues& values, int kind)
      : g_(g),
        gain_(change.gains[kind]),
        value_(values[kind]),
        rolled_(change.ramen ? change.rolled[kind] : 0),
        hasValue_(change.ramen) {}

  // Gain and value move up together, 16 pixels apart. With rolled_ at 4 the gain stands at y - 4
  // and the value at y + 12; at 0 there is only the gain, at 16 only the value, at y itself. The
  // clip hides what sticks out of the cell, so it has to surround both calls.
  void Draw(const Rect& cell, int y, const DrawNumber& drawGain, const DrawNumber& drawValue) {
    g_.PushClipRect(cell.X, cell.Y, cell.Width, cell.Height);
    if (gain_ != 0 && rolled_ < ToppingChange::kRolled) drawGain(gain_, y - rolled_);
    if (hasValue_ && rolled_ > 0) drawValue(value_, y + ToppingChange::kRolled - rolled_);
    g_.PopClip();
  }

 private:
  Graphics& g_;
  int gain_, value_, rolled_;
  bool hasValue_;
};

// Zeros stand in for a missing ramen, so that callers can index the result either way. ValueCell
// doesn't draw them then.
ToppingValues GetValues(const ToppingChange& change) {
  return change.ramen ? GetToppingValues(*change.ramen) : ToppingValues{};
}

SebCommon GetDigits(int value, int before) {
  if (value == before) return RESCOM_SEB_NUM_YELLOW_2;
  return value > before ? RESCOM_SEB_NUM_BLUE : RESCOM_SEB_NUM_RED;
}

void DrawGain(Graphics& g, int gain, int x, int y, int anchor) {
  Lib::DrawNumImage(g, gain < 0 ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_GREEN, gain, x, y,
                    {.anchor = anchor, .isSigned = true});
}

}  // namespace

void DrawToppingMainValues(Graphics& g, Point corner, const ToppingChange& change) {
  const ToppingValues values = GetValues(change);
  const auto drawCell = [&](ItemParam kind, const Rect& cell) {
    const int x = cell.X + cell.Width / 2, before = change.before[kind];
    const bool isCost = kind == ITEM_PARAM_COST_PRICE;
    const bool isMoney = isCost || kind == ITEM_PARAM_SALE_PRICE;
    ValueCell(g, change, values, kind)
        .Draw(
            cell, cell.Y + 3,
            [&](int gain, int y) {
              // More cost is a loss, so its sign is turned: a gain of 20 goes on as -20 and gets
              // the red digits.
              DrawGain(g, isCost ? -gain : gain, x, y, Graphics::ANCHOR_CENTER);
            },
            [&](int value, int y) {
              // The comparison uses the value before its sign is turned, so a cost that went from
              // 100 to 120 is shown as -120 and still counts as new.
              if (isMoney) {
                Lib::DrawCommaNum(g, isCost ? -value : value, x, y, Graphics::ANCHOR_CENTER,
                                  {.isNew = value > before, .unit = true});
              } else {
                Lib::DrawNumImage(g, GetDigits(value, before), value, x, y,
                                  {.anchor = Graphics::ANCHOR_CENTER});
              }
            });
    return true;
  };
  // drawCell refers to locals of this function, so the box may serve only the two calls below.
  const RamenValues box{
      .ramen = change.ramen, .rivals = Rivals::Ignored, .step = 16, .drawChange = drawCell};
  DrawRamenDifficulty(g, corner.X, corner.Y, 106, box);
  DrawRamenValueBox(g, corner.X, corner.Y + 17, box);
}

void DrawToppingParams(Graphics& g, Point corner, int step, const ToppingChange& change,
                       Ptr<const FlyingAmounts> sums) {
  const ToppingValues values = GetValues(change);
  // The parameters follow ITEM_PARAM_DEPTH in the order of RamenParam, so i picks the value as
  // well as the frames of icon and name.
  for (int i = 0; i < PARAM_END; i++) {
    const auto param = static_cast<RamenParam>(i);
    const int x = corner.X, y = corner.Y + step * i, kind = ITEM_PARAM_DEPTH + i;
    Lib::DrawSeb(g, x, y + 3, RESWINDOW_SEB_RA_MEN_STATE_ICON, i);
    if (!sums || !sums->DrawSum(g, param, x + 20, y)) {
      Lib::DrawSeb(g, x + 36, y, RESWINDOW_SEB_RA_MEN_STATE_FONT, i);
    }
    // The grade belongs to the ramen as it was passed in and doesn't wait for its number to roll
    // in.
    if (change.ramen) {
      Lib::DrawSeb(g, x + 54, y + 11, RESCOM_SEB_GRADE, RamenRecipe::GetParamRank(values[kind]));
    }
    const int right = x + 51;
    ValueCell(g, change, values, kind)
        .Draw(
            {x + 16, y + 11, 36, 12}, y + 12,
            [&](int gain, int top) { DrawGain(g, gain, right, top, Graphics::ANCHOR_RIGHT); },
            [&](int value, int top) {
              Lib::DrawNumImage(g, GetDigits(value, change.before[kind]), value, right, top,
                                {.anchor = Graphics::ANCHOR_RIGHT});
            });
  }
}

// Fills the first column downwards, then the second. Twelve types make 6 rows, so type 7 is in
// column 1, row 1: with cells of 32 x 16 it lies at corner + (32, 16).
Point GetToppingSkillPlace(Point corner, Size cell, int type) {
  constexpr int kRows = data::RamenSkill::TYPE_END / 2;
  return corner + Point{type / kRows * cell.Width, type % kRows * cell.Height};
}

void DrawToppingSkills(Graphics& g, Point corner, Size cell, const ToppingChange& change,
                       bool isLit) {
  const ToppingValues values = GetValues(change);
  for (int i = 0; i < data::RamenSkill::TYPE_END; i++) {
    const auto type = static_cast<data::RamenSkill::Type>(i);
    const Point place = GetToppingSkillPlace(corner, cell, i);
    // The icon takes the first 16 pixels and the number is centred in the rest: in a cell 32 wide,
    // at x + 24.
    const int x = place.X, y = place.Y, middle = x + (16 + cell.Width) / 2;
    const int kind = GetPointsIndex(type);
    const bool isActive = change.ramen && change.ramen->GetRamenSkill(type);
    Lib::Fill(g, isActive && isLit ? kChosenBack : 0xDEF7F7,
              {x, y + 1, cell.Width - 1, cell.Height - 2});
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_RAMEN_SKILL, i);
    ValueCell(g, change, values, kind)
        .Draw(
            {x + 16, y + 1, cell.Width - 16, cell.Height - 2}, y + 4,
            [&](int gain, int top) {
              Lib::DrawNumImage(g, gain < 0 ? RESCOM_SEB_NUM_LOSS : RESCOM_SEB_NUM_GAIN, gain,
                                middle, top, {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
            },
            [&](int value, int top) {
              // A skill without points ends as a bare icon, while a parameter of 0 does get its
              // digit.
              if (value == 0) return;
              Lib::DrawNumImage(g, GetDigits(value, change.before[kind]), value, middle, top - 1,
                                {.anchor = Graphics::ANCHOR_CENTER});
            });
  }
}

}  // namespace brothwick
