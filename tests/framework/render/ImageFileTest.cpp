/*
 * Checks what can be told from a picture file's first bytes, and how an archive's pictures are put
 * together from pieces. The first part never decodes pixels. The second builds an archive in
 * memory, loads it through ResourceManager and reads the finished picture's pixels.
 */
#include <gtest/gtest.h>

#include "framework/io/ResourceManager.h"
#include "framework/render/Image.h"
#include "framework/render/ImageFile.h"
#include "host/Picture.h"
#include "tests/TestFile.h"
#include "tests/TestHost.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

ByteArray MakePng(const host::Picture& picture) {
  const std::vector<uint8_t> png = host::EncodePng(picture);
  return ByteArray(std::span(png));
}

// A header alone, without any pixels. The width is stored low byte first: 4 + 1 * 256 = 260.
const ByteArray kGif{'G', 'I', 'F', '8', '9', 'a', 4, 1, 3, 0};

TEST(ImageFile, TellsWhatAPictureIsBeforeItIsDecoded) {
  // A JPEG can't hold transparency and counts as opaque even when cut off after two bytes, though
  // its size is then empty. The PNG signature has eight bytes, so the seven given here are not
  // recognised.
  const struct {
    ByteArray file;
    StringView format;
    Size size;
    AlphaType alpha;
  } cases[] = {
      {kGif, u"gif", {260, 3}, ALPHATYPE_ALPHATEST},
      {MakePng({2, 1, {1, 2, 3, 4, 5, 6, 7, 255}}), u"png", {2, 1}, ALPHATYPE_UNKNOWN},
      {ReadTestFile("host/data/red.jpg"), u"jpg", {8, 4}, ALPHATYPE_OPAQUE},
      {{0xFF, 0xD8}, u"jpg", {}, ALPHATYPE_OPAQUE},
      {{0x89, 'P', 'N', 'G', 13, 10, 26}, u"", {}, ALPHATYPE_UNKNOWN},
      {{}, u"", {}, ALPHATYPE_UNKNOWN},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(ImageFile::GetFileFormat(c.file.Span()), c.format);
    EXPECT_EQ(ImageFile::GetAreaSize(c.file.Span()), c.size) << ToUtf8(c.format);
    EXPECT_EQ(ImageFile::GetAlphaType(c.file.Span()), c.alpha) << ToUtf8(c.format);
  }
}

TEST(ImageFile, PutsPicturesTogetherFromTheirPieces) {
  const TestHost host;
  // Two blocks of 2 x 1: the picture's own two pixels, and behind them one of its neighbour, twice.
  const ByteArray pieces{2, 1,    2,    1,                                   //
                         1, 0xFF, 0xFF, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2, 0, 1,  //
                         2, 0,    1,    0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 1,  //
                         0, 1,    0,    1, 0, 0, 0, 0, 0, 0, 0, 9, 0, 9};
  // Ties each picture's index to its file name, with a tab between them.
  const StringView list = u"0\ta.png\n1\tb.png\n";
  const std::string names = ToUtf8(list);
  ResourceManager pack;
  pack.Load(pack::MakeArchive({{u"img.inf", ByteArray(AsBytes(names))},
                               {u"a.png", MakePng({2, 1, {1, 0, 0, 255, 2, 0, 0, 255}})},
                               {u"a.opt", pieces},
                               {u"b.png", MakePng({1, 1, {3, 0, 0, 255}})}}));
  // The picture comes out wider than a.png itself: its own two pixels, then the one of b.png
  // twice.
  EXPECT_EQ(pack.img[0]->GetARGBPixels(0, 0, 4, 1),
            (Array<uint32_t>{0xFF010000, 0xFF020000, 0xFF030000, 0xFF030000}));
  // For a PNG the file's head leaves this open; here it is settled, and the four pixels do have
  // full alpha.
  EXPECT_EQ(pack.img[0]->GetAlphaType(), ALPHATYPE_OPAQUE);
}

}  // namespace
}  // namespace brothwick
