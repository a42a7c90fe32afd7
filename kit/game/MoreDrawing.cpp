#include "kit/game/MoreDrawing.h"

#include <algorithm>
#include <array>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/surface/ScrollThumb.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {

void Lib::DrawBrokenLine(Graphics& g, int x, int y, int width, int step) {
  if (step < 1) return;
  for (int place = 0; place < width; place += 2 * step) g.FillRect(x + place, y, step, 1);
}

void Lib::FillCross(Graphics& g, const Rect& area, int lineColor, int startColor, int endColor) {
  constexpr int kStep = 5;
  FillGradationRectV(g, area, startColor, endColor, 1);
  g.PushClipRect(area.X, area.Y, area.Width, area.Height);
  SetGraphicsColor(g, lineColor);
  for (int i = 0; i < area.Height / kStep + 3; i++) {
    g.FillRect(area.X, area.Y - 6 + i * kStep, area.Width, 1);
  }
  for (int i = 0; i < area.Width / kStep + 3; i++) {
    g.FillRect(area.X - 8 + i * kStep, area.Y, 1, area.Height);
  }
  g.PopClip();
}

void Lib::DrawShadowString(Graphics& g, StringView text, int x, int y, int anchor, int mainColor,
                           int shadowColor) {
  g.DrawString(text, x, y + 1, anchor, shadowColor | Graphics::BLACK);
  g.DrawString(text, x, y, anchor, mainColor | Graphics::BLACK);
}

Point Lib::FillString(Graphics& g, StringView text, int fontColor, int backColor, int x, int y,
                      int anchor) {
  const Size size{g.StringWidth(text), g.GetFont().GetHeight()};
  const Point corner = GetAnchorPos(x, y, size, anchor);
  Fill(g, backColor, {corner.X - 1, corner.Y - 1, size.Width + 1, size.Height + 1});
  g.DrawString(text, corner.X, corner.Y, Graphics::kTopLeft, fontColor | Graphics::BLACK);
  return corner;
}

void Lib::DrawTagString(Graphics& g, StringView text, int x, int y, int color, int anchor) {
  const int width = TagStringWidth(g, text);
  if (anchor == Graphics::ANCHOR_CENTER) x -= width / 2;
  if (anchor == Graphics::ANCHOR_RIGHT) x -= width;
  const String line = Language::LT(text);
  for (size_t place = 0; place < line.size();) {
    const bool isTag = line[place] == u'<';
    const size_t end = std::min(line.find(isTag ? u'>' : u'<', place), line.size());
    const StringView piece = StringView(line).substr(place, end - place);
    place = end + (isTag ? 1 : 0);
    if (!isTag) {
      g.DrawString(piece, x, y);
      x += g.StringWidth(piece);
    } else if (piece.starts_with(u"</co")) {
      SetGraphicsColor(g, color);
    } else if (piece.starts_with(u"<co=")) {
      if (const auto wanted = JInteger::TryParseInt(piece.substr(4), 16))
        SetGraphicsColor(g, *wanted);
    }
  }
}

void Lib::DrawMaterReverse(Graphics& g, int x, int y, AnySeb seb, int percent) {
  Sprite bar = GetSeb(seb).GetSprite(0, 1).value_or(Sprite());
  const int width = bar.width * std::clamp(percent, 0, 100) / 100;
  DrawSeb(g, x, y, seb, 0, 0);
  bar.x += bar.width - width;
  bar.width = width;
  DrawSprite(g, x, y, seb, bar);
}

// The large stars stand in rows of five, every row but the first a little to the right, and the
// small ones beside them.
void Lib::DrawDifficult(Graphics& g, int x, int y, int difficulty) {
  enum Frame { LARGE, SMALL };
  for (int i = 0; i < difficulty / 10; i++) {
    const int row = i / 5;
    DrawSeb(g, x + i % 5 * 5 + (row % 5 == 0 ? 0 : 2), y + row * 4, RESWINDOW_SEB_RALLY_STAR,
            LARGE);
  }
  for (int i = 0; i < difficulty % 10; i++) {
    DrawSeb(g, x + 28 + 4 * i, y + 4, RESWINDOW_SEB_RALLY_STAR, SMALL);
  }
}

// Of the last face only the part is filled that belongs to the rest.
void Lib::DrawSmileGraph(Graphics& g, int x, int y, int percent) {
  constexpr int kFaces = 5, kShare = 100 / kFaces, kStep = 13;
  enum Frame { FULL, EMPTY };
  for (int i = 0; i < kFaces; i++) {
    DrawSeb(g, x + i * kStep, y, RESWINDOW_SEB_REGION_FACE, EMPTY);
    Sprite filled = GetSprite(RESWINDOW_SEB_REGION_FACE, FULL);
    filled.width = filled.width * GetRatio(percent - i * kShare, kShare) / 100;
    if (filled.width > 0) DrawSprite(g, x + i * kStep, y, RESWINDOW_SEB_REGION_FACE, filled);
  }
}

void Lib::DrawVerticalScroll(Graphics& g, int x, int y, int height, ScrollRows rows,
                             BarState state) {
  constexpr int kFoot = 8;
  const int track = height - kFoot;
  Fill(g, 0x272D33, {x, y, 3, track});
  const auto [start, length] = GetThumb(track, rows.first, rows.visible, rows.total);
  if (length < 1) return;
  const int top = y + start;
  const auto [edge, lining, shine] = state == BarState::Held
                                         ? std::array{0xFFF55F, 0xFF8200, 0xFFC800}
                                         : std::array{0x8BD8FF, 0x5D7DA2, 0x5EB7FF};
  Fill(g, edge, {x, top, 3, length});
  Fill(g, lining, {x + 1, top + 1, 2, length - 1});
  Fill(g, shine, {x + 1, top + 1, 1, length - 2});
  Fill(g, 0x545458, {x, top + length, 3, 1});
  GetSeb(RESCOM_SEB_SCROLL_END).Frame();
  DrawSeb(g, x - 2, y + height - 6, RESCOM_SEB_SCROLL_END);
}

}  // namespace brothwick
