#pragma once

#include <cstdint>
#include <vector>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A drain for bytes.
class OutputStream {
 public:
  virtual ~OutputStream() = default;

  virtual void Write(int byte) = 0;  // its low 8 bits
  void Write(const ByteArray& bytes) { Write(bytes, 0, bytes.Length()); }
  virtual void Write(const ByteArray& bytes, int offset, int length);
  virtual void Flush() {}
  virtual void Close() {}
};

// Collects bytes in memory. Closing it changes nothing.
class ByteArrayOutputStream : public OutputStream {
 public:
  using OutputStream::Write;
  void Write(int byte) override { bytes_.push_back(static_cast<uint8_t>(byte)); }
  void Write(const ByteArray& bytes, int offset, int length) override;

  int64_t Size() const { return static_cast<int64_t>(bytes_.size()); }
  ByteArray ToByteArray() const { return ByteArray(std::span<const uint8_t>(bytes_)); }
  String ToString() const;  // read as UTF-8
  void Reset() { bytes_.clear(); }

 private:
  std::vector<uint8_t> bytes_;
};

}  // namespace brothwick
