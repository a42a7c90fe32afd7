#pragma once

#include <map>
#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

class JarInflater;

// Texts under numbers that stay the same from version to version, in groups that each have a tag.
// They are kept in the file "strtbl.txt": a line each, number, tag and text parted by tabs.
class TextTable {
 public:
  void SetTag(StringView tag) { tag_ = tag; }  // of what is registered or cleared from now on

  int Regist(StringView text);  // the number of the text, which is added if it is new
  std::optional<String> Get(int id) const;
  void Clear();  // the texts of this tag; the others keep their numbers

  void Load(const JarInflater& archive);  // in place of all texts; wrong lines are passed over
  void Save() const;                      // among the player's files

 private:
  struct Entry {
    String tag;
    String text;
    friend bool operator==(const Entry&, const Entry&) = default;
  };

  String tag_;
  std::map<int, Entry> entries_;
};

}  // namespace brothwick
