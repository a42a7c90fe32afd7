/*
 * Reads and writes blocks of bytes, each behind its length as an int, and strings on top of them.
 * A string is written as a block of UTF-8.
 */
#include "framework/io/StreamUtil.h"

#include "runtime/util/StringUtil.h"

namespace brothwick::StreamUtil {

String ReadString(InputStream& in) { return ReadOptionalString(in).value_or(String()); }

std::optional<String> ReadOptionalString(InputStream& in) {
  const std::optional<ByteArray> bytes = ReadBlock(in);
  if (!bytes) return std::nullopt;
  return StringUtil::GetString(*bytes);
}

void WriteString(OutputStream& out, std::optional<StringView> text) {
  if (!text) return WriteBlock(out, std::nullopt);
  WriteBlock(out, AsBytes(ToUtf8(*text)));
}

std::optional<ByteArray> ReadBlock(InputStream& in) {
  const int length = ReadInt(in);
  // Absent and empty stay apart: -1 has no bytes after it and gives nullopt, while 0 gives an
  // empty block.
  if (length == -1) return std::nullopt;
  return in.ReadBytes(length);
}

void WriteBlock(OutputStream& out, std::optional<std::span<const uint8_t>> block) {
  WriteInt(out, block ? static_cast<int>(block->size()) : -1);
  if (block) out.Write(*block);
}

}  // namespace brothwick::StreamUtil
