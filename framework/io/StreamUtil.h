#pragma once

#include <optional>

#include "runtime/compat/InputStream.h"
#include "runtime/compat/OutputStream.h"
#include "runtime/compat/Text.h"

// The one byte form of saves, table rows, archives and server messages: numbers with the most
// significant byte first, texts and blocks behind a 32-bit length, which is -1 for an absent one.
// A stream that ends too early throws an EOFException.
namespace brothwick::StreamUtil {

inline int8_t ReadByte(InputStream& in) { return in.ReadNumber<int8_t>(); }
inline uint8_t ReadUnsignedByte(InputStream& in) { return in.ReadNumber<uint8_t>(); }
inline bool ReadBoolean(InputStream& in) { return ReadByte(in) == 1; }
inline int16_t ReadShort(InputStream& in) { return in.ReadNumber<int16_t>(); }
inline uint16_t ReadUnsignedShort(InputStream& in) { return in.ReadNumber<uint16_t>(); }
inline int32_t ReadInt(InputStream& in) { return in.ReadNumber<int32_t>(); }
inline uint32_t ReadUnsignedInt(InputStream& in) { return in.ReadNumber<uint32_t>(); }
inline int64_t ReadLong(InputStream& in) { return in.ReadNumber<int64_t>(); }

// Of a larger number only the low bits are written.
inline void WriteByte(OutputStream& out, int v) { out.Write(v); }
inline void WriteBoolean(OutputStream& out, bool v) { out.Write(v ? 1 : 0); }
inline void WriteShort(OutputStream& out, int v) { out.WriteNumber(static_cast<int16_t>(v)); }
inline void WriteInt(OutputStream& out, int32_t v) { out.WriteNumber(v); }
inline void WriteLong(OutputStream& out, int64_t v) { out.WriteNumber(v); }

// An absent text reads as an empty one, unless the difference is asked for.
String ReadString(InputStream& in);
std::optional<String> ReadOptionalString(InputStream& in);
void WriteString(OutputStream& out, std::optional<StringView> text);

// A block of bytes with its length in front.
std::optional<ByteArray> ReadBlock(InputStream& in);
void WriteBlock(OutputStream& out, std::optional<std::span<const uint8_t>> block);

}  // namespace brothwick::StreamUtil
