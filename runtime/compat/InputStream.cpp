#include "runtime/compat/InputStream.h"

#include <algorithm>
#include <vector>

namespace brothwick {
namespace {

constexpr int kChunk = 64 * 1024;

[[noreturn]] void ThrowEnd(int64_t requested, int64_t read) {
  throw EOFException(
      FromUtf8("request[" + std::to_string(requested) + "] read[" + std::to_string(read) + "]"));
}

}  // namespace

int InputStream::Read() {
  uint8_t byte;
  return Read(std::span(&byte, 1)) == 1 ? byte : -1;
}

void InputStream::ReadFully(std::span<uint8_t> buffer) {
  size_t read = 0;
  while (read < buffer.size()) {
    const int count = Read(buffer.subspan(read));
    if (count < 0) ThrowEnd(buffer.size(), read);
    read += count;
  }
}

ByteArray InputStream::ReadBytes(int count) {
  if (count < 0) {
    throw IOException(FromUtf8("A block claims a length of " + std::to_string(count)));
  }
  if (count <= std::max(kChunk, Available())) {
    ByteArray bytes(count);
    ReadFully(bytes);
    return bytes;
  }
  std::vector<uint8_t> bytes;
  while (static_cast<int>(bytes.size()) < count) {
    const size_t read = bytes.size();
    bytes.resize(read + std::min(count - static_cast<int>(read), kChunk));
    const int arrived = Read(std::span(bytes).subspan(read));
    if (arrived < 0) ThrowEnd(count, read);
    bytes.resize(read + arrived);
  }
  return ByteArray(std::move(bytes));
}

ByteArray InputStream::ReadToEnd() {
  std::vector<uint8_t> bytes;
  for (int arrived = 0; arrived >= 0;) {
    const size_t read = bytes.size();
    bytes.resize(read + kChunk);
    arrived = Read(std::span(bytes).subspan(read));
    bytes.resize(read + std::max(arrived, 0));
  }
  return ByteArray(std::move(bytes));
}

int64_t InputStream::Skip(int64_t count) {
  int64_t skipped = 0;
  while (skipped < count && Read() >= 0) ++skipped;
  return skipped;
}

void InputStream::Reset() { throw IOException(u"This stream keeps no mark"); }

int ByteArrayInputStream::Read(std::span<uint8_t> buffer) {
  const size_t count = std::min(buffer.size(), rest_.size());
  if (count == 0) return -1;
  std::copy_n(rest_.begin(), count, buffer.begin());
  rest_ = rest_.subspan(count);
  return static_cast<int>(count);
}

int64_t ByteArrayInputStream::Skip(int64_t count) {
  const int64_t skipped = std::clamp<int64_t>(count, 0, rest_.size());
  rest_ = rest_.subspan(skipped);
  return skipped;
}

}  // namespace brothwick
