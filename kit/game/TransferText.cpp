#include "kit/game/TransferText.h"

#include <array>

#include "framework/io/CRC64.h"
#include "framework/io/Compressor.h"
#include "framework/io/Encrypter.h"
#include "framework/io/StreamUtil.h"
#include "runtime/util/Base64.h"

namespace brothwick {
namespace {

// Part of the text's form: it keeps players from reading it, and nobody else.
constexpr std::array<uint8_t, 6> kTransferKey = {0x52, 0xA7, 0x1C, 0xE9, 0x36, 0x8B};

}  // namespace

String TransferText::PasswordEncode(std::span<const uint8_t> data) {
  const ByteArray packed = Compressor::Compress(data);
  ByteArrayOutputStream out;
  out.WriteNumber(CRC64::GetValue(packed.Span()), std::endian::little);
  out.Write(packed.Span());
  ByteArray text = out.ToByteArray();
  Encrypter::Encode(text.Span(), kTransferKey);
  return Base64::Encode(text.Span());
}

std::optional<ByteArray> TransferText::PassworDecode(StringView text) {
  std::optional<ByteArray> bytes = Base64::Decode(text);
  if (!bytes || bytes->Length() < static_cast<int>(sizeof(uint64_t))) return std::nullopt;
  Encrypter::Decode(bytes->Span(), kTransferKey);
  ByteArrayInputStream in(bytes->Span());
  const uint64_t check = in.ReadNumber<uint64_t>(std::endian::little);
  const auto packed = bytes->Span().subspan(sizeof check);
  if (CRC64::GetValue(packed) != check) return std::nullopt;
  return Compressor::Expand(packed);
}

}  // namespace brothwick
