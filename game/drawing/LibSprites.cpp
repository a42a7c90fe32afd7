#include "game/drawing/LibSprites.h"

#include <algorithm>
#include <climits>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

// Two ends of a sheet and, between them, its middle again and again; cut to a height.
void DrawRow(Graphics& g, const ResourceManager& pack, int seb, int firstFrame, int x, int y,
             int width, int height) {
  const auto get = [&](int place) { return Lib::GetSprite(pack.GetSeb(seb), firstFrame + place); };
  const auto draw = [&](Sprite sprite, int wide) {
    sprite.width = wide;
    sprite.height = std::min(sprite.height, height);
    Seb::Draw(g, x, y, pack.img, sprite);
    x += wide;
  };
  const Sprite start = get(0), middle = get(1), end = get(2);
  draw(start, start.width);
  for (int rest = width - start.width - end.width; rest > 0 && middle.width > 0;
       rest -= middle.width) {
    draw(middle, std::min(rest, middle.width));
  }
  draw(end, end.width);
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
const ResourceManager& Lib::GetGamePack() { return *ResourcePacks::GetInstance().resGame_; }

Sprite Lib::GetSprite(const Seb& sheet, int frame) {
  return sheet.GetSprite(frame, 0).value_or(Sprite());
}

Sprite Lib::GetShortcutIcon(int type, ShortcutState state) {
  constexpr int kColumns = 7;
  Sprite icon =
      GetSprite(GetCommonPack().GetSeb(RESCOM_SEB_SHORTCUT_ICON), static_cast<int>(state));
  icon.u = type % kColumns * icon.width;
  icon.v = type / kColumns * icon.height;
  return icon;
}

Rect Lib::DrawShortcutIcon(Graphics& g, int type, int x, int y, ShortcutState state) {
  const Sprite icon = GetShortcutIcon(type, state);
  Seb::Draw(g, x, y, GetCommonPack().img, icon);
  return {x + icon.x, y + icon.y, icon.width, icon.height};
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
    place = GetAnchorPos(x - sprite.x, y - sprite.y, {sprite.width, sprite.height}, anchor);
  }
  pack.DrawSeb(g, place.X, place.Y, seb, frame, layer);
}

void Lib::DrawCenterSeb(Graphics& g, const ResourceManager& pack, const Rect& area, int seb,
                        int frame) {
  const Point place = GetCenterPos(pack.GetSeb(seb), area);
  pack.DrawSeb(g, place.X, place.Y, seb, frame);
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

void Lib::DrawEnlarged(Graphics& g, Point feet, int scale,
                       const std::function<void(Point feet)>& draw) {
  const auto factor = static_cast<float>(scale);
  g.PushMatrix(Matrix::Scale(factor, factor));
  g.BeginLocalCoordination(feet.X, feet.Y);
  draw(feet);
  g.EndLocalCoordination();
  g.PopMatrix();
}

void Lib::DrawStretchedSeb(Graphics& g, const ResourceManager& pack, int x, int y, int seb,
                           int frame, std::optional<int> width, std::optional<int> height) {
  ForEachPicture(g, pack, seb, frame, [&](const Ref<Image>& image, const Sprite& sprite) {
    g.DrawScaledImage(image, x + sprite.x, y + sprite.y, width.value_or(sprite.width),
                      height.value_or(sprite.height), sprite.u, sprite.v, sprite.width,
                      sprite.height);
  });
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

void Lib::DrawWide(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int width) {
  DrawRow(g, pack, seb, 0, x, y, width, INT_MAX);
}

void Lib::DrawNinePieces(Graphics& g, const ResourceManager& pack, int seb, int firstFrame,
                         const Rect& area) {
  const int edge = GetSprite(pack.GetSeb(seb), firstFrame).height;
  if (edge <= 0) return;
  const int foot = area.Bottom() - edge;
  DrawRow(g, pack, seb, firstFrame, area.X, area.Y, area.Width, edge);
  for (int y = area.Y + edge; y < foot; y += edge) {
    DrawRow(g, pack, seb, firstFrame + 3, area.X, y, area.Width, std::min(edge, foot - y));
  }
  DrawRow(g, pack, seb, firstFrame + 6, area.X, foot, area.Width, edge);
}

void Lib::DrawMoveBack(Graphics& g, const Rect& area, const ResourceManager& pack, int seb,
                       int frame, Point scroll) {
  const Rect tile = pack.GetSeb(seb).GetBoundingRect();
  if (tile.Width <= 0 || tile.Height <= 0) return;
  // Where the first tile begins: at the edge of the area, or a little before it.
  const auto getStart = [](int way, int size) { return (way % size - size) % size; };
  g.PushClipRect(area.X, area.Y, area.Width, area.Height);
  for (int y = getStart(scroll.Y, tile.Height); y < area.Height; y += tile.Height) {
    for (int x = getStart(scroll.X, tile.Width); x < area.Width; x += tile.Width) {
      pack.DrawSeb(g, area.X + x, area.Y + y, seb, frame);
    }
  }
  g.PopClip();
}

}  // namespace brothwick
