#pragma once

#include "runtime/compat/Text.h"

namespace brothwick {

// The form in which texts stand in the query of an address. Stricter than usual: letters and digits
// are encoded, too, and only "*-._" stay as they are. A space becomes "+".
namespace URLEncoder {
String Encode(StringView text);
// As everybody else expects it: letters, digits and "-._~" stay.
String EncodeUri(StringView text);
}  // namespace URLEncoder

// Reads any percent-encoded text. An incomplete or wrong sequence throws.
namespace URLDecoder {
String Decode(StringView text);
}

}  // namespace brothwick
