/*
 * Opens an archive held in memory and hands out its files by name. The constructor reads the
 * tables and the content, checks them and maps each name in lower case to its bytes within
 * content_. Find then tries the language variants in AssetReader's order, and GetData, GetLines
 * and ReadLines all build on it.
 */
#include "framework/io/JarInflater.h"

#include "framework/io/AssetReader.h"
#include "framework/io/StreamUtil.h"
#include "framework/text/Language.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kFlagCompressed = 1;

// What an entry takes in the tables at least: the length of its name, offset, size and flags.
constexpr int kLeastEntrySize = 13;

}  // namespace

JarInflater::JarInflater(const ByteArray& archive) {
  ByteArrayInputStream in(archive.Span());
  StreamUtil::ReadInt(in);  // not used
  const int contentSize = StreamUtil::ReadInt(in);
  const int count = StreamUtil::ReadInt(in);
  // Checked before the arrays are made, so a damaged count can't ask for huge ones: 130 bytes left
  // allow 10 entries at most. Dividing avoids the overflow that count times 13 could cause.
  if (count < 0 || count > in.Available() / kLeastEntrySize) {
    throw IllegalFileException(u"An archive has more entries than bytes");
  }
  Array<String> names(count);
  for (String& name : names) name = StringUtil::ToLowerCase(StreamUtil::ReadString(in));
  Array<int> offsets(count);
  for (int& offset : offsets) offset = StreamUtil::ReadInt(in);
  Array<int> sizes(count);
  for (int& size : sizes) size = StreamUtil::ReadInt(in);
  const ByteArray flags = in.ReadBytes(count);
  // Must be filled before the loop below, for the entries are views into it; it has to stay
  // unchanged as long as they are used.
  content_ = in.ReadBytes(contentSize);

  for (int i = 0; i < count; i++) {
    // A flagged entry of size 0 is let through. The sizes serve this test only; the length comes
    // from the content.
    if ((flags[i] & kFlagCompressed) && sizes[i] > 0) {
      throw IllegalFileException(u"Compressed archives are not supported: " + names[i]);
    }
    entries_[names[i]] = FindContent(offsets[i]);  // of two equal names the later one counts
  }
}

// An entry's bytes stand behind their own length.
JarInflater::Entry JarInflater::FindContent(int offset) const {
  ByteArrayInputStream in(content_.Span());
  // Skip moves less than asked when the content ends first.
  if (offset < 0 || in.Skip(offset) < offset) {
    throw IllegalFileException(u"An archive entry lies outside its archive");
  }
  const int size = StreamUtil::ReadInt(in);
  if (size < 0 || size > in.Available()) {
    throw IllegalFileException(u"An archive entry is longer than its archive");
  }
  // What has been read so far is the start: with 100 bytes of content and offset 10, 86 are left
  // after the length, so the entry begins at 14.
  return content_.Span().subspan(content_.Length() - in.Available(), size);
}

const JarInflater::Entry* JarInflater::Find(StringView name) const {
  for (const String& variant : AssetReader::GetAccessFilesList(name)) {
    const auto found = entries_.find(StringUtil::ToLowerCase(variant));
    if (found != entries_.end()) return &found->second;
  }
  return nullptr;
}

std::optional<ByteArray> JarInflater::GetData(StringView name) const {
  const Entry* const entry = Find(name);
  if (!entry) return {};
  // Works on a copy, so the archive's own bytes stay as they are for the next call.
  return Language::ConvertLanguagePack(name, ByteArray(*entry));
}

// Keeps empty lines, so line numbers match the file, and gives none for a missing file; ReadLines
// skips them and throws instead.
std::optional<Vector<String>> JarInflater::GetLines(StringView name) const {
  const std::optional<ByteArray> text = GetData(name);
  if (!text) return {};
  return StringUtil::LoadStringArray(*text, StringUtil::EmptyLines::Keep);
}

Vector<String> JarInflater::ReadLines(StringView name) const {
  const std::optional<ByteArray> text = GetData(name);
  if (!text) throw IOException(u"The file " + String(name) + u" is missing in its pack");
  return StringUtil::LoadStringArray(*text, StringUtil::EmptyLines::Skip);
}

// Names come in lower case and as stored, language folders included.
Vector<String> JarInflater::GetFiles() const {
  Vector<String> names;
  for (const auto& [name, entry] : entries_) names.AddElement(name);
  return names;
}

}  // namespace brothwick
