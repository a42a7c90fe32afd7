/*
 * Checks the parts that purchases are made of: product ids in the catalogue, the text that a store
 * sends, receipts packed for storage and the ledger of paid currency. Text is split into fields or
 * brought into one form, and what can't be read gives an empty result. The ledger tests use a test
 * server and look at what it was sent at once and what was put off.
 */
#include <gmock/gmock.h>

#include "game/player/goods/Catalogue.h"
#include "game/player/goods/PaymentLedger.h"
#include "game/player/goods/PurchaseText.h"
#include "tests/TestHost.h"
#include "tests/game/player/goods/TestShop.h"

namespace brothwick {
namespace {

using testing::ElementsAre, testing::IsEmpty;

TEST(CatalogueTest, EveryProductSaysWhatItIs) {
  TestHost host;
  const Vector<BillingItem> items = MakeCatalogue();
  EXPECT_EQ(items.Size(), 112);
  const struct {
    int place, id;
    const char16_t *product, *type, *series;
    int value, number;
  } cases[] = {
      {0, 0, u"ad_off_case0", u"ad", u"ad_off_case0", 0, -1},
      {1, 1, u"subscription_on_case0_00", u"subscription", u"subscription_on_case0", 1, 0},
      {31, 114, u"medal_35_case0_14", u"medal", u"medal_35_case0", 35, 14},
      {111, 519, u"medal_800_case0_19", u"medal", u"medal_800_case0", 800, 19},
  };
  for (const auto& c : cases) {
    const BillingItem& item = items[c.place];
    EXPECT_EQ(item.id, c.id);
    EXPECT_EQ(item.product.text, c.product);
    EXPECT_EQ(item.product.type, c.type);
    EXPECT_EQ(item.product.series, c.series);
    EXPECT_EQ(item.product.value, c.value);
    EXPECT_EQ(item.product.number, c.number);
    EXPECT_FALSE(item.product.isTest);
  }
  // The word base where others have case marks a test product.
  EXPECT_TRUE(ProductId(u"medal_5_base0_01").isTest);
}

// The reader is lenient: blanks, = for a colon and an unclosed quote are accepted, and a bare word
// gives an empty text. A key counts only where it stands as a key, so looking for b in {"a":"b"}
// finds nothing.
TEST(PurchaseTextTest, ReadsWhatStoresWrite) {
  const struct {
    const char16_t *text, *key;
    std::optional<String> value;
  } cases[] = {
      {u"{\"a\" : \"x y\", \"b\":12.5}", u"a", u"x y"},
      {u"{\"a\":\"x\",\"b\":12.5}", u"b", u"12.5"},
      {u"{\"a\" = \"x\"}", u"a", u"x"},
      {u"{\"a\":true}", u"a", u""},
      {u"{\"a\":\"x", u"a", u"x"},
      {u"{\"a\":\"b\"}", u"b", std::nullopt},
      {u"", u"a", std::nullopt},
  };
  for (const auto& c : cases)
    EXPECT_EQ(PurchaseText::Read(c.text, c.key), c.value) << ToUtf8(c.text);
  // Adjust puts the fields into an order of its own, drops the list, turns the quoted time into a
  // number and removes the escape before the slash.
  EXPECT_EQ(PurchaseText::Adjust(u"{\"token\":\"t\\/1\", \"more\":[1], \"purchaseTime\":\"17\","
                                 u"\"orderId\":\"a\"}"),
            u"{\"orderId\":\"a\",\"purchaseTime\":17,\"token\":\"t/1\"}");
}

TEST(ReceiptTest, ADamagedTextIsLost) {
  for (const StringView text : {u"", u"{\"orderId\":\"注文\"}"}) {
    String encoded = Receipt::Encode(text);
    EXPECT_EQ(Receipt::Decode(encoded), text);
    // The replacement always differs from the letter that was there. Even an empty text is encoded
    // to at least three characters, so index 2 exists.
    encoded[2] = encoded[2] == u'A' ? u'B' : u'A';
    EXPECT_EQ(Receipt::Decode(encoded), std::nullopt);
  }
  EXPECT_EQ(Receipt::Decode(u"QUJD"), std::nullopt);
  EXPECT_EQ(Receipt::Decode(u"?"), std::nullopt);
  const Receipt pass{.text = u"{\"orderId\":\"\",\"purchaseToken\":\"ab.cd\"}",
                     .type = Receipt::TYPE_SUBSCRIPTION};
  // Without an order id, the part of the token before the dot takes its place: ab.cd gives ab.
  EXPECT_EQ(pass.GetPurchase().orderId, u"ab");
}

class PaymentLedgerTest : public testing::Test {
 protected:
  const Vector<PaymentDataRecord> records_{{.productId = u"p", .orderId = u"a", .amount = 5},
                                           {.productId = u"p", .orderId = u"b", .amount = 6}};
  TestHost host_;
  TestClient client_;
};

TEST_F(PaymentLedgerTest, WhatIsNotTakenAtOnceIsReportedLater) {
  using PaymentLedger::PAY_MODE_ADD, PaymentLedger::PAY_MODE_USE;
  const std::string body = "2,a,p,brothwick,5,0,-1, ,1\t2,b,p,brothwick,6,0,-1, ,1";
  EXPECT_TRUE(PaymentLedger::Report(PAY_MODE_ADD, records_));
  // No reply is set, so each attempt throws; after three of them the report is put off once, and
  // that still counts as success.
  EXPECT_THAT(client_.sent, ElementsAre(body, body, body));
  EXPECT_THAT(client_.later, ElementsAre("virtual_currency.php?startUpSync=1 " + body));
  client_.replies["virtual_currency.php"] = "taken";
  EXPECT_TRUE(PaymentLedger::Report(PAY_MODE_USE, records_));
  // The server has answered now, so nothing is added to the one report from before.
  EXPECT_EQ(client_.later.size(), 1);
  client_.hasUser = false;
  EXPECT_FALSE(PaymentLedger::Report(PAY_MODE_ADD, records_));
}

TEST_F(PaymentLedgerTest, TellsWhatThePlayerHas) {
  EXPECT_EQ(PaymentLedger::GetPaymentMoney(), std::nullopt);
  // Four bytes are a number, highest byte first: 1 * 256 + 44 = 300. The length is given because
  // the text would otherwise end at its first zero.
  const std::pair<std::string, std::optional<int>> cases[] = {
      {std::string("\0\0\1\x2C", 4), 300}, {"", 0}, {"fine.", 1}, {"abc", std::nullopt}};
  for (const auto& [reply, amount] : cases) {
    client_.replies["virtual_currency.php"] = reply;
    EXPECT_EQ(PaymentLedger::GetPaymentMoney(), amount) << reply;
  }
  // The word payment has to stand by itself between underscores or at an end, so payments doesn't
  // count.
  for (const StringView product : {u"payment", u"payment_60_case0", u"a_payment_b"}) {
    EXPECT_TRUE(PaymentLedger::IsPaymentProduct(product));
  }
  EXPECT_FALSE(PaymentLedger::IsPaymentProduct(u"payments_60"));
}

}  // namespace
}  // namespace brothwick
