/*
 * Reads outside bytes as a SaveBlob and drops the result. The example has an absent record between
 * two present ones, so gaps are covered too.
 */
#include "framework/io/SaveBlob.h"

#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class SaveBlobReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {SaveBlob{.records = {ByteArray{1, 2, 3}, std::nullopt, ByteArray{4}}}.ToByteArray()};
  }
  void Read(const ByteArray& bytes) override { SaveBlob::Read(bytes.Span()); }
};

const Registered<SaveBlobReader> kRegistered("SaveBlob");

}  // namespace
}  // namespace brothwick
