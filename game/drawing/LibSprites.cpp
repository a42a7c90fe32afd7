#include "game/drawing/LibSprites.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/LibNumbers.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/surface/ScrollThumb.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

// Frames of sheets with digits.
constexpr int kSmallMinus = 10, kUnit = 10, kComma = 11, kPlus = 14, kMinus = 15;

// From the most significant one, without a sign.
String GetDigits(int64_t value) {
  const String text = JLong::ToString(value);
  return value < 0 ? text.substr(1) : text;
}

// A part of a sprite's picture, given from the sprite's own corner.
void DrawPart(Graphics& g, const Vector<Ref<Image>>& images, const Sprite& sprite, int x, int y,
              const Rect& part) {
  if (sprite.texId < 0) return;
  g.DrawImage(images[sprite.texId], x + sprite.x + part.X, y + sprite.y + part.Y, sprite.u + part.X,
              sprite.v + part.Y, part.Width, part.Height);
}

// The left part of a sprite, again and again.
void Tile(Graphics& g, const Vector<Ref<Image>>& images, const Sprite& sprite, int x, int y,
          int width, int height) {
  for (int done = 0; done < width && sprite.width > 0; done += sprite.width) {
    DrawPart(g, images, sprite, x + done, y, {0, 0, std::min(width - done, sprite.width), height});
  }
}

Size GetSize(const Sprite& sprite) { return {sprite.width, sprite.height}; }

// How much lower than the digits a sheet has its signs.
int GetSignOffset(int seb, int64_t value) {
  switch (seb) {
    case RESCOM_SEB_NUM_MINI:
    case RESCOM_SEB_NUM_LOSS: return 0;
    case RESCOM_SEB_NUM_RED:
    case RESCOM_SEB_NUM_YELLOW_2:
    case RESCOM_SEB_NUM_BLUE:
    case RESCOM_SEB_NUM_GREEN: return value < 0 ? 0 : 1;
    default: return 2;
  }
}

enum class Fixed { Left, Right, Bottom };

void DrawGauge(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int percent,
               Fixed fixed) {
  const Seb& sheet = pack.GetSeb(seb);
  Sprite bar = sheet.GetSprite(0, 1).value_or(Sprite());
  const int ratio = std::clamp(percent, 0, 100);
  const int width = fixed == Fixed::Bottom ? bar.width : bar.width * ratio / 100;
  const int height = fixed == Fixed::Bottom ? bar.height * ratio / 100 : bar.height;
  const int left = fixed == Fixed::Right ? bar.width - width : 0;
  const int top = bar.height - height;
  sheet.DrawFrame(g, x, y, pack.img, 0, 0);
  // Its near end is what it shows, wherever it grows from.
  bar.x += left, bar.y += top;
  DrawPart(g, pack.img, bar, x, y, {0, 0, width, height});
}

// Calls back for every sprite of a frame that shows a part of a picture, mirrored as it asks for.
template <class Draw>
void ForEachPicture(Graphics& g, const ResourceManager& pack, int seb, int frame, Draw draw) {
  const Seb& sheet = pack.GetSeb(seb);
  if (frame < 0 || frame >= sheet.GetMaxFrame()) return;
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const auto sprite = sheet.GetSprite(frame, layer);
    if (!sprite || sprite->texId < 0) continue;
    g.SetFlipMode(static_cast<Graphics::Flip>((sprite->mirroredX ? Graphics::FLIP_HORIZONTAL : 0) |
                                              (sprite->mirroredY ? Graphics::FLIP_VERTICAL : 0)));
    draw(pack.img[sprite->texId], *sprite);
  }
  g.SetFlipMode(Graphics::FLIP_NONE);
}

}  // namespace

const ResourceManager& Lib::GetCommonPack() { return *ResourcePacks::GetInstance().resCom_; }
const ResourceManager& Lib::GetWindowPack() { return *ResourcePacks::GetInstance().resWindow_; }

Sprite Lib::GetSprite(const Seb& sheet, int frame) {
  return sheet.GetSprite(frame, 0).value_or(Sprite());
}

int Lib::GetNumWidth(int64_t number) { return static_cast<int>(GetDigits(number).size()); }

