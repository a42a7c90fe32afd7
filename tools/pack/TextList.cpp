/*
 * Writes the Japanese and the English texts as two lists whose lines match one to one. ListTexts
 * feeds one Lister with the translation files that are there, then with the built-in texts and
 * labels. The set of used numbers spans all of them, so the order of these calls decides who gets
 * a number that two texts want.
 */
#include "tools/pack/TextList.h"

#include <set>

#include "framework/text/BuiltinTexts.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::pack {
namespace {

class Lister {
 public:
  // A file of translations: a text a line, its English behind a tab.
  void AddFile(const std::string& name, const ByteArray& file) {
    int line = 0;
    for (const String& row : StringUtil::Split(StringUtil::GetString(file.Span()), u"\n")) {
      const Vector<String> columns = StringUtil::Split(row, u"\t", {.trim = false});
      if (columns.Size() > 1) Add(name, {line, 1}, columns[0], columns[1]);
      line++;
    }
  }

  void AddBuiltin(int line, std::span<const BuiltinText> texts) {
    for (const BuiltinText& text : texts) {
      Add("lib.language", {line++, 0}, text.source, text.english);
    }
  }

  const TextLists& GetLists() const { return lists_; }

 private:
  struct Place {
    int line, column;
  };

  void Add(const std::string& file, Place place, StringView japanese, StringView english) {
    // Both lists share one head: MakeNumber uses up a number, so a second call for the same text
    // would give another.
    const std::string head = std::to_string(MakeNumber(file, japanese)) + ',' + file + ',' +
                             std::to_string(place.line) + '-' + std::to_string(place.column) + ',';
    lists_.japanese += head + ToLine(japanese);
    lists_.english += head + ToLine(english);
  }

  static std::string ToLine(StringView text) {
    return ToUtf8(StringUtil::Replace(text, u"\n", u"<br>")) + '\n';
  }

  int MakeNumber(const std::string& file, StringView text) {
    constexpr uint32_t kNumbers = 100'000'000;
    // This is FNV-1a over the file name and the text, with the usual wrap at 32 bits. If the
    // number is taken, the next free one above it is used, as for a text that comes twice in a
    // file.
    uint32_t hash = 2166136261;
    for (const char c : file + ToUtf8(text)) hash = (hash ^ static_cast<uint8_t>(c)) * 16777619;
    int number = static_cast<int>(hash % kNumbers);
    while (!numbers_.insert(number).second) number++;
    return number;
  }

  TextLists lists_;
  std::set<int> numbers_;
};

}  // namespace

TextLists ListTexts(const Entries& tables) {
  Lister lister;
  for (const char* const name : {"text", "softkey"}) {
    const auto file = tables.find(u"English.lproj/" + FromUtf8(name) + u".txt");
    if (file != tables.end()) lister.AddFile(name, file->second);
  }
  lister.AddBuiltin(0, GetBuiltinTexts());
  lister.AddBuiltin(static_cast<int>(GetBuiltinTexts().size()), GetBuiltinLabels());
  return lister.GetLists();
}

}  // namespace brothwick::pack
