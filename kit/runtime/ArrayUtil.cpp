/*
 * Compares texts by the dictionary rules of the default language, through ICU.
 */
#include "kit/runtime/ArrayUtil.h"

#include <memory>
#include <unicode/coll.h>

#include "runtime/compat/JLocale.h"

namespace brothwick::ArrayUtil {
namespace {

std::unique_ptr<const icu::Collator> MakeCollator() {
  UErrorCode error = U_ZERO_ERROR;
  const std::string language = ToUtf8(JLocale::GetDefault().language);
  std::unique_ptr<const icu::Collator> collator(
      icu::Collator::createInstance(icu::Locale(language.c_str()), error));
  if (U_FAILURE(error)) throw Exception(u"Texts cannot be put in order");
  return collator;
}

}  // namespace

int NaturalOrder::operator()(StringView a, StringView b) const {
  // Made at the first comparison and then kept, so a later change of language has no effect. If
  // making it throws, the next comparison tries again.
  static const std::unique_ptr<const icu::Collator> collator = MakeCollator();
  return collator->compare(a.data(), static_cast<int>(a.size()), b.data(),
                           static_cast<int>(b.size()));
}

}  // namespace brothwick::ArrayUtil
