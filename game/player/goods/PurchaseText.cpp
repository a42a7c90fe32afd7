/*
 * Finds single values in a store's text by searching for the quoted key, without parsing the
 * whole. Adjust builds on this: it reads a fixed list of keys one after the other and writes a new
 * text from them.
 */
#include "game/player/goods/PurchaseText.h"

#include <algorithm>

#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kDigits = u"0123456789.";

StringView SkipSpace(StringView text) {
  // Text that is all space gives npos, which min turns into the length, so the result is empty and
  // substr doesn't throw.
  return text.substr(std::min(text.find_first_not_of(u" \t\r\n"), text.size()));
}

}  // namespace

std::optional<String> PurchaseText::Read(StringView text, StringView key) {
  const String name = u"\"" + String(key) + u"\"";
  // The whole text is searched for a colon after the key before an equals sign is tried.
  for (const char16_t sign : {u':', u'='}) {
    for (size_t at = text.find(name); at != text.npos; at = text.find(name, at + 1)) {
      StringView value = SkipSpace(text.substr(at + name.size()));
      // The name may also stand as a value, as in "a":"orderId"; no sign follows it there, so the
      // search goes on.
      if (!value.starts_with(sign)) continue;
      value = SkipSpace(value.substr(1));
      if (!value.starts_with(u'"'))
        return String(value.substr(0, value.find_first_not_of(kDigits)));
      value.remove_prefix(1);
      return String(value.substr(0, value.find(u'"')));
    }
  }
  return {};
}

int64_t PurchaseText::ReadNumber(StringView text, StringView key) {
  try {
    return JLong::ParseLong(Read(text, key).value_or(u"0"));
  } catch (const Exception&) {
    return 0;
  }
}

String PurchaseText::Adjust(StringView text) {
  String plain(text);
  // Without backslashes, text that was escaped inside another string reads like plain text.
  std::erase(plain, u'\\');
  String members;
  for (const StringView key :
       {u"orderId", u"packageName", u"productId", u"purchaseTime", u"purchaseState",
        u"developerPayload", u"token", u"purchaseToken", u"signature"}) {
    const String value = Read(plain, key).value_or(u"");
    if (value.empty()) continue;
    // A number loses its quotes: {"purchaseTime":"5","orderId":"A1"} becomes
    // {"orderId":"A1","purchaseTime":5}, the same as if the 5 had come without them.
    const bool isNumber = value.find_first_not_of(kDigits) == value.npos;
    const String member = isNumber ? value : u"\"" + value + u"\"";
    StringUtil::Join(members, u",", u"\"" + String(key) + u"\":" + member);
  }
  return u"{" + members + u"}";
}

}  // namespace brothwick
