/*
 * Builds the addresses of the game server and the portal, fetches answers from them and opens the
 * terms of use. SetHost and SetPortal fill the two addresses kept here, so they have to run before
 * a method that reads them; SetPortal also hands its address to Config.
 */
#include "game/shell/LibServer.h"

#include "framework/app/Canvas.h"
#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "game/forms/MessageBox.h"
#include "runtime/compat/JString.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

String gameServer, portal;

String MakeScoreAddress(const String& script, StringView categories) {
  // The script address must already contain a question mark, since the parameters begin with an
  // ampersand. Category 3 with a score of 1500 ends in "&ver=100&m=3&s=1500&r=0".
  return script + u"&ver=100&m=" + String(categories);
}

}  // namespace

void Lib::SetHost(StringView host) { gameServer = Http::MakeAddress(host); }

void Lib::SetPortal(StringView host) {
  portal = Http::MakeAddress(host);
  Config::Init(portal);
}

ByteArray Lib::ConnectPHP(StringView cgi) {
  const String folder = gameServer + u"/android/gm" + JInteger::ToString(Config::PID) + u"/cgi/";
  return Http::Connect(folder + String(cgi), {}, Http::Check::None);
}

ByteArray Lib::CgiGetScore(StringView categories) {
  return Http::Connect(MakeScoreAddress(Config::URL_GET_SCORE, categories), {}, Http::Check::None);
}

String Lib::CgiRegistScoreURL(int category, int64_t score) {
  return MakeScoreAddress(Config::URL_REGIST_SCORE, JInteger::ToString(category)) + u"&s=" +
         JString::ValueOf(score) + u"&r=0";
}

String Lib::CgiRankingURL(int category, int type, int page) {
  return MakeScoreAddress(Config::URL_RANKING, JInteger::ToString(category)) + u"&r=" +
         JInteger::ToString(type) + u"&p=" + JInteger::ToString(page);
}

String Lib::GetNotesUrl() {
  const StringView folder = Language::Japanese() ? u"/android/policy/" : u"/android/policy/en/";
  return portal + String(folder) + u"app_gm" + JInteger::ToString(Config::PID) + u"_kiyaku.html";
}

void Lib::OpenNotesPage(Ptr<FormBase> opener) {
  // The message needs a form to lie on, so without an opener a failure stays silent.
  if (Canvas::OpenBrowser(GetNotesUrl()) || !opener) return;
  opener->Push(MakeDialog(u"通信に失敗しました"));
}

}  // namespace brothwick
