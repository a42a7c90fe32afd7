/*
 * Draws sprites from sheets in ways that need more than a plain frame: partly grown, shifted
 * within their image, mirrored in place, repeated, or set in rows as numbers. Meters, gauges and
 * scroll bars are built on the same helpers and on plain fills. Most methods work out a place and
 * a step first, then walk over layers, characters or tiles. Almost nothing is remembered between
 * calls; only the two scroll bars keep a counter for their fading.
 */
#include "game/drawing/SpriteToolbox.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/LibNumbers.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/surface/ScrollThumb.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

template <class Draw>
void ForEachPicture(const Seb& seb, int frame, Draw draw) {
  for (int layer = 0; layer < seb.GetLayersNum(); layer++) {
    const auto sprite = seb.GetSprite(frame, layer);
    // A negative texId is no index into the images, so such layers are passed over here for the
    // callers.
    if (sprite && sprite->texId >= 0) draw(*sprite, layer);
  }
}

// Characters are drawn as the frames around those of the digits.
void DrawCharacter(Graphics& g, const ResourceManager& pack, int seb, char16_t c, int x, int y) {
  // The digit 5 is frame 5, ':' is frame 10 and 'A' is frame 17. A space draws nothing.
  if (c != u' ') pack.GetSeb(seb).DrawFrame(g, x, y, pack.img, c - u'0');
}

// A row of cells with a text in it.
int DrawCells(Graphics& g, int seb, StringView text, int x, int y, int step, int padding,
              int anchor) {
  const ResourceManager& pack = Lib::GetCommonPack();
  const int height = Lib::GetSprite(pack.GetSeb(seb), 0).height;
  // The padding after the last cell does not count: three cells of 8 with a padding of 1 are 3 * 9
  // - 1 = 26 wide.
  const int width = static_cast<int>(text.size()) * step - padding;
  Point place = Lib::GetAnchorPos(x, y, {width, height}, anchor);
  for (const char16_t c : text) {
    DrawCharacter(g, pack, seb, c, place.X, place.Y);
    place.X += step;
  }
  return width;
}

// A scroll bar is opaque in the frame of a touch and eases away in the next five.
class Fade {
 public:
  // Each call counts as a frame. A touch gives 255, and the fifth call without one arrives at 64,
  // where the bar stays, so it never vanishes completely.
  int GetAlpha(bool isTouched) {
    constexpr int kFrames = 5;
    if (isTouched) rest_ = kFrames;
    const int alpha = Graph::Easing(255, 64, kFrames, kFrames - rest_, 100);
    rest_ = std::max(rest_ - 1, 0);
    return alpha;
  }

 private:
  int rest_ = 0;
};

Lib::Thumb GetThumb(int track, SpriteToolbox::Scroll scroll) {
  // A scroll value may reach maximum itself, so the range from 0 to maximum has maximum + 1
  // values.
  return Lib::GetThumb(track, scroll.value, scroll.largeChange, scroll.maximum + 1);
}

constexpr int kTrackLight = 0x87633B, kTrackDark = 0x51442F;
constexpr int kThumbLight = 0x7ADF4B, kThumbMiddle = 0x41C701, kThumbShine = 0x62FB01,
              kThumbDark = 0x196A01;

}  // namespace

