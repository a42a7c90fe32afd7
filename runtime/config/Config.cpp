/*
 * Composes the server addresses and maps resource names to their stored form. Init copies PID and
 * APPLI_NAME into the strings, so both need the game's values before it runs; a later change
 * reaches no address.
 */
#include "runtime/config/Config.h"

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

void Config::Init(StringView portalServer) {
  const String product = JInteger::ToString(PID);
  const String folder = String(portalServer) + u"/n8bVy3Lc/gm" + product + u"/";
  // Follows a '?' directly: with PID 25 the ranking address ends in "ranking.php?&pid=25".
  const String query = u"&pid=" + product;
  URL_PACKAGE = folder + String(APPLI_NAME) + u".jar";
  URL_RANKING = folder + u"ranking.php?" + query;
  URL_REGIST_SCORE = folder + u"regist_score.php?" + query;
  URL_GET_SCORE = folder + u"get_score.php?" + query;
  URL_DATA = folder + u"903/";
  URL_SP = folder + u"save.php?" + query;
  URL_FRIEND = portalServer.empty()
                   ? String()
                   : String(portalServer) + u"/friend/?gm=" + product + u"&dl=store";
}

String Config::ConvertExtension(StringView file) {
  return StringUtil::Replace(StringUtil::Replace(file, u".gif", u".png"), u".mld", u".ogg");
}

}  // namespace brothwick
