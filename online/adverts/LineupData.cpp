#include "online/adverts/LineupData.h"

#include <algorithm>
#include <map>

#include "framework/io/Compressor.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "online/adverts/AppList.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr size_t kLongestText = 200;
constexpr int kGameEnd = 0x7FFF;  // how often each was shown is stored by its number

// Also for names of files and games, which others put behind an address or into a folder.
bool IsPlainName(StringView name) {
  return std::ranges::all_of(name, [](char16_t c) {
    return (c >= u'0' && c <= u'9') || (c >= u'A' && c <= u'Z') || (c >= u'a' && c <= u'z') ||
           c == u'_' || c == u'-' || c == u'.';
  });
}

// A page of the web, or a game in the store. Nothing else is a place to go to.
String FindPage(StringView link, StringView storePage) {
  if (link.starts_with(u"https://") || link.starts_with(u"http://")) return String(link);
  const bool isInStore = !storePage.empty() && !link.empty() && IsPlainName(link);
  return isInStore ? String(storePage) + String(link) : String();
}

// "0,10&77,-1&42,30" is 30 in game 42 and 10 in all others.
int ReadRatio(StringView pairs) {
  std::optional<int> ours, common;
  for (const String& pair : StringUtil::Split(pairs, u"&")) {
    const Vector<String> numbers = StringUtil::Split(pair, u",");
    const int host = JInteger::ParseInt(numbers[0]), ratio = JInteger::ParseInt(numbers[1]);
    if (!common) {
      common = ratio;
    } else if (host == Config::PID && ratio != -1 && !ours) {
      ours = ratio;
    }
  }
  if (!common) throw FormatException(u"An advert without a ratio");
  return ours.value_or(*common);
}

LineupData ReadAdvert(int game, StringView text, StringView storePage) {
  const Vector<String> fields = StringUtil::Split(text, u"@");
  return {.gameId = game,
          .explain = CleanText(fields[0], kLongestText),
          .url = FindPage(fields[1], storePage),
          .banner = u"gm" + JInteger::ToString(game) + fields[2] + u".png",
          .priority = JInteger::ParseInt(fields[3]),
          .ratio = ReadRatio(fields[4])};
}

bool IsShown(const LineupData& advert, const AppList& games) {
  return !advert.explain.empty() && !advert.url.empty() && advert.ratio > 0 &&
         IsPlainName(advert.banner) && advert.gameId != Config::PID &&
         games.IsForPlayer(advert.gameId);
}

}  // namespace

// Each line is a game: its number, then an advert in Japanese, in English and so on. Where a
// language has none at all, those of the one before are shown.
Vector<LineupData> LoadLineupList(const ByteArray& list, const AppList& games,
                                  StringView storePage) {
  std::map<int, Vector<LineupData>> adverts;  // by language
  const ByteArray text = Compressor::Expand(list.Span());
  for (const String& line : StringUtil::Split(FromUtf8(text.Span()), u"\n")) {
    const Vector<String> columns = StringUtil::Split(line, u"\t");
    const int game = JInteger::ParseInt(columns[0]);
    if (game < 0 || game >= kGameEnd)
      throw FormatException(u"No game has the number " + columns[0]);
    for (int language = 0; language < columns.Size() - 1; language++) {
      const LineupData advert = ReadAdvert(game, columns[language + 1], storePage);
      if (IsShown(advert, games)) adverts[language].AddElement(advert);
    }
  }
  int language = Language::Get();
  while (language > 0 && adverts[language].IsEmpty()) language--;
  return adverts[language];
}

}  // namespace brothwick
