#include <gtest/gtest.h>

#include "kit/runtime/DataStream.h"

namespace brothwick {
namespace {

TEST(DataStream, WritesTheMostSignificantByteFirst) {
  ByteArrayOutputStream bytes;
  DataOutputStream out(bytes);
  out.WriteInt(1);
  out.WriteShort(-2);
  out.WriteFloat(1);
  out.WriteDouble(1);
  out.WriteUTF(u"あ");
  EXPECT_EQ(bytes.ToByteArray(), (ByteArray{0,    0,    0,    1,                   //
                                            0xFF, 0xFE,                            //
                                            0x3F, 0x80, 0,    0,                   //
                                            0x3F, 0xF0, 0,    0,    0,   0, 0, 0,  //
                                            0,    3,    0xE3, 0x81, 0x82}));

  ByteArrayInputStream source(bytes.ToByteArray());
  DataInputStream in(source);
  EXPECT_EQ(in.ReadInt(), 1);
  EXPECT_EQ(in.ReadUnsignedShort(), 65534);
  EXPECT_EQ(in.ReadFloat(), 1);
  EXPECT_EQ(in.ReadDouble(), 1);
  EXPECT_EQ(in.ReadUTF(), u"あ");
  EXPECT_EQ(in.Read(), -1);
  EXPECT_THROW(in.ReadInt(), EOFException);
}

TEST(DataStream, RefusesATextThatItsLengthFieldCannotHold) {
  ByteArrayOutputStream bytes;
  DataOutputStream out(bytes);
  EXPECT_THROW(out.WriteUTF(String(65536, u'a')), ArgumentException);
  EXPECT_EQ(bytes.Size(), 0);
}

TEST(DataStream, IsOfNoUseOnceClosed) {
  ByteArrayInputStream source(ByteArray{1});
  DataInputStream in(source);
  in.Close();
  EXPECT_THROW(in.ReadByte(), NullReferenceException);
}

}  // namespace
}  // namespace brothwick
