#pragma once

#include <cstdint>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A source of bytes. The end of the data is an answer, -1, not a failure.
class InputStream {
 public:
  virtual ~InputStream() = default;

  virtual int Read() = 0;  // 0 to 255
  int Read(ByteArray& buffer) { return Read(buffer, 0, buffer.Length()); }
  // At most `length` bytes; gives the count, or -1 when there was none to give.
  virtual int Read(ByteArray& buffer, int offset, int length);
  virtual int64_t Skip(int64_t count);
  virtual int Available() { return 0; }

  virtual bool MarkSupported() { return false; }
  virtual void Mark() {}
  virtual void Reset();  // back to the mark

  virtual void Close() {}
};

// Reads its caller's array without a copy: later changes to the array are seen.
class ByteArrayInputStream : public InputStream {
 public:
  explicit ByteArrayInputStream(Ref<const ByteArray> data);
  ByteArrayInputStream(Ref<const ByteArray> data, int offset, int length);
  explicit ByteArrayInputStream(ByteArray data);  // keeps the array itself

  int Read() override;
  int Read(ByteArray& buffer, int offset, int length) override;
  int64_t Skip(int64_t count) override;
  int Available() override { return end_ - position_; }
  bool MarkSupported() override { return true; }
  void Mark() override { mark_ = position_; }
  void Reset() override { position_ = mark_; }

 private:
  Ref<const ByteArray> data_;
  int position_ = 0;
  int mark_ = 0;
  int end_ = 0;
};

}  // namespace brothwick
