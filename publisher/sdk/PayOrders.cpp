/*
 * Keeps the orders in memory and writes the whole list to one setting after a change. An order
 * begins unpaid in AddPayOrder, gets its proof in ClientPaySucess and leaves with FinishPayOrder.
 * InitPayOrderDataFromLocalStorage has to run before these, since each rewrites the setting from
 * memory and would lose what was stored.
 */
#include "publisher/sdk/PayOrders.h"

#include "host/Host.h"
#include "host/Settings.h"
#include "publisher/config/StrParser.h"
#include "publisher/sdk/SdkTexts.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

using PayStruct = PayOrders::PayStruct;

constexpr const char* kSetting = "PayStoreData";  // an order a line, with tabs between its fields
// ReadLine and WriteLine share one order of fields: order, product, status, channel, package,
// token, signature, receipt, shop, role, server. Stored lines depend on it, so a change here needs
// a way to read the old ones.
constexpr size_t kFields = 11;

PayStruct ReadLine(const std::vector<std::string>& fields) {
  return {.orderId = fields[0],
          .status = StrParser::ParseDecInt(fields[2], 0),
          .channelId = fields[3],
          .roleId = fields[9],
          .serverId = fields[10],
          .purchase = {.productId = fields[1],
                       .packageName = fields[4],
                       .token = fields[5],
                       .signature = fields[6],
                       .receipt = fields[7],
                       .shop = StrParser::ParseDecInt(fields[8], 0)}};
}

std::string WriteLine(const PayStruct& order) {
  const PayOrders::Purchase& purchase = order.purchase;
  std::string line;
  for (std::string field :
       {order.orderId, purchase.productId, std::to_string(order.status), order.channelId,
        purchase.packageName, purchase.token, purchase.signature, purchase.receipt,
        std::to_string(purchase.shop), order.roleId, order.serverId}) {
    // The test for c >= 0 spares the bytes of UTF-8 letters beyond ASCII, which are negative where
    // char is signed. Spaces stay.
    std::erase_if(field, [](char c) { return c >= 0 && c < ' '; });  // would end it, or the line
    line += field + "\t";
  }
  // Each field has added a tab, and the last one is too many: eleven fields have ten tabs between
  // them.
  line.pop_back();
  return line;
}

}  // namespace

void PayOrders::InitPayOrderDataFromLocalStorage() {
  const std::string stored = host::Host::Get().GetSettings().GetText(kSetting).value_or("");
  for (const std::string& line : SdkTexts::Split(stored, '\n')) {
    const std::vector<std::string> fields = SdkTexts::Split(line, '\t');
    if (line.empty()) continue;
    const bool isOrder = fields.size() >= kFields;
    // Finished orders get lost here on purpose: they are not added, so the rewrite at the end
    // leaves them out.
    if (isOrder && StrParser::ParseDecInt(fields[2], 0) == PayStruct::kFinished) continue;
    // A line that is too short, or that the map doesn't accept, is kept word for word and written
    // back after the orders.
    if (!isOrder || !orders_.Add(ReadLine(fields))) strangeLines_.push_back(line);
  }
  ReFlashPayLocalStorage();
}

void PayOrders::ReFlashPayLocalStorage() {
  std::string text;
  const auto add = [&](const std::string& line) { text += (text.empty() ? "" : "\n") + line; };
  for (const auto& [place, order] : orders_.GetAll()) add(WriteLine(order));
  for (const std::string& line : strangeLines_) add(line);
  host::Settings& settings = host::Host::Get().GetSettings();
  settings.SetText(kSetting, text);
  settings.Save();
}

// Whoever comes back to an order that he hasn't paid may pay it now.
bool PayOrders::AddPayOrder(const std::string& orderId, const std::string& productId) {
  const std::string& channel = globals_.platform.payChannelId;
  if (const Ptr<PayStruct> known = orders_.Find(orderId)) {
    // A paid order stays untouched. Were it set back to ordered, the next report could overwrite
    // its proof, and the player would be asked to pay again.
    if (known->status == PayStruct::kPaid) return false;
    known->status = PayStruct::kOrdered;
    // Channel and product follow the latest call, while role and server stay those for which the
    // order was first made.
    known->channelId = channel;
    known->purchase.productId = productId;
  } else {
    orders_.Add({.orderId = orderId,
                 .channelId = channel,
                 .roleId = std::to_string(globals_.player.playerId),
                 .serverId = std::to_string(globals_.player.presentServerId),
                 .purchase = {.productId = productId}});
  }
  ReFlashPayLocalStorage();
  return true;
}

// The first order of this player.
Ptr<PayStruct> PayOrders::FindOwn(const std::function<bool(const PayStruct& order)>& isIt) {
  // Orders of all roles on this device share the list, so each search is narrowed to the present
  // player. Ids are compared as text, the form in which they are stored.
  const std::string role = std::to_string(globals_.player.playerId);
  for (auto& [place, order] : orders_.GetAll()) {
    if (order.roleId == role && isIt(order)) return &order;
  }
  return {};
}

// Shops repeat themselves: what they have said already is no new purchase. Of several orders the
// next unpaid one counts, so that each keeps its own proof.
bool PayOrders::ClientPaySucess(const Purchase& purchase) {
  // A repeat is equal in every field, the proof included. With orders A and B unpaid for one
  // product, the first token pays A, the same token again changes nothing, and a new token pays B.
  if (FindOwn([&](const PayStruct& order) { return order.purchase == purchase; })) return true;
  const auto isProduct = [&](const PayStruct& order) {
    return order.purchase.productId == purchase.productId;
  };
  Ptr<PayStruct> order = FindOwn(
      [&](const PayStruct& order) { return isProduct(order) && order.status != PayStruct::kPaid; });
  if (!order) order = FindOwn(isProduct);
  if (!order) return false;
  order->purchase = purchase;
  // Proof and status are both set before the one write, so the setting gets no paid order without
  // its proof.
  order->status = PayStruct::kPaid;
  ReFlashPayLocalStorage();
  return true;
}

void PayOrders::FinishPayOrder(const std::string& orderId) {
  orders_.Remove(orderId);
  ReFlashPayLocalStorage();
}

void PayOrders::RetryToGetPayItem() {
  const std::string server = std::to_string(globals_.player.presentServerId);
  // Names one order per call, and only one made on the server where the player is now: an order
  // from server 3 waits while he plays on server 5. Status and setting don't change.
  const Ptr<PayStruct> order = FindOwn([&](const PayStruct& order) {
    return order.status == PayStruct::kPaid && order.serverId == server;
  });
  if (!order) return;
  Log::Warning(u"RetryToGetPayItem  " + FromUtf8(order->orderId) + u"   proID   " +
               FromUtf8(order->purchase.productId));
}

}  // namespace brothwick
