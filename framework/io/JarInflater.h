#pragma once

#include <map>
#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Reads a packed archive: one file with many named entries, pictures, sheets and tables. Names are
// found whatever their case, and a variant in the player's language comes before the plain entry.
// Instead of an archive it can also read the loose files of a packaged folder. A missing entry is
// an answer; a damaged archive throws an IOException.
class JarInflater {
 public:
  explicit JarInflater(ByteArray archive);
  explicit JarInflater(StringView folder);  // of the packaged resources, like "sound"

  bool Exist(StringView name) const;
  std::optional<ByteArray> GetData(StringView name) const;
  // The lines of a text, "\r" and empty ones included.
  std::optional<Vector<String>> GetLines(StringView name) const;
  Vector<String> GetFiles() const;  // of the archive, in lower case

  const String& GetFolder() const { return folder_; }  // ends in "/"; empty for an archive

 private:
  struct Entry {
    int offset, size;
  };
  std::optional<Entry> Find(StringView name) const;

  std::map<String, Entry> entries_;
  ByteArray content_;
  String folder_;
};

}  // namespace brothwick
