/*
 * Draws numbers from sheets in which frame n is the digit n. Both forms of DrawNumImage end in
 * DrawDigits, while DrawCommaNum has a loop of its own, because a comma takes less room than a
 * digit. Either way the whole width is measured first to find the left edge from the anchor, and
 * then a pen moves right from there.
 */
#include "game/drawing/LibDigits.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

constexpr int kCommaWidth = 3;  // digits touch each other, and it would lie on both

// From the most significant one, without a sign.
String GetDigits(int64_t value) {
  // Cuts the minus off the text instead of negating the value, which would overflow for the
  // smallest 64-bit number.
  const String text = JLong::ToString(value);
  return value < 0 ? text.substr(1) : text;
}

struct Sign {
  int frame;
  int drop;  // how much lower than the digits it is drawn
};
// The four coloured sheets have a plus and a minus, and zero gets the plus. With other sheets the
// sign is the same whatever the value.
Sign GetSign(AnySeb digits, int64_t value) {
  switch (digits.number) {
    case RESCOM_SEB_NUM_RED:
    case RESCOM_SEB_NUM_YELLOW_2:
    case RESCOM_SEB_NUM_BLUE:
    case RESCOM_SEB_NUM_GREEN:
      return value < 0 ? Sign{Lib::MARK_MINUS, 0} : Sign{Lib::MARK_PLUS, 1};
    case RESCOM_SEB_NUM_GAIN: return {11, 0};
    default: return {10, 0};  // the only one that the sheet has
  }
}

void DrawDigits(Graphics& g, AnySeb digits, Ptr<const Sign> sign, StringView text, int x, int y,
                const Lib::DigitOptions& options) {
  const Sprite cell = Lib::GetSprite(digits, 0);
  const int step = cell.width + options.padding;
  const int signWidth = sign ? Lib::GetSprite(digits, sign->frame).width + 1 : 0;
  // There is no padding after the last digit: three digits 8 wide with padding 2 take 3 * 10 - 2 =
  // 28.
  const int width = signWidth + static_cast<int>(text.size()) * step - options.padding;
  Point place = Lib::GetAnchorPos(x, y, {width, cell.height}, options.anchor);

  const Lib::Jump& jump = options.jump;
  int jumpFrame = jump.frame;
  const auto draw = [&](int frame, int drop, int advance) {
    // Outside the table a digit rests. At frame 5 with interval 2 the first sprite takes entry 5,
    // the next 3, then 1. A sign counts as the first.
    const bool isJumping = jumpFrame >= 0 && jumpFrame < static_cast<int>(jump.table.size());
    const int jumped = isJumping ? jump.table[jumpFrame] : 0;
    Lib::DrawSeb(g, place.X, place.Y + drop + jumped, digits, frame);
    place.X += advance;
    jumpFrame -= jump.interval;
  };
  if (sign) draw(sign->frame, sign->drop, signWidth);
  for (const char16_t c : text) {
    // A blank has no frame. It moves the pen but leaves the jump of the next digit unchanged.
    if (c == u' ') {
      place.X += step;
    } else {
      draw(c - u'0', 0, step);
    }
  }
}

}  // namespace

int Lib::GetNumWidth(int64_t number) { return static_cast<int>(GetDigits(number).size()); }

void Lib::DrawNumImage(Graphics& g, AnySeb digits, int64_t value, int x, int y,
                       const DigitOptions& options) {
  const Sign sign = GetSign(digits, value);
  DrawDigits(g, digits, options.isSigned ? &sign : nullptr, GetDigits(value), x, y, options);
}

void Lib::DrawNumImage(Graphics& g, AnySeb digits, StringView text, int x, int y,
                       const DigitOptions& options) {
  DrawDigits(g, digits, nullptr, text, x, y, options);
}

int Lib::GetCommaNumWidth(int64_t value, CommaNumberParts parts) {
  const int count = GetNumWidth(value) + (parts.plus || value < 0);
  // Measured in the yellow sheet whatever the colour, so the other sheets need digits of the same
  // width. Four digits have (4 - 1) / 3 = 1 comma, three have none.
  return GetSprite(RESCOM_SEB_NUM_YELLOW_2, 1).width * count +
         (GetNumWidth(value) - 1) / 3 * kCommaWidth +
         (parts.unit ? GetSprite(RESCOM_SEB_NUM_YELLOW_2, MARK_MONEY).width : 0);
}

void Lib::DrawCommaNum(Graphics& g, int64_t value, int x, int y, int anchor,
                       CommaNumberParts parts) {
  const bool isNew = parts.isNew || parts.plus;
  // Red goes before blue, so a new amount that is negative is still red.
  const SebCommon sheet = value < 0 || parts.isTooMuch ? RESCOM_SEB_NUM_RED
                          : isNew                      ? RESCOM_SEB_NUM_BLUE
                                                       : RESCOM_SEB_NUM_YELLOW_2;
  const String digits = GetDigits(value);
  const int count = static_cast<int>(digits.size());
  const Sprite cell = GetSprite(sheet, 1);
  const bool hasSign = parts.plus || value < 0;
  Point place = GetAnchorPos(x, y, {GetCommaNumWidth(value, parts), cell.height}, anchor);

  const auto draw = [&](int frame, int dx, int dy) {
    DrawSeb(g, place.X + dx, place.Y + dy, sheet, frame);
  };
  if (hasSign) {
    draw(value < 0 ? MARK_MINUS : MARK_PLUS, 0, 1);
    place.X += cell.width;
  }
  for (int i = 0; i < count; i++, place.X += cell.width) {
    // In 12345 the comma comes at i = 2, where three digits are left. The test for i > 0 keeps one
    // from leading 123456.
    if (i > 0 && (count - i) % 3 == 0) {
      draw(MARK_COMMA, -1, 6);
      place.X += kCommaWidth;
    }
    draw(digits[i] - u'0', 0, 0);
  }
  if (parts.unit) draw(MARK_MONEY, 1, 0);
}

void Lib::DrawTokens(Graphics& g, Token token, int amount, int x, int y) {
  // Each further digit moves the start 4 units left to keep the whole about x: 7 begins at x - 12,
  // 250 at x - 20.
  const int left = x - 12 - 4 * (GetNumWidth(amount) - 1);
  DrawSeb(g, left, y + 3, RESCOM_SEB_RESEARCH_POINT_ICON, token);
  DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, amount, left + 16, y + 6);
}

}  // namespace brothwick
