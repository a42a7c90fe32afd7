/*
 * Reads a pack's list into one ResourceLine for each line that isn't blank. ReadResourceList gets
 * the lines from the archive, and the constructor splits and checks them; its exception ends the
 * reading, so no partial list comes back.
 */
#include "framework/io/ResourceList.h"

#include "framework/io/JarInflater.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kHighestNumber = 9999;

}  // namespace

ResourceLine::ResourceLine(StringView line) {
  const Vector<String> columns = StringUtil::Split(line, u"\t");
  if (columns.Size() < 2) throw FormatException(u"A number, a TAB and a file are expected");
  number = JInteger::ParseInt(columns[0]);
  if (number < 0 || number > kHighestNumber) {
    throw FormatException(u"A number from 0 to 9999 is expected");
  }
  options = StringUtil::Split(columns[1], u",");
  if (options.IsEmpty()) throw FormatException(u"The name of a file is expected");
  file = options[0];
  // The split put the file's name first; without this step Has would find it as an option.
  options.RemoveElementAt(0);
}

bool ResourceLine::Has(StringView option) const { return options.Contains(String(option)); }

Vector<ResourceLine> ReadResourceList(const JarInflater& archive, StringView list) {
  Vector<ResourceLine> lines;
  for (const String& line : archive.GetLines(list).value_or(Vector<String>())) {
    // Trimmed only for the test; the constructor gets the line as it stands.
    if (!StringUtil::Trim(line).empty()) lines.AddElement(ResourceLine(line));
  }
  return lines;
}

}  // namespace brothwick
