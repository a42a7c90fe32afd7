/*
 * Reads an option file into a list of pieces and copies them, in file order, into one picture. The
 * constructor reads either blocks or frames; both end in ReadPieces, which turns places within an
 * area into places in the whole and lets size_ grow over every area. PutTogether then needs only
 * that list, the size and the images.
 */
#include "framework/render/ImagePieces.h"

#include "framework/io/StreamUtil.h"
#include "framework/render/Image.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"

namespace brothwick {

using namespace StreamUtil;

namespace {

// The byte is signed, so a count goes up to 127 and larger ones arrive negative.
int ReadCount(InputStream& in) {
  const int count = ReadByte(in);
  if (count < 0)
    throw IllegalFileException(u"A picture claims to have so many pieces: " +
                               JInteger::ToString(count));
  return count;
}

}  // namespace

// A picture is cut into equal blocks, or into the frames that its sheets show.
ImagePieces::ImagePieces(const ByteArray& optionFile) {
  constexpr int kFrames = 0xFF, kLargest = 8192;
  ByteArrayInputStream in(optionFile.Span());
  const int first = ReadUnsignedByte(in);
  // The first byte is either the mark for frames or already the block width, which therefore ends
  // at 254.
  first == kFrames ? ReadFrames(in) : ReadBlocks(in, first);
  // Checked before PutTogether can ask for the memory: 127 columns of 254 would be 32258 wide.
  if (size_.Width > kLargest || size_.Height > kLargest) {
    throw IllegalFileException(u"The pieces of a picture lie too far apart");
  }
}

void ImagePieces::ReadBlocks(InputStream& in, int width) {
  const int height = ReadUnsignedByte(in);
  const int columns = ReadCount(in);
  const int rows = ReadCount(in);
  for (int row = 0; row < rows; row++) {
    for (int column = 0; column < columns; column++) {
      const int count = ReadCount(in);
      ReadPieces(in, count, {column * width, row * height, width, height});
    }
  }
}

void ImagePieces::ReadFrames(InputStream& in) {
  for (int left = ReadCount(in); left > 0; left--) {
    const int count = ReadCount(in);
    Rect frame;
    for (int* value : {&frame.X, &frame.Y, &frame.Width, &frame.Height}) {
      *value = ReadUnsignedByte(in);
    }
    ReadPieces(in, count, frame);
  }
}

void ImagePieces::ReadPieces(InputStream& in, int count, const Rect& area) {
  size_.Width = std::max(size_.Width, area.Right());
  size_.Height = std::max(size_.Height, area.Bottom());
  for (; count > 0; count--) {
    const int image = ReadShort(in);
    Point place, source;
    Size size;
    for (int* value : {&place.X, &place.Y, &source.X, &source.Y, &size.Width, &size.Height}) {
      *value = ReadShort(in);
    }
    // Nothing shows beyond the area.
    const Point cut{std::max(-place.X, 0), std::max(-place.Y, 0)};
    const Point start = place + cut;
    // With place -3, width 10 and an area 5 wide, cut is 3, start 0 and the width min(7, 5) = 5,
    // read from 3 further right in the source. A piece wholly outside gets a width or height of 0
    // or less, and the loops in PutTogether skip it.
    pieces_.AddElement({.image = image,
                        .place = {area.X + start.X, area.Y + start.Y,
                                  std::min(size.Width - cut.X, area.Width - start.X),
                                  std::min(size.Height - cut.Y, area.Height - start.Y)},
                        .source = source + cut});
  }
}

Ref<Image> ImagePieces::PutTogether(const Image& stored, const Vector<Ref<Image>>& pack) const {
  Ref<Image> whole =
      Image::CreateImage(size_.Width, size_.Height, Image::Format::ARGB32, stored.GetFilter());
  const auto find = [&](int image) -> Ptr<const Image> {
    if (image == -1) return &stored;
    return pack.HasIndex(image) ? Ptr<const Image>(pack[image]) : nullptr;
  };
  for (const Piece& piece : pieces_) {
    const Ptr<const Image> from = find(piece.image);
    if (!from) continue;
    for (int y = 0; y < piece.place.Height; y++) {
      for (int x = 0; x < piece.place.Width; x++) {
        const uint32_t pixel = from->GetARGBPixel(piece.source.X + x, piece.source.Y + y);
        // Clear pixels leave what earlier pieces drew; partly clear ones replace it without
        // blending.
        const bool isClear = pixel >> 24 == 0;
        if (!isClear) whole->SetARGBPixel(piece.place.X + x, piece.place.Y + y, pixel);
      }
    }
  }
  return whole;
}

}  // namespace brothwick
