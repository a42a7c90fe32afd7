/*
 * Builds the addresses of score requests and hands back their raw replies. Some go through a
 * ServerClient, the others straight through Http to addresses from Config. Only
 * UpdateScoreFromNetwork reads a reply: it fetches two scores from the portal and passes them to
 * Scores on the UI thread.
 */
#include "kit/online/ScoreRequests.h"

#include "framework/app/IApplication.h"
#include "framework/app/ServerClient.h"
#include "framework/io/Http.h"
#include "game/records/AppData.h"
#include "online/server/Scores.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

ByteArray ScoreRequests::ConnectRegistScore(ServerClient& client, StringView m, StringView s,
                                            StringView r, StringView all) {
  // The parts are joined without anything between them, so MakeQuery has to bring the separators.
  return client.Connect(u"regist_score.php?" + Http::MakeQuery(u"m", m) + Http::MakeQuery(u"s", s) +
                        Http::MakeQuery(u"r", r) + Http::MakeQuery(u"all", all));
}

ByteArray ScoreRequests::ConnectGetScore(ServerClient& client, StringView m) {
  return client.Connect(u"get_score.php?" + Http::MakeQuery(u"m", m));
}

ByteArray ScoreRequests::ConnectRanking(ServerClient& client, StringView m, StringView r,
                                        StringView p) {
  return client.Connect(u"ranking.php?" + Http::MakeQuery(u"m", m) + Http::MakeQuery(u"r", r) +
                        Http::MakeQuery(u"p", p));
}

ByteArray ScoreRequests::CgiGetScore(StringView categories) {
  // The categories go into the address as they are, commas included, so the caller must pass text
  // that fits there.
  return Http::Connect(Config::URL_GET_SCORE + u"&ver=" +
                           JInteger::ToString(AppData::kProgramVersion) + u"&m=" +
                           String(categories),
                       {}, Http::Check::None);
}

Vector<ByteArray> ScoreRequests::PhpDlFile(StringView folder, StringView file) {
  // Folder "a" and file "b" ask for "a/b.dat"; without a folder it is "b.dat", with no slash
  // before it.
  const String path = folder.empty() ? String(file) : String(folder) + u"/" + String(file);
  return Http::ConnectParts(Config::URL_DATA + path + u".dat", {}, Http::Check::None);
}

// Of two lines the second one holds them, in the order asked: "5000,120000". An empty one is 0.
void ScoreRequests::UpdateScoreFromNetwork() {
  // The order asked has to match the values of Scores::Points and Scores::Money, because read uses
  // these as positions in the answer.
  const ByteArray reply = CgiGetScore(u"0,1");
  const Vector<String> scores =
      StringUtil::Split(StringUtil::Split(FromUtf8(reply.Span()), u"\n")[1], u",");
  const auto read = [&](Scores::Category category) {
    // A list that is too short counts like an empty entry: "5000" alone gives 0 for the second
    // score.
    const bool isThere = scores.HasIndex(category) && !scores[category].empty();
    return isThere ? JLong::ParseLong(scores[category]) : 0;
  };
  const int64_t points = read(Scores::Points), money = read(Scores::Money);
  // The request blocks and so belongs on a worker, while the scores are changed on the UI thread.
  IApplication::GetCurrentApp()->RunOnUiThread([&] {
    Scores::TakeOver(Scores::Points, points);
    Scores::TakeOver(Scores::Money, money);
  });
}

}  // namespace brothwick
