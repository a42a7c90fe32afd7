/*
 * Checks the client's side of the password login and the cipher of the packets against fixed
 * values. The client takes the server's salt and public number in Answer(), and after that has a
 * session key, a proof of its own and the means to check the server's.
 */
#include <gtest/gtest.h>

#include "publisher/net/PacketCrypt.h"
#include "publisher/net/SecureRemotePassword.h"
#include "runtime/util/Hex.h"
#include "tests/publisher/net/Talk.h"

namespace brothwick {
namespace {

// The base of the key is negative here, its exponent odd, and the proof a byte short.
TEST(SecureRemotePasswordTest, ProvesByShortNumbers) {
  // The second argument fixes the client's secret number, so the key and proofs can be compared.
  // Without it, each client draws another, as the next test shows.
  SecureRemotePassword client("1548fe0a99f8318f28baa681c9481379",
                              BigNumber(CountFrom(1, 32)) + BigNumber(275));
  const std::string half = "00112233445566778899aabbccddeeff";
  ASSERT_TRUE(client.Answer(
      *Hex::Decode(half + half),
      *Hex::Decode("202259e8976cc15872c59de26750be85c0e3b14aa878bd4d6a5f79939b691614")));
  EXPECT_EQ(Hex::Encode(client.GetSessionKey()),
            "37a5797fd7be812227d98e35b2421bd487de81903b1220c539aefe7340f54661");
  EXPECT_EQ(Hex::Encode(client.GetProof()),
            "22a22010450ace407ef60c38f48af5c778795ad9f301e7ec3b60dc7a207c4c");
  EXPECT_TRUE(client.IsServerProof(
      *Hex::Decode("88f94e3277b8d5d63982a7c3eba1953a4d1f0187bbd95e74a3584379a7c69360")));
  // The two proofs differ, so a server cannot pass by sending the client's own proof back.
  EXPECT_FALSE(client.IsServerProof(client.GetProof()));
}

TEST(SecureRemotePasswordTest, IsAnotherEachTime) {
  EXPECT_NE(SecureRemotePassword("soup").GetPublicA(), SecureRemotePassword("soup").GetPublicA());
}

TEST(PacketCryptTest, HidesEachDirectionByItsOwnKey) {
  PacketCrypt crypt(
      *Hex::Decode("0ab65c943f4fab2badcc77ac6f5d2ac6d60753eaff05a06b88ec717ddce48be9"),
      CountFrom(0, 16), CountFrom(16, 16));
  // Both directions start from the same four zero bytes, so a difference in the results comes from
  // the direction alone.
  std::vector<uint8_t> out(4), in(4);
  crypt.Encrypt(out);
  crypt.Decrypt(in);
  EXPECT_EQ(Hex::Encode(out), "2936b0f9");
  EXPECT_EQ(Hex::Encode(in), "fa4de328");
}

}  // namespace
}  // namespace brothwick
