/*
 * Keeps a three-digit logging number for a script and writes it into that script's addresses in
 * place of the usual 222.
 */
#include "kit/online/LogLevels.h"

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

void LogLevels::SetLogLevel(StringView script, int send, int receive, int query) {
  const auto choose = [](int level, int usual) { return level == kUsual ? usual : level; };
  // With send 1, receive kUsual and query 0 this stores 100 + 20 + 0 = 120.
  levels_[String(script)] = 100 * choose(send, 2) + 10 * choose(receive, 2) + choose(query, 3);
}

String LogLevels::Apply(StringView url) const {
  const StringView path = url.substr(0, url.find(u'?'));
  const StringView file = path.substr(path.rfind(u'/') + 1);
  // Looked up by bare name: "a/login.php?x=1" is found as "login".
  const auto level = levels_.find(file.substr(0, file.rfind(u'.')));
  if (level == levels_.end()) return String(url);
  return StringUtil::Replace(url, u"&log=222", u"&log=" + JInteger::ToString(level->second));
}

}  // namespace brothwick
