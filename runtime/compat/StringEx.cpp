#include "runtime/compat/StringEx.h"

#include <unicode/locid.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include "runtime/util/Exception.h"

namespace brothwick::StringEx {
namespace {

icu::UnicodeString Borrow(StringView text) {
  return icu::UnicodeString(false, text.data(), Length(text));
}

}  // namespace

char16_t CharAt(StringView text, int index) {
  if (index < 0 || index >= Length(text)) ThrowIndex(index, Length(text));
  return text[index];
}

String SubstringJ(StringView text, int begin, int end) {
  if (end < 0 || end > Length(text)) ThrowIndex(end, Length(text));
  if (begin < 0 || begin > end) ThrowIndex(begin, end);
  return String(text.substr(begin, end - begin));
}

String SubstringJ(StringView text, int begin) { return SubstringJ(text, begin, Length(text)); }

int IndexOf(StringView text, char16_t unit, int from) {
  if (from < 0 || from > Length(text)) ThrowIndex(from, Length(text));
  return static_cast<int>(text.find(unit, from));  // none is -1 here, too
}

int LastIndexOf(StringView text, char16_t unit) { return static_cast<int>(text.rfind(unit)); }

bool StartsWith(StringView text, StringView prefix, int offset) {
  if (prefix.empty()) return true;
  if (offset < 0) ThrowIndex(offset, Length(text));
  return offset < Length(text) && text.substr(offset).starts_with(prefix);
}

bool EqualsIgnoreCase(StringView a, StringView b) {
  return a.size() == b.size() && Borrow(a).caseCompare(Borrow(b), U_FOLD_CASE_DEFAULT) == 0;
}

String ToLowerCase(StringView text) {
  icu::UnicodeString lower = Borrow(text);
  lower.toLower(icu::Locale::getRoot());
  return String(lower.getBuffer(), lower.length());
}

String ToUpperCase(StringView text) {
  icu::UnicodeString upper = Borrow(text);
  upper.toUpper(icu::Locale::getRoot());
  return String(upper.getBuffer(), upper.length());
}

}  // namespace brothwick::StringEx