Lib::Extent Lib::DrawCommaNum(Graphics& g, int64_t value, float x, float y, int anchor,
                              CommaNumberParts parts) {
  const ResourceManager& pack = GetCommonPack();
  const Seb& sheet = pack.GetSeb(value < 0    ? RESCOM_SEB_NUM_RED
                                 : parts.plus ? RESCOM_SEB_NUM_BLUE
                                              : RESCOM_SEB_NUM_YELLOW_2);
  const String digits = GetDigits(value);
  const int count = static_cast<int>(digits.size());
  const Size cell = GetSize(GetSprite(sheet, 1));
  const bool hasSign = parts.signs && (parts.plus || (value < 0 && parts.minus));
  const int width =
      cell.Width * (count + hasSign) + (parts.unit ? GetSprite(sheet, kUnit).width : 0);
  const Point start = GetAnchorPos(Truncate(x), Truncate(y), {width, cell.Height}, anchor);

  int left = start.X;
  const auto draw = [&](int frame, int dx, int dy) {
    sheet.DrawFrame(g, left + dx, start.Y + dy, pack.img, frame);
  };
  if (hasSign) {
    draw(value < 0 ? kMinus : kPlus, 0, 1);
    left += cell.Width;
  }
  for (int i = 0; i < count; i++, left += cell.Width) draw(digits[i] - u'0', 0, 0);
  if (parts.unit) draw(kUnit, 1, 0);
  for (int behind = 3; behind < count; behind += 3) draw(kComma, -behind * cell.Width - 2, 6);
  return {start.X, start.X + width};
}

Lib::Extent Lib::DrawMoney(Graphics& g, int64_t value, float x, float y, int anchor, bool plus) {
  return DrawCommaNum(g, value, x, y, anchor, {.plus = plus, .unit = true});
}

void Lib::DrawMiniNum(Graphics& g, int value, int x, int y, int anchor) {
  const ResourceManager& pack = GetCommonPack();
  const Seb& sheet = pack.GetSeb(value < 0 ? RESCOM_SEB_NUM_LOSS : RESCOM_SEB_NUM_GAIN);
  const Size cell = GetSize(GetSprite(sheet, 0));
  const String digits = GetDigits(value);
  const int cells = static_cast<int>(digits.size()) + (value < 0);
  Point place = GetAnchorPos(x, y, {cell.Width * cells, cell.Height}, anchor);
  const auto draw = [&](int frame) {
    sheet.DrawFrame(g, place.X, place.Y, pack.img, frame);
    place.X += cell.Width;
  };
  if (value < 0) draw(kSmallMinus);
  for (const char16_t digit : digits) draw(digit - u'0');
}

void Lib::DrawNumAnime(Graphics& g, int64_t value, int x, int y, int anchor, int seb,
                       std::optional<int> signFrame, const Jump& jump) {
  const ResourceManager& pack = GetCommonPack();
  const Seb& sheet = pack.GetSeb(seb);
  const Size cell = GetSize(GetSprite(sheet, 0));
  const String digits = GetDigits(value);
  const int signWidth = signFrame ? GetSprite(sheet, *signFrame).width + 1 : 0;
  const int width = signWidth + cell.Width * static_cast<int>(digits.size());
  Point place = GetAnchorPos(x, y, {width, cell.Height}, anchor);
  int jumpFrame = jump.frame;
  const auto draw = [&](int frame, int dy, int step) {
    const bool isJumping = jumpFrame >= 0 && jumpFrame < static_cast<int>(jump.table.size());
    sheet.DrawFrame(g, place.X, place.Y + dy + (isJumping ? jump.table[jumpFrame] : 0), pack.img,
                    frame);
    place.X += step;
    jumpFrame -= jump.interval;
  };
  if (signFrame) draw(*signFrame, GetSignOffset(seb, value), signWidth);
  for (const char16_t digit : digits) draw(digit - u'0', 0, cell.Width);
}

void Lib::DrawMater(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int percent) {
  DrawGauge(g, pack, seb, x, y, percent, Fixed::Left);
}

void Lib::DrawMater(Graphics& g, int seb, int x, int y, int percent) {
  DrawMater(g, GetCommonPack(), seb, x, y, percent);
}

void Lib::DrawMaterReverse(Graphics& g, const ResourceManager& pack, int seb, int x, int y,
                           int percent) {
  DrawGauge(g, pack, seb, x, y, percent, Fixed::Right);
}

