#pragma once

#include <functional>

#include "publisher/core/Globals.h"
#include "publisher/sdk/SlotMap.h"

namespace brothwick {

// What players have ordered through the publisher's SDK, until it is handed over. A setting keeps
// the orders, so that whoever has paid has the proof after a restart, too. "Paid" only means that a
// shop has said so: nothing may be handed over before a server has confirmed it.
class PayOrders {
 public:
  // What a shop has reported as paid, with its proof.
  struct Purchase {
    enum Shop { kNone, kAndroid, kIos };

    std::string productId;
    std::string packageName, token, signature;  // of an Android shop
    std::string receipt;                        // of the other one
    int shop = kNone;

    friend bool operator==(const Purchase&, const Purchase&) = default;
  };

  struct PayStruct {
    enum Status { kOrdered = 1, kPaid, kFinished };

    std::string orderId;
    int status = kOrdered;
    std::string channelId;
    std::string roleId, serverId;  // of the player
    Purchase purchase;
  };

  explicit PayOrders(const Globals& globals) : globals_(globals) {}

  void InitPayOrderDataFromLocalStorage();

  bool AddPayOrder(const std::string& orderId, const std::string& productId);  // false: it is paid
  bool ClientPaySucess(const Purchase& purchase);  // false when nobody has ordered that
  void FinishPayOrder(const std::string& orderId);
  void RetryToGetPayItem();  // reminds of what is paid and not yet handed over

 private:
  void ReFlashPayLocalStorage();
  Ptr<PayStruct> FindOwn(const std::function<bool(const PayStruct& order)>& isIt);

  const Globals& globals_;
  SlotMap<PayStruct, &PayStruct::orderId> orders_;
  std::vector<std::string> strangeLines_;  // nobody knows what they prove: they stay as they are
};

}  // namespace brothwick
