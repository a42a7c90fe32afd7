#include "online/server/Scores.h"

#include "framework/app/IApplication.h"
#include "framework/app/ServerClient.h"
#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "game/records/AppData.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Replies of the portal begin without a status.
ByteArray Ask(const String& script, const String& query) {
  return Http::Connect(script + u"&ver=" + JInteger::ToString(AppData::kProgramVersion) + query, {},
                       Http::Check::None);
}

}  // namespace

ByteArray Scores::CgiGetScore(StringView categories) {
  return Ask(Config::URL_GET_SCORE, u"&m=" + String(categories));
}

ByteArray Scores::CgiRegistScore(Category category, int64_t score) {
  return Ask(Config::URL_REGIST_SCORE,
             u"&m=" + JInteger::ToString(category) + u"&s=" + JLong::ToString(score) + u"&r=0");
}

ByteArray Scores::CgiRanking(Category category, Period period, int page) {
  return Ask(Config::URL_RANKING, u"&m=" + JInteger::ToString(category) + u"&r=" +
                                      JInteger::ToString(period) + u"&p=" +
                                      JInteger::ToString(page));
}

Vector<ByteArray> Scores::PhpDlFile(StringView folder, StringView file) {
  const String path = folder.empty() ? String(file) : String(folder) + u"/" + String(file);
  return Http::ConnectParts(Config::URL_DATA + path + u".dat", {}, Http::Check::None);
}

ByteArray Scores::ConnectRegistScore(ServerClient& client, StringView m, StringView s, StringView r,
                                     StringView all) {
  return client.Connect(u"regist_score.php?" + Http::MakeQuery(u"m", m) + Http::MakeQuery(u"s", s) +
                        Http::MakeQuery(u"r", r) + Http::MakeQuery(u"all", all));
}

ByteArray Scores::ConnectGetScore(ServerClient& client, StringView m) {
  return client.Connect(u"get_score.php?" + Http::MakeQuery(u"m", m));
}

ByteArray Scores::ConnectRanking(ServerClient& client, StringView m, StringView r, StringView p) {
  return client.Connect(u"ranking.php?" + Http::MakeQuery(u"m", m) + Http::MakeQuery(u"r", r) +
                        Http::MakeQuery(u"p", p));
}

// Of two lines the second one holds them, in the order asked: "5000,120000". An empty one is 0.
void Scores::UpdateScoreFromNetwork() {
  const ByteArray reply = CgiGetScore(u"0,1");
  const Vector<String> scores =
      StringUtil::Split(StringUtil::Split(FromUtf8(reply.Span()), u"\n")[1], u",");
  const auto read = [&](Category category) {
    const bool isThere = scores.HasIndex(category) && !scores[category].empty();
    return isThere ? JLong::ParseLong(scores[category]) : 0;
  };
  const int64_t points = read(Points), money = read(Money);
  IApplication::GetCurrentApp()->RunOnUiThread([&] {
    AppData& game = AppData::GetInstance();
    const String name = Language::LT(u"[以前のスコア]");
    game.OfferHighScore(points, name);
    game.OfferMoneyHighScore(money, name);
    game.TrySaveSystem();
  });
}

}  // namespace brothwick