void Lib::DrawMaterV(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int percent) {
  DrawGauge(g, pack, seb, x, y, percent, Fixed::Bottom);
}

void Lib::DrawVerticalScroll(Graphics& g, int x, int y, int height, int value, int maximum,
                             int largeChange, bool isTouched) {
  const int track = height - 8;
  g.SetColor(39, 45, 51);
  g.FillRect(x, y, 3, track);

  const auto [start, size] = GetThumb(track, value, largeChange, maximum + 1);
  if (const int top = y + start; size >= 1) {
    SetGraphicsColor(g, isTouched ? 0xFFF55F : 0x8BD8FF);
    g.DrawRect(x, top, 2, size - 1);
    SetGraphicsColor(g, isTouched ? 0xFF8200 : 0x5D7DA2);
    g.DrawRect(x + 1, top + 1, 1, size - 2);
    SetGraphicsColor(g, isTouched ? 0xFFC800 : 0x5EB7FF);
    g.FillRect(x + 1, top + 1, 1, size - 2);
    g.SetColor(84, 84, 88);
    g.FillRect(x, top + size, 3, 1);
  }
  const ResourceManager& pack = GetCommonPack();
  pack.GetSeb(RESCOM_SEB_SCROLL_END).Frame();
  pack.DrawSeb(g, x - 2, y + height - 6, RESCOM_SEB_SCROLL_END);
}

void Lib::DrawAnchorSeb(Graphics& g, const ResourceManager& pack, int x, int y, int seb, int frame,
                        int anchor, int layer) {
  const Seb& sheet = pack.GetSeb(seb);
  Point place;
  if (layer < 0) {
    const Rect bounds = sheet.GetBoundingRect(frame);
    place = GetAnchorPos(x, y, {bounds.Width, bounds.Height}, anchor);
  } else {
    const Sprite sprite = sheet.GetSprite(frame, layer).value_or(Sprite());
    place = GetAnchorPos(x - sprite.x, y - sprite.y, GetSize(sprite), anchor);
  }
  pack.DrawSeb(g, place.X, place.Y, seb, frame, layer);
}

void Lib::DrawCenterSeb(Graphics& g, const ResourceManager& pack, const Rect& area, int seb,
                        int frame) {
  const Rect bounds = pack.GetSeb(seb).GetBoundingRect();
  pack.DrawSeb(g, area.X + (area.Width - bounds.Width) / 2,
               area.Y + (area.Height - bounds.Height) / 2, seb, frame);
}

Point Lib::GetCenterPos(const Seb& sheet, const Rect& area) {
  const Rect bounds = sheet.GetBoundingRect();
  return {area.X + (area.Width - bounds.Width) / 2 - bounds.X,
          area.Y + (area.Height - bounds.Height) / 2 - bounds.Y};
}

void Lib::DrawPicture(Graphics& g, const ResourceManager& pack, int seb, int picture, float x,
                      float y) {
  Sprite sprite = GetSprite(pack.GetSeb(seb), 0);
  sprite.texId = picture;
  Seb::Draw(g, x, y, pack.img, sprite);
}

Sprite Lib::GetCell(const Seb& sheet, int column, int row) {
  Sprite cell = GetSprite(sheet, 0);
  cell.u += column * cell.width;
  cell.v += row * cell.height;
  return cell;
}

void Lib::DrawCell(Graphics& g, const ResourceManager& pack, int seb, float x, float y, int column,
                   int row) {
  Seb::Draw(g, x, y, pack.img, GetCell(pack.GetSeb(seb), column, row));
}

void Lib::DrawScaleSeb(Graphics& g, const ResourceManager& pack, float x, float y, int seb,
                       int frame, float scaleW, float scaleH, int layer) {
  if (frame < 0 || frame >= pack.GetSeb(seb).GetMaxFrame()) return;
  g.PushMatrix(Matrix::Scale(scaleW, scaleH));
  g.BeginLocalCoordination(x, y);
  pack.DrawSeb(g, x, y, seb, frame, layer);
  g.EndLocalCoordination();
  g.PopMatrix();
}

