#pragma once

#include <functional>
#include <map>
#include <string>

#include "runtime/compat/Text.h"
#include "tools/server/LocalServer.h"

namespace brothwick {

// All servers that the game may talk to, in one small program. What a script answers stands in a
// table; whoever needs more of them adds a file with his own.
class Servers {
 public:
  struct Call {
    std::map<String, String> query;  // deciphered
    std::string body;

    String Get(StringView name) const;
  };
  using Script = std::function<std::string(const Call&)>;

  // Requests are noted in this file, one a line, as people read them and without the port: two runs
  // of a play leave the same.
  Servers(std::string diary, int64_t now);

  void Add(const std::string& name, Script script);
  // One whose answers say by themselves whether all is well.
  void AddPlain(const std::string& name, Script script) { scripts_[name] = std::move(script); }
  std::string Answer(const host::LocalServer::Request& request);

 private:
  const std::string diary_;
  std::map<std::string, Script> scripts_;
};

}  // namespace brothwick
