/*
 * Checks the game's texts for Japanese left over after translation into English, and exits with 1
 * if anything was reported. The translation table is loaded first, because both checks judge what
 * TranslateText returns. One Report serves both passes: the source folders fill its captions and
 * the tables in xls.dat are then checked against them, so the code must be read first. The folders
 * are relative to the working directory, and absent ones are skipped.
 */
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <set>
#include <unistd.h>

#include "framework/io/Encrypter.h"
#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "game/records/RecordKey.h"
#include "host/silent/SilentHost.h"
#include "runtime/util/StringUtil.h"
#include "tools/texts/Literals.h"

namespace brothwick::texts {
namespace {

namespace fs = std::filesystem;

// One matching sign is enough, so a mostly English text with a single 0x5E97 in it counts.
// Punctuation such as 0x3001 lies below the first range and does not.
bool IsJapanese(StringView text) {
  return std::ranges::any_of(text, [](char16_t c) {
    const bool isKana = (c >= 0x3041 && c <= 0x30FF) || (c >= 0xFF66 && c <= 0xFF9F);
    return isKana || (c >= 0x4E00 && c <= 0x9FFF);
  });
}

class Report {
 public:
  void CheckCode(const std::string& place, StringView text) {
    // Kept as it stands in the source, before translation, and even if it translates well, since
    // CheckTable needs the full set.
    captions_.emplace(text);
    if (IsJapanese(Language::TranslateText(text))) Add(place, text);
  }
  // Its lessons name buttons, which the code must have.
  void CheckTable(const std::string& place, StringView text) {
    const auto find = [&](StringView caption) {
      if (!captions_.contains(caption)) Add(place, u"no button says " + String(caption));
      return u"";
    };
    // Called for the lookups that find makes; the returned text is dropped. The next call looks up
    // the captions again in the translation, where they may have changed.
    ReplaceCaptions(text, find);
    if (IsJapanese(ReplaceCaptions(Language::TranslateText(text), find))) Add(place, text);
  }
  bool IsComplete() const { return isComplete_; }

 private:
  void Add(const std::string& place, StringView mistake) {
    // Line breaks are written out as \n to keep each complaint on one line.
    std::cout << place << ": " << ToUtf8(StringUtil::Replace(mistake, u"\n", u"\\n")) << '\n';
    isComplete_ = false;
  }

  // The transparent std::less<> lets contains take a StringView without building a String.
  std::set<String, std::less<>> captions_;  // and all other texts of the code
  bool isComplete_ = true;
};

void CheckCode(const fs::path& folder, Report& report) {
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    const fs::path& path = entry.path();
    // Translations are code, too, and languages call themselves by their own names.
    const bool isForeign = path.stem() == "BuiltinTexts" || path.stem() == "LanguageChoice" ||
                           path.stem() == "LanguageTemplate";
    // A stem has no extension, so header and source of these names are both passed over.
    if (!entry.is_regular_file() || isForeign) continue;
    std::ifstream file(path);
    const std::string source{std::istreambuf_iterator<char>(file), {}};
    for (const Literal& literal : FindLiterals(source)) {
      report.CheckCode(path.string() + ":" + std::to_string(literal.line), literal.text);
    }
  }
}

// Every column of a table may hold a text, or several with bars between them, and the dishes on a
// rival's menu are followed by their figures.
void CheckTables(Report& report) {
  const JarInflater archive(*Storage::Read(MEDIA_RESOURCE, u"xls.dat"));
  const Vector<String> tables = archive.GetLines(u"scr.inf").value();
  for (const String& table : tables) {
    // A listed table that yields no lines counts as empty and does not stop the check.
    const Vector<String> rows = archive.GetLines(table).value_or(Vector<String>());
    for (int i = 0; i < rows.Size(); i++) {
      for (const String& column : StringUtil::Split(rows[i], u"\t")) {
        for (const String& text : StringUtil::Split(column, u"|")) {
          // Cuts the figures off at the first ampersand: "Gyoza&300" is checked as "Gyoza".
          // Without one, find gives npos and the whole text stays. Rows are counted from 0.
          report.CheckTable(ToUtf8(table) + " row " + std::to_string(i),
                            text.substr(0, text.find(u'&')));
        }
      }
    }
  }
}

}  // namespace
}  // namespace brothwick::texts

int main() {
  using namespace brothwick;
  // The process id keeps runs at the same time out of each other's data folder, which is removed
  // at the end.
  const std::filesystem::path data =
      std::filesystem::temp_directory_path() / ("brothwick-texts" + std::to_string(getpid()));
  host::SilentHost host({.dataFolder = data, .language = "en", .silent = true});
  Encrypter::SetEncryptionKey(kRecordKey);
  Language::LoadTranslateTable();
  texts::Report report;
  for (const char* folder :
       {"framework", "game", "online", "platform", "publisher", "runtime", "tools/debug"}) {
    if (std::filesystem::exists(folder)) texts::CheckCode(folder, report);
  }
  texts::CheckTables(report);
  std::filesystem::remove_all(data);
  return report.IsComplete() ? 0 : 1;
}
