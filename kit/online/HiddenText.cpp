#include "kit/online/HiddenText.h"

#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/Base64.h"

namespace brothwick {
namespace {

constexpr uint8_t kKey[] = {0x2B, 0x71, 0x1C, 0x5E};

}  // namespace

String HiddenText::Encode(StringView text) {
  if (!Config::DEBUG) return {};
  String numbers;
  size_t place = 0;
  for (const char letter : ToUtf8(Base64::Encode(AsBytes(ToUtf8(text))))) {
    if (place > 0) numbers += u',';
    const auto hidden = static_cast<int8_t>(letter ^ kKey[place++ % std::size(kKey)]);
    numbers += JInteger::ToString(hidden);
  }
  return numbers;
}

String HiddenText::Decode(std::initializer_list<int> numbers) {
  String encoded;
  for (const int number : numbers) {
    encoded += static_cast<uint8_t>(number ^ kKey[encoded.size() % std::size(kKey)]);
  }
  const std::optional<ByteArray> bytes = Base64::Decode(encoded);
  return bytes ? FromUtf8(bytes->Span()) : String();
}

}  // namespace brothwick
