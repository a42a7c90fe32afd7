#pragma once

#include "publisher/core/Event.h"
#include "publisher/core/SdkCalls.h"

namespace brothwick {

// Payments by two services that need no order of the SDK's. A server makes each ready, and then it
// starts once.
class DirectPayments {
 public:
  struct WeiXin {
    std::string partnerId, prepayId, package, nonce;
    int64_t timestamp = 0;
    std::string sign, extData;
  };

  explicit DirectPayments(const Globals& globals) : globals_(globals) {}

  Event<> revicePlayerWeiXinPay, revicePlayerAliPay;  // one is ready

  void SetWeiXin(const WeiXin& payment);
  void SetAli(const std::string& orderData);
  void DoPayWeiXin();
  void DoPayAliPay();

 private:
  const Globals& globals_;
  std::optional<WeiXin> weiXin_;
  std::optional<std::string> ali_;
};

}  // namespace brothwick