// Draws a frame grown to some thousandths of its full size, which is the sprite's own unless
// given. The offsets of the layers are not scaled. Below one thousandth nothing is drawn, and the
// rectangle returned is empty.
Rect SpriteToolbox::DrawSeb(Graphics& g, int x, int y, const Seb& seb,
                            const Vector<Ref<Image>>& images, int frame, int width1000,
                            int height1000, std::optional<int> fullWidth,
                            std::optional<int> fullHeight) {
  Rect covered{x, y, 0, 0};
  if (width1000 < 1 || height1000 < 1) return covered;
  const auto part = [](int full, int thousandths) {
    // Runs from 1 pixel to the full size: 100 pixels at 500 thousandths give 99 * 500 / 1000 + 1 =
    // 50. More than 1000 counts as 1000.
    return (full - 1) * std::min(thousandths, 1000) / 1000 + 1;
  };
  ForEachPicture(seb, frame, [&](const Sprite& sprite, int) {
    const int width = part(fullWidth.value_or(sprite.width), width1000);
    const int height = part(fullHeight.value_or(sprite.height), height1000);
    // A target smaller than the sprite cuts the picture off, and a larger one stretches it. A
    // sprite 20 wide shows its first 10 columns at a width of 10, and all 20 stretched at 50.
    g.DrawScaledImage(images[sprite.texId], x + sprite.x, y + sprite.y, width, height, sprite.u,
                      sprite.v, std::min(sprite.width, width), std::min(sprite.height, height));
    // The size is the largest of the layers so far, but the place is that of the last one drawn.
    covered = {x + sprite.x, y + sprite.y, std::max(covered.Width, width),
               std::max(covered.Height, height)};
  });
  return covered;
}

void SpriteToolbox::DrawSebU(Graphics& g, int x, int y, const Seb& seb,
                             const Vector<Ref<Image>>& images, int frame, int columns, int layer) {
  ForEachPicture(seb, frame, [&](const Sprite& sprite, int spriteLayer) {
    if (layer != Seb::kAllLayers && layer != spriteLayer) return;
    const Ref<Image>& image = images[sprite.texId];
    // Moves the source right by whole sprites: with u = 0 and a width of 16, columns = 2 reads
    // from 32. If the cell would not end before the image's right edge, the sprite's own u is
    // used.
    const int u = sprite.u + columns * sprite.width;
    g.DrawImage(image, x + sprite.x, y + sprite.y,
                u + sprite.width < image->GetWidth() ? u : sprite.u, sprite.v, sprite.width,
                sprite.height);
  });
}

void SpriteToolbox::DrawSebV(Graphics& g, int x, int y, const Seb& seb,
                             const Vector<Ref<Image>>& images, int frame, int rows) {
  ForEachPicture(seb, frame, [&](const Sprite& sprite, int) {
    const Ref<Image>& image = images[sprite.texId];
    // The same downwards, by whole heights, with the sprite's own v to fall back on.
    const int v = sprite.v + rows * sprite.height;
    g.DrawImage(image, x + sprite.x, y + sprite.y, sprite.u,
                v + sprite.height < image->GetHeight() ? v : sprite.v, sprite.width, sprite.height);
  });
}

void SpriteToolbox::DrawSebReverse(Graphics& g, int x, int y, const Seb& seb,
                                   const Vector<Ref<Image>>& images, int frame) {
  ForEachPicture(seb, frame, [&](const Sprite& sprite, int) {
    // Only the places are mirrored about x, not the pictures: a sprite at 3 with a width of 10 is
    // drawn from x - 13 to x - 3.
    g.DrawImage(images[sprite.texId], x - sprite.x - sprite.width, y + sprite.y, sprite.u, sprite.v,
                sprite.width, sprite.height);
  });
}

// Unlike DrawSeb, this always takes the whole sprite and squeezes or stretches it to the size
// given. A side that is not given keeps the sprite's own length.
void SpriteToolbox::DrawSebScale(Graphics& g, int x, int y, const Seb& seb,
                                 const Vector<Ref<Image>>& images, int frame,
                                 std::optional<int> width, std::optional<int> height) {
  ForEachPicture(seb, frame, [&](const Sprite& sprite, int) {
    g.DrawScaledImage(images[sprite.texId], x + sprite.x, y + sprite.y,
                      width.value_or(sprite.width), height.value_or(sprite.height), sprite.u,
                      sprite.v, sprite.width, sprite.height);
  });
}

Sprite SpriteToolbox::GetShortcutIcon(int type, bool isTouched) {
  constexpr int kColumns = 7;
  Sprite icon =
      Lib::GetSprite(Lib::GetCommonPack().GetSeb(RESCOM_SEB_SHORTCUT_ICON), isTouched ? 1 : 0);
  // The frame gives the offset and size, and only the place in the image is replaced. With seven
  // icons in a row, type 9 lies in column 2 of row 1.
  icon.u = type % kColumns * icon.width;
  icon.v = type / kColumns * icon.height;
  return icon;
}

