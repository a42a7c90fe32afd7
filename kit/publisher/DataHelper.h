#pragma once

#include <span>

#include "runtime/compat/Text.h"

// More digests are in runtime/util/MD5.h.
namespace brothwick::DataHelper {

String GetMD5HashFromByteArry(std::span<const uint8_t> bytes);  // as Base64
String GetMD5HashFromString(StringView text);                   // in upper case
String HexStringFromByteArray(std::span<const uint8_t> bytes);  // the same

// DES in chained blocks, as hexadecimal digits in upper case. The key has 8 characters and begins
// the chain, too; a weak one throws. For servers that know nothing better.
String Encrypt(StringView text, std::string_view key);

}  // namespace brothwick::DataHelper
