/*
 * Writes numbers as text and makes texts fit the room that they have. Japanese and translated
 * texts part ways here: the first get a smaller font, the others a TextFormat that is tried size
 * by size. Widths are measured in the font that the Graphics holds at that moment, so it has to be
 * set before the call.
 */
#include "game/drawing/LibTexts.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/FittingFont.h"
#include "runtime/compat/JString.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

String Lib::Comma(int64_t value) {
  // Each language says by an example what it writes between thousands.
  const Ref<const String> example = Language::FindTranslation(u"1,000");
  // What stands between the first character and the last three; it is empty if the example is
  // 1000.
  const String separator = example->size() < 4 ? u"" : example->substr(1, example->size() - 4);
  String text = JString::ValueOf(value);
  const int sign = value < 0 ? 1 : 0;
  // Going from the right keeps the places still to come valid. Stopping at the sign keeps -123
  // from getting a separator after its minus.
  for (int i = static_cast<int>(text.size()) - 3; i > sign; i -= 3) text.insert(i, separator);
  return text;
}

String Lib::YEN(int64_t value, StringView unit, Digits digits) {
  const String number = digits == Digits::Grouped ? Comma(value) : JString::ValueOf(value);
  // The sign of the currency, drawn as ¥, stands before the number.
  return unit == u"\\" ? String(unit) + number : number + String(unit);
}

TextFormat Lib::LF(Graphics& g, StringView text, int width, StringView format) {
  constexpr int kFullSize = 13;
  if (Language::Japanese()) return {};
  int size = g.GetFont().GetHeight();
  String x;
  if (!format.empty()) {
    const TextFormat wanted = TextFormat::Create(format);
    if (g.StringWidth(wanted, text) <= width) return wanted;
    // The wanted size has just proved too wide, so the search begins one below it; the second
    // field of the format is carried over.
    if (wanted.GetFont()) size = *wanted.GetFont() - 1;
    const Vector<String> fields = StringUtil::Split(format, u",");
    if (fields.Size() > 1) x = fields[1];
  }
  TextFormat fitting;
  // Ends at size 2 even if the text is still too wide. Size 9 is moved down by (13 - 9) / 2 = 2.
  for (; size > 1; size--) {
    const int lift = (kFullSize - size) / 2;
    fitting =
        TextFormat::Create(JString::ValueOf(size) + u"," + x + u",+" + JString::ValueOf(lift));
    if (g.StringWidth(fitting, text) <= width) break;
  }
  return fitting;
}

StringView Lib::GetShortName(StringView name) {
  const size_t title = name.rfind(u'の');
  if (title == StringView::npos) return name;
  const StringView rest = name.substr(title + 1);
  // The result is a view into the name and lives no longer than it. A translation that equals the
  // rest counts as none, and the whole name stays.
  return Language::Japanese() || *Language::FindTranslation(rest) != rest ? rest : name;
}

void Lib::DrawName(Graphics& g, StringView name, int x, int y, int width) {
  constexpr int kSmallest = 10;
  // The height at which the name would fit: 12 high and 90 wide in a room of 60 gives 8, which is
  // below 10, so the short name is taken.
  const int fitting = g.GetFont().GetHeight() * width / std::max(g.StringWidth(name), 1);
  if (Language::Japanese() && fitting < kSmallest) name = GetShortName(name);
  DrawFitting(g, name, x, y, width, Graphics::kTopLeft, COLOR_FONT_BLACK);
}

void Lib::DrawFitting(Graphics& g, StringView text, int x, int y, int width, int anchor,
                      int color) {
  if (!Language::Japanese()) return g.DrawString(LF(g, text, width), text, x, y, anchor, color);
  const int full = g.GetFont().GetHeight();
  g.PushFont(GetFittingFont(g.GetFont(), g.StringWidth(text), width));
  g.DrawString(text, x, y + (full - g.GetFont().GetHeight()) / 2, anchor, color);
  g.PopFont();
}

TextLayout Lib::CreateTextLayout(Size size, int color, int lineSpace) {
  constexpr int kSpeed = 3000;
  TextLayout layout(TextLayout::Shrink::Never);
  layout.SetSize(size.Width, size.Height);
  layout.SetSpeed(kSpeed);
  layout.SetColor(color);
  layout.SetLineSpace(lineSpace);
  return layout;
}

void Lib::DrawStringBold(Graphics& g, StringView text, float x, float y, int anchor,
                         std::span<const int> colors, const TextFormat& format) {
  constexpr float kStep = 0.7f;
  g.PushFont(g.GetFont().ForLabel());
  // Three colours reach 2, 1 and 0 steps, which is 25, 9 and 1 drawings, each colour over the one
  // before.
  int reach = static_cast<int>(colors.size());
  for (const int color : colors) {
    reach--;
    for (int row = -reach; row <= reach; row++) {
      for (int column = -reach; column <= reach; column++) {
        g.DrawString(format, text, x + kStep * column, y + kStep * row, anchor,
                     color | Graphics::BLACK);
      }
    }
  }
  g.PopFont();
}

String Lib::GetEraseTagStr(StringView text, StringView arguments) {
  // Arguments go in first, since <0> would otherwise be erased as a tag. Tags inside the arguments
  // vanish as well.
  const String filled = Language::LT(text, arguments);
  String plain;
  bool isTag = false;
  for (const char16_t c : filled) {
    if (c == u'<' || c == u'>') {
      isTag = c == u'<';
    } else if (!isTag) {
      plain += c;
    }
  }
  return plain;
}

int Lib::TagStringWidth(Graphics& g, StringView text, StringView arguments) {
  return g.StringWidth(GetEraseTagStr(text, arguments));
}

}  // namespace brothwick
