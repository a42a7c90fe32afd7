/*
 * Draws one frame of a sheet through Graphics, from the first layer up, so later layers can cover
 * earlier ones. DrawFrame asks GetSprite for each layer and hands what it finds to Draw, which
 * sets place and render mode and then draws a cut-out from images or a plain shape.
 */
#include "framework/io/Seb.h"
#include "framework/render/Graphics.h"
#include "framework/render/Matrix.h"

namespace brothwick {
namespace {

// Mixes as the sprite wants, weakened by what is in force already.
void PushBlend(Graphics& g, const Sprite& sprite) {
  int ratio = static_cast<int>(sprite.color >> 24);
  // Alpha 128 under a source ratio of 128 becomes 128 * 128 / 255 = 64, which SpriteBlend::Alpha
  // then pushes as 64 to 191.
  if (g.GetRenderModeOperator() == Graphics::OP_REPL) {
    ratio = ratio * g.GetRenderModeSrcRatio() / 255;
  }
  switch (sprite.blend) {
    case SpriteBlend::None: break;
    case SpriteBlend::Alpha: g.PushRenderMode(Graphics::OP_ADD, ratio, 255 - ratio); break;
    case SpriteBlend::Add: g.PushRenderMode(Graphics::OP_ADD, ratio, 255); break;
    case SpriteBlend::Subtract: g.PushRenderMode(Graphics::OP_SUB, ratio, 255); break;
  }
}

// Marks show nothing.
void DrawShape(Graphics& g, float x, float y, const Sprite& sprite) {
  if (sprite.texId < TEXID_LINE || sprite.texId > TEXID_FRECT) return;
  const auto width = static_cast<float>(sprite.width), height = static_cast<float>(sprite.height);
  // Alpha acts through PushBlend alone, so the colour itself is made opaque.
  g.SetColor(static_cast<int>(sprite.color | 0xFF000000));
  switch (sprite.texId) {
    case TEXID_FRECT: return g.FillRect(x, y, width, height);
    case TEXID_RECT: return g.DrawRect(x, y, width, height);
    case TEXID_LINE: return g.DrawLine(x, y, x + width, y + height, 1);
  }
}

}  // namespace

void Seb::DrawFrame(Graphics& g, float x, float y, const Vector<Ref<Image>>& images, int frame,
                    int layer) const {
  const int first = layer == kAllLayers ? 0 : layer;
  const int end = layer == kAllLayers ? GetLayersNum() : layer + 1;
  for (int i = first; i < end; i++) {
    if (const std::optional<Sprite> sprite = GetSprite(frame, i)) Draw(g, x, y, images, *sprite);
  }
}

void Seb::Draw(Graphics& g, float x, float y, const Vector<Ref<Image>>& images,
               const Sprite& sprite) {
  // The matrix and render mode pushed below have no pop of their own; giving them back is left to
  // saved.
  const Graphics::SavedState saved(g);
  const auto offsetX = static_cast<float>(sprite.x), offsetY = static_cast<float>(sprite.y);
  // A matrix turns and scales the whole sheet, so the sprite's own place counts as drawn, too.
  if (g.CheckLocalMatrix()) {
    g.PushMatrix(Matrix::Translate(offsetX, offsetY));
  } else {
    x += offsetX;
    y += offsetY;
  }
  if (sprite.blend != SpriteBlend::None) PushBlend(g, sprite);

  if (sprite.texId < 0) {
    DrawShape(g, x, y, sprite);
  } else if (sprite.texId < images.Size() && images[sprite.texId]) {  // others only keep a place
    // The flags add up to 0 for none, 1 for x, 2 for y and 3 for both.
    g.SetFlipMode(static_cast<Graphics::Flip>(sprite.mirroredX + 2 * sprite.mirroredY));
    g.DrawImage(images[sprite.texId], x, y, sprite.u, sprite.v, sprite.width, sprite.height);
    g.SetFlipMode(Graphics::FLIP_NONE);
  }
}

}  // namespace brothwick
