/*
 * Writes save files and reads them back, comparing exact bytes. After a fixed start and the kind
 * come the records, each behind a length of four bytes. A missing record has length -1, all bytes
 * 255, which keeps it apart from an empty one of length 0.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveBlob.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(SaveBlobTest, HoldsEachRecordBehindItsLength) {
  const struct {
    const char* name;
    SaveBlob blob;
    ByteArray bytes;
  } cases[] = {
      {"all records",
       {.records = {ByteArray{1, 2, 3}, ByteArray(), ByteArray{255}}},
       {'s', 'a', 'v', 'e', '0', 2, 255, 0, 0, 0, 3, 1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 1, 255}},
      {"one is missing",
       {.records = {std::nullopt}},
       {'s', 'a', 'v', 'e', '0', 2, 255, 255, 255, 255, 255}},
      {"a game alone",
       {.kind = 11, .records = {ByteArray{7}}},
       {'s', 'a', 'v', 'e', '0', 2, 11, 0, 0, 0, 1, 7}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    EXPECT_EQ(c.blob.ToByteArray(), c.bytes);
    const SaveBlob read = SaveBlob::Read(c.bytes.Span());
    EXPECT_EQ(read.kind, c.blob.kind);
    EXPECT_EQ(read.records, c.blob.records);
    // Without its last byte the final record, or the length of a missing one, is incomplete.
    EXPECT_THROW(SaveBlob::Read(c.bytes.Span().first(c.bytes.Length() - 1)), IOException);
  }
}

}  // namespace
}  // namespace brothwick
