/*
 * Cuts a line into columns and hands them out in order as numbers, lists or texts. All reads go
 * through GetString, which checks for the end and moves the position, so a caller must ask for the
 * columns exactly in the order in which they were written.
 */
#include "game/data/StringArrayStream.h"

#include "framework/io/JarInflater.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {

StringArrayStream::StringArrayStream(StringView line, StringView split)
    : stream_(StringUtil::Split(line, split, {.trim = false})) {}

void StringArrayStream::ReadFile(const JarInflater& pack, const String& file,
                                 const std::function<void(StringArrayStream&)>& read) {
  StringArrayStream lines(pack.ReadLines(file));
  try {
    read(lines);
  } catch (const Exception& error) {
    // A line counts as soon as it is taken, so GetPos gives the number of the line last read,
    // starting from 1.
    throw FormatException(
        file + u", line " + JInteger::ToString(lines.GetPos()) + u": " + error.Message(),
        std::current_exception());
  }
}

const String& StringArrayStream::GetString() {
  if (!IsRead()) throw FormatException(u"The line ends too early");
  return stream_[pos_++];
}

int32_t StringArrayStream::GetInt() { return JInteger::ParseInt(GetString()); }

int64_t StringArrayStream::GetLong() { return JLong::ParseLong(GetString()); }

int8_t StringArrayStream::GetByte() { return static_cast<int8_t>(GetInt()); }

// No list is longer than the columns that are left.
int StringArrayStream::GetLength() {
  const int length = GetInt();
  // The length itself is already taken, so only what follows it is counted. The check comes before
  // the caller allocates the list.
  if (length > stream_.Size() - pos_) throw FormatException(u"A list is longer than its line");
  return length;
}

Array<int> StringArrayStream::GetIntArray() {
  Array<int> list(std::max(GetLength(), 0));
  for (int& number : list) number = GetInt();
  return list;
}

// Each row brings its own length: the columns 2, 1, 5, 2, 6, 7 give {5} and {6, 7}.
Array<Array<int>> StringArrayStream::GetDoubleArray() {
  Array<Array<int>> table(std::max(GetLength(), 0));
  for (Array<int>& row : table) {
    row = Array<int>(GetLength());
    for (int& number : row) number = GetInt();
  }
  return table;
}

Vector<String> StringArrayStream::GetStringArray() {
  Vector<String> parts = StringUtil::Split(GetString(), u"|");
  if (parts.IsEmpty()) throw FormatException(u"A list of texts has no length");
  const int length = std::max(JInteger::ParseInt(parts[0]), 0);
  // The count is still among the parts, hence >=: "2|a|b" has three pieces and passes, "3|a|b"
  // throws. Surplus texts are cut off below.
  if (length >= parts.Size()) throw FormatException(u"A list of texts is longer than its column");
  parts.RemoveElementAt(0);
  parts.SetSize(length);
  return parts;
}

String StringArrayStream::GetPages() {
  String pages;
  for (const String& page : GetStringArray()) pages += page + u'\t';
  // Drops the tab after the last page; an empty list has none.
  if (!pages.empty()) pages.pop_back();
  return pages;
}

Vector<String> StringArrayStream::GetSplit(StringView separator) {
  return StringUtil::Split(GetString(), separator, {.skipEmpty = true});
}

StringArrayStream StringArrayStream::GetStringArrayStream(StringView split) {
  return StringArrayStream(StringView(GetString()), split);
}

}  // namespace brothwick::data
