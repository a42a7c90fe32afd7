/*
 * Holds at most one prepared payment for each of two services, announces it, and passes it to the
 * SDK when asked to start.
 */
#include "kit/publisher/DirectPayments.h"

#include <utility>

namespace brothwick {

void DirectPayments::SetWeiXin(const WeiXin& payment) {
  // Stored before the notice, so that a listener can start the payment at once.
  weiXin_ = payment;
  revicePlayerWeiXinPay.Notify();
}

void DirectPayments::SetAli(const std::string& orderData) {
  ali_ = orderData;
  revicePlayerAliPay.Notify();
}

void DirectPayments::DoPayWeiXin() {
  // Empties the slot before the call, so a second start does nothing until a new payment is set.
  const std::optional<WeiXin> payment = std::exchange(weiXin_, {});
  if (!payment) return;
  SdkCalls::Pay(globals_, "_startPayment_WeiXin",
                {payment->partnerId, payment->prepayId, payment->package, payment->nonce,
                 std::to_string(payment->timestamp), payment->sign, payment->extData},
                '&');
}

void DirectPayments::DoPayAliPay() {
  const std::optional<std::string> payment = std::exchange(ali_, {});
  if (payment) SdkCalls::Call(globals_, "_startPayment_Taobao", {*payment});
}

}  // namespace brothwick
