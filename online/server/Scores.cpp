/*
 * Reports scores to the ranking, asks for its pages and takes a known best score over into the
 * game's own records. Both requests go through Ask, which puts version and category before their
 * own parameters and returns the reply as it came.
 */
#include "online/server/Scores.h"

#include "framework/app/ServerClient.h"
#include "framework/text/Language.h"
#include "game/records/AppData.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

ByteArray Ask(const String& script, Scores::Category category, const String& query) {
  return ServerClient::GetInstance().Connect(script + u"&ver=" +
                                             JInteger::ToString(AppData::kProgramVersion) + u"&m=" +
                                             JInteger::ToString(category) + query);
}

}  // namespace

ByteArray Scores::CgiRegistScore(Category category, int64_t score) {
  return Ask(Config::URL_REGIST_SCORE, category, u"&s=" + JLong::ToString(score) + u"&r=0");
}

ByteArray Scores::CgiRanking(Category category, Period period, int page) {
  // The second week page of points ends in "&m=0&r=1&p=2": the values of the enums go out as they
  // are, so they can't be renumbered.
  return Ask(Config::URL_RANKING, category,
             u"&r=" + JInteger::ToString(period) + u"&p=" + JInteger::ToString(page));
}

void Scores::TakeOver(Category category, int64_t best) {
  AppData& game = AppData::GetInstance();
  const String name = Language::LT(u"[以前のスコア]");
  if (category == Money) {
    game.OfferMoneyHighScore(best, name);
    game.SetMoneyNetHighScore(best);
  } else {
    game.OfferHighScore(best, name);
    game.SetNetHighScore(best);
  }
  // Saves once, after both the high score and the net high score are set.
  game.TrySaveSystem();
}

}  // namespace brothwick
