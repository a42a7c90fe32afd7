/*
 * Reads values out of configuration texts: escaped strings, hexadecimal numbers, booleans, names,
 * lists, colours and points. The lists share ParseList, which splits at commas and hands each
 * piece to the parser of a single value. Colours and vectors share ParseNumbers, which needs a
 * fixed count of numbers. Single values fall back on the caller's default, but a bad number in a
 * colour or vector throws.
 */
#include "kit/publisher/StrLists.h"

#include <algorithm>
#include <array>

#include "publisher/sdk/SdkTexts.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::StrParser {
namespace {

template <class Parse>
auto ParseList(Text text, Parse parse) {
  // The type of the list follows from what the given parser returns.
  std::vector<decltype(parse(std::string_view()))> values;
  if (!text) return values;
  // A bad piece still takes its place as the default, so later values keep their positions.
  for (const std::string& piece : SdkTexts::Split(*text, ',')) values.push_back(parse(piece));
  return values;
}

template <size_t Count>
std::optional<std::array<float, Count>> ParseNumbers(Text text) {
  const auto pieces = SdkTexts::Split(text.value_or(""), ',');
  // Numbers beyond the count are ignored: "1,2,3" read as two gives 1 and 2.
  if (pieces.size() < Count) return {};
  std::array<float, Count> numbers;
  for (size_t i = 0; i < Count; ++i) numbers[i] = JFloat::ParseFloat(FromUtf8(pieces[i]));
  return numbers;
}

}  // namespace

std::string ParseStr(Text text, std::string_view defValue) {
  // The default is returned as it is, without decoding. A text that is there but empty stays
  // empty.
  if (!text) return std::string(defValue);
  String decoded = FromUtf8(*text);
  const struct {
    StringView code, character;
  } codes[] = {
      {u"#quot#", u"\""}, {u"#lt#", u"<"}, {u"#gt#", u">"}, {u"#amp#", u"&"}, {u"#apos#", u"'"}};
  // The characters put in are neither "#" nor letters, so they can't complete another code. Where
  // two codes share a "#", the earlier in this table wins: "#gt#lt#" becomes "#gt<".
  for (const auto& [code, character] : codes) {
    decoded = StringUtil::Replace(decoded, code, character);
  }
  return ToUtf8(decoded);
}

int ParseHexInt(Text text, int defVal) {
  return JInteger::TryParseInt(FromUtf8(text.value_or("")), 16).value_or(defVal);
}

bool ParseBool(Text text, bool defVal) {
  const String word = StringUtil::ToLowerCase(StringUtil::Trim(FromUtf8(text.value_or(""))));
  // Only a clear "false" overrules a default of true, so "yes" gives whatever the default is.
  // Blanks around the word don't matter.
  return word == u"true" || (word != u"false" && defVal);
}

std::vector<int> ParseDecIntList(Text text, int defVal) {
  return ParseList(text, [&](std::string_view piece) { return ParseDecInt(piece, defVal); });
}
std::vector<int> ParseHexIntList(Text text, int defVal) {
  return ParseList(text, [&](std::string_view piece) { return ParseHexInt(piece, defVal); });
}
std::vector<float> ParseFloatList(Text text, float defVal) {
  return ParseList(text, [&](std::string_view piece) { return ParseFloat(piece, defVal); });
}

int ParseEnum(Text text, int defVal, Names enumVals) {
  // The match is exact, capitals included, and the first of two equal names wins. With "A" and
  // "B", "B" gives 1.
  const auto found = text ? std::ranges::find(enumVals, *text) : enumVals.end();
  return found == enumVals.end() ? defVal : static_cast<int>(found - enumVals.begin());
}
std::vector<int> ParseEnumList(Text text, int defVal, Names enumVals) {
  return ParseList(text,
                   [&](std::string_view piece) { return ParseEnum(piece, defVal, enumVals); });
}
std::string ParseEnumStr(int val, Names enumVals) {
  // The size is made signed so that it compares properly with an int.
  if (val < 0 || val >= static_cast<int>(enumVals.size())) return {};
  return std::string(enumVals[val]);
}
std::string ParseEnumFullStr(int val, Names enumVals, const std::string& enumName) {
  // A number without a name leaves just the kind and the dot.
  return enumName + "." + ParseEnumStr(val, enumVals);
}

Color ParseColor(Text text) {
  const auto n = ParseNumbers<4>(text);
  // Brings 0 to 255 down to 0 to 1, so 128 becomes about 0.5. Nothing is clamped: 510 gives 2.
  return n ? Color{(*n)[0] / 255, (*n)[1] / 255, (*n)[2] / 255, (*n)[3] / 255} : Color{1, 1, 1, 0};
}
RectF ParseRect(Text text) {
  // The empty parentheses fill the array with zeros, which the default result relies on.
  const auto n = ParseNumbers<4>(text).value_or(std::array<float, 4>());
  return {n[0], n[1], n[2], n[3]};
}
PointF ParseVec2(Text text) {
  const auto n = ParseNumbers<2>(text).value_or(std::array<float, 2>());
  return {n[0], n[1]};
}
Vector3D ParseVec3(Text text) {
  const auto n = ParseNumbers<3>(text).value_or(std::array<float, 3>());
  return {n[0], n[1], n[2]};
}

}  // namespace brothwick::StrParser