Rect SpriteToolbox::DrawShortcutIcon(Graphics& g, int type, int x, int y, bool isTouched) {
  const Sprite icon = GetShortcutIcon(type, isTouched);
  Seb::Draw(g, x, y, Lib::GetCommonPack().img, icon);
  return {x + icon.x, y + icon.y, icon.width, icon.height};
}

void SpriteToolbox::DrawNumImage(Graphics& g, const ResourceManager& pack, int seb, int64_t value,
                                 int x, int y, DigitOptions options, StringView header,
                                 StringView footer) {
  constexpr int kMinus = 45;
  const Seb& sheet = pack.GetSeb(seb);
  const Sprite cell = Lib::GetSprite(sheet, 0);
  const int step = cell.width + options.padding;
  const String number = JLong::ToString(value);
  // The number's text includes its minus sign, so a negative value takes one more cell: -12 counts
  // as three.
  const int cells = static_cast<int>(header.size() + number.size() + footer.size());
  Point place =
      Lib::GetAnchorPos(x, y, {cells * step - options.padding, cell.height}, options.anchor);
  const auto write = [&](StringView text) {
    for (const char16_t c : text) {
      DrawCharacter(g, pack, seb, c, place.X, place.Y);
      place.X += step;
    }
  };
  write(header);
  // The sign needs a frame of its own, since DrawCharacter would make it '-' - '0' = -3. A sheet
  // that does not reach that frame shows the digits alone.
  if (value < 0 && sheet.GetMaxFrame() > kMinus) {
    sheet.DrawFrame(g, place.X, place.Y, pack.img, kMinus);
    place.X += step;
  }
  // Leaves out the sign, which has been dealt with above.
  write(StringView(number).substr(value < 0 ? 1 : 0));
  write(footer);
}

void SpriteToolbox::DrawNumImage(Graphics& g, int seb, int64_t value, int x, int y,
                                 DigitOptions options, StringView header, StringView footer) {
  DrawNumImage(g, Lib::GetCommonPack(), seb, value, x, y, options, header, footer);
}

int SpriteToolbox::DrawNumImage(Graphics& g, int seb, StringView text, int x, int y,
                                DigitOptions options) {
  const int step = Lib::GetSprite(Lib::GetCommonPack().GetSeb(seb), 0).width + options.padding;
  return DrawCells(g, seb, text, x, y, step, options.padding, options.anchor);
}

int SpriteToolbox::DrawNumImage2(Graphics& g, int seb, StringView text, int x, int y,
                                 DigitOptions options) {
  // One pixel less than in DrawNumImage, so that neighbouring cells share a column when the
  // padding is 0.
  const int step = Lib::GetSprite(Lib::GetCommonPack().GetSeb(seb), 0).width + options.padding - 1;
  return DrawCells(g, seb, text, x, y, step, options.padding, options.anchor);
}

// Lets the characters of a text jump one after another, by heights looked up in jump.table.
// Forwards, those whose turn has not come stand at rest; in reverse, the text builds up from its
// last character and they are not yet drawn.
void SpriteToolbox::DrawNumAnime(Graphics& g, StringView text, int seb, int x, int y,
                                 DigitOptions options, const Jump& jump) {
  const ResourceManager& pack = Lib::GetCommonPack();
  const Sprite cell = Lib::GetSprite(pack.GetSeb(seb), 0);
  const int step = cell.width + options.padding, length = static_cast<int>(text.size());
  Point place =
      Lib::GetAnchorPos(x, y, {length * step - options.padding, cell.height}, options.anchor);
  if (jump.isReverse) place.X += (length - 1) * step;
  for (int i = 0; i < length; i++) {
    // Each character lags the one before by the interval: at frame 10 with an interval of 3, the
    // first four are at 10, 7, 4 and 1.
    const int frame = jump.frame - i * jump.interval;
    if (jump.isReverse && frame < 0) break;
    const char16_t c = text[jump.isReverse ? length - 1 - i : i];
    if (c == u' ') continue;
    // Before and after its stretch of the table, a character stands on the line.
    const bool isJumping = frame >= 0 && frame < static_cast<int>(jump.table.size());
    DrawCharacter(g, pack, seb, c, place.X, place.Y - (isJumping ? jump.table[frame] : 0));
    place.X += jump.isReverse ? -step : step;
  }
}

