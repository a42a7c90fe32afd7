#pragma once

#include <gmock/gmock.h>
#include <map>

#include "online/server/MivraBase.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"
#include "tools/server/LocalServer.h"

namespace brothwick {

// A server that answers as a test wants it, and remembers which scripts were asked, in which order.
class ServerTest : public testing::Test {
 protected:
  using Scripts = std::vector<std::string>;

  MivraBase MakeClient() {
    const String address = FromUtf8(server_.Url(""));
    return MivraBase(
        {.gameServer = address, .backupServer = address, .version = 100, .package = u"b"});
  }
  Scripts TakeAsked() { return std::exchange(asked_, {}); }

  TestHost host_;
  TestApplication app_;
  // Whole replies, by the script's name. Any other script is content.
  std::map<std::string, std::string> replies_{
      {"login.php", "OK\n101\n1700000000000\n1001\n2001\n1"}};
  std::string body_;  // of the last request, without its mark

 private:
  std::string Answer(const host::LocalServer::Request& request) {
    const String address = RequestAddress::DecodeUrl(FromUtf8(request.target));
    const size_t end = std::min(address.find(u"pid=") - 1, address.size());
    const std::string asked = ToUtf8(address.substr(0, end));
    asked_.push_back(asked.substr(asked.rfind('/') + 1));
    body_ = request.body.substr(0, std::max<size_t>(request.body.size(), 4) - 4);
    const auto reply = replies_.find(asked_.back().substr(0, asked_.back().find('?')));
    return reply == replies_.end() ? "OK\n" : reply->second;
  }

  Scripts asked_;
  host::LocalServer server_{[this](const auto& request) { return Answer(request); }};
};

}  // namespace brothwick
