/*
 * Measures and draws the two halves of a speech balloon: its line of text and the frame around it.
 * The text is translated once, on construction, and its inner width is what PlaceAround needs to
 * size the frame. GetInside then splits that frame at its corners, and Draw fills the nine
 * resulting areas by repeating sprites of one sheet.
 */
#include "framework/text/BalloonParts.h"

#include <algorithm>

#include "framework/app/IApplication.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "framework/text/Pictograph.h"
#include "framework/text/TextLayout.h"

namespace brothwick {
namespace {

constexpr int kSheet = 3;  // each part is a frame of it

bool HasMarkup(StringView text) { return text.find(u'<') != StringView::npos; }

int Measure(const Font& font, StringView text) {
  if (!HasMarkup(text)) return font.StringWidth(text);
  // The small addition keeps a width such as 29.995 from being cut down to 29.
  return static_cast<int>(TextLayout::StringWidthF({}, font, text) + 0.01f);
}

void DrawLine(Graphics& g, StringView text, float x, float y, int color) {
  if (HasMarkup(text)) {
    g.DrawString2(text, x, y, Graphics::kTopLeft, color);
  } else {
    g.DrawString(text, x, y, Graphics::kTopLeft, color);
  }
}

}  // namespace

// The members depend on their order: the translated text is measured, then narrowed. A width of 40
// gives 37, made even as 36, which leaves an overhang of 2 on each side. Widths below 3 give an
// inner width of 0.
BalloonText::BalloonText(const Font& font, StringView text)
    : text_(Language::LT(text)),
      width_(Measure(font, text_)),
      innerWidth_(std::max(width_ - 3, 0) & ~1) {}

void BalloonText::Draw(Graphics& g, float x, float y, int color) const {
  DrawLine(g, text_, x, y, color);
}

void BalloonText::DrawShadow(Graphics& g, float x, float y, int color) const {
  const Pictograph::Hidden once;
  // Colour tags would override the shadow's own colour, so they are removed first.
  const String text = RemoveTags(text_, Tag::Color);
  for (const float below : {0.5f, 0.25f}) DrawLine(g, text, x, y + below, color);
}

BalloonFrame::BalloonFrame() {
  if (const auto app = IApplication::GetCurrentApp()) pack_ = app->GetResource();
  topLeft_ = GetPart(TopLeft);
  bottomRight_ = GetPart(BottomRight);
}

// The sprite that a part consists of.
Sprite BalloonFrame::GetPart(Part part) const {
  // An absent pack or sprite yields a default Sprite, so callers need no check of their own.
  return pack_ ? pack_->GetSeb(kSheet).GetSprite(part, 0).value_or(Sprite()) : Sprite();
}

Rect BalloonFrame::PlaceAround(Size content) const {
  const int width = topLeft_.width + content.Width + bottomRight_.width;
  const int height = topLeft_.height + content.Height + bottomRight_.height;
  // With corners 6 wide and 9 high around a content of 36 by 0, the frame is 48 by 18 and starts
  // at (-25, -20). Its bottom thus lies 2 above the tip, which leaves room for the tail.
  return {-width / 2 - 1, -height - 2, width, height};
}

Rect BalloonFrame::GetInside(const Rect& frame) const {
  return {frame.X + topLeft_.width, frame.Y + topLeft_.height,
          frame.Width - topLeft_.width - bottomRight_.width,
          frame.Height - topLeft_.height - bottomRight_.height};
}

void BalloonFrame::Draw(Graphics& g, const Rect& frame) const {
  const Rect inside = GetInside(frame);
  const int x[] = {frame.X, inside.X, inside.Right(), frame.Right()};
  const int y[] = {frame.Y, inside.Y, inside.Bottom(), frame.Bottom()};
  // Relies on the enum listing the nine parts row by row: Right is 5, hence column 2 and row 1.
  for (int part = TopLeft; part <= BottomRight; part++) {
    const int column = part % 3, row = part / 3;
    Tile(g, static_cast<Part>(part),
         {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]});
  }
}

void BalloonFrame::DrawTail(Graphics& g) const {
  if (pack_) pack_->DrawSeb(g, -5, -6, kSheet, Tail);
}

// Fills an area with a part of the frame, again and again.
void BalloonFrame::Tile(Graphics& g, Part part, const Rect& area) const {
  const Sprite sprite = GetPart(part);
  // A sprite without a size would also keep the loops below from ever advancing.
  if (sprite.texId < 0 || sprite.width <= 0 || sprite.height <= 0) return;
  for (int y = 0; y < area.Height; y += sprite.height) {
    for (int x = 0; x < area.Width; x += sprite.width) {
      // The last tile of a row or column is cut to fit: an area 10 wide takes sprites of 4 as 4, 4
      // and 2.
      g.DrawImage(pack_->img[sprite.texId], static_cast<float>(area.X + x),
                  static_cast<float>(area.Y + y), sprite.u, sprite.v,
                  std::min(sprite.width, area.Width - x), std::min(sprite.height, area.Height - y));
    }
  }
}

}  // namespace brothwick
