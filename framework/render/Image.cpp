/*
 * Holds pictures as pixels in memory and sends them to the graphics card when they are drawn.
 * Setting pixels goes through Write, which swaps red and blue into the stored order, and then
 * Changed, which drops the texture; the next CheckUse uploads all pixels again, into the shared
 * atlas or a texture of their own. Reading swaps back. An empty pixel buffer marks a picture with
 * nothing to upload: a surface, a disposed picture or one of zero size. CheckUse belongs on the
 * main thread, as the atlas is shared without a lock.
 */
#include "framework/render/Image.h"

#include <cstring>

#include "framework/io/Storage.h"
#include "framework/render/Color.h"
#include "framework/render/ImageAtlas.h"
#include "framework/render/ImageFile.h"
#include "host/Host.h"
#include "host/Picture.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Alpha is the top byte both in ARGB and in the stored order, so this mask fits before and after
// the swap.
constexpr uint32_t kOpaque = 0xFF000000;

// Main thread only, like all textures.
ImageAtlas& GetAtlas() {
  static ImageAtlas atlas;
  return atlas;
}

}  // namespace

Image::Image(int width, int height, Format format, Filter filter)
    : width_(width),
      height_(height),
      format_(format),
      filter_(filter),
      pixels_(static_cast<size_t>(width) * height, format == Format::RGB24 ? kOpaque : 0) {}

Image::Image(host::TextureId surface, int width, int height, Ref<RenderTasks> renderTasks)
    : width_(width),
      height_(height),
      texture_(MakeRef<Texture>(surface, width, height)),
      region_{surface, 0, 0, width, height},
      renderTasks_(std::move(renderTasks)) {}

Image::~Image() = default;

Ref<Image> Image::CreateImage(int width, int height, Format format, Filter filter) {
  if (width < 0 || height < 0) throw ArgumentOutOfRangeException(u"A picture of negative size");
  return std::shared_ptr<Image>(new Image(width, height, format, filter));
}

Ref<Image> Image::Load(const ByteArray& file, Filter filter) {
  const std::optional<host::Picture> picture = host::DecodePicture(file.Span());
  if (!picture) throw IllegalFileException(u"Not a picture, or a damaged one");
  Ref<Image> image = CreateImage(picture->width, picture->height, Format::ARGB32, filter);
  // The decoder's bytes are already in the stored order, so nothing is swapped.
  std::memcpy(image->pixels_.data(), picture->rgba.data(), picture->rgba.size());
  return image;
}

Ref<Image> Image::Load(StringView path, Filter filter) {
  const std::optional<ByteArray> file = Storage::Read(MEDIA_RESOURCE, path);
  if (!file) throw IOException(u"There is no picture " + String(path));
  return Load(*file, filter);
}

const Image::Region& Image::CheckUse() {
  if (texture_ || pixels_.empty()) return region_;
  ImageAtlas::Place place;
  // Neighbours in the atlas would bleed into the edges under a smoothing filter, so only Point
  // pictures go there. 256 x 256 still fits, 257 x 10 gets its own texture.
  if (filter_ == Filter::Point && ImageAtlas::IsSmall(width_, height_)) {
    place = GetAtlas().Add(width_, height_);
  } else {
    place.texture = MakeRef<Texture>(width_, height_, filter_);
  }
  texture_ = place.texture;
  region_ = {texture_->GetId(), place.x, place.y, texture_->GetWidth(), texture_->GetHeight()};
  // texture_ stays set even then, so the error is logged once and not at each drawing, until the
  // pixels change.
  if (!region_.texture) {
    Log::Error(u"The picture " + name_ + u" is too large for the graphics card");
    return region_;
  }
  host::Host::Get().GetDevice().WriteTexture(
      region_.texture, {place.x, place.y, width_, height_},
      {reinterpret_cast<const uint8_t*>(pixels_.data()), 4 * pixels_.size()});
  return region_;
}

// The next drawing takes the pixels to a new place on the card: figures of this frame may still
// need them as they were.
void Image::Changed() {
  if (pixels_.empty()) return;  // a surface keeps its texture
  texture_ = nullptr;
  region_ = {};
}

bool Image::IsInside(int x, int y) const {
  // A surface has a size but no pixels, so the bounds alone would let an index run past the empty
  // buffer.
  return x >= 0 && x < width_ && y >= 0 && y < height_ && !pixels_.empty();
}

uint32_t Image::GetARGBPixel(int x, int y) const {
  return IsInside(x, y) ? SwapRedAndBlue(pixels_[static_cast<size_t>(y) * width_ + x]) : 0;
}

void Image::Write(int x, int y, uint32_t argb) {
  if (!IsInside(x, y)) return;
  if (format_ == Format::RGB24) argb |= kOpaque;
  pixels_[static_cast<size_t>(y) * width_ + x] = SwapRedAndBlue(argb);
}

void Image::SetARGBPixel(int x, int y, uint32_t argb) { Clear(x, y, 1, 1, argb); }

Array<uint32_t> Image::GetARGBPixels(int x, int y, int width, int height) const {
  Array<uint32_t> pixels(width * height);
  for (int row = 0; row < height; row++) {
    for (int column = 0; column < width; column++) {
      pixels[row * width + column] = GetARGBPixel(x + column, y + row);
    }
  }
  return pixels;
}

void Image::SetARGBPixels(int x, int y, int width, int height, const Array<uint32_t>& pixels) {
  for (int row = 0; row < height; row++) {
    for (int column = 0; column < width; column++) {
      Write(x + column, y + row, pixels[row * width + column]);
    }
  }
  Changed();
}

void Image::Clear(int x, int y, int width, int height, uint32_t argb) {
  for (int row = 0; row < height; row++) {
    for (int column = 0; column < width; column++) Write(x + column, y + row, argb);
  }
  Changed();
}

void Image::CopyPixels(const Image& other) {
  if (isDisposed_) return;
  width_ = other.width_;
  height_ = other.height_;
  format_ = other.format_;
  filter_ = other.filter_;
  pixels_ = other.pixels_;
  // Not Changed(), which returns early without pixels: after copying a surface the earlier texture
  // would stay.
  texture_ = nullptr;
  region_ = {};
}

// Counts the pixels with alpha 0 and with alpha 255; if they make up the whole picture, nothing is
// seen through in part. Alphas 0, 128 and 255 give 1 + 1 of 3, so OPATRANS. Without pixels both
// counts are 0 and the answer is OPAQUE.
AlphaType Image::GetAlphaType() const {
  size_t clear = 0, opaque = 0;
  for (const uint32_t pixel : pixels_) {
    clear += pixel < 1u << 24;
    opaque += pixel >= kOpaque;
  }
  const bool isCutOut = clear + opaque == pixels_.size();
  if (isCutOut) return clear ? ALPHATYPE_ALPHATEST : ALPHATYPE_OPAQUE;
  return opaque ? ALPHATYPE_OPATRANS : ALPHATYPE_TRANSPARENT;
}

void Image::SetStandardResolution(int width, int height) {
  standardWidth_ = width;
  standardHeight_ = height;
}

void Image::Dispose() {
  pixels_ = {};
  width_ = height_ = 0;
  texture_ = nullptr;
  region_ = {};
  renderTasks_ = nullptr;
  isDisposed_ = true;
}

}  // namespace brothwick
