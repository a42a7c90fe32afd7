#include "kit/framework/BitStreams.h"

namespace brothwick {

void BitArrayOutputStream::Write(int bit) {
  pending_ |= (bit & 1) << pendingCount_++;
  if (pendingCount_ == 8) WritePending();
}

void BitArrayOutputStream::WritePending() {
  bytes_.Write(pending_);
  pending_ = pendingCount_ = 0;
}

ByteArray BitArrayOutputStream::ToByteArray() {
  if (pendingCount_ > 0) WritePending();
  return bytes_.ToByteArray();
}

int BitArrayInputStream::Read() {
  const int byte = static_cast<int>(next_ / 8);
  if (!bytes_.HasIndex(byte)) return -1;
  return bytes_[byte] >> (next_++ % 8) & 1;
}

int64_t BitArrayInputStream::Skip(int64_t count) {
  int64_t skipped = 0;
  while (skipped < count && Read() >= 0) ++skipped;
  return skipped;
}

}  // namespace brothwick
