/*
 * Checks how messages are turned into protobuf bytes and back, with the bytes written out in hex.
 * Write() and Read() pass through a packet whose opcode plays no part. The tests cover which empty
 * values are left out, how fields that are repeated, unknown or out of order are read, and which
 * bodies are refused.
 */
#include <gtest/gtest.h>

#include "publisher/net/Packet.h"
#include "runtime/util/Hex.h"

namespace brothwick {
namespace {

template <class Message>
std::string Write(const Message& message) {
  return Hex::Encode(AsBytes(Packet(PacketOpcode(), message).body));
}

template <class Message>
Message Read(const char* digits) {
  const std::vector<uint8_t> bytes = *Hex::Decode(digits);
  return Packet(PacketOpcode(), std::string(bytes.begin(), bytes.end())).Read<Message>();
}

TEST(PacketTest, LeavesOutWhatSaysNothing) {
  // Whether a zero is written depends on the field: here fields 1, 2 and 4 are, and the empty
  // third is not. In the next case 2^32 takes five bytes, 8080808010, with seven bits in each.
  EXPECT_EQ(Write(sg::C2LS_Confirm_Server_Req()), "080010002000");
  EXPECT_EQ(Write(sg::C2LS_Confirm_Server_Req{int64_t{1} << 32, 3, {}, 25}),
            "088080808010100320"
            "19");
  EXPECT_EQ(Write(sg::C2LS_Verify_Session_Req()), "");
  EXPECT_EQ(Write(sg::C2GS_OSS_Get_Bucket_Req()), "");
  EXPECT_EQ(Write(sg::C2GS_OSS_Get_Bucket_Key_Req{-1}), "08ffffffffffffffffff01");
  EXPECT_EQ(Write(sg::C2GS_Enter_Game_Req::node{0, "1.0.0.10"}), "1208312e302e302e3130");
  EXPECT_EQ(Write(sg::Player_Role{.roleName = ""}), "0800120020002800");
  EXPECT_EQ(Write(sg::LS2C_Login_Proof_Res::LoginGameServer()), "080028003000");
  // Minus zero counts as zero and is left out, which a comparison of the bits would miss.
  EXPECT_EQ(Write(sg::Send_Player_Wealth{0, sg::Role_Wealth{-0.0, 0}}), "08001200");
  EXPECT_EQ(Write(sg::Role_Wealth{1, 0}), "09000000000000f03f");
}

TEST(PacketTest, ReadsFieldsInAnyOrderAndSkipsOthers) {
  // Field 7 is unknown here and skipped. The code comes last: b54e is 0x35 + (0x4e << 7) = 10037.
  const auto version = Read<sg::LS2C_Channel_And_Version_Res>(
      "1a0175"
      "3a0141"
      "1001"
      "08b54e");
  EXPECT_EQ(version.errorCode, 10037);
  EXPECT_TRUE(version.isEnforceUpgrade);
  EXPECT_EQ(version.versionDownload, "u");

  const auto challenge = Read<sg::LS2C_Login_Challenge_Res>(
      "08904e"
      "1a0101"
      "120109"
      "1a0102");
  EXPECT_EQ(challenge.salt, (std::vector<uint8_t>{1, 2})) << "bytes may come in pieces";
  EXPECT_FALSE(challenge.b);

  // A single message that comes twice is merged, so the id of the first part and the name of the
  // second end up in one role. In a list, as below, two parts are two entries.
  const auto entry = Read<sg::GS2C_Enter_Game_Res>(
      "1a0208011a03120141"
      "2805");
  ASSERT_TRUE(entry.playerRole);
  EXPECT_EQ(entry.playerRole->roleId, 1);
  EXPECT_EQ(entry.playerRole->roleName, "A");

  EXPECT_EQ(Read<sg::GS2C_OSS_Get_Bucket_Res>("12020801"
                                              "08904e"
                                              "12020802")
                .userBuckets.size(),
            2u);
}

TEST(PacketTest, RefusesWhatIsNoMessage) {
  // In turn: a truth value of 2, text where a number belongs, a number cut short, a length of five
  // with one byte left, field number 0, and a group.
  for (const char* body : {"1002", "0a0141", "0890", "1a0541", "0001", "0b"}) {
    EXPECT_THROW(Read<sg::LS2C_Channel_And_Version_Res>(body), std::exception) << body;
  }
}

}  // namespace
}  // namespace brothwick
