/*
 * Decodes outside bytes as a picture and drops the result. The examples are a JPEG from a file and
 * a PNG made here, with one opaque red pixel and one wholly transparent.
 */
#include "host/Picture.h"

#include "tests/TestFile.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class PictureReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    const std::vector<uint8_t> png = host::EncodePng({2, 1, {255, 0, 0, 255, 0, 0, 0, 0}});
    return {ByteArray(std::span(png)), ReadTestFile("host/data/red.jpg")};
  }
  void Read(const ByteArray& bytes) override { host::DecodePicture(bytes.Span()); }
};

const Registered<PictureReader> kRegistered("Picture");

}  // namespace
}  // namespace brothwick
