#pragma once

#include <map>
#include <optional>
#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Reads a packed archive: one file with many named entries, pictures, sheets and tables. Names are
// found whatever their case, and a variant in the player's language comes before the plain entry. A
// missing entry is an answer; a damaged archive is refused with an IOException.
class JarInflater {
 public:
  explicit JarInflater(const ByteArray& archive);
  JarInflater(JarInflater&&) = default;

  bool Exist(StringView name) const { return Find(name) != nullptr; }
  std::optional<ByteArray> GetData(StringView name) const;
  std::optional<Vector<String>> GetLines(StringView name) const;  // of a text, not trimmed
  Vector<String> ReadLines(StringView name) const;  // without the empty ones; throws without a text
  Vector<String> GetFiles() const;                  // sorted, in lower case

 private:
  using Entry = std::span<const uint8_t>;
  Entry FindContent(int offset) const;
  const Entry* Find(StringView name) const;

  ByteArray content_;
  std::map<String, Entry> entries_;  // look into the content
};

}  // namespace brothwick
