#include "kit/framework/GifPalette.h"

#include <algorithm>

#include "framework/render/ImageFile.h"

namespace brothwick::GifPalette {
namespace {

using File = std::span<const uint8_t>;

// Behind the end of a file there are only zeros.
int ReadAt(File file, size_t place) { return place < file.size() ? file[place] : 0; }

// The first picture stands behind the extensions, each a chain of blocks.
size_t FindFirstPicture(File file) {
  size_t place = 13;
  while (ReadAt(file, place) == '!') {
    place += 2;
    while (const int length = ReadAt(file, place)) place += 1 + length;
    place++;
  }
  return place;
}

Place MakePlace(File file, size_t offset, int flags) {
  const bool exists = (flags & 0x80) && offset < file.size();
  if (!exists) return {};
  const int stored = static_cast<int>((file.size() - offset) / 3);
  return {static_cast<int>(offset), std::min(2 << (flags & 7), stored)};
}

}  // namespace

Place GetPaletteInfo(File file) {
  if (ImageFile::GetFileFormat(file) != u"gif") return {};
  const int flags = ReadAt(file, 10);
  if (flags & 0x80) return MakePlace(file, 13, flags);
  const size_t picture = FindFirstPicture(file);
  if (ReadAt(file, picture) != ',') return {};
  return MakePlace(file, picture + 10, ReadAt(file, picture + 9));
}

void OverwritePaletteData(ByteArray& image, const ByteArray& palette, int imageOffset,
                          int paletteOffset, int colors) {
  const Place table = GetPaletteInfo(image.Span());
  const int count =
      std::min({colors, palette.Length() / 3 - paletteOffset, table.colors - imageOffset});
  if (count <= 0) return;
  const auto from = palette.Span(3 * paletteOffset, 3 * count);
  std::ranges::copy(from, image.Span(table.offset + 3 * imageOffset, 3 * count).begin());
}

}  // namespace brothwick::GifPalette
