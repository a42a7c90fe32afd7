#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

// What some stores write about purchases: texts as PurchaseText reads them, with lists of more.
namespace brothwick::ReceiptText {

struct Period {
  int64_t start = 0, end = 0;  // in milliseconds since 1970
};
std::optional<Period> GetSubscriptionTime(StringView text);

// The entries of the list under a key, without their braces. None without the key.
std::optional<Vector<String>> GetSplitReceipt(StringView text, StringView key);

// A value of the purchase with this order's id.
std::optional<String> GetInAppJson(StringView text, StringView orderId, StringView key);

String GetRealTimeStr(int64_t milliseconds);  // "2015年3月07日09時05分00秒"

}  // namespace brothwick::ReceiptText
