/*
 * Draws text, from the translated string down to single glyphs. DrawString and DrawStringBold look
 * up the translation and send marked-up text to TextLayout; the rest goes to DrawLetters, which
 * picks the pixel size. There the line is either recorded as a task of the target image or drawn
 * glyph by glyph from the atlas. Colour is passed along through color_, which is set before the
 * letters are drawn and put back afterwards.
 */
#include <cmath>
#include <utility>

#include "framework/render/Graphics.h"
#include "framework/render/RenderTasks.h"
#include "framework/text/GlyphAtlas.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "framework/text/Pictograph.h"
#include "framework/text/TextLayout.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// These settings are shared by all Graphics objects and are not part of the state of a single one.
bool autoTextLayout = false;
int lineSpace = 0;
float outlineWidth = 1;
Graphics::LineReader lineReader;

// Fat letters, to be drawn beneath the text.
Font GetOutlineFont(Font font) {
  font.SetOutline(outlineWidth);
  return font;
}

// Of a line that is anchored at (x, y).
Position GetTopLeft(const Font& font, StringView text, float x, float y, int anchor) {
  const float height = static_cast<float>(font.GetHeight());
  // Centre wins over right, and middle over bottom; without any of them the point is the upper
  // left. At height 20 and y 100, middle gives 90 and bottom 80.
  if (anchor & Graphics::ANCHOR_CENTER) {
    x -= font.MeasureLine(text) * 0.5f;
  } else if (anchor & Graphics::ANCHOR_RIGHT) {
    x -= font.MeasureLine(text);
  }
  if (anchor & Graphics::ANCHOR_MIDDLE) return {x, y - height * 0.5f};
  if (anchor & Graphics::ANCHOR_BOTTOM) return {x, y - height};
  return {x, y + font.GetOffset()};
}

void DrawGlyphs(Graphics& g, GlyphAtlas& atlas, StringView text, Position place,
                const host::GlyphStyle& style) {
  if (Config::COUNT_ENABLE) Config::drawStringCount_++;
  Log::AddLogDrawCall(u"* text");
  host::Typeface& typeface = Font::GetTypeface();
  const int color = g.GetTextColor();
  // Rounded once for the whole line, so that all letters stand level.
  const float top = std::round(place.y);
  float pen = place.x;
  while (!text.empty()) {
    // Takes the code point off the front of text, which is what ends the loop.
    const GlyphAtlas::Entry& glyph = atlas.Find(typeface, TakeCodePoint(text), style);
    // A glyph without a texture draws nothing but still moves the pen.
    if (glyph.texture) {
      // On whole pixels, so that letters are sharp.
      const float left = std::round(pen) + static_cast<float>(glyph.left);
      const float up = top + static_cast<float>(glyph.top);
      const RectangleF pixels{left, up, left + static_cast<float>(glyph.width),
                              up + static_cast<float>(glyph.height)};
      g.DrawGlyph(glyph.texture, pixels, glyph.source, color);
    }
    // The pen keeps its fractions, so rounding errors do not add up: an advance of 7.4 puts the
    // next letters at 7, 15 and 22.
    pen += glyph.advance * static_cast<float>(style.pixels);
  }
}

}  // namespace

void Graphics::SetAutoTextLayout(bool enable) { autoTextLayout = enable; }
bool Graphics::IsAutoTextLayout() { return autoTextLayout; }
void Graphics::SetLineSpace(int units) { lineSpace = units; }
int Graphics::GetLineSpace() { return lineSpace; }
void Graphics::SetOutlineWidth(float units) { outlineWidth = units; }
float Graphics::GetOutlineWidth() { return outlineWidth; }
void Graphics::SetLineReader(LineReader reader) { lineReader = std::move(reader); }

void Graphics::SetFont(const Font& font) {
  font_ = font;
  // The scale is refreshed with every change of font, including the return to an earlier one in
  // PopFont.
  font_.UpdateFontScale();
}

// Each push needs a PopFont to bring the earlier font back.
void Graphics::PushFont(const Font& font) {
  PushFont();
  SetFont(font);
}

void Graphics::PushFont(int size) {
  PushFont();
  font_.SetSize(size);
}

void Graphics::PopFont() {
  // A pop without a push leaves the font as it is.
  if (fonts_.IsEmpty()) return;
  SetFont(fonts_.LastElement());
  fonts_.RemoveElementAt(fonts_.Size() - 1);
}

int Graphics::StringWidth(const TextFormat& format, StringView text) {
  return font_.StringWidth(format, text);
}

float Graphics::StringWidthF(const TextFormat& format, StringView text) {
  return font_.StringWidthF(format, text);
}

void Graphics::DrawString(StringView text, float x, float y, int anchor, std::optional<int> color) {
  DrawString({}, text, x, y, anchor, color);
}

