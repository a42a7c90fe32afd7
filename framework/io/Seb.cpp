/*
 * Reads a sheet of layered keys and answers what each layer shows in a given frame. The
 * constructor fills a Film from either of two file forms and measures every frame once; after that
 * the film is constant, and copies of a Seb share it. GetSprite finds the keys around a frame,
 * glides between them and applies the flips to the result, so turning one copy leaves the others
 * alone. Without a film the sheet counts one frame and no layers.
 */
#include "framework/io/Seb.h"

#include <algorithm>
#include <numeric>
#include <vector>

#include "framework/io/StreamUtil.h"

namespace brothwick {
namespace {

// Marks of an older kind, which do not count in the size of their frame.
constexpr int kDepthLine = -8;
constexpr int kDepthMark = -9;

// More than any film of ours; a damaged file could ask for a billion.
constexpr int kMostSprites = 1 << 20;

struct Key {
  int frame;
  Sprite sprite;
};
using Layer = std::vector<Key>;

SpriteBlend ToBlend(int kind) {
  if (kind > 3) throw IllegalFileException(u"A sheet mixes in a way that does not exist");
  return static_cast<SpriteBlend>(kind);
}

// The old form: ten numbers, of which the last two say different things for pictures and shapes.
Key ReadOldKey(InputStream& in) {
  Key key;
  Sprite& sprite = key.sprite;
  key.frame = StreamUtil::ReadShort(in);
  sprite.texId = StreamUtil::ReadShort(in);
  sprite.u = StreamUtil::ReadShort(in);
  sprite.v = StreamUtil::ReadShort(in);
  sprite.width = StreamUtil::ReadShort(in);
  sprite.height = StreamUtil::ReadShort(in);
  sprite.x = StreamUtil::ReadShort(in);
  sprite.y = StreamUtil::ReadShort(in);
  const uint16_t a = StreamUtil::ReadUnsignedShort(in);
  const uint16_t b = StreamUtil::ReadUnsignedShort(in);
  if (sprite.texId >= 0) {
    sprite.mirroredX = a != 0;
    sprite.mirroredY = b != 0;
    return key;
  }
  switch (a >> 8) {
    case 0x20: sprite.blend = SpriteBlend::Alpha; break;
    case 0x40: sprite.blend = SpriteBlend::Add; break;
    case 0x80: sprite.blend = SpriteBlend::Subtract; break;
  }
  // The old form has no alpha of its own, so a mixing shape gets 0x80. With a = 0x20FF and b =
  // 0x8040 the blend is Alpha and the colour 0x80FF8040.
  const uint32_t alpha = sprite.blend == SpriteBlend::None ? 0xFF000000 : 0x80000000;
  sprite.color = alpha | (a & 0xFF) << 16 | b;
  return key;
}

Key ReadKey(InputStream& in) {
  Key key;
  Sprite& sprite = key.sprite;
  key.frame = StreamUtil::ReadShort(in);
  sprite.texId = StreamUtil::ReadShort(in);
  sprite.x = StreamUtil::ReadShort(in);
  sprite.y = StreamUtil::ReadShort(in);
  sprite.blend = ToBlend(StreamUtil::ReadUnsignedByte(in));

  const bool isPicture = sprite.texId >= 0;
  // The file holds a colour only for pictures that mix and for the numbers -2 to -6; the rest keep
  // the default white. A wrong answer here would shift every read that follows.
  const bool isColored = isPicture ? sprite.blend != SpriteBlend::None
                                   : sprite.texId <= TEXID_FRECT && sprite.texId >= -6;
  if (isColored) sprite.color = StreamUtil::ReadUnsignedInt(in);
  if (isPicture || sprite.texId == kDepthLine) {
    sprite.u = StreamUtil::ReadShort(in);
    sprite.v = StreamUtil::ReadShort(in);
  }
  sprite.width = StreamUtil::ReadShort(in);
  sprite.height = StreamUtil::ReadShort(in);
  if (isPicture) {
    const int mirrored = StreamUtil::ReadByte(in);
    sprite.mirroredX = mirrored & 1;
    sprite.mirroredY = mirrored & 2;
  }
  return key;
}

// The way from one number to the next after `step` of `span` frames. It is cut off twice, which is
// how sheets have always moved.
int Glide(int from, int to, int step, int span) {
  // From 0 to 10 over 3 frames the way per frame is 10 * 4096 / 3 = 13653, which gives 3 and then
  // 6. A third step would give 9, but FindSprite returns the key itself there.
  return from + step * ((to - from) * 4096 / span) / 4096;
}

Sprite Glide(const Key& from, const Key& to, int frame) {
  // FindSprite passes keys on both sides of the frame, so span is at least 2 and the division
  // cannot meet a zero.
  const int step = frame - from.frame, span = to.frame - from.frame;
  const Sprite &a = from.sprite, &b = to.sprite;
  // Picture, blend and colour come from the earlier key until the next is reached, so a key with
  // TEXID_NONE opens a gap in the layer.
  Sprite sprite = a;
  sprite.x = Glide(a.x, b.x, step, span);
  sprite.y = Glide(a.y, b.y, step, span);
  if (a.texId >= 0) return sprite;  // a cut-out stays as it is
  sprite.u = Glide(a.u, b.u, step, span);
  sprite.v = Glide(a.v, b.v, step, span);
  sprite.width = Glide(a.width, b.width, step, span);
  sprite.height = Glide(a.height, b.height, step, span);
  return sprite;
}

std::optional<Sprite> FindSprite(const Layer& layer, int frame) {
  const auto next = std::lower_bound(layer.begin(), layer.end(), frame,
                                     [](const Key& key, int f) { return key.frame < f; });
  // No key at or after the frame: a layer ends with its last key instead of holding it.
  if (next == layer.end()) return {};
  if (next->frame == frame) return next->sprite;
  if (next == layer.begin()) return {};
  return Glide(*std::prev(next), *next, frame);
}

bool CountsInSize(int texId) {
  return texId != TEXID_NONE && texId != kDepthLine && texId != kDepthMark;
}

Rect Unite(const Rect& a, const Rect& b) {
  const int x = std::min(a.X, b.X), y = std::min(a.Y, b.Y);
  return {x, y, std::max(a.Right(), b.Right()) - x, std::max(a.Bottom(), b.Bottom()) - y};
}

// Where something begins once it is turned about the origin.
int Mirror(int start, int length) { return -start - length / 2 * 2; }

}  // namespace

struct Seb::Film {
  std::vector<Layer> layers;
  std::vector<Rect> bounds;  // of each frame
  Rect allBounds;

