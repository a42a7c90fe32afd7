/*
 * Turns the text that a store hands over into an order id, a time and a token, and moves a receipt
 * to and from a save. Both texts pass through Encode on the way out and through Decode on the way
 * back, while the flags and the time are written as they are. Save and Load have to keep the same
 * order of fields, since the archive is read in sequence.
 */
#include "game/player/goods/Receipt.h"

#include "framework/io/CRC64.h"
#include "framework/io/Compressor.h"
#include "framework/io/Encrypter.h"
#include "game/player/goods/PurchaseText.h"
#include "runtime/util/Base64.h"

namespace brothwick {
namespace {

constexpr std::array<uint8_t, 6> kKey = {0x52, 0x61, 0x6D, 0x65, 0x6E, 0x21};  // part of the format

}  // namespace

// Servers are told ids in lists, so these hold no separators.
Purchase Receipt::GetPurchase() const {
  const auto read = [&](StringView key) {
    String value = PurchaseText::Read(text, key).value_or(u"");
    // Control characters and commas are dropped, not replaced: "12,34" becomes "1234".
    std::erase_if(value, [](char16_t c) { return c < u' ' || c == u','; });
    return value;
  };
  Purchase purchase{.orderId = read(u"orderId"),
                    .time = PurchaseText::ReadNumber(text, u"purchaseTime"),
                    .token = read(u"token")};
  if (purchase.token.empty()) purchase.token = read(u"purchaseToken");
  // A subscription without an order id takes its token up to the first dot: "abc.def" gives "abc".
  // With no dot, find returns npos and substr yields the whole token.
  if (purchase.orderId.empty() && type == TYPE_SUBSCRIPTION) {
    purchase.orderId = purchase.token.substr(0, purchase.token.find(u'.'));
  }
  return purchase;
}

void Receipt::Save(SaveArchive& ar) const {
  ar(Encode(productId), Encode(text), state, type, paymentComplete, GetPurchase().time);
}

void Receipt::Load(LoadArchive& ar) {
  const auto product = ar.Read<String>(), purchase = ar.Read<String>();
  ar(state, type, paymentComplete);
  // The number still has to be consumed, or whatever is read next would start at the wrong place.
  ar.Read<int64_t>();  // the text knows the time
  productId = Decode(product).value_or(u"");
  text = Decode(purchase).value_or(u"");
}

String Receipt::Encode(StringView text) {
  const ByteArray packed = Compressor::Compress(AsBytes(ToUtf8(text)));
  ByteArrayOutputStream out;
  // The check value covers the packed bytes before the key is applied, so Decode has to undo the
  // key before it compares.
  out.WriteNumber(CRC64::GetValue(packed.Span()), std::endian::little);
  out.Write(packed.Span());
  ByteArray bytes = std::move(out).ToByteArray();
  Encrypter::Encode(bytes.Span(), kKey);
  return Base64::Encode(bytes.Span());
}

std::optional<String> Receipt::Decode(StringView encoded) {
  std::optional<ByteArray> bytes = Base64::Decode(encoded);
  // Anything shorter than eight bytes can't hold the check value, and subspan below would reach
  // past the end.
  if (!bytes || bytes->Length() < static_cast<int>(sizeof(uint64_t))) return {};
  Encrypter::Decode(bytes->Span(), kKey);
  const std::span<const uint8_t> packed = bytes->Span().subspan(sizeof(uint64_t));
  const auto check = EncodeUtil::FromBytes<uint64_t>(bytes->Span(), std::endian::little);
  if (CRC64::GetValue(packed) != check) return {};
  return FromUtf8(Compressor::Expand(packed).Span());
}

}  // namespace brothwick
