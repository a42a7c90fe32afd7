#pragma once

#include <optional>
#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Records of RS_SYSTEM on their way to another device: all of them, or one game alone.
struct SaveBlob {
  static constexpr int8_t kAllRecords = -1;                // any number from 0 on is a game alone
  static constexpr StringView kFile = u"HighLevelPlayer";  // in MEDIA_DATAFOLDER: what came last

  int8_t kind = kAllRecords;
  Vector<std::optional<ByteArray>> records;  // in their order; one that is missing is absent

  // Other bytes may be a game as it is stored, without anything around it.
  static bool IsBlob(std::span<const uint8_t> bytes);
  static SaveBlob Read(std::span<const uint8_t> bytes);  // throws unless it is whole

  ByteArray ToByteArray() const;
};

}  // namespace brothwick
