/*
 * Recognises a picture by its first bytes and reads size and transparency from the header without
 * decoding. GetFileFormat decides which layout applies; ReadAt gives zeros beyond the end, so a
 * file cut short yields zeros and not a read out of bounds.
 */
#include "framework/render/ImageFile.h"

#include <algorithm>

#include "runtime/util/EncodeUtil.h"

namespace brothwick::ImageFile {
namespace {

using File = std::span<const uint8_t>;

// Behind the end of a file there are only zeros.
template <class T>
T ReadAt(File file, size_t place, std::endian order = std::endian::big) {
  // Subtracts instead of adding, so a huge place cannot wrap around: two bytes at place 9 of 10
  // fail, as 2 > 1.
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
    // The length counts itself but not the marker: 16 at place 2 leads to 20. Even a length of 0
    // moves on by 2, so the walk ends.
    place += 2 + ReadAt<uint16_t>(file, place + 2);
  }
  return {};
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
  // Behind width, height and bit depth, which lie at 16, 20 and 24.
  constexpr size_t kColorType = 25;
  if (format != u"png" || file.size() <= kColorType) return ALPHATYPE_UNKNOWN;
  switch (file[kColorType]) {
    case 0:  // grey
    case 2: return ALPHATYPE_OPAQUE;
    case 3: return ALPHATYPE_ALPHATEST;  // a palette
    default: return ALPHATYPE_UNKNOWN;
  }
}

String GetOptionFile(StringView file) {
  // Cut at the comma first, so a dot behind it does not count.
  const StringView name = file.substr(0, file.find(u','));
  return String(name.substr(0, name.rfind(u'.'))) + u".opt";
}

}  // namespace brothwick::ImageFile
