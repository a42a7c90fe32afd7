#pragma once

#include <cstdint>
#include <functional>

#include "game/drawing/LibFlags.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {
class JarInflater;
}

namespace brothwick::data {

// Reads the columns of one line of a data table from left to right, or the lines of a map or a
// layout one after the other. Every read takes its columns and throws when they are missing or hold
// something else.
class StringArrayStream {
 public:
  static constexpr StringView DEF_SPLIT = u"\t";

  explicit StringArrayStream(StringView line, StringView split = DEF_SPLIT);
  explicit StringArrayStream(Vector<String> lines) : stream_(std::move(lines)) {}
  // Lets a map or a layout be read. What goes wrong says in which line.
  static void ReadFile(const JarInflater& pack, const String& file,
                       const std::function<void(StringArrayStream&)>& read);

  bool IsRead() const { return pos_ < stream_.Size(); }  // there is more to read
  int GetPos() const { return pos_; }                    // how many columns have been taken

  const String& GetString();
  int32_t GetInt();
  int64_t GetLong();
  int8_t GetByte();  // of a larger number the low 8 bits
  Lib::Flag GetFlag() { return Lib::ToFlag(GetByte() == 0); }

  // Lists with their length in front. A negative length says that there is none: they are empty.
  Array<int> GetIntArray();
  Array<Array<int>> GetDoubleArray();

  // Several texts in one column: "2|first|second".
  Vector<String> GetStringArray();
  String GetPages();  // the same as one text with tabs between them, as talks keep their pages
  // The pieces of one column, without the empty ones.
  Vector<String> GetSplit(StringView separator);
  // One column or line, to be read by itself.
  StringArrayStream GetStringArrayStream(StringView split = DEF_SPLIT);

 private:
  int GetLength();

  Vector<String> stream_;
  int pos_ = 0;
};

}  // namespace brothwick::data
