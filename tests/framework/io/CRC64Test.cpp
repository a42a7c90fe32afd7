#include <gtest/gtest.h>
#include <string_view>

#include "framework/io/CRC64.h"

namespace brothwick {
namespace {

// Stored records and other programs rely on these values.
TEST(CRC64Test, GivesTheValuesThatRecordsCarry) {
  const auto valueOf = [](std::string_view text) {
    return CRC64::GetValue({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
  };
  EXPECT_EQ(valueOf(""), 0);
  EXPECT_EQ(valueOf("abc"), 0x359A67D0);
  EXPECT_EQ(valueOf("123456789"), 0xC6DD3518);
}

}  // namespace
}  // namespace brothwick
