#include "kit/framework/IntentUtil.h"

#include "framework/io/CRC64.h"
#include "framework/io/Compressor.h"
#include "framework/io/Encrypter.h"
#include "framework/io/StreamUtil.h"
#include "runtime/util/Base64.h"

namespace brothwick {
namespace {

// Part of the format, and the same in both directions.
constexpr std::string_view kKey = "kotteri-shoyu-ramen-ni-ajitama-o-futatsu-yo!";

}  // namespace

String IntentUtil::PackSendData(std::span<const uint8_t> data) {
  const ByteArray packed = Compressor::Compress(data);
  ByteArrayOutputStream out;
  out.WriteNumber(CRC64::GetValue(packed));
  out.Write(packed);
  ByteArray message = out.ToByteArray();
  Encrypter::Encode(message, AsBytes(kKey));
  return Base64::Encode(message);
}

ByteArray IntentUtil::UnpackReceivedData(StringView text) {
  std::optional<ByteArray> message = Base64::Decode(text);
  if (!message) throw IOException(u"Received data is no Base64");
  Encrypter::Decode(*message, AsBytes(kKey));
  ByteArrayInputStream in(message->Span());
  const auto check = in.ReadNumber<uint64_t>();
  const ByteArray packed = in.ReadToEnd();
  if (CRC64::GetValue(packed) != check) throw IOException(u"Received data is damaged");
  return Compressor::Expand(packed);
}

}  // namespace brothwick
