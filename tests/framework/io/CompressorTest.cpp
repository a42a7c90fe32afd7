#include <gtest/gtest.h>
#include <random>

#include "framework/io/Compressor.h"
#include "framework/io/Encrypter.h"
#include "runtime/compat/Text.h"

namespace brothwick {
namespace {

TEST(Compressor, KeepsItsPackedForm) {
  const struct {
    std::string_view data;
    ByteArray packed;
  } cases[] = {
      {"", {}},
      {"a", {0, 0, 0, 0x15, 0x86, 0x19, 0x06}},
      {"aaaa", {0, 0, 0, 0x18, 0x86, 0x19, 0x06}},
      {"abc", {0, 0, 0, 0x24, 0x14, 0x73, 0xCC, 0xB0, 0x08}},
  };
  for (const auto& [data, packed] : cases) {
    EXPECT_EQ(Compressor::Compress(AsBytes(data)), packed) << data;
    EXPECT_EQ(Compressor::Expand(packed), ByteArray(AsBytes(data))) << data;
  }
}

TEST(Compressor, GivesBackLongAndLopsidedData) {
  std::mt19937 random(1);
  ByteArray data(100'000);
  for (uint8_t& byte : data) {
    while (random() % 2) ++byte;  // each value half as frequent as the one before
  }
  const ByteArray packed = Compressor::Compress(data);
  EXPECT_LT(packed.Length(), data.Length() / 3);
  EXPECT_EQ(Compressor::Expand(packed), data);
}

TEST(Compressor, RefusesWhatItDidNotMake) {
  ByteArray deep(100'000);  // a tree without leaves
  deep[1] = 0x01;
  const ByteArray cases[] = {
      {0, 0, 0},                             // no count
      {0, 0, 0, 9, 0x03, 0x00},              // a tree of one leaf: no code would ever end
      {0x7F, 0xFF, 0xFF, 0xFF, 0x14, 0x73},  // more bits than there are
      {0, 0, 0, 0, 0x14},                    // no tree
      deep,
  };
  for (const ByteArray& packed : cases) EXPECT_THROW(Compressor::Expand(packed), IOException);
}

TEST(Encrypter, RepeatsItsKey) {
  ByteArray data{1, 2, 3};
  Encrypter::Encode(data);
  EXPECT_EQ(data, (ByteArray{1, 2, 3})) << "without a key nothing is hidden";
  Encrypter::Encode(data, ByteArray{0x10, 0x20});
  EXPECT_EQ(data, (ByteArray{0x11, 0x22, 0x13}));
  EXPECT_THROW(Encrypter::Encode(data, ByteArray()), ArgumentException);
}

}  // namespace
}  // namespace brothwick
