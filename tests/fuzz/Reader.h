#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "runtime/compat/Vector.h"

namespace brothwick {

// Something that reads bytes from outside the program, and bytes that it likes. It may refuse any
// others with an exception or make sense of them, but never crash, hang or ask for absurd amounts
// of memory. Each has a file of its own in this folder, and registers itself there: then every test
// run hands it damaged copies of its examples, and `tools/fuzz NAME` searches on for as long as you
// like.
class Reader {
 public:
  virtual ~Reader() = default;
  virtual std::vector<ByteArray> MakeExamples() = 0;
  virtual void Read(const ByteArray& bytes) = 0;

  void ReadOrRefuse(const ByteArray& bytes);
};

struct ReaderEntry {
  std::string name;
  std::function<std::unique_ptr<Reader>()> make;

  static std::vector<ReaderEntry>& GetAll();
};

template <class T>
struct Registered {
  explicit Registered(std::string name) {
    ReaderEntry::GetAll().push_back({std::move(name), std::make_unique<T>});
  }
};

}  // namespace brothwick