void Lib::DrawRotate(Graphics& g, const ResourceManager& pack, float x, float y, int seb, int frame,
                     float scale, Turn turn, float angle) {
  ForEachPicture(g, pack, seb, frame, [&](const Ref<Image>& image, const Sprite& sprite) {
    DrawRotateImage(g, image, x + sprite.x * scale, y + sprite.y * scale,
                    {sprite.u, sprite.v, sprite.width, sprite.height}, turn, angle, scale);
  });
}

void Lib::DrawRotateImage(Graphics& g, const Ref<Image>& image, float x, float y,
                          const Rect& source, Turn turn, float angle, float scale) {
  const float width = source.Width * scale, height = source.Height * scale;
  const float narrow = Sin(static_cast<int>(angle));
  Matrix matrix;
  switch (turn) {
    case Turn::AboutUpright: matrix = Matrix::Scale(narrow, 1, width / 2, height / 2); break;
    case Turn::AboutLevel: matrix = Matrix::Scale(1, narrow, width / 2, height / 2); break;
    case Turn::InPlane: matrix = Matrix::Rotate(angle, width / 2, height / 2); break;
  }
  g.PushMatrix(matrix.PostTranslate(x, y));
  g.DrawScaledImage(image, 0, 0, width, height, source.X, source.Y, source.Width, source.Height);
  g.PopMatrix();
}

void Lib::DrawSlashShining(Graphics& g, const ResourceManager& pack, int x, int y, int seb,
                           int frame, int shineWidth, int moveX) {
  pack.DrawSeb(g, x, y, seb, frame);
  g.SetRenderMode(Graphics::OP_ADD, 255, 255);
  ForEachPicture(g, pack, seb, frame, [&](const Ref<Image>& image, const Sprite& sprite) {
    const int left = std::max(sprite.x, moveX);
    const int right = std::min(sprite.x + sprite.width, moveX + shineWidth);
    if (left >= right) return;
    g.DrawImage(image, x + left, y + sprite.y, sprite.u + left - sprite.x, sprite.v, right - left,
                sprite.height);
  });
  ClearAlpha(g);
}

void Lib::DrawWide(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int width,
                   int anchor) {
  const Seb& sheet = pack.GetSeb(seb);
  const Sprite start = GetSprite(sheet, 0), middle = GetSprite(sheet, 1), end = GetSprite(sheet, 2);
  const int rest = std::max(width - start.width - end.width, 0);
  x = GetAnchorPos(x, y, {start.width + rest + end.width, 0}, anchor).X;
  DrawPart(g, pack.img, start, x, y, {0, 0, start.width, start.height});
  x += start.width;
  Tile(g, pack.img, middle, x, y, rest, middle.height);
  DrawPart(g, pack.img, end, x + rest, y, {0, 0, end.width, end.height});
}

void Lib::DrawRepeat(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int width) {
  const Sprite sprite = GetSprite(pack.GetSeb(seb), 0);
  Tile(g, pack.img, sprite, x, y, width, sprite.height);
}

void Lib::DrawRepeat(Graphics& g, const Vector<Ref<Image>>& images, const Seb& seb, int x, int y,
                     int set, int height, int middleWidth) {
  const auto drawEnd = [&](const Sprite& end) {
    DrawPart(g, images, end, x, y, {0, 0, end.width, height});
    x += end.width + end.x;
  };
  drawEnd(GetSprite(seb, 3 * set));
  Tile(g, images, GetSprite(seb, 3 * set + 1), x, y, middleWidth, height);
  x += middleWidth;
  drawEnd(GetSprite(seb, 3 * set + 2));
}

void Lib::DrawMoveBack(Graphics& g, const Rect& area, const ResourceManager& pack, int seb,
                       int frame, Point scroll) {
  const Rect tile = pack.GetSeb(seb).GetBoundingRect();
  if (tile.Width <= 0 || tile.Height <= 0) return;
  g.PushClipRect(area.X, area.Y, area.Width, area.Height);
  for (int row = -1; row <= area.Height / tile.Height + 1; row++) {
    for (int column = -1; column <= area.Width / tile.Width + 1; column++) {
      pack.DrawSeb(g, area.X + column * tile.Width + scroll.X % tile.Width,
                   area.Y + row * tile.Height + scroll.Y % tile.Height, seb, frame);
    }
  }
  g.PopClip();
}

}  // namespace brothwick
