/*
 * Works out what still keeps a locked thing closed and puts it into words. SayWhenOpen answers two
 * flags directly; for the others FindLack searches the events for the one that opens the thing and
 * sums up its unmet conditions in a Lack. ExplainPadlock shows the result.
 */
#include "game/screens/system/Padlock.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/player/EventActions.h"
#include "game/player/Player.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using data::FixEvent;

// As it starts out nothing is lacking, and FindLack takes away from that.
struct Lack {
  int guests = 0;
  bool hasSoup = true, hasRegulars = true;
};

Lack FindLack(const FixEvent& event) {
  const data::GameProgress game = Player::GetInstance().GetProgress();
  Lack lack;
  for (const auto& term : event.FindUnmet(game)) {
    switch ((*term)[0]) {
      case FixEvent::TERM_GUEST_NUM:
        // Every condition has to be met, so the largest gap counts: with 45 guests, conditions of
        // 50 and 80 give 35.
        lack.guests = std::max(lack.guests, (*term)[1] - game.count[COUNT_GUEST_NUM]);
        break;
      case FixEvent::TERM_CREATE_SOUP_NUM: lack.hasSoup = false; break;
      case FixEvent::TERM_REGULAR: lack.hasRegulars = false; break;
      default: break;  // passes by itself, such as an hour
    }
  }
  return lack;
}

// Of several events the next one.
Lack FindLack(std::optional<EventFlag> flag) {
  const auto opens = [&](const Array<int>& action) {
    return flag ? GetOpened(action) == flag : action[0] == FixEvent::EVENT_TYPE_FIND_INVEST;
  };
  std::optional<Lack> next;
  for (const auto& event : DataTables::GetInstance().eventList_) {
    // An event without conditions has nothing to tell.
    if (!event || event->termScript_.Length() == 0) continue;
    if (std::ranges::none_of(event->moveScript_, opens)) continue;
    const Lack lack = FindLack(*event);
    // Fewest missing guests wins, and the first one on a tie. An event that lacks only the soup
    // counts as 0 guests and so goes before one that lacks 12.
    if (!next || lack.guests < next->guests) next = lack;
  }
  return next.value_or(Lack{});
}

}  // namespace

String SayWhenOpen(std::optional<EventFlag> flag) {
  if (flag == FLAG_OPEN_CREATE) return Language::LT(u"最初のお客さんが<br>来たら開きますよ");
  if (flag == FLAG_RANK_BONUS) return Language::LT(u"経営者ランクが<br>上がったら開きますよ");
  const auto [guests, hasSoup, hasRegulars] = FindLack(flag);
  // The order matters: soup and guests together come first, then guests alone, with words of their
  // own for exactly one. Regulars are mentioned only when neither is lacking.
  if (guests > 0 && !hasSoup) {
    return Language::LT(u"お客さんあと<0>人と、<br>手作りスープで開きますよ", guests);
  }
  if (guests == 1) return Language::LT(u"次のお客さんが<br>来たら開きますよ");
  if (guests > 0) return Language::LT(u"お客さんがあと<0>人<br>来たら開きますよ", guests);
  if (!hasSoup) return Language::LT(u"スープを手作りしたら<br>開きますよ");
  if (!hasRegulars) return Language::LT(u"常連さんがふえたら<br>開きますよ");
  return Language::LT(u"もう少しの辛抱です");
}

void ExplainPadlock(std::optional<EventFlag> flag) {
  EventDriver::ExeTutorial(data::EV_LOCK_MENU, {.text = SayWhenOpen(flag)});
}

}  // namespace brothwick
