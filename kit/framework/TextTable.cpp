/*
 * Keeps tagged texts in a map by number, and turns it into lines of a file and back. Line breaks
 * are escaped on the way out, since each entry has to stay on one line.
 */
#include "kit/framework/TextTable.h"

#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kFile = u"strtbl.txt";

String Escape(StringView text) { return StringUtil::Replace(text, u"\n", u"\\n"); }
String Unescape(StringView text) { return StringUtil::Replace(text, u"\\n", u"\n"); }

}  // namespace

int TextTable::Regist(StringView text) {
  const Entry entry{tag_, String(text)};
  int free = 0;
  // The map is sorted, so free ends as the lowest unused number: 0, 1 and 3 give 2. The same text
  // under another tag is a different entry.
  for (const auto& [id, known] : entries_) {
    if (known == entry) return id;
    if (id == free) free++;
  }
  entries_[free] = entry;
  return free;
}

std::optional<String> TextTable::Get(int id) const {
  const auto found = entries_.find(id);
  return found == entries_.end() ? std::nullopt : std::optional(found->second.text);
}

void TextTable::Clear() {
  std::erase_if(entries_, [this](const auto& entry) { return entry.second.tag == tag_; });
}

void TextTable::Load(const JarInflater& archive) {
  entries_.clear();
  for (const String& line : archive.GetLines(kFile).value_or(Vector<String>())) {
    // A missing tab gives npos, and adding 1 wraps it to 0, which is tested below. Only the first
    // two tabs separate, so the text may hold more.
    const size_t tag = line.find(u'\t') + 1;
    const size_t text = line.find(u'\t', tag) + 1;
    const auto id = JInteger::TryParseInt(line.substr(0, line.find(u'\t')));
    if (tag == 0 || text == 0 || !id || *id < 0) continue;
    entries_[*id] = {Unescape(line.substr(tag, text - 1 - tag)), Unescape(line.substr(text))};
  }
}

void TextTable::Save() const {
  String lines;
  for (const auto& [id, entry] : entries_) {
    const String text = Escape(entry.tag) + u'\t' + Escape(entry.text);
    StringUtil::Join(lines, u"\n", JInteger::ToString(id) + u'\t' + text);
  }
  Storage::Write(MEDIA_DATAFOLDER, kFile, ByteArray(AsBytes(ToUtf8(lines))));
}

}  // namespace brothwick
