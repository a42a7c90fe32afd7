/*
 * Unpacks a finished pack and puts its frames together in memory. The constructor reads and
 * deciphers the file, follows its lists of pictures and sheets and keeps both by number. DrawFrame
 * then draws the layers of a film from whatever pictures the caller passes, which lets the caller
 * swap some of them for others.
 */
#include "tools/gallery/DrawnPack.h"

#include <algorithm>
#include <fstream>
#include <iterator>

#include "framework/io/Encrypter.h"
#include "framework/io/JarInflater.h"
#include "framework/io/ResourceLine.h"
#include "host/Picture.h"
#include "runtime/util/StringUtil.h"
#include "tools/draw/PackFolder.h"

namespace brothwick::gallery {
namespace {

constexpr const char* kPlainPack = "mivralib";  // the others are enciphered

ByteArray ReadPack(const std::filesystem::path& folder, const std::string& name) {
  std::ifstream file(folder / (name + ".dat"), std::ios::binary);
  if (!file) throw std::runtime_error("there is no pack " + name);
  const std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
  ByteArray pack{std::span(bytes)};
  // Deciphers in place, before JarInflater sees the bytes. The key must have been set in Encrypter
  // by then.
  if (name != kPlainPack) Encrypter::Decode(pack.Span());
  return pack;
}

std::vector<ResourceLine> ReadList(const JarInflater& pack, StringView name) {
  std::vector<ResourceLine> list;
  const auto lines = pack.GetLines(name);
  // A list that the pack lacks counts as empty, so a pack may have pictures without sheets or the
  // reverse.
  if (!lines) return list;
  for (const String& line : *lines) {
    if (!StringUtil::Trim(line).empty()) list.emplace_back(line);
  }
  return list;
}

std::string WithoutExtension(const String& file) {
  // Cuts at the last dot, "a.b.png" to "a.b". Without a dot rfind gives npos and the name stays
  // whole.
  return ToUtf8(file.substr(0, file.rfind(u'.')));
}

draw::Picture ReadPicture(const ByteArray& file) {
  draw::Picture picture;
  const auto image = host::DecodePicture(file.Span());
  // What cannot be decoded becomes an empty picture.
  if (!image) return picture;
  picture.KeepFree({0, 0, image->width, image->height});
  const uint8_t* pixel = image->rgba.data();
  for (int y = 0; y < image->height; y++) {
    for (int x = 0; x < image->width; x++, pixel += 4) {
      // The pointer still moves on, since the loop's head advances it.
      if (pixel[3] == 0) continue;
      // From the bytes red, green, blue, alpha to one number with alpha on top: 11 22 33 FF
      // becomes 0xFF112233. The cast must come before the shift, as an alpha of 128 or more would
      // not fit an int.
      picture.Set({x, y}, static_cast<draw::Colour>(pixel[3]) << 24 | pixel[0] << 16 |
                              pixel[1] << 8 | pixel[2]);
    }
  }
  return picture;
}

void DrawSprite(const Sprite& sprite, const DrawnPack::Pictures& pictures, draw::Picture& canvas) {
  const auto source = pictures.find(sprite.texId);
  // Layers whose id has no picture, such as marks, draw nothing.
  if (source == pictures.end()) return;
  canvas.KeepFree({sprite.x, sprite.y, sprite.width, sprite.height});
  for (int y = 0; y < sprite.height; y++) {
    for (int x = 0; x < sprite.width; x++) {
      // Mirroring turns the place that is read, not the one that is drawn: in a sprite 8 wide, x 0
      // reads column u + 7. So it stays within the same cut-out.
      const Point from{sprite.u + (sprite.mirroredX ? sprite.width - 1 - x : x),
                       sprite.v + (sprite.mirroredY ? sprite.height - 1 - y : y)};
      const draw::Colour colour = source->second.At(from);
      if (colour != draw::kClear) canvas.Mix({sprite.x + x, sprite.y + y}, colour);
    }
  }
}

}  // namespace

DrawnPack::DrawnPack(const std::filesystem::path& folder, const std::string& name, size_t look) {
  const JarInflater pack(ReadPack(folder, name));
  const draw::Looks& looks = draw::FindLooks(name);
  // The look chooses the list of pictures; the sheets below come from the first list whatever the
  // look.
  for (const ResourceLine& line : ReadList(pack, FromUtf8(looks.pictureLists[look]))) {
    if (const auto file = pack.GetData(line.file)) pictures_[line.number] = ReadPicture(*file);
    const std::string name = WithoutExtension(line.file);
    if (!draw::Atlas::IsPage(name)) named_.push_back({line.number, name});
  }
  for (const ResourceLine& line : ReadList(pack, FromUtf8(looks.sheetLists[0]))) {
    const auto file = pack.GetData(line.file);
    if (!file) continue;
    Seb film(*file);
    // The flags stand in the list, not in the film, so they are applied before it is stored.
    film.Reverse(line.Has(u"u"), line.Has(u"v"));
    sheets_.push_back({line.number, WithoutExtension(line.file), film});
  }
  std::ranges::sort(sheets_, {}, &Sheet::number);
  std::ranges::sort(named_, {}, &NamedPicture::number);
}

draw::Picture DrawFrame(const Seb& film, int frame, const DrawnPack::Pictures& pictures) {
  draw::Picture canvas;
  // Layers are drawn in rising order, a later one over those before.
  for (int layer = 0; layer < film.GetLayersNum(); layer++) {
    if (const auto sprite = film.GetSprite(frame, layer)) DrawSprite(*sprite, pictures, canvas);
  }
  return canvas;
}

}  // namespace brothwick::gallery
