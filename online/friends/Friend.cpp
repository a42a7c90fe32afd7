/*
 * Turns the server's text about players into Friend records. ReadAll cuts it at commas and gives
 * the pieces to Read, which cuts at bars and cleans the name. A record that makes no sense is left
 * out, and the rest still count.
 */
#include "online/friends/Friend.h"

#include <algorithm>

#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "game/data/BannedWords.h"
#include "online/server/RequestAddress.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// The longest name that fits into the panel has narrow letters.
constexpr size_t kLongestName = 24;
constexpr size_t kLongestAnswer = 1 << 20;

}  // namespace

// The mark at its end keeps it from being translated.
String Friend::CleanName(StringView name) {
  // The mark is added after the name was shortened, or the cut could take it off again.
  return BannedWords::GetOwn().Mask(CleanText(name, kLongestName)) + Language::kAsWritten;
}

std::optional<Friend> Friend::Read(StringView record) {
  const Vector<String> fields = StringUtil::Split(record.substr(0, kLongestAnswer), u"|");
  if (fields.IsEmpty() || !IsPlayerId(fields[0])) return {};
  try {
    const auto readNumber = [&](int index, int missing) {
      // A missing field takes its default and a negative number becomes 0: "7|A|3|-5" gives state
      // 3, minutes 0 and updated 0.
      return fields.HasIndex(index) ? std::max(JInteger::ParseInt(fields[index]), 0) : missing;
    };
    return Friend{.id = fields[0],
                  .name = CleanName(fields.HasIndex(1) ? URLDecoder::Decode(fields[1]) : u""),
                  .state = readNumber(2, STATE_APPLY),
                  .minutes = readNumber(3, 0),
                  .updated = readNumber(4, 0)};
  } catch (const Exception&) {
    return {};
  }
}

Vector<Friend> Friend::ReadAll(StringView records) {
  Vector<Friend> players;
  if (records.size() > kLongestAnswer) {  // the last one may be cut
    // Keeps the text up to its last comma within the limit. Without one, rfind gives npos, and
    // npos + 1 is 0, so nothing is left.
    records = records.substr(0, records.substr(0, kLongestAnswer).rfind(u',') + 1);
  }
  for (const String& record : StringUtil::Split(records, u",")) {
    if (const auto player = Read(record)) players.AddElement(*player);
  }
  return players;
}

}  // namespace brothwick
