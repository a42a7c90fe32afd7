/*
 * Turns a server's line into a gift, or into nothing if the game can't use it. A tab anywhere
 * marks a talk, and all other lines are read as a product and its name.
 */
#include "game/player/goods/ApplyTask.h"

#include "framework/text/Markup.h"
#include "game/company/PlayerBase.h"
#include "game/data/Talk.h"
#include "game/player/goods/BillingItem.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

std::optional<Gift> ReadTalk(StringView talker, StringView words) {
  // A talker that is no number becomes -1 and fails the check below. Words after a second tab are
  // dropped.
  Gift gift{.talker = JInteger::TryParseInt(talker).value_or(-1),
            .talk = CleanText(words.substr(0, words.find(u'\t')), Gift::kLongestTalk)};
  const bool isKnown = gift.talker >= 0 && gift.talker < data::Talk::TYPE_END;
  return isKnown && !gift.talk.empty() ? std::optional(gift) : std::nullopt;
}

}  // namespace

std::optional<Gift> Gift::Read(StringView line) {
  if (const size_t tab = line.find(u'\t'); tab != line.npos) {
    return ReadTalk(line.substr(0, tab), line.substr(tab + 1));
  }
  // Without a comma both cuts stop at the end of the line: "medal_5" has 7 characters, so the name
  // starts at 7 and is empty.
  const size_t comma = std::min(line.find(u','), line.size());
  const ProductId product(line.substr(0, comma));
  const bool isMedals = product.type == ProductId::MEDAL;
  if (!isMedals || product.value < 1 || product.value > PlayerBase::kMaxMedals) return {};
  return Gift{.medals = product.value,
              .name = CleanText(line.substr(std::min(comma + 1, line.size())), kLongestName)};
}

}  // namespace brothwick
