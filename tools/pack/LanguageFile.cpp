/*
 * Checks a translator's language pack against the English texts and makes a new pack to start
 * from. CheckLanguage first lets CheckHead read the pack for its title, code and game number, and
 * goes on to the lines only when no mistake is found there. A Checker then takes the lines from
 * top to bottom, remembers the text numbers it has met and throws at the first mistake of a line.
 * CheckLanguage catches that, notes the place and goes on with the next line.
 */
#include "tools/pack/LanguageFile.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "game/shell/Main.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::pack {
namespace {

using Tags = std::set<String>;

// The tags of a text without what stands behind their "=": "0" and "co" for "<0> <co=ff0000>".
Tags FindTags(StringView text) {
  Tags tags;
  // For "<0> <co=ff0000>" the loop stops at 0 and 4 and keeps "0" and "co". Without a ">" the
  // count comes out huge, and substr cuts it off at the end of the text.
  for (size_t start = text.find(u'<'); start != text.npos; start = text.find(u'<', start + 1)) {
    const StringView tag = text.substr(start + 1, text.find(u'>', start) - start - 1);
    // What holds a blank is taken for plain text, as in "1 < 2 and 3 > 2".
    if (tag.find(u' ') == tag.npos) tags.emplace(tag.substr(0, tag.find(u'=')));
  }
  return tags;
}

// Line breaks and colours are the translator's own affair, and places are put back by the game.
bool IsFree(const String& tag) {
  static const Tags kFree{u"br", u"co", u"/co", u"po", u"/po"};
  return kFree.contains(tag);
}

class Checker {
 public:
  explicit Checker(const LangPackRecords& texts) : texts_(texts) {}

  void Check(int number, const std::string& bytes) {
    const String line = FromUtf8(bytes);
    if (ToUtf8(line) != bytes) Fail("this is no UTF-8; save the file as UTF-8");
    if (line.find(u'\t') != line.npos) Fail("a TAB ends the text; write a blank");
    // A quoted text has to end on its own line, because the lines are checked one at a time. A
    // doubled quote counts as two and keeps the number even.
    if (std::ranges::count(line, u'"') % 2 != 0)
      Fail("a quote is missing; write <br> for a new line");
    const Vector<LangPackRow> rows = ReadLangPackRows(ByteArray(AsBytes(bytes)));
    if (rows.IsEmpty()) return;
    const auto& [key, value] = rows[0];
    if (key.starts_with(u'@')) return;
    const auto text = GetRecordNumber(key);
    if (!text) Fail("the number of a text is expected, like \"#00012\"");
    const auto record = texts_.find(*text);
    if (record == texts_.end()) Fail("the game has no text of this number");
    const auto [first, isNew] = lines_.emplace(*text, number);
    if (!isNew) Fail("line " + std::to_string(first->second) + " has this number, too");
    if (!value.starts_with(u'=')) CheckText(value, record->second.from[0]);  // a formula
  }

 private:
  [[noreturn]] static void Fail(const std::string& mistake) { throw std::runtime_error(mistake); }

  // Tags are compared as sets, so their order and number do not matter: for the English "<0> of
  // <1>" the text "<1>: <0>" passes, while "<1>" alone lacks <0>.
  static void CheckText(const String& text, const String& english) {
    if (text.empty() && !english.empty())
      Fail("a text is expected; without the row it stays English");
    const Tags wanted = FindTags(english), found = FindTags(text);
    for (const String& tag : wanted) {
      if (!IsFree(tag) && !found.contains(tag)) Fail("<" + ToUtf8(tag) + "> is missing");
    }
    for (const String& tag : found) {
      if (!IsFree(tag) && !wanted.contains(tag)) Fail("<" + ToUtf8(tag) + "> means nothing here");
    }
  }

  // Only referred to, so the texts must outlive the Checker.
  const LangPackRecords& texts_;
  std::map<int, int> lines_;  // of the numbers
};

// What the first lines must say.
std::string CheckHead(const ByteArray& pack) {
  const Vector<LangPackRow> rows = ReadLangPackRows(pack);
  if (!rows.IsEmpty() && rows[0].key.find(u';') != String::npos) {
    return "commas are expected between the columns, not semicolons";
  }
  const LanguagePackInfo info = ReadLanguagePackInfo(rows);
  if (info.title.empty()) return "the language's name is expected: \"@title\",\"Français\"";
  if (info.code.empty()) return "the language's code is expected: \"@language\",\"fr-FR\"";
  if (info.appli != Main::kNumber) {
    return "the game's number is expected: \"@appli\",\"" + std::to_string(Main::kNumber) + "\"";
  }
  return {};
}

}  // namespace

std::vector<std::string> CheckLanguage(const std::string& file, const ByteArray& pack,
                                       const LangPackRecords& texts) {
  std::vector<std::string> mistakes;
  const auto report = [&](int line, const std::string& mistake) {
    mistakes.push_back(file + ":" + std::to_string(line) + ":1: " + mistake);
  };
  if (const std::string mistake = CheckHead(pack); !mistake.empty()) {
    report(1, mistake);
    return mistakes;
  }
  std::string bytes(pack.begin(), pack.end());
  // Left in place, the mark would stand before the first key and hide its '@' from Check.
  if (bytes.starts_with("\xEF\xBB\xBF")) bytes.erase(0, 3);  // the mark of UTF-8
  std::istringstream lines(bytes);
  Checker checker(texts);
  int number = 0;
  for (std::string line; std::getline(lines, line);) {
    number++;
    try {
      checker.Check(number, line);
    } catch (const std::runtime_error& mistake) {
      report(number, mistake.what());
    }
  }
  return mistakes;
}

std::string MakeNewLanguage(const LangPackRecords& texts) {
  // The head gives the three values that CheckHead asks for.
  String pack = WriteLangPackRow(u"@title", u"English") + u'\n' +
                WriteLangPackRow(u"@language", u"en-GB") + u'\n' +
                WriteLangPackRow(u"@appli", FromUtf8(std::to_string(Main::kNumber))) + u'\n' +
                WriteLangPackRow(u"@author", u"Your Name") + u'\n';
  for (const int number : ListInOrder(texts)) {
    const String& text = texts.at(number).from[0];
    // A text that is empty in English gets no row, as there is nothing to write over.
    if (!text.empty()) pack += WriteLangPackRow(FormatRecordNumber(number), text) + u'\n';
  }
  return ToUtf8(pack);
}

}  // namespace brothwick::pack
