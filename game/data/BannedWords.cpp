#include "game/data/BannedWords.h"

#include <algorithm>

#include "framework/io/Storage.h"
#include "framework/text/Language.h"
#include "runtime/compat/JCharacter.h"
#include "runtime/compat/StringEx.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr char16_t kWordEnd = u'_';

enum class Script { Other, Latin, Hiragana, Katakana, Kanji };

Script FindScript(char16_t unit) {
  if (unit >= u'ぁ' && unit <= u'ゖ') return Script::Hiragana;
  if (unit >= u'ァ' && unit <= u'ヶ') return Script::Katakana;
  if (unit >= u'一' && unit <= u'鿿') return Script::Kanji;
  return JCharacter::IsLowerCase(unit) ? Script::Latin : Script::Other;
}

// Names and words are compared in this spelling: "死ねRamen" becomes "死_ね_ramen".
String Spell(StringView text) {
  constexpr int kKatakanaAhead = u'ァ' - u'ぁ';
  String spelled;
  Script last = Script::Other;
  for (const char16_t unit : StringEx::Fold(text)) {
    const bool isEnd = unit == u' ' || unit == kWordEnd;
    const Script script = unit == u'ー' ? last : FindScript(unit);  // a long vowel
    const bool isNext = script != std::exchange(last, script) && !spelled.empty();
    if ((isEnd || isNext) && !spelled.ends_with(kWordEnd)) spelled += kWordEnd;
    if (isEnd) continue;
    spelled += script == Script::Katakana && unit != u'ー' ? unit - kKatakanaAhead : unit;
  }
  return spelled;
}

BannedWords LoadBannedWords() {
  const StringView file = Config::REVIEW ? u"banwordstishen.txt" : u"banwords.txt";
  const auto list = Storage::Read(MEDIA_RESOURCE, file);
  return BannedWords(list ? FromUtf8(list->Span()) : String());
}

}  // namespace

BannedWords::BannedWords(StringView list) {
  for (const String& word : StringUtil::Split(list, u"、", {.trim = false})) {
    const String spelled = Spell(word);
    if (spelled.find_first_not_of(kWordEnd) != String::npos) words_.AddElement(spelled);
  }
}

bool BannedWords::IsIn(StringView name) const {
  const String spelled = Spell(kWordEnd + String(name) + kWordEnd);
  return std::ranges::any_of(
      words_, [&](const String& word) { return spelled.find(word) != String::npos; });
}

String BannedWords::FindFault(StringView name) {
  static const BannedWords words = LoadBannedWords();
  return words.IsIn(name) ? Language::LT(u"使用できない言葉が含まれています") : String();
}

}  // namespace brothwick
