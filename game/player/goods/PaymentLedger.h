#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A line of the ledger: paid currency that was bought or spent.
struct PaymentDataRecord {
  enum Action { ACT_NONE, ACT_NORMAL_BUY, ACT_NORMAL_USE };

  String productId, orderId;
  int amount = 0;
  Action action = ACT_NONE;
  int64_t timestamp = -1;  // in milliseconds since 1970
  String purchaseToken = u" ";
};

// The maker's server keeps a ledger of the paid currency that players have. Nothing in the
// catalogue is paid currency so far.
namespace PaymentLedger {

enum Mode { PAY_MODE_GET = 1, PAY_MODE_ADD, PAY_MODE_USE };

bool IsPaymentProduct(StringView productId);

// These wait for the server, on another thread than the main one. What it doesn't take at once is
// reported later; false only when nobody would know whose it is.
std::optional<int> GetPaymentMoney();  // none when there is no answer
bool Report(Mode mode, const Vector<PaymentDataRecord>& records);

bool ReportLater(Mode mode, const Vector<PaymentDataRecord>& records);  // doesn't wait

}  // namespace PaymentLedger
}  // namespace brothwick
