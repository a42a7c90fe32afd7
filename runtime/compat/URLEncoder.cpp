/*
 * Percent-encodes texts for addresses and decodes them again. Both directions go through UTF-8
 * bytes, so one character may take several sequences: U+3042 is "%E3%81%82". A plus sign in a text
 * is encoded as "%2B" by both encoders, which leaves a bare "+" free to mean a space for Decode.
 */
#include "runtime/compat/URLEncoder.h"

#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

void AddEncoded(String& text, uint8_t byte) {
  text += u'%';
  text += u"0123456789ABCDEF"[byte >> 4];
  text += u"0123456789ABCDEF"[byte & 15];
}

int HexDigit(char digit) {
  if (digit >= '0' && digit <= '9') return digit - '0';
  if (digit >= 'a' && digit <= 'f') return digit - 'a' + 10;
  if (digit >= 'A' && digit <= 'F') return digit - 'A' + 10;
  throw FormatException(u"A percent sign without a hexadecimal number");
}

}  // namespace

String URLEncoder::Encode(StringView text) {
  const std::string bytes = ToUtf8(text);
  String encoded;
  for (const uint8_t byte : AsBytes(bytes)) {
    if (byte == ' ') {
      encoded += u'+';
    } else if (std::string_view("*-._").find(static_cast<char>(byte)) != std::string_view::npos) {
      encoded += byte;
    } else {
      // "A b" comes out as "%41+%62".
      AddEncoded(encoded, byte);
    }
  }
  return encoded;
}

String URLEncoder::EncodeUri(StringView text) {
  const std::string bytes = ToUtf8(text);
  String encoded;
  for (const uint8_t byte : AsBytes(bytes)) {
    const bool isLetter = (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z');
    const bool isDigit = byte >= '0' && byte <= '9';
    // A space isn't among these and becomes "%20".
    if (isLetter || isDigit || StringView(u"-._~").find(byte) != StringView::npos) {
      encoded += byte;
    } else {
      AddEncoded(encoded, byte);
    }
  }
  return encoded;
}

String URLDecoder::Decode(StringView text) {
  const std::string encoded = ToUtf8(text);
  std::string bytes;
  for (size_t i = 0; i < encoded.size(); ++i) {
    if (encoded[i] == '%') {
      // Two digits must follow: in "%4" the index 2 is already past the end.
      if (i + 2 >= encoded.size()) {
        throw ArgumentOutOfRangeException(u"A text ends inside a percent sequence");
      }
      bytes += static_cast<char>(HexDigit(encoded[i + 1]) << 4 | HexDigit(encoded[i + 2]));
      i += 2;
    } else {
      bytes += encoded[i] == '+' ? ' ' : encoded[i];
    }
  }
  // Decoding waits for all bytes, since a character may be spread over several sequences.
  return FromUtf8(bytes);
}

}  // namespace brothwick
