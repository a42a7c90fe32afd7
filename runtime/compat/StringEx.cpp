#include "runtime/compat/StringEx.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/ustring.h>

#include "runtime/util/Exception.h"

namespace brothwick::StringEx {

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
  return a.size() == b.size() &&
         u_memcasecmp(a.data(), b.data(), Length(a), U_FOLD_CASE_DEFAULT) == 0;
}

String Fold(StringView text) {
  UErrorCode error = U_ZERO_ERROR;
  const icu::Normalizer2* const folding = icu::Normalizer2::getNFKCCasefoldInstance(error);
  const icu::UnicodeString source(false, text.data(), Length(text));  // not copied
  const icu::UnicodeString folded = folding->normalize(source, error);
  if (U_FAILURE(error)) throw Exception(u"A text cannot be folded");
  return String(folded.getBuffer(), folded.length());
}

}  // namespace brothwick::StringEx
