#pragma once

#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>
#include <vector>

#include "runtime/compat/Vector.h"
#include "tests/TestFolder.h"

namespace brothwick {

// A file that belongs to the tests, by its path from their folder.
inline ByteArray ReadTestFile(const std::string& name) {
  std::ifstream file(std::string(kTestFolder) + "/" + name, std::ios::binary);
  if (!file) throw std::runtime_error("There is no test file " + name);
  const std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
  return ByteArray(std::span(bytes));
}

}  // namespace brothwick
