/*
 * Draws sprites out of sheets, plain, scaled, turned, stretched or repeated to fill an area. An
 * AnySeb names a pack and a number in it; the sheet comes from the pack, and a sprite's texId
 * picks the image from the pack's img. Plain drawing goes to the pack or to Seb::Draw, while
 * stretching, turning and shining go through the layers of a frame one by one. Matrix, clip, flip
 * and render mode belong to the Graphics, and whatever is changed here is put back before
 * returning.
 */
#include "game/drawing/LibSprites.h"

#include <algorithm>
#include <climits>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

// Two ends of a sheet and, between them, its middle again and again; cut to a height.
void DrawRow(Graphics& g, int x, int y, AnySeb seb, int firstFrame, int width, int height) {
  const auto get = [&](int place) { return Lib::GetSprite(seb, firstFrame + place); };
  const auto draw = [&](Sprite sprite, int wide) {
    sprite.width = wide;
    sprite.height = std::min(sprite.height, height);
    Lib::DrawSprite(g, x, y, seb, sprite);
    x += wide;
  };
  const Sprite start = get(0), middle = get(1), end = get(2);
  draw(start, start.width);
  // For width 100 with ends of 10 and a middle of 30, the pieces are 30, 30 and 20. A width below
  // that of both ends gets no middle, and the ends are still drawn whole. A middle without width
  // would never use up the rest.
  for (int rest = width - start.width - end.width; rest > 0 && middle.width > 0;
       rest -= middle.width) {
    draw(middle, std::min(rest, middle.width));
  }
  draw(end, end.width);
}

// Calls back for every sprite of a frame that shows a part of a picture, mirrored as it asks for.
template <class Draw>
void ForEachPicture(Graphics& g, AnySeb seb, int frame, Draw draw) {
  const Seb& sheet = Lib::GetSeb(seb);
  // Frames are not taken round the sheet's length here: one out of range draws nothing.
  if (frame < 0 || frame >= sheet.GetMaxFrame()) return;
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const auto sprite = sheet.GetSprite(frame, layer);
    if (!sprite || sprite->texId < 0) continue;
    // The flip stays set in the Graphics while the callback draws, so the callback must draw at
    // once. It is reset after the last layer.
    g.SetFlipMode(static_cast<Graphics::Flip>((sprite->mirroredX ? Graphics::FLIP_HORIZONTAL : 0) |
                                              (sprite->mirroredY ? Graphics::FLIP_VERTICAL : 0)));
    draw(Lib::GetImage(seb, *sprite), *sprite);
  }
  g.SetFlipMode(Graphics::FLIP_NONE);
}

}  // namespace

void Lib::DrawSeb(Graphics& g, float x, float y, AnySeb seb) {
  seb.pack.DrawSeb(g, x, y, seb.number);
}

void Lib::DrawSeb(Graphics& g, float x, float y, AnySeb seb, int frame, int layer) {
  seb.pack.DrawSeb(g, x, y, seb.number, frame, layer);
}

Seb& Lib::GetSeb(AnySeb seb) { return seb.pack.GetSeb(seb.number); }

Sprite Lib::GetSprite(AnySeb seb, int frame) {
  return GetSeb(seb).GetSprite(frame, 0).value_or(Sprite());
}

void Lib::DrawSprite(Graphics& g, float x, float y, AnySeb seb, const Sprite& sprite) {
  Seb::Draw(g, x, y, seb.pack.img, sprite);
}

const Ref<Image>& Lib::GetImage(AnySeb seb, const Sprite& sprite) {
  return seb.pack.img[sprite.texId];
}

Sprite Lib::GetShortcutIcon(int type, ShortcutState state) {
  constexpr int kColumns = 7;
  Sprite icon = GetSprite(RESCOM_SEB_SHORTCUT_ICON, static_cast<int>(state));
  // The state picks the frame, and with it size and offset, but the place in the picture is set
  // anew from the type: 16 is column 2 of row 2, counted from 0.
  icon.u = type % kColumns * icon.width;
  icon.v = type / kColumns * icon.height;
  return icon;
}

