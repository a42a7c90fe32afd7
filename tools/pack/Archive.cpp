/*
 * Lays named blocks of bytes end to end behind three numbers and the columns of names, offsets,
 * sizes and flags, all filled in the map's order so that one place in each column belongs to one
 * entry.
 */
#include "tools/pack/Archive.h"

#include "framework/io/StreamUtil.h"

namespace brothwick::pack {

ByteArray MakeArchive(const Entries& entries) {
  ByteArrayOutputStream names, offsets, sizes, content;
  for (const auto& [name, data] : entries) {
    StreamUtil::WriteString(names, name);
    // Taken before the block is written and counted from the beginning of the content, so blocks
    // of 5 and 3 bytes get the offsets 0 and 5.
    StreamUtil::WriteInt(offsets, static_cast<int>(content.Size()));
    StreamUtil::WriteInt(sizes, data.Length());
    StreamUtil::WriteBlock(content, data.Span());
  }
  ByteArrayOutputStream archive;
  StreamUtil::WriteInt(archive, 0);  // not used
  StreamUtil::WriteInt(archive, static_cast<int>(content.Size()));
  StreamUtil::WriteInt(archive, static_cast<int>(entries.size()));
  const ByteArray flags(static_cast<int>(entries.size()));
  for (const ByteArray& part : {names.ToByteArray(), offsets.ToByteArray(), sizes.ToByteArray(),
                                flags, content.ToByteArray()}) {
    archive.Write(part.Span());
  }
  return archive.ToByteArray();
}

}  // namespace brothwick::pack
