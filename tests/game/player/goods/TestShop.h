/*
 * Stands in for the server and the store, so that tests decide the answers and read back what was
 * asked. Each object registers itself as the instance in use when it is built and clears that when
 * it is destroyed, so a test keeps one of each at a time. Failures are played by throwing
 * IOException, as for a request without a reply or a full disk.
 */
#pragma once

#include <map>

#include "framework/app/ServerClient.h"
#include "game/player/goods/Store.h"

namespace brothwick {

// A server that answers as a test wants it, and keeps what it is to be told later.
struct TestClient : ServerClient {
  TestClient() { SetInstance(this); }
  ~TestClient() override { SetInstance(nullptr); }

  bool HasUser() const override { return hasUser; }
  ByteArray Connect(StringView request, const std::optional<ByteArray>& send = {}) override {
    asked.push_back(ToUtf8(request));
    if (send) sent.push_back(ToUtf8(FromUtf8(send->Span())));
    // Replies are found by the name before the question mark, whatever the parameters are; without
    // one, find gives npos and substr takes the whole request.
    const auto reply = replies.find(asked.back().substr(0, asked.back().find('?')));
    if (reply == replies.end()) throw IOException(u"404 Not Found");
    return ByteArray(AsBytes(reply->second));
  }
  void ConnectLater(StringView request, const ByteArray& send, int) override {
    later.push_back(ToUtf8(request) + " " + ToUtf8(FromUtf8(send.Span())));
  }
  void SaveAll() override {
    if (isDiskFull) throw IOException(u"The disk is full");
  }

  bool hasUser = true, isDiskFull = false;
  // An empty reply is an answer, unlike no entry at all, which throws; by default the server knows
  // of no purchases.
  std::map<std::string, std::string> replies{{"get_market_purchase.php", ""}};
  std::vector<std::string> asked, sent, later;
};

// A store that sells whatever is asked for.
struct TestStore : Store {
  TestStore() { SetInstance(this); }
  ~TestStore() override { SetInstance(nullptr); }

  static Receipt Sell(StringView product, StringView order, int64_t time,
                      Receipt::Type type = Receipt::TYPE_NON_CONSUMABLE) {
    // The text is put together without escaping, so an order may contain a comma but no quote.
    return {.productId = String(product),
            .text = u"{\"orderId\":\"" + String(order) + u"\",\"purchaseTime\":" +
                    FromUtf8(std::to_string(time)) + u"}",
            .type = type};
  }

  Vector<Receipt> QueryInventory() override { return owned; }
  std::map<String, SkuDetails> QueryDetails(const Vector<String>& products) override {
    // Asking for more than mostAsked products at once fails, so the caller has to split a longer
    // list.
    if (products.Size() > mostAsked) throw IOException(u"Too many");
    std::map<String, SkuDetails> details;
    for (const String& product : products) {
      if (product != unknown)
        details[product] = {.price = u"¥210", .description = u"<b>Good\\nand cheap"};
    }
    return details;
  }
  std::optional<Receipt> LaunchPurchaseFlow(StringView product) override {
    if (!isWilling) return {};
    // The order is made from the product, so buying the same one twice gives the same order. The
    // receipt stays in owned, where QueryInventory finds it.
    owned.AddElement(Sell(product, u"order" + String(product), 1'000'000));
    return owned.LastElement();
  }

  Vector<Receipt> owned;
  int mostAsked = 5;
  String unknown;
  bool isWilling = true;
};

}  // namespace brothwick