Rect Lib::DrawShortcutIcon(Graphics& g, int type, int x, int y, ShortcutState state) {
  const Sprite icon = GetShortcutIcon(type, state);
  DrawSprite(g, x, y, RESCOM_SEB_SHORTCUT_ICON, icon);
  return {x + icon.x, y + icon.y, icon.width, icon.height};
}

void Lib::DrawAnchorSeb(Graphics& g, int x, int y, AnySeb seb, int frame, int anchor, int layer) {
  const Seb& sheet = GetSeb(seb);
  Point place;
  // A negative layer stands for the whole frame, measured by its bounds. A single layer is
  // measured by its own sprite, whose offset is taken off first because drawing adds it again.
  if (layer < 0) {
    const Rect bounds = sheet.GetBoundingRect(frame);
    place = GetAnchorPos(x, y, {bounds.Width, bounds.Height}, anchor);
  } else {
    const Sprite sprite = sheet.GetSprite(frame, layer).value_or(Sprite());
    place = GetAnchorPos(x - sprite.x, y - sprite.y, {sprite.width, sprite.height}, anchor);
  }
  DrawSeb(g, place.X, place.Y, seb, frame, layer);
}

void Lib::DrawCenterSeb(Graphics& g, const Rect& area, AnySeb seb, int frame) {
  const Point place = GetCenterPos(seb, area);
  DrawSeb(g, place.X, place.Y, seb, frame);
}

Point Lib::GetCenterPos(AnySeb seb, const Rect& area) {
  const Rect bounds = GetSeb(seb).GetBoundingRect();
  // Taking off the start of the bounds makes up for sheets whose origin is not their corner. In an
  // area 100 wide from 0, bounds from -10 with width 20 give 50, and the picture covers 40 to 60.
  return {area.X + (area.Width - bounds.Width) / 2 - bounds.X,
          area.Y + (area.Height - bounds.Height) / 2 - bounds.Y};
}

void Lib::DrawPicture(Graphics& g, float x, float y, AnySeb seb, int picture) {
  Sprite sprite = GetSprite(seb, 0);
  sprite.texId = picture;
  DrawSprite(g, x, y, seb, sprite);
}

Sprite Lib::GetCell(AnySeb seb, int column, int row) {
  Sprite cell = GetSprite(seb, 0);
  // Counts from where the first sprite lies, not from the corner of the picture: with u 16 and
  // width 32, column 2 begins at 80.
  cell.u += column * cell.width;
  cell.v += row * cell.height;
  return cell;
}

void Lib::DrawCell(Graphics& g, float x, float y, AnySeb seb, int column, int row) {
  DrawSprite(g, x, y, seb, GetCell(seb, column, row));
}

