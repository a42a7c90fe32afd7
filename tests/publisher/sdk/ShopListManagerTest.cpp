/*
 * Checks how the SDK's goods list and the game's pay table together decide what can be bought. A
 * list arrives as text, the order id for one product follows, and QVReceiver starts a payment if
 * that product is on sale. The second test asks ShopListManager directly for the merged entries.
 */
#include <gmock/gmock.h>

#include "publisher/sdk/QVReceiver.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

class ShopListManagerTest : public testing::Test {
 protected:
  void SetUp() override {
    Config::PRINT = false;
    // r1 and r3 give the same number, so a number alone does not name one product.
    host_.assets.files["Config/PayConfig"] =
        R"(<Items><Item register_id="r1" num="60" icon="medal"/><Item register_id="r2" num="300"/>)"
        R"(<Item register_id="r3" num="60"/></Items>)";
  }

  AssetHost host_;
};

TEST_F(ShopListManagerTest, TheSdkSellsWhatThePayTableHas) {
  // The payment joins goods id, name, price, number, register id, player and server with
  // underscores: "s_Medals_6_60_r1_7_1". This is why the name "a_b" cannot be sold. A line with a
  // second colon, such as "goods_id:a:b", is passed over and the earlier id stays.
  const std::string price = "\ngoods_id:s\ngoods_name:Medals\ngoods_price:6";
  const struct {
    std::string list, ordered, payment;
  } cases[] = {
      {"type:appstore\ngoods_register_id:r1" + price, "r1", "s_Medals_6_60_r1_7_1"},
      {"&&&type:googleplay\ngoods_register_id:r2" + price + "&&&", "r2", "s_Medals_6_300_r2_7_1"},
      {"type:appstore\ngoods_register_id:r1" + price + "\ngoods_id:a:b", "r1",
       "s_Medals_6_60_r1_7_1"},
      {"type:appstore\ngoods_register_id:r1" + price + "\ngoods_name:a_b", "r1", ""},
      {"type:appstore\ngoods_register_id:r9" + price, "r9", ""},
      {"type:vchat\ngoods_register_id:r1" + price, "r1", ""},
      {"goods_number:300\ngoods_register_id:new" + price, "new", "s_Medals_6_300_new_7_1"},
      {"goods_number:300\ngoods_register_id:new" + price, "r2", ""},
      {"goods_number:60\ngoods_register_id:r2" + price, "r2", ""},  // another one's name
      {"", "r1", ""},
  };
  TestSdk sdk;
  Globals globals{.sdk = &sdk, .player = {.playerId = 7, .presentServerId = 1}};
  GSNetManager session(globals);
  QVReceiver receiver(globals, session);
  int order = 0;
  // One receiver serves all cases, so they also show that a new list replaces the old: r2 was sold
  // in the second case but not once a list names only "new".
  for (const auto& [list, ordered, payment] : cases) {
    sdk.messages = {{"QVGoodsListSuccessed", list},
                    {"GetPayOrderIDSucess", std::to_string(++order) + "\t" + ordered}};
    receiver.Frame();
    std::vector<std::string> calls;
    if (!payment.empty()) calls.push_back("_stratPayment_QV " + payment);
    EXPECT_EQ(std::exchange(sdk.calls, {}), calls) << list;
  }
}

TEST_F(ShopListManagerTest, EachShopTellsItsPricesInItsOwnWay) {
  ShopListManager goods;
  goods.QVGoodsListSuccessed(
      "type:appstore\ngoods_register_id:r1\ngoods_danwei:G\ngoods_icon:x&"
      "type:googleplay\ngoods_register_id:r2\ngoods_danwei:G");
  // The app store's unit comes from the list, Google Play's stays empty, and r3, which is not
  // listed, keeps the default. The table's icon wins over the listed one.
  EXPECT_EQ(goods.Find("r1")->unit, "G");
  EXPECT_EQ(goods.Find("r1")->icon, "medal");
  EXPECT_EQ(goods.Find("r2")->unit, "");
  EXPECT_EQ(goods.Find("r3")->unit, "￥");
}

}  // namespace
}  // namespace brothwick