void Graphics::DrawString(const TextFormat& format, StringView text, float x, float y, int anchor,
                          std::optional<int> color) {
  // The marks are looked for in the translation, since that is what gets drawn and it may hold
  // other tags or line breaks than the original.
  const Ref<const String> translation = Language::FindTranslation(text);
  const auto has = [&translation](char16_t c) { return translation->find(c) != String::npos; };
  if ((autoTextLayout && has(u'<')) || (lineSpace != 0 && has(u'\n'))) {
    DrawString2(*translation, x, y, anchor, color);
    return;
  }
  const TextPlace place(font_, format, x, y, anchor);
  // DrawLetters reads color_, so a given colour is lent to it for this call. Without one, color_
  // is exchanged for itself.
  const int before = std::exchange(color_, color.value_or(color_));
  DrawLetters(place.font, *translation, place.x, place.y, place.anchor);
  color_ = before;
}

void Graphics::DrawString(int64_t number, float x, float y, int anchor) {
  DrawString({}, number, x, y, anchor);
}

void Graphics::DrawString(const TextFormat& format, int64_t number, float x, float y, int anchor) {
  DrawString(format, JLong::ToString(number), x, y, anchor);
}

void Graphics::DrawString2(StringView text, float x, float y, int anchor,
                           std::optional<int> color) {
  DrawString2({}, text, x, y, anchor, color);
}

// Does not translate by itself; the text goes to the layout as it is given.
void Graphics::DrawString2(const TextFormat& format, StringView text, float x, float y, int anchor,
                           std::optional<int> color) {
  TextLayout::Draw(format, *this, text, x, y, color.value_or(color_), anchor);
}

void Graphics::DrawStringBold(StringView text, float x, float y, int color, int anchor) {
  DrawStringBold({}, text, x, y, color, anchor);
}

// The given colour is that of the outline; the letters themselves take the current one.
void Graphics::DrawStringBold(const TextFormat& format, StringView text, float x, float y,
                              int color, int anchor) {
  const Ref<const String> translation = Language::FindTranslation(text);
  if (autoTextLayout && translation->find(u'<') != String::npos) {
    DrawStringBold2(format, *translation, x, y, color, anchor);
    return;
  }
  const TextPlace place(font_.ForLabel(), format, x, y, anchor);
  DrawLettersBold(place.font, *translation, place.x, place.y, color, place.anchor);
}

void Graphics::DrawStringBold2(const TextFormat& format, StringView text, float x, float y,
                               int color, int anchor) {
  const Ref<const String> translation = Language::FindTranslation(text);
  PushFont(font_.ForLabel());
  {
    const Pictograph::Hidden once;
    PushFont(GetOutlineFont(font_));
    // Without its colour tags the outline has a single colour; the drawing on top still follows
    // them.
    DrawString2(format, RemoveTags(*translation, Tag::Color), x, y, anchor, color);
    PopFont();
  }
  DrawString2(format, *translation, x, y, anchor);
  PopFont();
}

// BeginLocalCoordination and EndLocalCoordination have to pair up, so there is no early return
// between them.
void Graphics::DrawLetters(const Font& font, StringView text, float x, float y, int anchor) {
  BeginLocalCoordination(x, y);
  // Letters are never stretched: they take the smaller scale, in the middle of the line.
  const float height = static_cast<float>(font.GetHeight());
  const RectangleF em = GetTransRect(0, 0, height, height);
  const float size = std::min(em.Width(), em.Height());
  // The small addition keeps a size such as 19.9995 from being cut to 19.
  const int pixels = static_cast<int>(size + 0.001f);
  // Letters smaller than a pixel are dropped. This also rules out a height of zero in the division
  // below.
  if (pixels > 0) {
    // With a font height of 20 and an em of 30 by 40 pixels, the size is 30 and the line moves
    // down by 2.5 units.
    y += (height - height * size / em.Height()) * 0.5f;
    if (const auto tasks = GetRenderTasks()) {
      const Position place = GetTransPoint(x, y);
      // Recorded text is drawn later by DrawTasks, so the task gets its own copy of the string,
      // with place, colour and font size already worked out for the target.
      tasks->texts.AddElement(
          {String(text), place.x, place.y, anchor, GetTextColor(), font.Resize(pixels)});
    } else {
      // The atlas is created when the first line is really drawn.
      if (!glyphs_) glyphs_ = std::make_unique<GlyphAtlas>();
      const Position corner = GetTopLeft(font, text, x, y, anchor);
      DrawGlyphs(*this, *glyphs_, text, GetTransPoint(corner.x, corner.y),
                 font.GetGlyphStyle(pixels));
      // The reader is told the middle of each line drawn on the GUI, in target coordinates.
      if (lineReader && IsGUI()) {
        lineReader(text, GetTransPoint(corner.x + font.MeasureLine(text) * 0.5f,
                                       corner.y + height * 0.5f));
      }
    }
  }
  EndLocalCoordination();
}

// The outline goes first, so that the letters cover its inner part.
void Graphics::DrawLettersBold(const Font& font, StringView text, float x, float y, int color,
                               int anchor) {
  const int before = std::exchange(color_, color);
  DrawLetters(GetOutlineFont(font), text, x, y, anchor);
  color_ = before;
  DrawLetters(font, text, x, y, anchor);
}

}  // namespace brothwick
