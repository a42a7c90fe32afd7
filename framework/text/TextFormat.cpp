/*
 * Turns a comma-separated format into changes to a font size, a position and an anchor. Create
 * leaves an empty or missing field at its default, which changes nothing: no size, no anchor, and
 * plus 0 for x and y. The getters then take the place's own value and return the adjusted one.
 */
#include "framework/text/TextFormat.h"

#include "framework/render/Graphics.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

TextFormat TextFormat::Create(StringView format) {
  const Vector<String> fields = StringUtil::Split(format, u",");
  const auto field = [&fields](int index) {
    return index < fields.Size() ? StringView(fields[index]) : StringView();
  };

  TextFormat result;
  if (!field(0).empty()) result.font_ = JInteger::ParseInt(field(0));
  if (!field(1).empty()) result.x_ = ParseAdjustment(field(1));
  if (!field(2).empty()) result.y_ = ParseAdjustment(field(2));
  if (!field(3).empty()) result.anchor_ = JInteger::ParseInt(field(3));
  return result;
}

// The field must not be empty, which Create checks. A leading minus is an operation, so "-5" moves
// by 5 and doesn't place at -5. Further decimals are cut off, not rounded: "+1.25" adds 1.2.
TextFormat::Adjustment TextFormat::ParseAdjustment(StringView field) {
  Adjustment result{.operation = u'='};
  if (StringView(u"+-*/").find(field[0]) != StringView::npos) {
    result.operation = field[0];
    field.remove_prefix(1);
  }
  // Amounts have one decimal place.
  result.amount = std::trunc(JFloat::ParseFloat(field) * 10) / 10;
  return result;
}

float TextFormat::Adjustment::Apply(float position) const {
  switch (operation) {
    case u'+': return position + amount;
    case u'-': return position - amount;
    case u'*': return position * amount;
    case u'/': return position / amount;
    default: return amount;
  }
}

int TextFormat::GetAnchor(int anchor) const {
  constexpr int kHorizontal =
      Graphics::ANCHOR_LEFT | Graphics::ANCHOR_CENTER | Graphics::ANCHOR_RIGHT;
  constexpr int kVertical =
      Graphics::ANCHOR_TOP | Graphics::ANCHOR_MIDDLE | Graphics::ANCHOR_BOTTOM;
  if (!anchor_) return anchor;
  // Each axis is cleared only if the format names one for it: right, applied to left and top,
  // gives right and top.
  if (*anchor_ & kHorizontal) anchor &= ~kHorizontal;
  if (*anchor_ & kVertical) anchor &= ~kVertical;
  return anchor | *anchor_;
}

}  // namespace brothwick
