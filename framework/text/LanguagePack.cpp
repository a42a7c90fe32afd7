/*
 * Builds a language pack from its file and puts its texts into the game's data files. Load starts
 * from the English template, lays the rows of the packs over it, evaluates formulas and restores
 * position tags. From the finished records it then derives the replacements, sorted by place for
 * each data file, and the two tables of the framework's texts. Convert later applies the
 * replacements to a file's content, using the separators from LoadFormats.
 */
#include "framework/text/LanguagePack.h"

#include <algorithm>

#include "framework/io/Storage.h"
#include "framework/text/BuiltinTexts.h"
#include "framework/text/LangPackFormula.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// A line each: the table's name, and the codes of the characters that end its lines and columns.
TextMap<LanguagePack::Format> LoadFormats() {
  TextMap<LanguagePack::Format> formats;
  const auto file = Storage::Read(MEDIA_RESOURCE, u"language_pack_format.txt");
  // Without the file, Convert falls back on the line feed and tab of a default Format.
  if (!file) return formats;
  for (const String& line : StringUtil::Split(StringUtil::GetString(file->Span()), u"\n")) {
    const Vector<String> fields = StringUtil::Split(line, u",");
    if (fields.Size() < 3) continue;
    // "text,10,9" stands for a line feed and a tab.
    formats[StringUtil::ToLowerCase(fields[0])] = {
        .line = static_cast<char16_t>(JInteger::ParseInt(fields[1])),
        .segment = static_cast<char16_t>(JInteger::ParseInt(fields[2]))};
  }
  return formats;
}

// "fr-CA" from whatever mixture of cases.
String UnifyCode(StringView code) {
  // Without a hyphen the whole code counts as the language and becomes lower case.
  const size_t country = std::min(code.find(u'-'), code.size());
  String result(code);
  for (size_t i = 0; i < result.size(); i++) {
    char16_t& c = result[i];
    if (i < country && c >= u'A' && c <= u'Z') c += u'a' - u'A';
    if (i > country && c >= u'a' && c <= u'z') c -= u'a' - u'A';
  }
  return result;
}

// "text" for "Data/Text.txt".
String GetTableName(StringView file) {
  // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so nothing is cut off.
  file.remove_prefix(file.rfind(u'/') + 1);
  return StringUtil::ToLowerCase(file.substr(0, file.rfind(u'.')));
}

String Join(const Vector<String>& pieces, char16_t separator) {
  String result;
  for (const String& piece : pieces) result += piece + separator;
  // Takes off just the separator added last, so an empty last piece survives: "a" and "" give
  // "a,".
  if (!result.empty()) result.pop_back();
  return result;
}

// The line as the pack gives it, with the position tags of the text that it translates.
String KeepPosition(StringView line, StringView source) {
  // This also cuts the tag off source. The loop below drops the same tag from the line, so that it
  // stands there once; an empty tag must not enter it, as every line starts with one and the loop
  // wouldn't end.
  const StringView position = TakePositionTag(source);
  constexpr StringView kEnd = u"</po>";
  while (!position.empty() && line.starts_with(position)) line.remove_prefix(position.size());
  String result = String(position) + String(line);
  if (source.ends_with(kEnd) && !line.ends_with(kEnd)) result += kEnd;
  return result;
}

// Who has typed an address may have taken any page for a pack.
void CheckGame(const LanguagePackInfo& info) {
  // Has to come first: an absent number also differs from PID and would bring up the message about
  // another application.
  if (!info.appli) {
    throw MivraException(u"This is no language pack", u"このアドレスに\n言語パックはありません");
  }
  if (info.appli != Config::PID) {
    throw MivraException(u"The language packs for different applications.",
                         u"別のアプリの言語パックです");
  }
}

}  // namespace

Ref<const LanguagePack> LanguagePack::Load(const ByteArray& file, const ByteArray* partial) {
  const auto pack = MakeRef<LanguagePack>();
  pack->records_ = LoadTemplate(Language::ENGLISH);
  pack->formats_ = LoadFormats();
  // The partial pack goes first, so that the file's rows are filled in over it. The info comes
  // from the file alone, and that is what CheckGame sees.
  if (partial) pack->ReadRows(ReadLangPackRows(*partial));
  pack->ReadRows(ReadLangPackRows(file));
  CheckGame(pack->info_);
  // Needs the rows of both packs, and comes before the tags, which belong around finished text.
  EvaluateFormulas(pack->records_);
  for (auto& [number, record] : pack->records_) {
    for (String& line : record.to) line = KeepPosition(line, record.from[0]);
  }
  pack->MakeReplacements();
  pack->MakeBuiltinTexts();
  return pack;
}

