/*
 * Writes and reads places, list lengths and rows of numbers for the templates of the header; each
 * reader must take its values in the order of its writer.
 */
#include "kit/framework/StreamObjects.h"

#include <limits>

#include "runtime/compat/Numbers.h"

namespace brothwick::StreamUtil {

void Deserialize(Vector3D& place, InputStream& in) {
  place.X = ReadFloat(in);
  place.Y = ReadFloat(in);
  place.Z = ReadFloat(in);
}

void Serialize(const Vector3D& place, OutputStream& out) {
  WriteFloat(out, place.X);
  WriteFloat(out, place.Y);
  WriteFloat(out, place.Z);
}

void WriteLength(OutputStream& out, int length, int lengthBytes) {
  // The limit itself is refused: one byte takes lengths up to 126. The -1 of an absent list passes
  // and is written as bytes of all ones.
  const int limit =
      lengthBytes < 4 ? (1 << (8 * lengthBytes - 1)) - 1 : std::numeric_limits<int>::max();
  if (length >= limit) {
    throw ArgumentException(u"StreamUtil.WriteArray : out of range " + JInteger::ToString(length) +
                            u" >= " + JInteger::ToString(limit));
  }
  for (int byte = lengthBytes - 1; byte >= 0; byte--) {
    WriteByte(out, static_cast<int>(int64_t{length} >> (8 * byte)));
  }
}

int64_t ReadLength(InputStream& in, int lengthBytes) {
  // The first byte is read with its sign, so that all ones come back as -1.
  int64_t length = ReadByte(in);
  for (int byte = 1; byte < lengthBytes; byte++) length = length << 8 | ReadUnsignedByte(in);
  if (length < -1) throw IOException(u"A list claims a negative length");
  return length;
}

void WriteDoubleIntArray(OutputStream& out, const std::optional<Vector<Vector<int32_t>>>& rows) {
  WriteBoolean(out, !rows);
  if (rows) WriteArray(out, *rows, 4);
}

}  // namespace brothwick::StreamUtil
