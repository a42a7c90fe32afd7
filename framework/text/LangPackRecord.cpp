/*
 * Turns the text files of a language pack and of its template into numbered records, and texts
 * back into rows. The template comes first and creates the records with their places and source
 * lines; FillTranslations then adds the lines of a pack only to numbers that are there already.
 * Both remember the record that was named last, so that rows without a number continue it. The
 * order of the rows in a file therefore matters.
 */
#include "framework/text/LangPackRecord.h"

#include <algorithm>
#include <tuple>

#include "framework/io/Storage.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kLineEnd = u"\n";

Vector<String> ReadLines(const ByteArray& file) {
  const String text = StringUtil::Replace(StringUtil::GetString(file.Span()), u"\r", u"");
  return StringUtil::Split(text, kLineEnd, {.trim = false, .skipEmpty = true});
}

// Takes the text before the next comma, and the comma, off the front of the line.
String TakeField(StringView& line) {
  // Without a comma the whole rest is the field and the line ends up empty, so missing fields read
  // as empty ones.
  const size_t end = std::min(line.find(u','), line.size());
  const String field(line.substr(0, end));
  line.remove_prefix(std::min(end + 1, line.size()));
  return field;
}

// Spreadsheets and our own writer put texts in quotes and double the quotes inside.
String Unquote(StringView field) {
  // A lone quote both starts and ends the field, hence the check of the size.
  if (field.size() < 2 || !field.starts_with(u'"') || !field.ends_with(u'"')) return String(field);
  return StringUtil::Replace(field.substr(1, field.size() - 2), u"\"\"", u"\"");
}

String Quote(StringView text) {
  // An empty text gets no quotes, so a further line of a record is written as ,"text" with a bare
  // first column.
  return text.empty() ? u"" : u"\"" + StringUtil::Replace(text, u"\"", u"\"\"") + u"\"";
}

Vector<LangPackRecord::Position> ReadPositions(StringView field) {
  Vector<LangPackRecord::Position> positions;
  for (const String& pair : StringUtil::Split(field, u"&")) {
    const Vector<String> numbers = StringUtil::Split(pair, u"-");
    positions.AddElement(
        {.line = JInteger::ParseInt(numbers[0]), .segment = JInteger::ParseInt(numbers[1])});
  }
  return positions;
}

bool IsDigit(char16_t c) { return c >= u'0' && c <= u'9'; }
bool IsLetter(char16_t c) { return (c >= u'a' && c <= u'z') || (c >= u'A' && c <= u'Z'); }

std::optional<int> FindNumber(StringView text) {
  const auto start = std::ranges::find_if(text, IsDigit);
  return JInteger::TryParseInt({start, std::find_if_not(start, text.end(), IsDigit)});
}

}  // namespace

LangPackRecords ReadTemplate(const ByteArray& file) {
  LangPackRecords records;
  LangPackRecord* current = nullptr;
  for (const String& row : ReadLines(file)) {
    StringView line = row;
    const String number = StringUtil::Trim(TakeField(line));
    const String name = StringUtil::ToLowerCase(TakeField(line));
    const String positions = TakeField(line);
    if (!number.empty()) {
      // Map entries don't move, so the pointer holds while more records are added. A number that
      // comes twice starts its record afresh.
      current = &records[JInteger::ParseInt(number)];
      *current = {.file = name, .positions = ReadPositions(positions)};
    }
    // The text is what remains after three commas, so it may hold commas itself. Rows before the
    // first number are dropped.
    if (current) current->from.AddElement(String(line));
  }
  return records;
}

LangPackRecords LoadTemplate(Language::Number language) {
  const String name =
      u"language_pack_template_" + String(language == Language::JAPANESE ? u"ja" : u"en") + u".txt";
  const auto file = Storage::Read(MEDIA_RESOURCE, name);
  if (!file) throw IOException(u"Language packs need " + name + u", which is missing");
  return ReadTemplate(*file);
}

Vector<int> ListInOrder(const LangPackRecords& records) {
  Vector<int> numbers;
  for (const auto& [number, record] : records) numbers.AddElement(number);
  // False sorts before true, which puts "lib.language" last. Each record needs a position, as the
  // first one is part of its key; equal keys keep the order of the numbers.
  std::ranges::stable_sort(numbers.Span(), {}, [&records](int number) {
    const LangPackRecord& record = records.at(number);
    const LangPackRecord::Position& first = record.positions[0];
    const bool isOwn = record.file == u"lib.language";
    return std::tuple(isOwn, StringView(record.file), first.line, first.segment);
  });
  return numbers;
}

Vector<LangPackRow> ReadLangPackRows(const ByteArray& file) {
  Vector<LangPackRow> rows;
  for (const String& row : ReadLines(file)) {
    StringView line = row;
    const String key = Unquote(TakeField(line));
    rows.AddElement(
        {.key = StringUtil::ToLowerCase(StringUtil::Trim(key)), .value = Unquote(line)});
  }
  return rows;
}

void FillTranslations(const Vector<LangPackRow>& rows, LangPackRecords& records) {
  LangPackRecord* current = nullptr;
  for (const auto& [key, value] : rows) {
    if (const auto number = GetRecordNumber(key)) {
      const auto found = records.find(*number);
      // An unknown number clears the current record, so that its further lines don't end up in the
      // record before it.
      current = found == records.end() ? nullptr : &found->second;
      if (current) current->to.RemoveAllElements();
    } else if (!key.empty()) {
      continue;
    }
    if (!current || current->to.Size() >= LangPackRecord::kMostLines) continue;
    current->to.AddElement(value.substr(0, LangPackRecord::kLongestLine));
  }
}

String WriteLangPackRow(StringView key, StringView value) {
  return Quote(key) + u"," + Quote(value);
}

std::optional<int> GetRecordNumber(StringView key) {
  return key.starts_with(u'#') ? JInteger::TryParseInt(key.substr(1)) : std::nullopt;
}

String FormatRecordNumber(int number) {
  return u"#" + StringUtil::FormatString(JInteger::ToString(number), 5, u'0');
}

LanguagePackInfo ReadLanguagePackInfo(const Vector<LangPackRow>& rows) {
  LanguagePackInfo info;
  for (const auto& [key, value] : rows) {
    // The first row with another key ends the search, even one with an empty key.
    if (!key.starts_with(u'@')) break;
    if (key == u"@title") info.title = value.substr(0, info.kLongestName);
    if (key == u"@author") info.author = value.substr(0, info.kLongestName);
    if (key == u"@scale") info.scale = value;
    if (key == u"@appli") info.appli = FindNumber(value);
    if (key == u"@language") {
      info.code = value;
      // A code like "fr-CA (2)" becomes "fr-CA".
      std::erase_if(info.code, [](char16_t c) { return !IsLetter(c) && c != u'-'; });
    }
  }
  return info;
}

}  // namespace brothwick