void SpriteToolbox::DrawMeter(Graphics& g, int x, int y, int value, int max, MeterOptions options) {
  const auto [bars, isReverse, anchor, height] = options;
  // With max below bars, perBar would be 0 and the division in the loop would fail.
  if (bars < 1 || max < bars) return;
  // Each bar has one column and one gap, and the rest is margin: five bars make 13 columns, with
  // bars in 2, 4, 6, 8 and 10.
  const int width = 2 * bars + 3;
  const int left = Lib::GetAnchorPos(x, y, {width, 0}, anchor).X;
  Lib::Fill(g, 0x000000, {left, y, width, height - 4});
  const bool isHigh = height > 8;
  if (isHigh) Lib::Fill(g, 0x404040, {left + 1, y + 1, width - 2, height - 6});
  const int top = isHigh ? y - 2 : y - 3, frameHeight = isHigh ? height : height + 2;

  const int barHeight = frameHeight - 8, perBar = max / bars;
  // Kept multiplied by barHeight, so that the division comes last and a bar can be partly full.
  // With 5 bars of height 4, a max of 100 and a value of 30, rest is 120, then 40, then -40: the
  // bars get 4 pixels, 2 and none.
  int rest = value * barHeight;
  for (int i = 0; i < bars; i++, rest -= perBar * barHeight) {
    // In reverse the first bar to fill is the one at the right end.
    const int barX = left + 2 + 2 * (isReverse ? bars - 1 - i : i);
    Lib::Fill(g, 0x202020, {barX, top + 4, 1, barHeight});
    const int filled = std::min(barHeight, rest / perBar);
    if (filled > 0) Lib::Fill(g, 0x40FF80, {barX, top + frameHeight - 4 - filled, 1, filled});
  }
}

void SpriteToolbox::DrawGauge(Graphics& g, const ResourceManager& pack, int seb, int x, int y,
                              int width, int value, int max, GaugeFrames frames) {
  const Seb& sheet = pack.GetSeb(seb);
  const int left = Lib::GetSprite(sheet, frames.left).width;
  const int right = Lib::GetSprite(sheet, frames.right).width;
  // Without a usable max the gauge is shown full.
  if (max <= 0) value = max = 1;
  const int inner = width - left - right;
  // The product is taken in 64 bits, as two large ints could overflow. With 92 pixels between the
  // ends, a value of 50 out of 200 fills 23.
  const int filled = static_cast<int>(int64_t{inner} * std::clamp(value, 0, max) / max);
  sheet.DrawFrame(g, x, y, pack.img, frames.left);
  sheet.DrawFrame(g, x + width - right, y, pack.img, frames.right);
  // The middle is stretched between the two ends, and must come before the fill that lies on it,
  // one pixel lower.
  if (inner > 0) DrawSeb(g, x + left, y, sheet, pack.img, frames.middle, 1000, 1000, inner);
  if (filled > 0) DrawSeb(g, x + left, y + 1, sheet, pack.img, frames.fill, 1000, 1000, filled);
}

void SpriteToolbox::DrawSlipScroll(Graphics& g, int x, int y, int height, Scroll scroll,
                                   bool isTouched) {
  // One counter serves every vertical bar, and each call takes a step. Two bars drawn in one frame
  // would fade twice as fast, and a touch on one would light up both.
  static Fade fade;
  Lib::SetAlpha(g, fade.GetAlpha(isTouched));
  Lib::Fill(g, kTrackLight, {x + 1, y, 1, height - 3});
  Lib::Fill(g, kTrackDark, {x + 2, y, 1, height - 3});
  Lib::Fill(g, kTrackDark, {x, y, 4, 1});
  Lib::Fill(g, kTrackDark, {x, y + height - 4, 4, 1});
  const Lib::Thumb thumb = GetThumb(height - 2, scroll);
  if (const int top = y + thumb.start, length = thumb.length; length > 0) {
    Lib::Fill(g, kThumbLight, {x, top, 2, length});
    // The next two fills leave the first and last row of the light colour standing as the thumb's
    // rim.
    Lib::Fill(g, kThumbMiddle, {x, top + 1, 1, length - 2});
    Lib::Fill(g, kThumbShine, {x + 1, top + 1, 1, length - 2});
    Lib::Fill(g, kThumbDark, {x + 2, top, 2, length});
    Lib::Fill(g, kThumbMiddle, {x + 2, top, 1, length});
  }
  // The alpha would otherwise stay on for whatever is drawn next.
  Lib::ClearAlpha(g);
}

