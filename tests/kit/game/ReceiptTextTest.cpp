/*
 * Checks how ReceiptText finds values in the text of a receipt, and how it reads and writes times.
 */
#include <gmock/gmock.h>

#include "kit/game/ReceiptText.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

TEST(ReceiptTextTest, FindsOnePurchaseAmongOthers) {
  // The second purchase begins with a stray comma, which must not hide it.
  const StringView text =
      u"{\"in_app\":[{\"transaction_id\":\"a\",\"n\":1},{,\"transaction_id\":\"b\",\"n\":2}],"
      u"\"none\":[]}";
  const struct {
    const char16_t *order, *key;
    std::optional<String> value;
  } cases[] = {{u"a", u"n", u"1"}, {u"b", u"n", u"2"}, {u"b", u"m", {}}, {u"c", u"n", {}}};
  for (const auto& c : cases) {
    EXPECT_EQ(ReceiptText::GetInAppJson(text, c.order, c.key), c.value) << ToUtf8(c.order);
  }
  // Pieces are what stands between braces, without a leading comma. The x between them is dropped,
  // and {d} lies past the closing bracket.
  EXPECT_THAT(*ReceiptText::GetSplitReceipt(u"k[{},{a,b}x{,c}]{d}", u"k"),
              ElementsAre(u"", u"a,b", u"c"));
  EXPECT_EQ(ReceiptText::GetSplitReceipt(text, u"in_ap_"), std::nullopt);
}

TEST(ReceiptTextTest, TellsTimes) {
  const TestHost host;
  Config::PRINT = false;
  // Times may be quoted or bare numbers, and 7 - 5 = 2. Without an end there is no period.
  const auto period =
      ReceiptText::GetSubscriptionTime(u"{\"startTimeMillis\":\"5\",\"expiryTimeMillis\":7}");
  ASSERT_TRUE(period);
  EXPECT_EQ(period->end - period->start, 2);
  EXPECT_FALSE(ReceiptText::GetSubscriptionTime(u"{\"startTimeMillis\":\"5\"}"));
  constexpr int64_t kMarch = 1'425'686'700'000;  // the seventh, 9:05 in Japan
  EXPECT_EQ(ReceiptText::GetRealTimeStr(kMarch), u"2015年3月07日09時05分00秒");
}

}  // namespace
}  // namespace brothwick
