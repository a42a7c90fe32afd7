#include "kit/game/ReceiptText.h"

#include "game/player/goods/PurchaseText.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Log.h"

namespace brothwick {

std::optional<ReceiptText::Period> ReceiptText::GetSubscriptionTime(StringView text) {
  const auto read = [&](StringView key) {
    return JLong::ParseLong(PurchaseText::Read(text, key).value_or(u""));
  };
  try {
    return Period{.start = read(u"startTimeMillis"), .end = read(u"expiryTimeMillis")};
  } catch (const FormatException& error) {
    Log::Info(u"A subscription without its time", error);
    return {};
  }
}

std::optional<Vector<String>> ReceiptText::GetSplitReceipt(StringView text, StringView key) {
  const size_t found = text.find(key);
  if (found == text.npos) return {};
  const size_t begin = std::min(text.find(u'[', found), text.size());
  Vector<String> entries;
  std::optional<String> entry;
  for (const char16_t letter : text.substr(begin, text.find(u']', begin) - begin)) {
    if (letter == u'{') {
      entry.emplace();
    } else if (letter == u'}') {
      if (entry) entries.AddElement(*std::exchange(entry, std::nullopt));
    } else if (entry && letter != u'[' && !(entry->empty() && letter == u',')) {
      *entry += letter;
    }
  }
  return entries;
}

std::optional<String> ReceiptText::GetInAppJson(StringView text, StringView orderId,
                                                StringView key) {
  for (const String& purchase : GetSplitReceipt(text, u"in_app").value_or(Vector<String>())) {
    if (PurchaseText::Read(purchase, u"transaction_id") == orderId) {
      return PurchaseText::Read(purchase, key);
    }
  }
  return {};
}

String ReceiptText::GetRealTimeStr(int64_t milliseconds) {
  return JCalendar(milliseconds, JTimeZone::GetDefault()).Format("%Y年%-m月%d日%H時%M分%S秒");
}

}  // namespace brothwick
