#include <fstream>

#include "tests/fuzz/Reader.h"

// The way in for libFuzzer. A program that it drives has one reader, which stays to the end.
namespace {

brothwick::Reader& TheReader() {
  static brothwick::Reader& reader = *brothwick::ReaderEntry::GetAll().at(0).make().release();
  return reader;
}

}  // namespace

// Puts the examples among the bytes that the search begins with: the last argument is their folder.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  const std::string folder = (*arguments)[*count - 1];
  int number = 0;
  for (const brothwick::ByteArray& example : TheReader().MakeExamples()) {
    std::ofstream file(folder + "/example" + std::to_string(number++));
    file.write(reinterpret_cast<const char*>(example.begin()), example.Length());
  }
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
  TheReader().ReadOrRefuse(brothwick::ByteArray(std::span(bytes, size)));
  return 0;
}
