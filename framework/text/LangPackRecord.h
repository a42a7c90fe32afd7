#pragma once

#include <map>
#include <optional>

#include "framework/text/Language.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// One numbered text of the game: where it stands in the data files, how it reads there, and its
// translation in a language pack. Long texts have several lines.
struct LangPackRecord {
  // A translation has room for this, whatever a pack says. The game's own texts are far shorter.
  static constexpr size_t kLongestLine = 1000;
  static constexpr int kMostLines = 20;

  struct Position {
    int line, segment;
  };

  String file;  // lower case, without extension; "lib.language" stands for the built-in texts
  Vector<Position> positions;
  Vector<String> from;
  Vector<String> to;
};

using LangPackRecords = std::map<int, LangPackRecord>;  // by number

// The list of all texts that a pack can translate, a line each: "12,text,3-0&7-1,Hello". A line
// without a number goes on with the text before it.
LangPackRecords ReadTemplate(const ByteArray& file);
LangPackRecords LoadTemplate(Language::Number language);  // the one that ships with the game
// As a translator reads them best: in the order of the game, where the lines of a talk follow each
// other. Those of the framework come last.
Vector<int> ListInOrder(const LangPackRecords& records);

// A language pack, the work of a translator, is a table of two columns: "@title" and the like at
// the top, then "#00012" and its text, and further lines of that text beneath an empty first
// column.
struct LangPackRow {
  String key;
  String value;
};
Vector<LangPackRow> ReadLangPackRows(const ByteArray& file);
// Gives the records the translations of a pack, in place of what they had. Unknown numbers are
// passed over.
void FillTranslations(const Vector<LangPackRow>& rows, LangPackRecords& records);
String WriteLangPackRow(StringView key, StringView value);

// The number of a row like "#00012"; none for other rows.
std::optional<int> GetRecordNumber(StringView key);
String FormatRecordNumber(int number);

// What the top of a pack says.
struct LanguagePackInfo {
  static constexpr size_t kLongestName = 20;  // in the list of languages

  String title;  // the language's own name
  String author;
  String code;               // like "fr-CA"
  String scale;              // of the font: "85%" or "auto"
  std::optional<int> appli;  // number of the game that it is for
};
LanguagePackInfo ReadLanguagePackInfo(const Vector<LangPackRow>& rows);

}  // namespace brothwick
