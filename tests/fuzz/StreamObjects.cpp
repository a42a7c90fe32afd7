/*
 * Registers a reader for nested arrays of words, whose example holds a row with one word and a
 * null, then an empty row, written with the same 8 that Read passes.
 */
#include "kit/framework/StreamObjects.h"

#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class ListReader : public Reader {
  using Words = Vector<std::optional<String>>;

  std::vector<ByteArray> MakeExamples() override {
    ByteArrayOutputStream out;
    StreamUtil::WriteArray(out, Vector<Words>{{u"soup", std::nullopt}, {}}, 8);
    return {out.ToByteArray()};
  }
  void Read(const ByteArray& bytes) override {
    ByteArrayInputStream in(bytes.Span());
    StreamUtil::ReadArray<Words>(in, 8);
  }
};

const Registered<ListReader> kRegistered("StreamObjects");

}  // namespace
}  // namespace brothwick
