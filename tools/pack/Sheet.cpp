/*
 * Turns the text of a sprite sheet into bytes, in one of two forms chosen by its version.
 * ReadSheet gathers layers of keys; ReadKey reads one key and lets CheckVersion refuse certain
 * values that the chosen form would lose. Version and frames must therefore stand above the first
 * key. MakeSheet writes the head and hands each key to WriteOldKey for version 0 or to WriteKey
 * for version 1. These two choose and order the fields differently, so a change to a field of the
 * sprite concerns both, and CheckVersion as well.
 */
#include "tools/pack/Sheet.h"

#include <vector>

#include "framework/io/Seb.h"
#include "framework/io/StreamUtil.h"
#include "tools/draw/Line.h"

namespace brothwick::pack {
namespace {

using draw::Line;

constexpr int kHighestMark = -10;  // the numbers above are shapes

struct Key {
  int frame;
  Sprite sprite;
};

struct Sheet {
  int version = 1;
  // 0 means not given yet, as a frames line sets at least 1.
  int frames = 0;
  std::vector<std::vector<Key>> layers;
};

// Both ends belong to the range, and the value comes back so that a call can be wrapped in place.
int CheckRange(int value, int least, int most, const Line& line) {
  if (value < least || value > most) {
    line.Fail("a number from " + std::to_string(least) + " to " + std::to_string(most) +
              " is expected");
  }
  return value;
}

int ReadTexId(Line& line) {
  if (line.TakeIf("rectangle")) return TEXID_FRECT;
  if (line.TakeIf("outline")) return TEXID_RECT;
  if (line.TakeIf("line")) return TEXID_LINE;
  if (line.TakeIf("picture")) {
    // Zero and above mean a picture, and both writers go by that. The upper end is the most that a
    // short can hold.
    return CheckRange(line.TakeNumber("the picture"), 0, INT16_MAX, line);
  }
  if (line.TakeIf("mark")) {
    const int mark = line.TakeNumber("the mark");
    // TEXID_NONE is let through before the range is looked at; other marks must lie from -32768 to
    // -10, clear of the shapes.
    return mark == TEXID_NONE ? mark : CheckRange(mark, INT16_MIN, kHighestMark, line);
  }
  line.Take("what the layer shows");
  line.Fail("picture, mark, rectangle, outline or line is expected");
}

SpriteBlend ReadBlend(Line& line) {
  if (line.TakeIf("alpha")) return SpriteBlend::Alpha;
  if (line.TakeIf("add")) return SpriteBlend::Add;
  if (line.TakeIf("subtract")) return SpriteBlend::Subtract;
  line.Take("a way to blend");
  line.Fail("alpha, add or subtract is expected");
}

void ReadMirror(Line& line, Sprite& sprite) {
  // Both flags are set anew, so a second mirror replaces the first. After "sideways" the word
  // "down" is not tried; it is left for ReadKey, which does not know it.
  const bool both = line.TakeIf("both");
  sprite.mirroredX = both || line.TakeIf("sideways");
  sprite.mirroredY = both || (!sprite.mirroredX && line.TakeIf("down"));
  if (sprite.mirroredX || sprite.mirroredY) return;
  line.Take("a way to mirror");
  line.Fail("sideways, down or both is expected");
}

uint32_t ReadColor(Line& line) {
  const std::string word = line.Take("a colour");
  // stoul alone would also take a sign, a "0x" or a word that is a number only at its beginning.
  // Eight hexadecimal digits fill the 32 bits exactly.
  if (word.size() != 8 || word.find_first_not_of("0123456789abcdefABCDEF") != std::string::npos) {
    line.Fail("a colour such as FF204080 is expected: alpha, red, green, blue");
  }
  return static_cast<uint32_t>(std::stoul(word, nullptr, 16));
}

bool IsShape(const Sprite& sprite) {
  // The shapes lie side by side, from TEXID_LINE up to TEXID_FRECT; a new one outside these ends
  // would not be found here.
  return sprite.texId <= TEXID_FRECT && sprite.texId >= TEXID_LINE;
}

// Each form of the file has no room for something.
void CheckVersion(const Sprite& sprite, int version, const Line& line) {
  if (version == 1) {
    // WriteKey writes u and v for pictures alone.
    if (sprite.texId < 0 && (sprite.u != 0 || sprite.v != 0)) {
      line.Fail("only a sheet of version 0 keeps the 'from' of a mark or shape");
    }
    return;
  }
  const bool isBlended = sprite.blend != SpriteBlend::None;
  // WriteOldKey uses the last two numbers of a picture for its mirroring, which leaves no place
  // for the blend.
  if (sprite.texId >= 0 && isBlended) line.Fail("only a sheet of version 1 can blend pictures");
  // WriteOldKey drops the alpha of a shape, so it must be the one that follows from the blend:
  // FF204080 passes without a blend, 80204080 with one.
  if (IsShape(sprite) && sprite.color >> 24 != (isBlended ? 0x80 : 0xFF)) {
    line.Fail("in a sheet of version 0 a shape's colour begins with FF, or with 80 when it blends");
  }
}

Key ReadKey(Line& line, const Sheet& sheet) {
  // With 10 frames the numbers 0 to 9 pass. Above the frames line the range is 0 to -1, which no
  // number meets.
  Key key{CheckRange(line.TakeNumber("the frame"), 0, sheet.frames - 1, line), {}};
  Sprite& sprite = key.sprite;
  sprite.texId = ReadTexId(line);
  while (!line.AtEnd()) {
    if (line.TakeIf("at")) {
      const Point at = line.TakePoint("the place");
      sprite.x = at.X;
      sprite.y = at.Y;
    } else if (line.TakeIf("from")) {
      const Point from = line.TakePoint("the place in the picture");
      sprite.u = from.X;
      sprite.v = from.Y;
    } else if (line.TakeIf("size")) {
      const Size size = line.TakeSize("the size");
      sprite.width = size.Width;
      sprite.height = size.Height;
    } else if (line.TakeIf("mirror")) {
      ReadMirror(line, sprite);
    } else if (line.TakeIf("blend")) {
      sprite.blend = ReadBlend(line);
    } else if (line.TakeIf("colour")) {
      sprite.color = ReadColor(line);
    } else {
      line.ExpectEnd();
    }
  }
  // These six are written as shorts, so a place such as 40000 would be lost. The frame and texId
  // have been checked before.
  for (const int number : {sprite.x, sprite.y, sprite.u, sprite.v, sprite.width, sprite.height}) {
    CheckRange(number, INT16_MIN, INT16_MAX, line);
  }
  CheckVersion(sprite, sheet.version, line);
  return key;
}

Sheet ReadSheet(const std::string& file, std::istream& text) {
  Sheet sheet;
  int number = 0;
  for (std::string words; std::getline(text, words);) {
    Line line(file, ++number, words);
    if (line.AtEnd()) continue;
    if (line.TakeIf("version")) {
      sheet.version = CheckRange(line.TakeNumber("the version"), 0, 1, line);
    } else if (line.TakeIf("frames")) {
      sheet.frames = CheckRange(line.TakeNumber("the number of frames"), 1, INT16_MAX, line);
    } else if (line.TakeIf("layer")) {
      sheet.layers.emplace_back();
    } else if (sheet.layers.empty()) {
      line.Take("a key");
      line.Fail("version, frames or layer is expected");
    } else {
      std::vector<Key>& layer = sheet.layers.back();
      const Key key = ReadKey(line, sheet);
      // 0, 4, 9 is in order, 0, 4, 4 is not. Each layer starts afresh, and a layer without keys is
      // allowed.
      if (!layer.empty() && key.frame <= layer.back().frame) {
        line.Fail("the frames of a layer must ascend");
      }
      layer.push_back(key);
    }
    line.ExpectEnd();
  }
  if (sheet.frames == 0) throw draw::SourceError(file + ":1: the number of frames is missing");
  return sheet;
}

// The old form has a place for everything, but shapes and pictures share the last two numbers.
void WriteOldKey(const Key& key, OutputStream& out) {
  const Sprite& sprite = key.sprite;
  // A key takes ten shorts whatever it shows: eight here and two below.
  for (const int number : {key.frame, sprite.texId, sprite.u, sprite.v, sprite.width, sprite.height,
                           sprite.x, sprite.y}) {
    StreamUtil::WriteShort(out, number);
  }
  if (sprite.texId >= 0) {
    StreamUtil::WriteShort(out, sprite.mirroredX);
    StreamUtil::WriteShort(out, sprite.mirroredY);
    return;
  }
  // Indexed by the number of the SpriteBlend, so the order here must follow that enum.
  constexpr int kBlends[] = {0x00, 0x20, 0x40, 0x80};
  const int blend = kBlends[static_cast<int>(sprite.blend)];
  // The colour 80204080 leaves 0x20 in the low byte, beside the blend in the high one, and 0x4080
  // in the next short.
  StreamUtil::WriteShort(out, blend << 8 | (sprite.color >> 16 & 0xFF));
  StreamUtil::WriteShort(out, static_cast<int>(sprite.color & 0xFFFF));
}

void WriteKey(const Key& key, OutputStream& out) {
  const Sprite& sprite = key.sprite;
  for (const int number : {key.frame, sprite.texId, sprite.x, sprite.y}) {
    StreamUtil::WriteShort(out, number);
  }
  StreamUtil::WriteByte(out, static_cast<int>(sprite.blend));
  const bool isPicture = sprite.texId >= 0;
  // A colour is written for blended pictures and for shapes; marks and plain pictures have none.
  // The length of a key thus depends on texId and blend, which is why both are written before it.
  if (isPicture ? sprite.blend != SpriteBlend::None : IsShape(sprite)) {
    out.WriteNumber(sprite.color);
  }
  if (isPicture) {
    StreamUtil::WriteShort(out, sprite.u);
    StreamUtil::WriteShort(out, sprite.v);
  }
  StreamUtil::WriteShort(out, sprite.width);
  StreamUtil::WriteShort(out, sprite.height);
  // Sideways counts 1 and down 2, so both together give 3.
  if (isPicture) StreamUtil::WriteByte(out, sprite.mirroredX + 2 * sprite.mirroredY);
}

}  // namespace

ByteArray MakeSheet(const std::string& file, std::istream& text) {
  const Sheet sheet = ReadSheet(file, text);
  const bool isOld = sheet.version == 0;
  ByteArrayOutputStream out;
  // Version 1 begins with a byte of -1; version 0 has no such byte and begins with the number of
  // layers.
  if (!isOld) StreamUtil::WriteByte(out, -sheet.version);
  StreamUtil::WriteShort(out, static_cast<int>(sheet.layers.size()));
  StreamUtil::WriteShort(out, sheet.frames);
  for (const std::vector<Key>& layer : sheet.layers) {
    StreamUtil::WriteShort(out, static_cast<int>(layer.size()));
    if (isOld) StreamUtil::WriteShort(out, 0);
    for (const Key& key : layer) isOld ? WriteOldKey(key, out) : WriteKey(key, out);
  }
  return out.ToByteArray();
}

}  // namespace brothwick::pack
