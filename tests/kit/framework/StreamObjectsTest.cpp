/*
 * Pins down the bytes that StreamUtil writes for lists, objects, fractions and rows of numbers,
 * and reads them back. CheckArray and CheckObject take the same path: write into a fresh stream,
 * compare the bytes, then read the value out of them until nothing is left. The literal bytes
 * matter, since a change made alike to writer and reader would still pass a mere round trip.
 */
#include <gtest/gtest.h>

#include "kit/framework/StreamObjects.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

struct Order {
  String dish;
  int8_t bowls = 0;

  // Both methods must take the fields in the same order, as the bytes carry no names. {u"a", 3}
  // becomes 0 0 0 1 'a' 3: a length of four bytes, the text, and one byte for bowls.
  void Serialize(OutputStream& out) const {
    StreamUtil::WriteString(out, dish);
    StreamUtil::WriteByte(out, bowls);
  }
  void Deserialize(InputStream& in) {
    dish = StreamUtil::ReadString(in);
    bowls = StreamUtil::ReadByte(in);
  }
  friend bool operator==(const Order&, const Order&) = default;
};

// What a list is in a stream, and that it comes out again.
template <class T>
void CheckArray(const std::optional<Vector<T>>& list, int lengthBytes, const ByteArray& stored) {
  ByteArrayOutputStream out;
  StreamUtil::WriteArray(out, list, lengthBytes);
  EXPECT_EQ(out.ToByteArray(), stored);
  ByteArrayInputStream in(stored.Span());
  EXPECT_EQ(StreamUtil::ReadArray<T>(in, lengthBytes), list);
  EXPECT_EQ(in.Available(), 0);
}

TEST(StreamObjects, KeepsListsOfAnything) {
  using Numbers = std::optional<Vector<int>>;
  // A missing list is a length of -1, here the single byte 0xFF, which keeps it apart from an
  // empty one, whose length is 0.
  CheckArray<int>({}, 1, {0xFF});
  CheckArray<int16_t>({{1, -2}}, 2, {0, 2, 0, 1, 0xFF, 0xFE});
  CheckArray<Numbers>({{Vector<int>(), std::nullopt}}, 4,
                      {0, 0, 0, 2, 0, 0, 0, 0, 0xFF, 0xFF, 0xFF, 0xFF});
  // Eight bytes of count, then a flag before each object: 1 and its fields, or 0 alone for a
  // missing one.
  CheckArray<std::optional<Order>>({{Order{u"a", 3}, std::nullopt}}, 8,
                                   {0, 0, 0, 0, 0, 0, 0, 2, 1, 0, 0, 0, 1, 'a', 3, 0});
  CheckArray<Vector3D>({{{1, -2, 0}}}, 1, {1, 1, 0x3F, 0x80, 0, 0, 0xC0, 0, 0, 0, 0, 0, 0, 0});
}

template <class T>
void CheckObject(const std::optional<T>& object, const ByteArray& stored) {
  ByteArrayOutputStream out;
  StreamUtil::WriteObject(out, object);
  EXPECT_EQ(out.ToByteArray(), stored);
  ByteArrayInputStream in(stored.Span());
  EXPECT_EQ(StreamUtil::ReadObject<T>(in), object);
  EXPECT_EQ(in.Available(), 0);
}

TEST(StreamObjects, KeepsAnythingByItself) {
  CheckObject<Order>({}, {0});
  CheckObject<Order>({{u"a", 3}}, {1, 0, 0, 0, 1, 'a', 3});
  CheckObject<Vector<int8_t>>({}, {0});
  CheckObject<Vector<int8_t>>({{7}}, {1, 0, 0, 0, 1, 7});
  // A String has no flag in front, because a length of -1 already says that it is missing.
  CheckObject<String>({}, {0xFF, 0xFF, 0xFF, 0xFF});
  CheckObject<int16_t>({-2}, {0xFF, 0xFE});
}

TEST(StreamObjects, KeepsFractions) {
  ByteArrayOutputStream out;
  StreamUtil::WriteDouble(out, 1.5);
  EXPECT_EQ(out.ToByteArray(), (ByteArray{0x3F, 0xF8, 0, 0, 0, 0, 0, 0}));
  ByteArrayInputStream in(out.ToByteArray());
  EXPECT_EQ(StreamUtil::ReadDouble(in), 1.5);
}

TEST(StreamObjects, ReadsTheLeastSignificantByteFirst) {
  ByteArrayInputStream in(ByteArray{0xFE, 0xFF, 1, 0, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0});
  EXPECT_EQ(StreamUtil::ReadShortLE(in), -2);
  EXPECT_EQ(StreamUtil::ReadIntLE(in), 1);
  EXPECT_EQ(StreamUtil::ReadLongLE(in), 2);
}

TEST(StreamObjects, RefusesListsThatAreTooLongForTheirLength) {
  ByteArrayOutputStream out;
  Vector<int8_t> list;
  list.SetSize(126);
  // 126 entries and one byte of length make 127. With one entry more the call throws before it has
  // written even the length.
  StreamUtil::WriteArray(out, list, 1);
  EXPECT_EQ(out.Size(), 127);
  list.SetSize(127);
  EXPECT_THROW(StreamUtil::WriteArray(out, list, 1), ArgumentException);
  EXPECT_EQ(out.Size(), 127) << "nothing of it is written";
}

TEST(StreamObjects, AnArrayTakesWhatWasStored) {
  // One stored number replaces just the first entry, of four the array takes the three that it has
  // room for, and an empty stream leaves it as it was.
  for (const auto& [stored, expected] : {std::pair(ByteArray{1, 7}, ByteArray{7, 2, 3}),
                                         std::pair(ByteArray{4, 7, 8, 9, 10}, ByteArray{7, 8, 9}),
                                         std::pair(ByteArray(), ByteArray{1, 2, 3})}) {
    ByteArray array{1, 2, 3};
    ByteArrayInputStream in(stored.Span());
    StreamUtil::ReadArray(in, array, 1);
    EXPECT_EQ(array, expected);
  }
}

TEST(StreamObjects, RowsOfNumbersBeginWithWhetherTheyAreMissing) {
  ByteArrayOutputStream out;
  // Here 1 stands for missing and 0 for present, the reverse of the flag that WriteObject puts
  // first.
  StreamUtil::WriteDoubleIntArray(out, std::nullopt);
  EXPECT_EQ(out.ToByteArray(), ByteArray{1});
  out.Reset();
  StreamUtil::WriteDoubleIntArray(out, {{{7}, {}}});
  EXPECT_EQ(out.ToByteArray(), (ByteArray{0, 0, 0, 0, 2, 0, 0, 0, 1, 0, 0, 0, 7, 0, 0, 0, 0}));
}

}  // namespace
}  // namespace brothwick
