/*
 * Finds the place and the font, translates the text, and draws it once, or twice with an outline.
 * The outline goes first, so that the text itself lies over it.
 */
#include "kit/framework/TextBox.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "framework/text/Pictograph.h"
#include "framework/text/TextLayout.h"

namespace brothwick {

void DrawText(Graphics& g, const TextFormat& format, StringView text, float x, float y, float width,
              int anchor, std::optional<int> outline) {
  constexpr int kVertical =
      Graphics::ANCHOR_TOP | Graphics::ANCHOR_MIDDLE | Graphics::ANCHOR_BOTTOM;
  // An anchor that names no vertical place counts as the middle.
  const TextPlace place(outline ? g.GetFont().ForLabel() : g.GetFont(), format, x, y,
                        anchor & kVertical ? anchor : anchor | Graphics::ANCHOR_MIDDLE);
  const int height = place.font.GetHeight();
  float top = place.y;
  if (anchor & Graphics::ANCHOR_MIDDLE) {
    // Halved as a whole number, so a height of 15 moves the top up by 7 and adds no fraction to
    // it.
    const int half = height / 2;
    top -= static_cast<float>(half);
  } else if (anchor & Graphics::ANCHOR_BOTTOM) {
    top -= static_cast<float>(height);
  }

  const Font::LocalizeSetting asItIs(false);
  const auto draw = [&](const Font& font, StringView line, int color) {
    g.PushFont(font);
    TextLayout::Draw(g, line, place.x, top, width, static_cast<float>(height), color,
                     Graphics::GetLineSpace(), place.anchor);
    g.PopFont();
  };
  const Ref<const String> translation = Language::FindTranslation(text);
  if (outline) {
    const Pictograph::Hidden once;
    Font fat = place.font;
    fat.SetOutline(Graphics::GetOutlineWidth());
    // Colour tags are taken out here, or they would override the single colour of the outline.
    draw(fat, RemoveTags(*translation, Tag::Color), *outline);
  }
  draw(place.font, *translation, g.GetColor());
}

}  // namespace brothwick