// Replaces info_ at each call but lets the translations in records_ build up.
void LanguagePack::ReadRows(const Vector<LangPackRow>& rows) {
  info_ = ReadLanguagePackInfo(rows);
  if (info_.code.empty()) info_.code = u"en-US";
  info_.code = UnifyCode(info_.code);
  // Comes after UnifyCode, so that a title taken from the code has its final spelling.
  if (info_.title.empty()) info_.title = info_.code;
  FillTranslations(rows, records_);
}

// "zh-HK" gives "zh-HK", "zh-TW" and "zh"; a code without a hyphen gives itself alone. The
// comparisons rely on the spelling from UnifyCode.
Vector<String> LanguagePack::GetFolders() const {
  const String& code = info_.code;
  Vector<String> folders{code};
  if (code == u"zh-SG") folders.AddElement(u"zh-CN");
  if (code == u"zh-HK" || code == u"zh-MO") folders.AddElement(u"zh-TW");
  const size_t country = code.find(u'-');
  if (country != String::npos) folders.AddElement(code.substr(0, country));
  return folders;
}

void LanguagePack::MakeReplacements() {
  for (const auto& [number, record] : records_) {
    // An untranslated record gets no replacement, so the data file keeps its own text there.
    if (record.to.IsEmpty()) continue;
    for (const auto& [line, segment] : record.positions) {
      // The count is that of the original columns, which may differ from the number of texts. The
      // pointer leads into records_, which must therefore stay as it is from here on.
      replacements_[record.file].AddElement(
          {.line = line, .segment = segment, .count = record.from.Size(), .texts = &record.to});
    }
  }
  // From the last column to the first, so that a replacement that adds or removes columns leaves
  // the places of the others as they are.
  for (auto& [file, replacements] : replacements_) {
    std::ranges::stable_sort(replacements.Span(), [](const Replacement& a, const Replacement& b) {
      return std::pair(a.line, a.segment) > std::pair(b.line, b.segment);
    });
  }
}

ByteArray LanguagePack::Convert(StringView file, ByteArray data) const {
  if (!file.ends_with(u".txt")) return data;
  const auto replacements = replacements_.find(GetTableName(file));
  if (replacements == replacements_.end()) return data;

  const auto format = formats_.find(replacements->first);
  const auto [lineEnd, columnEnd] = format == formats_.end() ? Format() : format->second;
  // Not trimmed, so that blanks at the edges of lines and columns are still there after Join.
  Vector<String> lines = StringUtil::Split(StringUtil::GetString(data.Span()),
                                           StringView(&lineEnd, 1), {.trim = false});
  for (const Replacement& replacement : replacements->second) {
    // A place beyond the end of the file is passed over.
    if (!lines.HasIndex(replacement.line)) continue;
    String& line = lines[replacement.line];
    const Vector<String> columns =
        StringUtil::Split(line, StringView(&columnEnd, 1), {.trim = false});
    // Each replacement splits the line anew and sees what the ones before it, further right, have
    // made of it.
    line = Join(Replace(columns, replacement), columnEnd);
  }
  return ByteArray(AsBytes(ToUtf8(Join(lines, lineEnd))));
}

// Columns a, b, c, d with segment 1, count 2 and the single text X become a, X, d. If the line has
// no column at segment, it comes back unchanged.
Vector<String> LanguagePack::Replace(const Vector<String>& columns, const Replacement& by) {
  Vector<String> result;
  for (int i = 0; i < columns.Size(); i++) {
    if (i == by.segment) {
      for (const String& text : *by.texts) result.AddElement(text);
    }
    if (i < by.segment || i >= by.segment + by.count) result.AddElement(columns[i]);
  }
  return result;
}

// The lines of the framework's texts are those of its messages and then those of its labels.
void LanguagePack::MakeBuiltinTexts() {
  const auto texts = GetBuiltinTexts(), labels = GetBuiltinLabels();
  for (const auto& [number, record] : records_) {
    if (record.file != u"lib.language" || record.to.IsEmpty()) continue;
    for (const auto& position : record.positions) {
      const size_t line = static_cast<size_t>(position.line), label = line - texts.size();
      if (line < texts.size()) {
        systemTexts_.Add(texts[line].source, record.to[0]);
      } else if (label < labels.size()) {
        softLabels_.Add(labels[label].source, record.to[0]);
      }
    }
  }
}

}  // namespace brothwick
