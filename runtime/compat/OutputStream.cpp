/*
 * Gives collected bytes as text, with U+FFFD for malformed sequences.
 */
#include "runtime/compat/OutputStream.h"

namespace brothwick {

String ByteArrayOutputStream::ToString() const { return FromUtf8(bytes_); }

}  // namespace brothwick
