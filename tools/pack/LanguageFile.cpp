#include "tools/pack/LanguageFile.h"

#include <iterator>

#include "framework/text/LangPackRecord.h"
#include "game/shell/Main.h"
#include "runtime/util/StringUtil.h"
#include "tools/draw/Line.h"

namespace brothwick::pack {
namespace {

// The key of a further line of the text above is empty.
bool IsKey(StringView key) {
  return key.empty() || key.starts_with(u'@') || GetRecordNumber(key).has_value();
}

}  // namespace

ByteArray CheckLanguage(const std::string& file, std::istream& text) {
  const std::string bytes{std::istreambuf_iterator<char>(text), {}};
  const ByteArray pack(AsBytes(bytes));
  const auto fail = [&file](int line, const std::string& mistake) {
    throw draw::SourceError(file + ":" + std::to_string(line) + ":1: " + mistake);
  };
  const LanguagePackInfo info = ReadLanguagePackInfo(ReadLangPackRows(pack));
  if (info.title.empty()) fail(1, "the language's name is expected: \"@title\",\"Français\"");
  if (info.code.empty()) fail(1, "the language's code is expected: \"@language\",\"fr-FR\"");
  if (info.appli != Main::kNumber) {
    fail(1, "the game's number is expected: \"@appli\",\"" + std::to_string(Main::kNumber) + "\"");
  }
  int number = 0;
  for (const String& line : StringUtil::Split(StringUtil::GetString(pack.Span()), u"\n")) {
    number++;
    for (const LangPackRow& row : ReadLangPackRows(ByteArray(AsBytes(ToUtf8(line))))) {
      if (!IsKey(row.key)) fail(number, "the number of a text is expected, like \"#00012\"");
    }
  }
  return pack;
}

}  // namespace brothwick::pack
