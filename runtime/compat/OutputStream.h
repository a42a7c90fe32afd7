#pragma once

#include <bit>
#include <cstdint>
#include <span>
#include <vector>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/util/EncodeUtil.h"

namespace brothwick {

// A drain for bytes.
class OutputStream {
 public:
  virtual ~OutputStream() = default;

  virtual void Write(std::span<const uint8_t> bytes) = 0;
  void Write(const ByteArray& bytes, int offset, int length) { Write(bytes.Span(offset, length)); }
  void Write(int byte) { WriteNumber(static_cast<uint8_t>(byte)); }  // its low 8 bits
  template <class T>
  void WriteNumber(T number, std::endian order = std::endian::big);

  virtual void Flush() {}
  virtual void Close() {}
};

// Collects bytes in memory. Closing it changes nothing.
class ByteArrayOutputStream : public OutputStream {
 public:
  // With an idea of how much will come, it takes the memory at once.
  explicit ByteArrayOutputStream(int expected = 0) { bytes_.reserve(expected); }

  using OutputStream::Write;
  void Write(std::span<const uint8_t> bytes) override {
    bytes_.insert(bytes_.end(), bytes.begin(), bytes.end());
  }

  int64_t Size() const { return static_cast<int64_t>(bytes_.size()); }
  ByteArray ToByteArray() const& { return ByteArray(std::span<const uint8_t>(bytes_)); }
  ByteArray ToByteArray() && { return ByteArray(std::move(bytes_)); }
  void Reset() { bytes_.clear(); }

  // For other editions: nothing in the program calls these.
  String ToString() const;  // read as UTF-8

 private:
  std::vector<uint8_t> bytes_;
};

template <class T>
void OutputStream::WriteNumber(T number, std::endian order) {
  uint8_t bytes[sizeof(T)];
  EncodeUtil::ToBytes<T>(number, bytes, order);
  Write(bytes);
}

}  // namespace brothwick