  void Read(InputStream& in);
  Rect Measure(int frame) const;
};

void Seb::Film::Read(InputStream& in) {
  // The first byte belongs to the number of layers, or is the version with its sign turned.
  int layerCount = StreamUtil::ReadByte(in);
  // Bytes 00 05 mean version 0 with five layers; FF 00 05 mean version 1, with the count in a
  // short of its own.
  const int version = layerCount < 0 ? -layerCount : 0;
  if (version > 1) throw IllegalFileException(u"A sheet of a version that does not exist");
  layerCount =
      version == 0 ? layerCount << 8 | StreamUtil::ReadUnsignedByte(in) : StreamUtil::ReadShort(in);
  const int frameCount = StreamUtil::ReadShort(in);
  // Two shorts multiply to less than 2^31, so the product cannot overflow. At least one frame is
  // needed for bounds.front() below and for the modulo in Frame.
  if (layerCount < 0 || frameCount < 1 || layerCount * frameCount > kMostSprites) {
    throw IllegalFileException(u"A sheet has an impossible number of layers or frames");
  }

  for (int i = 0; i < layerCount; i++) {
    Layer& layer = layers.emplace_back();
    const int keyCount = StreamUtil::ReadShort(in);
    if (version == 0) StreamUtil::ReadShort(in);  // not used
    for (int k = 0; k < keyCount; k++) {
      Key key = version == 0 ? ReadOldKey(in) : ReadKey(in);
      Sprite& sprite = key.sprite;
      const bool isOpaque = sprite.color >> 24 == 0xFF;
      // Alpha at full strength would mix 255 to 0, a plain replacement, so the key is treated as
      // unmixed.
      if (sprite.blend == SpriteBlend::Alpha && isOpaque) sprite.blend = SpriteBlend::None;
      // The binary search in FindSprite needs rising frames, and only with distinct ones is it
      // clear which key a frame belongs to.
      if (!layer.empty() && key.frame <= layer.back().frame) {
        throw IllegalFileException(u"The keys of a sheet are not in the order of their frames");
      }
      layer.push_back(key);
    }
  }

  for (int frame = 0; frame < frameCount; frame++) bounds.push_back(Measure(frame));
  // The first box is both the start and the first item; uniting it with itself changes nothing.
  allBounds = std::accumulate(bounds.begin(), bounds.end(), bounds.front(), Unite);
}

Rect Seb::Film::Measure(int frame) const {
  // Optional, so that the first counted sprite sets the box; starting from an empty Rect would
  // pull in the origin.
  std::optional<Rect> bound;
  for (const Layer& layer : layers) {
    const std::optional<Sprite> sprite = FindSprite(layer, frame);
    if (!sprite || !CountsInSize(sprite->texId)) continue;
    const Rect rect{sprite->x, sprite->y, sprite->width, sprite->height};
    bound = bound ? Unite(*bound, rect) : rect;
  }
  return bound.value_or(Rect{});
}

Seb::Seb(const ByteArray& file) {
  ByteArrayInputStream in(file.Span());
  const auto film = MakeRef<Film>();
  film->Read(in);
  film_ = film;
}

int Seb::GetMaxFrame() const { return film_ ? static_cast<int>(film_->bounds.size()) : 1; }

void Seb::Frame() { currentFrame_ = (currentFrame_ + 1) % GetMaxFrame(); }

int Seb::GetLayersNum() const { return film_ ? static_cast<int>(film_->layers.size()) : 0; }

std::optional<Sprite> Seb::GetSprite(int frame, int layer) const {
  if (!film_) return {};
  if (layer < 0 || layer >= GetLayersNum()) ThrowIndex(layer, GetLayersNum());
  std::optional<Sprite> sprite = FindSprite(film_->layers[layer], frame);
  if (!sprite) return {};
  if (flipX_) {
    // Mirror rounds the length down to an even number: x = 3 and width = 5 give -3 - 4 = -7. The
    // flag is toggled, not set, so a sprite that was mirrored already comes out plain.
    sprite->x = Mirror(sprite->x, sprite->width);
    sprite->mirroredX = !sprite->mirroredX;
  }
  if (flipY_) {
    sprite->y = Mirror(sprite->y, sprite->height);
    sprite->mirroredY = !sprite->mirroredY;
  }
  return sprite;
}

Rect Seb::GetBoundingRect(int frame) const {
  if (!film_) return {};
  if (frame < 0 || frame >= GetMaxFrame()) ThrowIndex(frame, GetMaxFrame());
  return Flip(film_->bounds[frame]);
}

Rect Seb::GetBoundingRect() const { return film_ ? Flip(film_->allBounds) : Rect{}; }

Rect Seb::Flip(Rect rect) const {
  if (flipX_) rect.X = Mirror(rect.X, rect.Width);
  if (flipY_) rect.Y = Mirror(rect.Y, rect.Height);
  return rect;
}

void Seb::Reverse(bool horizontally, bool vertically) {
  flipX_ = horizontally;
  flipY_ = vertically;
}

}  // namespace brothwick
