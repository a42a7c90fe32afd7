/*
 * Packs a short sentence with Compress for its one example, and hands outside bytes to Expand,
 * whose result is dropped: only refusing or finishing counts.
 */
#include "framework/io/Compressor.h"

#include "runtime/compat/Text.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class PackedReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {Compressor::Compress(AsBytes("A bowl of ramen, please"))};
  }
  void Read(const ByteArray& bytes) override { Compressor::Expand(bytes); }
};

const Registered<PackedReader> kRegistered("Compressor");

}  // namespace
}  // namespace brothwick
