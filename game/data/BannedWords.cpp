/*
 * Finds and masks banned words in names. The list and the name both go through Spelling, which
 * folds them to one form and marks word ends, so a plain search can compare them. Spelling also
 * keeps, for each unit it writes, the letter it came from, and Mask uses that to turn a match back
 * into places in the name. IsIn is built on Mask, and FindFault asks IsIn of the list that GetOwn
 * holds.
 */
#include "game/data/BannedWords.h"

#include <algorithm>
#include <span>
#include <vector>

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

// Expects folded units, since only lower case counts as Latin. Digits are Other, so "slut1" is
// spelled "slut_1".
Script FindScript(char16_t unit) {
  if (unit >= u'ぁ' && unit <= u'ゖ') return Script::Hiragana;
  if (unit >= u'ァ' && unit <= u'ヶ') return Script::Katakana;
  if (unit >= u'一' && unit <= u'鿿') return Script::Kanji;
  return JCharacter::IsLowerCase(unit) ? Script::Latin : Script::Other;
}

// The first letter, which may have several units: "ｶﾞ".
StringView TakeLetter(StringView& text) {
  // The second half of a surrogate pair, or a voicing mark, stays with the unit before it. The
  // search starts at the second unit, so the text must not be empty.
  const auto belongsToLast = [](char16_t unit) {
    const bool isSecondHalf = (unit & 0xFC00) == 0xDC00;
    return isSecondHalf || StringView(u"\uFF9E\uFF9F\u3099\u309A").find(unit) != StringView::npos;
  };
  const auto end = std::find_if_not(text.begin() + 1, text.end(), belongsToLast);
  const StringView letter = text.substr(0, end - text.begin());
  text.remove_prefix(letter.size());
  return letter;
}

// Names and words are compared in this spelling: "死ねRamen" becomes "死_ね_ramen".
struct Spelling {
  String text;
  std::vector<StringView> letters;  // of the name, for each unit; none where a word ends

  explicit Spelling(StringView name) {
    constexpr int kKatakanaAhead = u'ァ' - u'ぁ';
    Script last = Script::Other;
    while (!name.empty()) {
      const StringView letter = TakeLetter(name);
      // Folding may change the number of units, so each one is stored with the whole letter it
      // came from.
      for (const char16_t unit : StringEx::Fold(letter)) {
        const bool isEnd = unit == u' ' || unit == kWordEnd;
        // It takes the script before it, or "ラーメン" would fall apart at the "ー".
        const Script script = unit == u'ー' ? last : FindScript(unit);  // a long vowel
        // The exchange stands first so that the script is remembered even while the text is still
        // empty.
        const bool isNext = script != std::exchange(last, script) && !text.empty();
        // Several ends in a row become one, so two spaces match a single "_" in the list.
        if ((isEnd || isNext) && !text.ends_with(kWordEnd)) Add(kWordEnd, {});
        if (isEnd) continue;
        // Katakana moves down to hiragana, "ア" to "あ"; "ー" lies outside that range and stays.
        Add(script == Script::Katakana && unit != u'ー' ? unit - kKatakanaAhead : unit, letter);
      }
    }
  }

 private:
  // Keeps both members equally long, as Mask uses a position in one for the other.
  void Add(char16_t unit, StringView letter) {
    text += unit;
    letters.push_back(letter);
  }
};

BannedWords LoadBannedWords() {
  const StringView file = Config::REVIEW ? u"banwordstishen.txt" : u"banwords.txt";
  const auto list = Storage::Read(MEDIA_RESOURCE, file);
  // Without the file the list is empty and no name is refused.
  return BannedWords(list ? FromUtf8(list->Span()) : String());
}

}  // namespace

BannedWords::BannedWords(StringView list) {
  // Spaces are kept because Spelling turns them into word ends.
  for (const String& word : StringUtil::Split(list, u"、", {.trim = false})) {
    const String spelled = Spelling(word).text;
    // A piece without letters would match everywhere and mask nothing.
    if (spelled.find_first_not_of(kWordEnd) != String::npos) words_.AddElement(spelled);
  }
}

bool BannedWords::IsIn(StringView name) const { return Mask(name) != name; }

String BannedWords::Mask(StringView name) const {
  // The added ends let "_slut_" match at the start and end of a name too.
  String masked = kWordEnd + String(name) + kWordEnd;
  // The letters point into this copy, so it must outlive the spelling and stay unchanged while
  // masked is written.
  const String whole = masked;
  const Spelling spelling(whole);
  for (const String& word : words_) {
    // Steps by one unit so that overlapping matches are found: "_a_" occurs twice in "_a_a_".
    for (size_t at = 0; (at = spelling.text.find(word, at)) != String::npos; at++) {
      for (const StringView letter : std::span(spelling.letters).subspan(at, word.size())) {
        // Word ends have no letter and fill nothing. For the rest the place comes from the letter
        // itself, since positions in the spelling shift with each "_" put in.
        const size_t start = letter.empty() ? 0 : letter.data() - whole.data();
        std::fill_n(masked.begin() + start, letter.size(), u'*');
      }
    }
  }
  // Each unit gave one "*", so the length still fits once the two added ends are cut off.
  return masked.substr(1, name.size());
}

const BannedWords& BannedWords::GetOwn() {
  // Read at the first call and then kept.
  static const BannedWords words = LoadBannedWords();
  return words;
}

String BannedWords::FindFault(StringView name) {
  return GetOwn().IsIn(name) ? Language::LT(u"使用できない言葉が含まれています") : String();
}

}  // namespace brothwick
