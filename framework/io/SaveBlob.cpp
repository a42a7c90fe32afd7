/*
 * Packs a list of records into one byte array and unpacks it again: a seven-byte header that ends
 * with the kind, then one length-prefixed block per record until the bytes run out.
 */
#include "framework/io/SaveBlob.h"

#include <algorithm>
#include <array>

#include "framework/io/StreamUtil.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr std::array<uint8_t, 4> kMark = {'s', 'a', 'v', 'e'};
constexpr int kVersion = '0', kPhone = 2;  // of the form, and the kind of device
constexpr size_t kHeader = kMark.size() + 3;

}  // namespace

bool SaveBlob::IsBlob(std::span<const uint8_t> bytes) {
  return bytes.size() >= kHeader && std::ranges::equal(bytes.first(kMark.size()), kMark);
}

SaveBlob SaveBlob::Read(std::span<const uint8_t> bytes) {
  // The length tested in IsBlob also keeps the index and the subspan below in range.
  if (!IsBlob(bytes)) throw IOException(u"These are no saved records");
  // Index 6 holds the kind; the signed cast turns 0xFF back into kAllRecords.
  SaveBlob blob{.kind = static_cast<int8_t>(bytes[kHeader - 1])};
  ByteArrayInputStream in(bytes.subspan(kHeader));
  while (in.Available() > 0) blob.records.AddElement(StreamUtil::ReadBlock(in));
  return blob;
}

ByteArray SaveBlob::ToByteArray() const {
  ByteArrayOutputStream out;
  out.Write(kMark);
  for (const int byte : {kVersion, kPhone, int{kind}}) StreamUtil::WriteByte(out, byte);
  for (const auto& record : records) StreamUtil::WriteBlock(out, record);
  return std::move(out).ToByteArray();
}

}  // namespace brothwick
