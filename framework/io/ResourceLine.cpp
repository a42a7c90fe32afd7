/*
 * Takes one line of a pack's list apart: the number before the TAB, then the file and its options
 * between commas. The constructor does all the checking and moves an option that reads as a size
 * into standardSize, so Has doesn't find it among the options.
 */
#include "framework/io/ResourceLine.h"

#include <algorithm>

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kHighestNumber = 9999;

std::optional<Size> ParseSize(StringView option) {
  // "240x320" is cut at 3 into "240" and "320". Without an x both limits keep substr from starting
  // behind the end, where it would throw.
  const size_t cross = std::min(option.find(u'x'), option.size());
  const auto width = JInteger::TryParseInt(option.substr(0, cross));
  const auto height = JInteger::TryParseInt(option.substr(std::min(cross + 1, option.size())));
  if (!width || !height) return {};
  return Size{*width, *height};
}

}  // namespace

ResourceLine::ResourceLine(StringView line) {
  const Vector<String> columns = StringUtil::Split(line, u"\t");
  if (columns.Size() < 2) throw FormatException(u"a number, a TAB and a file are expected");
  number = JInteger::ParseInt(columns[0]);
  if (number < 0 || number > kHighestNumber) {
    throw FormatException(u"a number from 0 to 9999 is expected");
  }
  const Vector<String> parts = StringUtil::Split(columns[1], u",");
  if (parts.IsEmpty()) throw FormatException(u"the name of a file is expected");
  file = parts[0];
  // Starts behind the file's name. Of several sizes the last one counts.
  for (int i = 1; i < parts.Size(); i++) {
    if (const std::optional<Size> size = ParseSize(parts[i])) {
      standardSize = *size;
    } else {
      options.AddElement(parts[i]);
    }
  }
}

bool ResourceLine::Has(StringView option) const { return options.Contains(String(option)); }

}  // namespace brothwick
