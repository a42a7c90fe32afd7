#include "framework/render/ImageFile.h"

#include <algorithm>

#include "runtime/util/EncodeUtil.h"

namespace brothwick::ImageFile {
namespace {

using File = std::span<const uint8_t>;

// Behind the end of a file there are only zeros.
template <class T = uint8_t>
T ReadAt(File file, size_t place, std::endian order = std::endian::big) {
  const bool exists = place < file.size() && sizeof(T) <= file.size() - place;
  return exists ? EncodeUtil::FromBytes<T>(file.subspan(place), order) : T();
}

// Walks over the segments of a JPEG file to the one that describes its frame.
Size FindFrameSize(File file) {
  for (size_t place = 2; place < file.size();) {
    const auto marker = ReadAt<uint16_t>(file, place);
    if (marker >= 0xFFC0 && marker <= 0xFFC2) {
      return {ReadAt<uint16_t>(file, place + 7), ReadAt<uint16_t>(file, place + 5)};
    }
    place += 2 + ReadAt<uint16_t>(file, place + 2);
  }
  return {};
}

// The first picture of a GIF file stands behind its extensions, each a chain of blocks.
size_t FindFirstPicture(File file) {
  size_t place = 13;
  while (ReadAt(file, place) == '!') {
    place += 2;
    while (const int length = ReadAt(file, place)) place += 1 + length;
    place++;
  }
  return place;
}

Palette MakePalette(File file, size_t offset, int flags) {
  const bool exists = (flags & 0x80) && offset < file.size();
  if (!exists) return {};
  const int stored = static_cast<int>((file.size() - offset) / 3);
  return {static_cast<int>(offset), std::min(2 << (flags & 7), stored)};
}

}  // namespace

StringView GetFileFormat(File file) {
  const auto startsWith = [&](std::initializer_list<uint8_t> bytes) {
    return file.size() >= bytes.size() && std::equal(bytes.begin(), bytes.end(), file.begin());
  };
  if (startsWith({'G', 'I', 'F'})) return u"gif";
  if (startsWith({0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'})) return u"png";
  if (startsWith({0xFF, 0xD8})) return u"jpg";
  return {};
}

Size GetAreaSize(File file) {
  const StringView format = GetFileFormat(file);
  if (format == u"gif") {
    return {ReadAt<uint16_t>(file, 6, std::endian::little),
            ReadAt<uint16_t>(file, 8, std::endian::little)};
  }
  if (format == u"png") {
    const Size size{ReadAt<int32_t>(file, 16), ReadAt<int32_t>(file, 20)};
    return size.Width > 0 && size.Height > 0 ? size : Size();
  }
  return format == u"jpg" ? FindFrameSize(file) : Size();
}

AlphaType GetAlphaType(File file) {
  const StringView format = GetFileFormat(file);
  if (format == u"gif") return ALPHATYPE_ALPHATEST;
  if (format == u"jpg") return ALPHATYPE_OPAQUE;
  constexpr size_t kColorType = 25;
  if (format != u"png" || file.size() <= kColorType) return ALPHATYPE_UNKNOWN;
  switch (file[kColorType]) {
    case 0:  // grey
    case 2: return ALPHATYPE_OPAQUE;
    case 3: return ALPHATYPE_ALPHATEST;  // a palette
    default: return ALPHATYPE_UNKNOWN;
  }
}

Palette GetPaletteInfo(File file) {
  if (GetFileFormat(file) != u"gif") return {};
  const int flags = ReadAt(file, 10);
  if (flags & 0x80) return MakePalette(file, 13, flags);
  const size_t picture = FindFirstPicture(file);
  if (ReadAt(file, picture) != ',') return {};
  return MakePalette(file, picture + 10, ReadAt(file, picture + 9));
}

void OverwritePaletteData(ByteArray& image, const ByteArray& palette, int imageOffset,
                          int paletteOffset, int colors) {
  const Palette table = GetPaletteInfo(image.Span());
  const int count =
      std::min({colors, palette.Length() / 3 - paletteOffset, table.colors - imageOffset});
  if (count <= 0) return;
  const auto from = palette.Span(3 * paletteOffset, 3 * count);
  std::ranges::copy(from, image.Span(table.offset + 3 * imageOffset, 3 * count).begin());
}

String GetOptionFile(StringView file) {
  const StringView name = file.substr(0, file.find(u','));
  return String(name.substr(0, name.rfind(u'.'))) + u".opt";
}

}  // namespace brothwick::ImageFile
