#include "game/player/goods/PurchaseInquiry.h"

#include "framework/app/ServerClient.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// A store may refuse a long list: then it is asked for half as many at a time.
std::map<String, SkuDetails> AskForDetails(Store& store, const Vector<String>& products) {
  std::map<String, SkuDetails> details;
  int size = 20;
  for (int at = 0; at < products.Size() && size > 0;) {
    Vector<String> some;
    while (some.Size() < size && products.HasIndex(at + some.Size())) {
      some.AddElement(products[at + some.Size()]);
    }
    try {
      details.merge(store.QueryDetails(some));
      at += some.Size();
    } catch (const IOException& error) {
      Log::Info(u"The store was asked for too much", error);
      size /= 2;
    }
  }
  return details;
}

// What was used up here has to be told first, or the server would hand it out again.
Vector<Receipt> AskForHistory(ServerClient& client) {
  if (client.HasAsyncConnects()) client.ExecuteAsyncConnects();
  const ByteArray reply = client.Connect(u"get_market_purchase.php?state=0");
  Vector<Receipt> orders;
  for (const String& line : StringUtil::Split(FromUtf8(reply.Span()), u"\n")) {
    const Vector<String> fields = StringUtil::Split(line, u",");
    if (fields.Size() < 2) continue;
    orders.AddElement({.productId = fields[0], .text = u"{\"orderId\":\"" + fields[1] + u"\"}"});
  }
  return orders;
}

}  // namespace

PurchaseNews PurchaseInquiry::Ask() const {
  PurchaseNews news;
  if (const Ptr<Store> store = Store::GetInstance()) {
    news.owned = store->QueryInventory();
    if (!details.IsEmpty()) news.details = AskForDetails(*store, details);
  }
  ServerClient& client = ServerClient::GetInstance();
  if (!withHistory || !client.HasUser()) return news;
  try {
    news.history = AskForHistory(client);
  } catch (const IOException& error) {
    if (!error.Message().starts_with(u"404")) throw;  // else the server keeps no such list
  }
  return news;
}

}  // namespace brothwick
