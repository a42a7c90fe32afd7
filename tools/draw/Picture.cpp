/*
 * Stores the pixels row by row within the bounds, and builds the rows anew when the bounds grow.
 * Set and Mix grow the picture through KeepFree as needed. Points keep their coordinates when a
 * picture grows, is cut or is trimmed, so its origin stays where it was.
 */
#include "tools/draw/Picture.h"

#include <algorithm>

namespace brothwick::draw {
namespace {

Colour Blend(Colour below, Colour above) {
  const int alpha = above >> 24;
  const int rest = 255 - alpha;
  const int alphaBelow = below >> 24;
  Colour result = static_cast<Colour>(alpha + alphaBelow * rest / 255) << 24;
  for (const int shift : {16, 8, 0}) {
    const int a = above >> shift & 255, b = below >> shift & 255;
    // Adding 127 rounds to the nearest: white with alpha 128 over solid black gives (255 * 128 +
    // 127) / 255 = 128.
    result |= static_cast<Colour>((a * alpha + b * rest + 127) / 255) << shift;
  }
  return result;
}

}  // namespace

Rect Union(const Rect& a, const Rect& b) {
  // An empty rectangle still has a corner, and taking it in would stretch the result to there.
  if (a.Width == 0 || a.Height == 0) return b;
  if (b.Width == 0 || b.Height == 0) return a;
  const int left = std::min(a.Left(), b.Left()), top = std::min(a.Top(), b.Top());
  return {left, top, std::max(a.Right(), b.Right()) - left, std::max(a.Bottom(), b.Bottom()) - top};
}

void Picture::Set(Point p, Colour colour) {
  if (!bounds_.Contains(p)) {
    if (colour == kClear) return;
    KeepFree({p.X, p.Y, 1, 1});
  }
  pixels_[Index(p)] = colour;
}

void Picture::Mix(Point p, Colour colour) {
  const Colour below = At(p);
  // Over a clear pixel the colour goes in as it is; Blend would draw it towards black, as clear is
  // 0 in every channel.
  Set(p, colour >> 24 == 255 || below == kClear ? colour : Blend(below, colour));
}

void Picture::KeepFree(const Rect& room) {
  const Rect wider = Union(bounds_, room);
  if (wider == bounds_) return;
  Picture grown;
  grown.bounds_ = wider;
  // The width is part of every index, so the old pixels must be put in again one by one.
  grown.pixels_.assign(static_cast<size_t>(wider.Width) * wider.Height, kClear);
  ForEach([&](Point p, Colour colour) { grown.pixels_[grown.Index(p)] = colour; });
  *this = std::move(grown);
}

Picture Picture::Cut(const Rect& part) const {
  Picture piece;
  piece.KeepFree(part);
  ForEach([&](Point p, Colour colour) {
    if (part.Contains(p)) piece.Set(p, colour);
  });
  return piece;
}

Picture Picture::Trimmed() const {
  Rect filled;
  ForEach([&](Point p, Colour) { filled = Union(filled, {p.X, p.Y, 1, 1}); });
  return Cut(filled);
}

Picture Picture::Enlarged(int times) const {
  Picture large;
  large.KeepFree(
      {bounds_.X * times, bounds_.Y * times, bounds_.Width * times, bounds_.Height * times});
  ForEach([&](Point p, Colour colour) {
    for (int i = 0; i < times * times; i++) {
      // Each pixel becomes a block to the right of and below its scaled point: doubled, column -1
      // fills -2 and -1, and column 0 fills 0 and 1.
      large.Set(p * Point{times, times} + Point{i % times, i / times}, colour);
    }
  });
  return large;
}

}  // namespace brothwick::draw
