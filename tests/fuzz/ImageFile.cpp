/*
 * Tries outside bytes on the code that looks into image files without showing them, and on the
 * list of pieces that an image is cut into. The two readers share nothing, and what the calls
 * return is dropped.
 */
#include "framework/render/ImageFile.h"

#include "framework/render/ImagePieces.h"
#include "host/Picture.h"
#include "kit/framework/GifPalette.h"
#include "tests/TestFile.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class ImageFileReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    const std::vector<uint8_t> png = host::EncodePng({1, 1, {255, 0, 0, 255}});
    // In the GIF, 4, 0 and 3, 0 are a width of 4 and a height of 3, low byte first. 0x80 announces
    // two colours, (1, 2, 3) and (4, 5, 6), and the bytes end there, before any pixels.
    return {ByteArray(std::span(png)),
            ReadTestFile("host/data/red.jpg"),
            // No colours for all, an extension, and a picture with two of its own.
            {'G', 'I', 'F', '8', '9', 'a', 4, 0, 3, 0, 0, 0,    0, '!', 0xF9, 2, 1, 2, 1,
             3,   0,   ',', 0,   0,   0,   0, 4, 0, 3, 0, 0x80, 1, 2,   3,    4, 5, 6}};
  }
  void Read(const ByteArray& bytes) override {
    ImageFile::GetAreaSize(bytes.Span());
    ImageFile::GetAlphaType(bytes.Span());
    // The palette is overwritten in place, so this needs a copy.
    ByteArray changed = bytes;
    GifPalette::OverwritePaletteData(changed, {7, 8, 9});
  }
};

class ImagePiecesReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {{8, 8, 1, 1, 1, 0xFF, 0xFF, 0, 0, 0, 0, 0, 1, 0, 2, 0, 3, 0, 4},
            {0xFF, 1, 1, 10, 20, 8, 8, 0, 5, 0, 0, 0, 0, 0, 1, 0, 2, 0, 3, 0, 4}};
  }
  // The braces matter: with round brackets this would declare a variable named bytes.
  void Read(const ByteArray& bytes) override { ImagePieces{bytes}; }
};

const Registered<ImageFileReader> kFile("ImageFile");
const Registered<ImagePiecesReader> kPieces("ImagePieces");

}  // namespace
}  // namespace brothwick
