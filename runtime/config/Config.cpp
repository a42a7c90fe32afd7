#include "runtime/config/Config.h"

namespace brothwick {
namespace {

String ReplaceAll(String text, StringView from, StringView to) {
  for (size_t at = text.find(from); at != String::npos; at = text.find(from, at + to.size())) {
    text.replace(at, from.size(), to);
  }
  return text;
}

}  // namespace

void Config::Init(StringView portalServer) {
  const String product = FromUtf8(std::to_string(PID));
  const String folder = String(portalServer) + u"/n8bVy3Lc/gm" + product + u"/";
  const String query = u"&pid=" + product;
  URL_PACKAGE = folder + String(APPLI_NAME) + u".jar";
  URL_RANKING = folder + u"ranking.php?" + query;
  URL_REGIST_SCORE = folder + u"regist_score.php?" + query;
  URL_GET_SCORE = folder + u"get_score.php?" + query;
  URL_DATA = folder + u"903/";
  URL_SP = folder + u"save.php?" + query;
}

String Config::ConvertExtension(StringView file) {
  return ReplaceAll(ReplaceAll(String(file), u".gif", u".png"), u".mld", u".ogg");
}

}  // namespace brothwick
