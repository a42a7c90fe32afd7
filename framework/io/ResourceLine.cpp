#include "framework/io/ResourceLine.h"

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kHighestNumber = 9999;

}  // namespace

ResourceLine::ResourceLine(StringView line) {
  const Vector<String> columns = StringUtil::Split(line, u"\t");
  if (columns.Size() < 2) throw FormatException(u"a number, a TAB and a file are expected");
  number = JInteger::ParseInt(columns[0]);
  if (number < 0 || number > kHighestNumber) {
    throw FormatException(u"a number from 0 to 9999 is expected");
  }
  options = StringUtil::Split(columns[1], u",");
  if (options.IsEmpty()) throw FormatException(u"the name of a file is expected");
  file = options[0];
  options.RemoveElementAt(0);
}

bool ResourceLine::Has(StringView option) const { return options.Contains(String(option)); }

}  // namespace brothwick
