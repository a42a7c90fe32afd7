/*
 * Stores records as bytes and loads them into others that already have a shape. What the target
 * holds before Load matters: an empty list takes the stored length, a filled one keeps its own.
 * Nested records follow the same rule, and a failed Load leaves the target as it was.
 */
#include <gtest/gtest.h>

#include "framework/io/Property.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

Property FullRecord() {
  return {.pros = {Property{.ints = {7}}, Property{}},
          .ints = {1, -2},
          .lngs = {5'000'000'000},
          .strs = {u"らーめん", u""},
          .bins = {ByteArray{10}, std::nullopt, ByteArray{}}};
}

TEST(Property, KeepsItsStoredForm) {
  const Property record{.ints = {1, 2}, .bins = {ByteArray{10}}};
  // The leading 5 counts the sections. Each begins with its own number, 0 to 4, and its count,
  // also when empty; a block adds its length, so the last one reads 4, 1, 1, 10.
  EXPECT_EQ(record.ToByteArray(),
            (ByteArray{0, 0, 0, 5,                                      //
                       0, 0, 0, 0, 0, 0, 0, 0,                          // records
                       0, 0, 0, 1, 0, 0, 0, 2, 0, 0, 0, 1, 0, 0, 0, 2,  // ints
                       0, 0, 0, 2, 0, 0, 0, 0,                          // longs
                       0, 0, 0, 3, 0, 0, 0, 0,                          // texts
                       0, 0, 0, 4, 0, 0, 0, 1, 0, 0, 0, 1, 10}));       // blocks
}

TEST(Property, ComesBackWhole) {
  Property loaded;
  loaded.Load(FullRecord().ToByteArray());
  EXPECT_EQ(loaded, FullRecord());
}

TEST(Property, KeepsTheLengthsOfItsTemplate) {
  const ByteArray stored =
      Property{.pros = {Property{.ints = {1, 2, 3}}}, .ints = {1, 2, 3, 4, 5}}.ToByteArray();
  Property shorter{.ints = {0, 0, 0}};
  shorter.Load(stored);
  EXPECT_EQ(shorter.ints, (Vector<int32_t>{1, 2, 3}));

  // Five stored numbers go into eight places, so the last three 9s stay. The second nested record
  // has no stored partner and keeps its 8.
  Property longer{.pros = {Property{.ints = {9, 9, 9, 9}}, Property{.ints = {8}}},
                  .ints = {9, 9, 9, 9, 9, 9, 9, 9}};
  longer.Load(stored);
  EXPECT_EQ(longer.ints, (Vector<int32_t>{1, 2, 3, 4, 5, 9, 9, 9}));
  EXPECT_EQ(longer.pros[0].ints, (Vector<int32_t>{1, 2, 3, 9}));
  EXPECT_EQ(longer.pros[1].ints, (Vector<int32_t>{8}));
}

TEST(Property, DamagedDataThrowsAndChangesNothing) {
  const ByteArray stored = FullRecord().ToByteArray();
  Property record{.ints = {3}};
  // The last stored block is empty, so the cut hits its length, after all other fields could be
  // read.
  EXPECT_THROW(record.Load(ByteArray(stored.Span(0, stored.Length() - 1))), IOException);
  EXPECT_EQ(record, Property{.ints = {3}});
}

TEST(Property, RefusesRecordsWithoutEnd) {
  Property record;
  // Each pass wraps the record once more, 50 levels in the end.
  for (int level = 0; level < 50; ++level) record = Property{.pros = {record}};
  EXPECT_THROW(Property().Load(record.ToByteArray()), IOException);
}

}  // namespace
}  // namespace brothwick
