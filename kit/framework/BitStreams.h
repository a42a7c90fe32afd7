#pragma once

#include "runtime/compat/OutputStream.h"

namespace brothwick {

// Bits one by one, packed into bytes: the lowest bit of each byte comes first.
class BitArrayOutputStream {
 public:
  void Write(int bit);  // the lowest one of the number

  ByteArray ToByteArray();  // with zeros behind the last bit; what follows begins a new byte
  int64_t Size() const { return bytes_.Size(); }  // in full bytes
  int64_t BitCount() const { return 8 * Size() + pendingCount_; }
  void Reset() { bytes_.Reset(); }  // the bits of a byte that isn't full yet stay

 private:
  void WritePending();

  ByteArrayOutputStream bytes_;
  int pending_ = 0, pendingCount_ = 0;
};

// Reads them again.
class BitArrayInputStream {
 public:
  explicit BitArrayInputStream(ByteArray bytes, int offset = 0)
      : bytes_(std::move(bytes)), next_(int64_t{8} * offset) {}

  int Read();                   // 0 or 1; -1 at the end
  int64_t Skip(int64_t count);  // gives how many there were to skip

 private:
  ByteArray bytes_;
  int64_t next_;  // counted in bits
};

}  // namespace brothwick
