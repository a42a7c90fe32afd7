/*
 * Checks that bytes survive the way through the text form, and that altered or malformed text
 * gives nullopt instead of wrong bytes.
 */
#include <gtest/gtest.h>

#include "kit/game/TransferText.h"

namespace brothwick {
namespace {

TEST(TransferTextTest, NoticesASlipOfThePen) {
  const ByteArray data = {1, 2, 3, 3, 3, 200, 0};
  const String text = TransferText::PasswordEncode(data.Span());
  EXPECT_EQ(TransferText::PassworDecode(text), data);

  String wrong = text;
  // This choice guarantees a changed character, whatever the encoder wrote at that place.
  wrong[4] = wrong[4] == u'A' ? u'B' : u'A';
  EXPECT_EQ(TransferText::PassworDecode(wrong), std::nullopt);
  EXPECT_EQ(TransferText::PassworDecode(u"AAAA"), std::nullopt);
  EXPECT_EQ(TransferText::PassworDecode(u"!"), std::nullopt);
}

}  // namespace
}  // namespace brothwick
