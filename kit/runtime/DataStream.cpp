/*
 * Writes a text as UTF-8 behind its length in bytes, checked first so that a text too long writes
 * nothing.
 */
#include "kit/runtime/DataStream.h"

namespace brothwick {

void DataOutputStream::WriteUTF(StringView text) {
  const std::string bytes = ToUtf8(text);
  if (bytes.size() > 0xFFFF) {
    throw ArgumentException(FromUtf8("A text of " + std::to_string(bytes.size()) +
                                     " bytes is too long for its 16-bit length"));
  }
  WriteShort(static_cast<int>(bytes.size()));
  Write(AsBytes(bytes));
}

}  // namespace brothwick
