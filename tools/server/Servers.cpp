/*
 * Keeps a table from script names to functions and answers requests from it. Answer deciphers the
 * address, splits it into script and parameters, notes it in the diary and calls the script. Some
 * scripts are there from the start; others join through Add or AddPlain, where a later one of the
 * same name replaces the earlier, as AddFriends does with login.php.
 */
#include "tools/server/Servers.h"

#include <fstream>

#include "online/server/RequestAddress.h"
#include "runtime/util/StringUtil.h"
#include "tools/server/Gifts.h"

namespace brothwick {
namespace {

// Each body ends in a mark of four bytes.
std::string TakeMarkOff(const std::string& body) {
  // Raising the size to 4 first keeps the subtraction from going below zero: 10 bytes leave 6, and
  // 2 leave none.
  return body.substr(0, std::max<size_t>(body.size(), 4) - 4);
}

}  // namespace

String Servers::Call::Get(StringView name) const {
  const auto found = query.find(String(name));
  return found == query.end() ? String() : found->second;
}

Servers::Servers(std::string diary, int64_t now) : diary_(std::move(diary)) {
  // Empties the diary of an earlier run.
  std::ofstream(diary_, std::ios::trunc);
  const std::string time = std::to_string(now);
  Add("login.php", [time](const Call&) { return "100\n" + time + "\n1001\n2001\n1"; });
  Add("time.php", [time](const Call&) { return time; });
  Add("version.php", [](const Call&) { return "100"; });
  Add("langpack.php", [](const Call& call) { return call.Get(u"mode") == u"check" ? "1" : ""; });
  AddPlain("getOption", [](const Call&) {
    return R"({"name":"ﾗｰﾒﾝ広場","gid":"25","chid":"1","success":"1",)"
           R"("weburl":"https://noodles.example/","gdchannel":null})";
  });
  AddGifts(*this);
}

void Servers::Add(const std::string& name, Script script) {
  // Puts the line "OK" before what the script returns. One that may refuse has to use AddPlain.
  AddPlain(name, [script = std::move(script)](const Call& call) { return "OK\n" + script(call); });
}

// A script that nobody knows is content with everything.
std::string Servers::Answer(const host::LocalServer::Request& request) {
  const String address = RequestAddress::DecodeUrl(FromUtf8(request.target));
  // Without a question mark this is the end of the address, and no parameters are found.
  const size_t sign = std::min(address.find(u'?'), address.size());
  Call call{.body = TakeMarkOff(request.body)};
  for (const String& parameter : StringUtil::Split(StringView(address).substr(sign), u"&")) {
    const size_t equals = parameter.find(u'=');
    if (equals != String::npos) {
      // The first piece still begins with the question mark: "?mode=time" is stored as mode with
      // the value time. A piece without an equals sign is passed over.
      call.query[StringUtil::Replace(parameter.substr(0, equals), u"?", u"")] =
          parameter.substr(equals + 1);
    }
  }
  std::ofstream(diary_, std::ios::app)
      << ToUtf8(address) << " " << call.body.size() << " bytes" << std::endl;
  // Searches backwards from the question mark, so slashes within parameters don't count.
  // "/a/time.php?x=b/c" leads to time.php.
  const size_t folder = address.rfind(u'/', sign);
  const auto script = scripts_.find(ToUtf8(address.substr(folder + 1, sign - folder - 1)));
  return script == scripts_.end() ? "OK\n" : script->second(call);
}

}  // namespace brothwick
