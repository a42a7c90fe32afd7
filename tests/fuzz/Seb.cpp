/*
 * Opens outside bytes as an animation sheet and asks each layer for its sprite at 0. The example
 * is made from text by the packing tool, with two layers and three kinds of entry: picture,
 * rectangle and mark.
 */
#include "framework/io/Seb.h"

#include <sstream>

#include "tests/fuzz/Reader.h"
#include "tools/pack/Sheet.h"

namespace brothwick {
namespace {

class SheetReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    std::istringstream text(
        "frames 12\nlayer\n0 picture 0\n3 rectangle blend add\nlayer\n2 mark -99\n");
    return {pack::MakeSheet("test.sheet", text)};
  }
  void Read(const ByteArray& bytes) override {
    const Seb sheet(bytes);
    for (int layer = 0; layer < sheet.GetLayersNum(); ++layer) sheet.GetSprite(0, layer);
  }
};

const Registered<SheetReader> kRegistered("Seb");

}  // namespace
}  // namespace brothwick
