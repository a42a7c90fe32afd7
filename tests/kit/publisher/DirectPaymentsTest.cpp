/*
 * Checks that payment data handed in leads to one call of the SDK, even if the handlers ask for
 * the payment repeatedly.
 */
#include <gmock/gmock.h>

#include "kit/publisher/DirectPayments.h"
#include "runtime/config/Config.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

TEST(DirectPaymentsTest, StartOnceEach) {
  Config::PRINT = false;
  TestSdk sdk;
  const Globals globals{.sdk = &sdk};
  DirectPayments payments(globals);
  // The first call uses the data up, and the second finds nothing to pay.
  const auto chat = payments.revicePlayerWeiXinPay.Subscribe([&] {
    for (int i = 0; i < 2; ++i) payments.DoPayWeiXin();
  });
  const auto order = payments.revicePlayerAliPay.Subscribe([&] {
    for (int i = 0; i < 2; ++i) payments.DoPayAliPay();
  });
  payments.SetWeiXin({"p", "q", "k", "n", 1234, "s", ""});
  // The SDK gets the fields joined by &, so an & inside a field would look like a separator. This
  // order leads to no call.
  payments.SetWeiXin({"another&payment", "q", "k", "n", 1234, "s", ""});
  payments.SetAli("data");
  EXPECT_THAT(sdk.calls, testing::ElementsAre("_startPayment_WeiXin p&q&k&n&1234&s&",
                                              "_startPayment_Taobao data"));
}

}  // namespace
}  // namespace brothwick
