/*
 * Follows purchases from order to proof to completion and compares the exact text kept under
 * "PayStoreData". Orders and proofs come in separate calls: AddPayOrder registers an id,
 * ClientPaySucess attaches a proof to a waiting order of that product, and FinishPayOrder removes
 * the order. A second PayOrders then reads the same text, as after a restart.
 */
#include "host/Settings.h"
#include "publisher/sdk/PayOrders.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using Purchase = PayOrders::Purchase;

class PayOrdersTest : public testing::Test {
 protected:
  void SetUp() override { Config::PRINT = false; }
  std::string GetStored() { return *host_.GetSettings().GetText("PayStoreData"); }

  TestHost host_;
  Globals globals_{.platform = {.payChannelId = "c"},
                   .player = {.playerId = 7, .presentServerId = 1}};
  PayOrders orders_{globals_};
};

TEST_F(PayOrdersTest, KeepsTheirOrderAndTheirProofs) {
  for (const char* id : {"o1", "o2", "o3"}) orders_.AddPayOrder(id, "bowl");
  orders_.FinishPayOrder("o2");
  orders_.AddPayOrder("o4", "bowl");
  EXPECT_TRUE(orders_.AddPayOrder("o1", "bowl")) << "nobody has paid for it yet";
  const Purchase first{.productId = "bowl",
                       .packageName = "p",
                       .token = "t",
                       .signature = "s",
                       .shop = Purchase::kAndroid};
  const Purchase second{.productId = "bowl", .receipt = "a\r\nb", .shop = Purchase::kIos};
  // The repeated proof is accepted but uses up no second order: o1 takes the first, o4 the iOS
  // one, and o3 still waits.
  for (const Purchase& purchase : {first, first, second}) {
    EXPECT_TRUE(orders_.ClientPaySucess(purchase));
  }
  EXPECT_FALSE(orders_.ClientPaySucess({.productId = "spoon"}));
  EXPECT_FALSE(orders_.AddPayOrder("o1", "bowl")) << "it is paid";
  // o4 stands second because it took the place that o2 left. Its receipt "a\r\nb" is stored as
  // "ab", since a line break would split the record.
  const std::string stored =
      "o1\tbowl\t2\tc\tp\tt\ts\t\t1\t7\t1\n"
      "o4\tbowl\t2\tc\t\t\t\tab\t2\t7\t1\n"
      "o3\tbowl\t1\tc\t\t\t\t\t0\t7\t1";
  EXPECT_EQ(GetStored(), stored);

  PayOrders afterRestart(globals_);
  afterRestart.InitPayOrderDataFromLocalStorage();
  EXPECT_EQ(GetStored(), stored);
  globals_.player.playerId = 8;
  EXPECT_FALSE(afterRestart.ClientPaySucess(first)) << "another player's";
  for (const char* id : {"o1", "o3", "o4"}) afterRestart.FinishPayOrder(id);
  EXPECT_EQ(GetStored(), "");
}

TEST_F(PayOrdersTest, LosesNoProofThatItCannotRead) {
  // An unknown state 3 drops o1, an unreadable state x becomes 0, and the surplus field goes. The
  // line that is no order is kept, behind the orders.
  host_.GetSettings().SetText("PayStoreData",
                              "torn\tline\n"
                              "o1\tbowl\t3\t\t\t\t\t\t0\t7\t1\n"
                              "o2\tbowl\tx\t\t\t\t\t\t0\t7\t1\tmore\n");
  orders_.InitPayOrderDataFromLocalStorage();
  EXPECT_EQ(GetStored(), "o2\tbowl\t0\t\t\t\t\t\t0\t7\t1\ntorn\tline");
}

}  // namespace
}  // namespace brothwick
