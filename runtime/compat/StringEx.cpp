/*
 * Compares and normalizes texts through ICU, without regard to case.
 */
#include "runtime/compat/StringEx.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/ustring.h>

#include "runtime/util/Exception.h"

namespace brothwick::StringEx {

bool EqualsIgnoreCase(StringView a, StringView b) {
  // One length serves both texts, so unequal sizes must be ruled out first.
  return a.size() == b.size() &&
         u_memcasecmp(a.data(), b.data(), static_cast<int>(a.size()), U_FOLD_CASE_DEFAULT) == 0;
}

String Fold(StringView text) {
  UErrorCode error = U_ZERO_ERROR;
  const icu::Normalizer2* const folding = icu::Normalizer2::getNFKCCasefoldInstance(error);
  // The alias borrows the caller's units, so `text` must stay alive until normalize is done.
  const icu::UnicodeString source(false, text.data(), static_cast<int>(text.size()));  // not copied
  const icu::UnicodeString folded = folding->normalize(source, error);
  if (U_FAILURE(error)) throw Exception(u"A text cannot be folded");
  return String(folded.getBuffer(), folded.length());
}

}  // namespace brothwick::StringEx