// DrawSlipScroll with the axes exchanged, and with a counter of its own, so a touch on a vertical
// bar does not light this one.
void SpriteToolbox::DrawHorizontallScroll(Graphics& g, int x, int y, int width, Scroll scroll,
                                          bool isTouched) {
  static Fade fade;
  Lib::SetAlpha(g, fade.GetAlpha(isTouched));
  Lib::Fill(g, kTrackLight, {x, y + 1, width - 3, 1});
  Lib::Fill(g, kTrackDark, {x, y + 2, width - 3, 1});
  Lib::Fill(g, kTrackDark, {x, y, 1, 4});
  Lib::Fill(g, kTrackDark, {x + width - 4, y, 1, 4});
  const Lib::Thumb thumb = GetThumb(width, scroll);
  if (const int left = x + thumb.start, length = thumb.length; length > 0) {
    Lib::Fill(g, kThumbLight, {left, y, length, 2});
    Lib::Fill(g, kThumbMiddle, {left + 1, y, length - 2, 1});
    Lib::Fill(g, kThumbShine, {left + 1, y + 1, length - 2, 1});
    Lib::Fill(g, kThumbDark, {left, y + 2, length, 2});
    Lib::Fill(g, kThumbMiddle, {left, y + 2, length, 1});
  }
  Lib::ClearAlpha(g);
}

void SpriteToolbox::DrawLong(Graphics& g, const ResourceManager& pack, int seb, int frame, int x,
                             int y, int width, int layer) {
  // At least 1, or an empty sheet would keep the loop from ever ending.
  const int tile = std::max(pack.GetSeb(seb).GetBoundingRect().Width, 1);
  // Tiles are not cut: at a width of 100 and tiles of 30 the fourth starts at 90 and ends at 120,
  // so a caller that needs a sharp edge has to clip.
  for (int done = 0; done < width; done += tile) pack.DrawSeb(g, x + done, y, seb, frame, layer);
}

void SpriteToolbox::DrawRepeat(Graphics& g, const ResourceManager& pack, int seb, int frame, int x,
                               int y, int layer, int width, int shift) {
  const int tile = std::max(pack.GetSeb(seb).GetBoundingRect().Width, 1);
  // The remainder of a negative shift is negative, so spare tiles are needed on both sides. With
  // tiles of 30, a width of 100 and a shift of -70, the remainder is -10 and the tiles run from
  // -70 to 140.
  for (int k = -2; k < width / tile + 2; k++) {
    pack.DrawSeb(g, x + shift % tile + k * tile, y, seb, frame, layer);
  }
}

void SpriteToolbox::DrawScaleRepeat(Graphics& g, const ResourceManager& pack, int seb, int frame,
                                    float x, float y, int width, int shift, float scaleW,
                                    float scaleH, int layer) {
  const float wide = pack.GetSeb(seb).GetBoundingRect().Width * scaleW;
  // Cut to a whole pixel, so that scaled tiles overlap slightly and leave no gaps: 33 at a scale
  // of 0.5 is 16.5 wide and is repeated at steps of 16.
  const int tile = std::max(static_cast<int>(wide), 1);
  for (int k = -2; k < width / tile + 2; k++) {
    Lib::DrawScaleSeb(g, pack, x + shift % tile + k * tile, y, seb, frame, scaleW, scaleH, layer);
  }
}

}  // namespace brothwick
