#pragma once

#include <bit>
#include <cstdint>
#include <span>

#include "runtime/compat/Vector.h"
#include "runtime/util/EncodeUtil.h"

namespace brothwick {

// A source of bytes. The end of the data is an answer, -1, where single bytes or "at most" so many
// are asked for, and an EOFException where a certain number is.
class InputStream {
 public:
  virtual ~InputStream() = default;

  int Read();  // 0 to 255
  // At most as many bytes as the buffer holds; gives their count, or -1 when there was none.
  virtual int Read(std::span<uint8_t> buffer) = 0;
  int Read(ByteArray& buffer, int offset, int length) { return Read(buffer.Span(offset, length)); }

  void ReadFully(std::span<uint8_t> buffer);
  ByteArray ReadBytes(int count);  // takes memory only as bytes really arrive
  ByteArray ReadToEnd();
  template <class T>
  T ReadNumber(std::endian order = std::endian::big);

  virtual int64_t Skip(int64_t count);  // gives how many there were to skip
  virtual int Available() { return 0; }
  virtual void Close() {}

  // For other editions: nothing in the program calls these.
  virtual bool MarkSupported() { return false; }
  virtual void Mark() {}
  virtual void Reset();  // back to the mark
};

// Reads an array in memory.
class ByteArrayInputStream : public InputStream {
 public:
  explicit ByteArrayInputStream(ByteArray data) : data_(std::move(data)), rest_(data_.Span()) {}
  // Looks at the caller's bytes, which must stay; later changes to them are seen.
  explicit ByteArrayInputStream(std::span<const uint8_t> data) : rest_(data) {}
  ByteArrayInputStream(ByteArrayInputStream&&) = default;

  using InputStream::Read;
  int Read(std::span<uint8_t> buffer) override;
  int64_t Skip(int64_t count) override;
  int Available() override { return static_cast<int>(rest_.size()); }

  // For other editions: nothing in the program calls these.
  bool MarkSupported() override { return true; }
  void Mark() override { marked_ = rest_; }
  void Reset() override { rest_ = marked_; }

 private:
  ByteArray data_;
  std::span<const uint8_t> rest_;
  std::span<const uint8_t> marked_ = rest_;
};

template <class T>
T InputStream::ReadNumber(std::endian order) {
  uint8_t bytes[sizeof(T)];
  ReadFully(bytes);
  return EncodeUtil::FromBytes<T>(bytes, order);
}

}  // namespace brothwick
