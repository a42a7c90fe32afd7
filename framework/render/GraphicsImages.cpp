/*
 * Draws pictures, whole or in part, as textured quads. The public calls narrow down to
 * DrawScaledImage, which clips place and source together, and on to DrawPicture, which scales the
 * source to the real image size and maps the corners. AddPicture then colours the vertices and
 * adds them to list_ once per pass. Text and balloons recorded with an image are replayed over it
 * by DrawTasks when the target is the GUI. DrawGlyph adds single letters to the same list, without
 * going through the passes.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "framework/render/Color.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "framework/render/Offscreen.h"
#include "framework/render/RenderTasks.h"
#include "framework/render/Texture.h"
#include "framework/text/Balloon.h"
#include "runtime/config/Config.h"
#include "runtime/math/Arithmetic.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Two triangles that share the diagonal from corner 0 to corner 2; the corners have to be given in
// order around the quad.
constexpr std::array<uint32_t, 6> kQuad{0, 1, 2, 0, 2, 3};

// One direction of a picture: what is shown, and where.
struct Axis {
  // These are references, so Clip changes the caller's rectangles in place.
  float& start;
  float& end;
  float& sourceStart;
  float& sourceEnd;

  // Keeps what lies within the clip. A mirrored picture shows its other end there.
  bool Clip(float clipStart, float clipEnd, bool isMirrored) {
    // A NaN bound means that this direction is not clipped, and everything stays as it is.
    if (std::isnan(clipStart) || std::isnan(clipEnd)) return true;
    // Source units per unit of place. With place 100 to 200, source 0 to 50 and clip 120 to 160
    // this is 0.5, from is 10 and length is 20. The source becomes 10 to 30, or 20 to 40 if
    // mirrored.
    const float unit = (sourceEnd - sourceStart) / (end - start);
    const float left = std::max(start, clipStart), right = std::min(end, clipEnd);
    const float from = sourceStart + (left - start) * unit;
    const float length = sourceStart + (right - start) * unit - from;
    const float first = std::trunc(from);
    sourceStart = isMirrored ? std::trunc(sourceStart + sourceEnd - (first + length)) : first;
    sourceEnd = sourceStart + length;
    start = left;
    end = right;
    // False when nothing is left to draw, which covers a place outside the clip as well as one
    // without any extent.
    return end > start && length > 0;
  }
};

// The corner of a figure of the given size, turned or mirrored about its middle.
Position Turn(Graphics::Flip flip, float x, float y, float width, float height) {
  switch (flip) {
    case Graphics::FLIP_NONE: return {x, y};
    case Graphics::FLIP_HORIZONTAL: return {width - x, y};
    case Graphics::FLIP_VERTICAL: return {x, height - y};
    case Graphics::FLIP_ROTATE: return {width - x, height - y};
    case Graphics::FLIP_ROTATE_LEFT:
    case Graphics::FLIP_ROTATE_RIGHT: return {(width - height) / 2 + y, (width + height) / 2 - x};
  }
  return {x, y};
}

}  // namespace

// Lets the drawing calls ignore a null image after logging it, instead of failing on it.
bool Graphics::IsThere(Ptr<Image> image) {
  if (!image) Log::Info(u"[drawImage] image=null");
  return static_cast<bool>(image);
}

void Graphics::DrawImage(Ptr<Image> image, float x, float y) {
  if (!IsThere(image)) return;
  const Size size = image->GetDrawnSize();
  DrawImage(image, x, y, 0, 0, size.Width, size.Height);
}

// Draws the part at its own size, one unit of place for each unit of source.
void Graphics::DrawImage(Ptr<Image> image, float x, float y, int sx, int sy, int width,
                         int height) {
  DrawScaledImage(image, x, y, static_cast<float>(width), static_cast<float>(height), sx, sy, width,
                  height);
}

void Graphics::DrawScaledImage(Ptr<Image> image, float x, float y, float width, float height,
                               int sx, int sy, int sourceWidth, int sourceHeight) {
  if (!IsThere(image)) return;
  RectangleF place{x, y, x + width, y + height};
  RectangleF source{static_cast<float>(sx), static_cast<float>(sy),
                    static_cast<float>(sx + sourceWidth), static_cast<float>(sy + sourceHeight)};
  Axis across{place.left, place.right, source.left, source.right};
  Axis down{place.top, place.bottom, source.top, source.bottom};
  // Both directions have to keep something; if the first is empty, the second is not even clipped.
  if (across.Clip(imageClip_.left, imageClip_.right, flip_ & FLIP_HORIZONTAL) &&
      down.Clip(imageClip_.top, imageClip_.bottom, flip_ & FLIP_VERTICAL)) {
    DrawPicture(*image, place, source);
  }
}

void Graphics::DrawPicture(Image& image, const RectangleF& place, const RectangleF& asked) {
  // Without a texture there is nothing to draw yet, and no tasks are replayed either.
  const Image::Region& region = image.CheckUse();
  if (!region.texture) return;

  // What was asked for in another resolution, cut to what there is.
  const auto fit = [](float& start, float& end, int size, int standard) {
    const auto length = static_cast<float>(size);
    // The source is asked for in the standard resolution. If an image 200 wide has a standard
    // width of 100, the scale is 2 and 10 to 30 becomes 20 to 60. Without a standard size the
    // numbers are taken as they are.
    const float scale = standard > 0 ? length / static_cast<float>(standard) : 1;
    start = std::max(start * scale, 0.0f);
    end = std::min(end * scale, length);
    return start < end;
  };
  // A copy, because DrawTasks below still needs the unscaled numbers in asked.
  RectangleF source = asked;
  if (!fit(source.left, source.right, image.GetWidth(), image.GetStandardWidth()) ||
      !fit(source.top, source.bottom, image.GetHeight(), image.GetStandardHeight())) {
    return;
  }

  // A hair inside, so that no neighbour in the texture shines through.
  const auto u = [&region](float x) {
    return (static_cast<float>(region.x) + x) / static_cast<float>(region.textureWidth);
  };
  const auto v = [&region](float y) {
    return (static_cast<float>(region.y) + y) / static_cast<float>(region.textureHeight);
  };
  const RectangleF texels{u(source.left + 0.005f), v(source.top + 0.005f), u(source.right - 0.01f),
                          v(source.bottom - 0.01f)};

  float x = place.left, y = place.top;
  const Matrix matrix = GetFigureMatrix(x, y);
  // Half of the growth goes to each side: with imageExpand_ 1, a picture 10 wide reaches from -0.5
  // to 10.5.
  const float grown = imageExpand_ * 0.5f;
  const float right = place.Width() + grown, bottom = place.Height() + grown;
  const auto corner = [&](float cornerX, float cornerY, float cornerU, float cornerV) {
    const Position turned = Turn(flip_, cornerX, cornerY, asked.Width(), asked.Height());
    const Position at = matrix.Map(x + turned.x, y + turned.y);
    return host::Vertex{.x = at.x, .y = at.y, .u = cornerU, .v = cornerV};
  };
  std::array vertices{corner(-grown, -grown, texels.left, texels.top),
                      corner(right, -grown, texels.right, texels.top),
                      corner(right, bottom, texels.right, texels.bottom),
                      corner(-grown, bottom, texels.left, texels.bottom)};
  AddPicture(image, vertices, kQuad);

  if (Config::COUNT_ENABLE) {
    Config::drawImageCount_++;
    // Counts the area read from the image, not the area covered on the target.
    Config::drawImageArea_ += Truncate(source.Width() * source.Height());
  }
  if (IsGUI() && image.GetRenderTasks()) DrawTasks(*image.GetRenderTasks(), place, asked);
}

host::PixelRect Graphics::GetPictureScissor() const {
  // On the screen, pictures that nothing turns or mixes are cut even where clipping is off.
  const bool isPlain = IsGUI() && matrices_.IsEmpty() && flip_ == FLIP_NONE && !material_ &&
                       figureClip_ == FigureClip::Off && renderMode_.op == OP_REPL &&
                       renderMode_.src >= 255 && blend_.mode == BLEND_NONE;
  return isPlain ? clipRegion_ : GetScissor();
}

void Graphics::AddPicture(Image& image, std::span<host::Vertex> vertices,
                          std::span<const uint32_t> triangles, std::span<const Corner> colors) {
  // Vertices taken up by the figure clip are not drawn, so this comes before the texture is kept
  // or anything is logged.
  if (AddToFigureClip(vertices)) return;
  if (surface_) Keep(image.GetTexture());
  if (Log::IsLoggingDrawCall()) {
    Log::AddLogDrawCall(image.GetName().empty() ? u"unknown" : image.GetName());
  }
  host::Run style{.image = image.CheckUse().texture, .scissor = GetPictureScissor()};
  // Each pass overwrites colour and fill in the same vertices and adds them again, so the order of
  // the passes is the order of drawing.
  for (const Pass& pass : GetPasses()) {
    style.blend = pass.blend;
    host::Fill fill = host::Fill::Image;
    if (blend_.mode == BLEND_GRAYSCALE && !image.GetRenderTasks()) fill = host::Fill::Grey;
    // The tint travels with the run and not in the vertex colours. Passes with blends unset, such
    // as the darkening one, stay untinted.
    if (blend_.mode == BLEND_COLOR && pass.blends) {
      fill = host::Fill::Tinted;
      style.tint = SwapRedAndBlue(blend_.argb);
    }
    // White leaves the picture's own colours as they are, apart from the weight of the pass and
    // the light.
    const uint32_t white = GetPictureColor(pass, WHITE);
    for (size_t i = 0; i < vertices.size(); i++) {
      // The colours may be fewer than the vertices, or none at all; the rest are drawn with white.
      const bool hasColor = i < colors.size() && colors[i].color;
      vertices[i].rgba = hasColor ? GetPictureColor(pass, *colors[i].color) : white;
      vertices[i].fill = fill;
    }
    list_.Add(style, vertices, triangles);
  }
}

void Graphics::Keep(const Ref<Texture>& texture) {
  // The last texture is compared first, which saves the search when one picture is drawn many
  // times in a row. Each texture is held once.
  if (textures_.IsEmpty() || textures_.LastElement() != texture) {
    if (!textures_.Contains(texture)) textures_.AddElement(texture);
  }
}

void Graphics::DrawTasks(const RenderTasks& tasks, const RectangleF& place,
                         const RectangleF& source) {
  const SavedState state(*this);
  const Font::LocalizeSetting asItIs(false);
  // The tasks below set their own colours, so the current one is remembered and put back at the
  // end.
  const int color = color_;
  float left = place.left, top = place.top;
  BeginLocalCoordination(left, top);
  PushClipRect(left, top, place.Width(), place.Height());
  // One scale for both directions keeps letters in proportion: a place of 200 by 100 for a source
  // of 100 by 100 gives 1, not 2.
  const float scale = std::min(place.Width() / source.Width(), place.Height() / source.Height());
  const auto getX = [&](const auto& task) { return left + scale * (task.x - source.left); };
  const auto getY = [&](const auto& task) { return top + scale * (task.y - source.top); };
  for (const TextRenderTask& task : tasks.texts.Span()) {
    // The small addition keeps a product such as 29.9999 from being cut to 29.
    const int height = Truncate(scale * static_cast<float>(task.font.GetHeight()) + 0.01f);
    const Font font = task.font.Resize(height);
    SetColor(task.color);
    DrawLetters(font, task.text, getX(task), getY(task), task.anchor);
  }
  // Nobody speaks from beyond the picture's sides, or from behind what covers its corner.
  const float coveredBottom = top + static_cast<float>(tasks.covered.Height);
  for (const BalloonRenderTask& task : tasks.balloons.Span()) {
    const float x = getX(task), y = getY(task);
    // A balloon whose top reaches above the covered corner's lower edge has its left side moved
    // in. If 80 by 30 is covered and the balloon's top is at 20, one at 50 from the left is
    // skipped, while lower down it would be drawn.
    const bool isBeside = y - scale * Balloon::kHeight < coveredBottom;
    const Balloon::Edges sides{left + static_cast<float>(isBeside ? tasks.covered.Width : 0),
                               left + place.Width()};
    if (x < sides.left || x > sides.right) continue;
    task.balloon.Draw(*this, x, y, scale, sides);
  }
  SetColor(color);
  EndLocalCoordination();
}

// Takes finished target pixels, so no matrix is applied. The colour has to include the render mode
// already, as GetTextColor provides it.
void Graphics::DrawGlyph(host::TextureId glyphs, const RectangleF& pixels, const RectangleF& source,
                         int color) {
  const uint32_t rgba = SwapRedAndBlue(color);
  const auto corner = [&](float x, float y, float u, float v) {
    return host::Vertex{x, y, u, v, rgba, host::Fill::Glyph};
  };
  const std::array vertices{corner(pixels.left, pixels.top, source.left, source.top),
                            corner(pixels.right, pixels.top, source.right, source.top),
                            corner(pixels.right, pixels.bottom, source.right, source.bottom),
                            corner(pixels.left, pixels.bottom, source.left, source.bottom)};
  list_.Add({.glyphs = glyphs, .scissor = clipRegion_}, vertices, kQuad);
}

// Null when not drawing to a surface. DrawLetters then draws the letters at once instead of
// recording them.
Ptr<RenderTasks> Graphics::GetRenderTasks() {
  if (!surface_) return nullptr;
  return surface_->GetImage()->GetRenderTasks();
}

}  // namespace brothwick