void Lib::DrawScaleSeb(Graphics& g, float x, float y, AnySeb seb, int frame, float scaleW,
                       float scaleH, int layer) {
  if (frame < 0 || frame >= GetSeb(seb).GetMaxFrame()) return;
  g.PushMatrix(Matrix::Scale(scaleW, scaleH));
  // Makes (x, y) the fixed point of the scaling. It is ended before the matrix is popped, in the
  // reverse order of the two beginnings.
  g.BeginLocalCoordination(x, y);
  DrawSeb(g, x, y, seb, frame, layer);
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

void Lib::DrawStretchedSeb(Graphics& g, int x, int y, AnySeb seb, int frame,
                           std::optional<int> width, std::optional<int> height) {
  ForEachPicture(g, seb, frame, [&](const Ref<Image>& image, const Sprite& sprite) {
    // Every layer gets the same wanted size, and its offset is not stretched. A side that is not
    // given keeps the layer's own length.
    g.DrawScaledImage(image, x + sprite.x, y + sprite.y, width.value_or(sprite.width),
                      height.value_or(sprite.height), sprite.u, sprite.v, sprite.width,
                      sprite.height);
  });
}

void Lib::DrawRotate(Graphics& g, float x, float y, AnySeb seb, int frame, float scale, Turn turn,
                     float angle) {
  ForEachPicture(g, seb, frame, [&](const Ref<Image>& image, const Sprite& sprite) {
    DrawRotateImage(g, image, x + sprite.x * scale, y + sprite.y * scale,
                    {sprite.u, sprite.v, sprite.width, sprite.height}, turn, angle, scale);
  });
}

void Lib::DrawRotateImage(Graphics& g, const Ref<Image>& image, float x, float y,
                          const Rect& source, Turn turn, float angle, float scale) {
  const float width = source.Width * scale, height = source.Height * scale;
  // A turn about an axis is shown by narrowing: at 90 degrees the picture has its full size, at 30
  // half of it, at 0 none, and between 180 and 360 it is mirrored. Fractions of a degree count
  // only for InPlane.
  const float narrow = Sin(static_cast<int>(angle));
  Matrix matrix;
  switch (turn) {
    case Turn::AboutUpright: matrix = Matrix::Scale(narrow, 1, width / 2, height / 2); break;
    case Turn::AboutLevel: matrix = Matrix::Scale(1, narrow, width / 2, height / 2); break;
    case Turn::InPlane: matrix = Matrix::Rotate(angle, width / 2, height / 2); break;
  }
  // The matrix works about the middle of a picture that lies at 0, 0, so the move to its place has
  // to come after it.
  g.PushMatrix(matrix.PostTranslate(x, y));
  g.DrawScaledImage(image, 0, 0, width, height, source.X, source.Y, source.Width, source.Height);
  g.PopMatrix();
}

void Lib::DrawSlashShining(Graphics& g, int x, int y, AnySeb seb, int frame, int shineWidth,
                           int moveX) {
  DrawSeb(g, x, y, seb, frame);
  g.SetRenderMode(Graphics::OP_ADD, 255, 255);
  ForEachPicture(g, seb, frame, [&](const Ref<Image>& image, const Sprite& sprite) {
    // Only the part of the layer under the band is drawn again, added to what is there. A layer
    // from 10 to 50 with a band from 20 to 28 gives 8 units, taken 10 further into the sprite. A
    // band beside the layer gives nothing, so a sweep may begin and end outside.
    const int left = std::max(sprite.x, moveX);
    const int right = std::min(sprite.x + sprite.width, moveX + shineWidth);
    if (left >= right) return;
    g.DrawImage(image, x + left, y + sprite.y, sprite.u + left - sprite.x, sprite.v, right - left,
                sprite.height);
  });
  ClearAlpha(g);
}

void Lib::DrawWide(Graphics& g, int x, int y, AnySeb seb, int width) {
  DrawRow(g, x, y, seb, 0, width, INT_MAX);
}

void Lib::DrawNinePieces(Graphics& g, const Rect& area, AnySeb seb, int firstFrame) {
  // The height of the first corner serves for all rows. With edge 16 and area height 50 the foot
  // is at 34: middle rows begin at 16 and 32, and the second is cut to 2. An edge of 0 would never
  // get down to the foot.
  const int edge = GetSprite(seb, firstFrame).height;
  if (edge <= 0) return;
  const int foot = area.Bottom() - edge;
  DrawRow(g, area.X, area.Y, seb, firstFrame, area.Width, edge);
  for (int y = area.Y + edge; y < foot; y += edge) {
    DrawRow(g, area.X, y, seb, firstFrame + 3, area.Width, std::min(edge, foot - y));
  }
  DrawRow(g, area.X, foot, seb, firstFrame + 6, area.Width, edge);
}

void Lib::DrawMoveBack(Graphics& g, const Rect& area, AnySeb seb, int frame, Point scroll) {
  const Rect tile = GetSeb(seb).GetBoundingRect();
  if (tile.Width <= 0 || tile.Height <= 0) return;
  // Where the first tile begins: at the edge of the area, or a little before it.
  const auto getStart = [](int way, int size) { return (way % size - size) % size; };
  // Tiles at the edges are drawn whole, so the clip has to cut off what sticks out.
  g.PushClipRect(area.X, area.Y, area.Width, area.Height);
  for (int y = getStart(scroll.Y, tile.Height); y < area.Height; y += tile.Height) {
    for (int x = getStart(scroll.X, tile.Width); x < area.Width; x += tile.Width) {
      DrawSeb(g, area.X + x, area.Y + y, seb, frame);
    }
  }
  g.PopClip();
}

}  // namespace brothwick
