#pragma once

#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A medium beside those of Storage: its files are in memory, and gone with it.
class HeapStorage {
 public:
  std::optional<ByteArray> Read(StringView name) const;
  void Write(StringView name, ByteArray data);
  void Delete(StringView name);
  bool Exists(StringView name) const { return Find(name) >= 0; }
  Vector<String> GetFiles() const;  // in the order in which they were first written

 private:
  struct File {
    String name;
    ByteArray data;
  };

  int Find(StringView name) const;  // -1 when missing

  Vector<File> files_;
};

}  // namespace brothwick
