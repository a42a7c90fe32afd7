#include "tests/fuzz/Reader.h"

#include <new>

namespace brothwick {

void Reader::ReadOrRefuse(const ByteArray& bytes) {
  try {
    Read(bytes);
  } catch (const std::bad_alloc&) {
    throw;  // memory was taken on a stranger's word
  } catch (const std::exception&) {
  }
}

std::vector<ReaderEntry>& ReaderEntry::GetAll() {
  static std::vector<ReaderEntry> all;
  return all;
}

}  // namespace brothwick
