#include "kit/framework/SavedTexts.h"

#include <algorithm>

#include "framework/io/Storage.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kFile = u"translate_table.txt";

bool IsLeftAlone(StringView text) {
  constexpr size_t kLongest = 127;
  return text.size() > kLongest || text.find_first_not_of(u"0123456789") == StringView::npos ||
         text.starts_with(u"http://") || text.starts_with(u"https://") || text.starts_with(u"GPA.");
}

// The text as it stands in a line of the table.
String MakeKey(StringView text) {
  String key = StringUtil::Replace(text, u"\r\n", u"\n");
  key = StringUtil::Replace(StringUtil::Replace(key, u"\n", u"\\n"), u"\t", u"\\t");
  std::erase(key, u'\b');
  return key;
}

}  // namespace

SavedTexts::SavedTexts() {
  std::optional<ByteArray> file = Storage::Read(MEDIA_DATAFOLDER, kFile);
  if (!file) file = Storage::Read(MEDIA_RESOURCE, kFile);
  if (!file) return;
  lines_ = StringUtil::Replace(StringUtil::GetString(file->Span()), u"\r", u"");
  for (const String& line : StringUtil::Split(lines_, u"\n", {.trim = false})) {
    const Vector<String> fields = StringUtil::Split(line, u"\t", {.trim = false});
    if (fields.Size() >= 2) translations_[fields[0]] = fields[1];
  }
}

String SavedTexts::ReadTranslate(StringView text) const {
  if (!TranslateEnable || IsLeftAlone(text)) return String(text);
  const auto found = translations_.find(MakeKey(text));
  if (found == translations_.end()) return String(text);
  return StringUtil::Replace(StringUtil::Replace(found->second, u"\\n", u"\n"), u"\\t", u"\t");
}

void SavedTexts::WriteTranslate(StringView text) {
  if (!TranslateEnable || IsLeftAlone(text)) return;
  const String key = MakeKey(text);
  const bool isKnown = std::ranges::any_of(
      translations_, [&](const auto& entry) { return entry.first == key || entry.second == key; });
  if (isKnown) return;
  Log::Info(JInteger::ToString(static_cast<int>(text.size())) + u":" + key);
  translations_[key] = key;
  if (!lines_.empty() && !lines_.ends_with(u'\n')) lines_ += u'\n';
  lines_ += key + u'\t' + key;
  Storage::Write(MEDIA_DATAFOLDER, kFile, ByteArray(AsBytes(ToUtf8(lines_))));
}

}  // namespace brothwick
