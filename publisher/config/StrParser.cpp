/*
 * Parses numbers and falls back on the caller's default.
 */
#include "publisher/config/StrParser.h"

#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"

namespace brothwick::StrParser {
namespace {

// The parser comes as a function pointer, so float and double share one rule: absent text never
// reaches it, and an Exception from it means the default.
template <class T>
T ParseOr(T defVal, T (*parse)(StringView), Text text) {
  if (!text) return defVal;
  try {
    return parse(FromUtf8(*text));
  } catch (const Exception&) {
    return defVal;
  }
}

}  // namespace

int ParseDecInt(Text text, int defVal) {
  // TryParseInt reports failure by an empty result, so nothing has to be caught.
  return JInteger::TryParseInt(FromUtf8(text.value_or(""))).value_or(defVal);
}
float ParseFloat(Text text, float defVal) { return ParseOr(defVal, JFloat::ParseFloat, text); }
double ParseDouble(Text text, double defVal) { return ParseOr(defVal, JDouble::ParseDouble, text); }

}  // namespace brothwick::StrParser
