#pragma once

#include <gtest/gtest.h>

#include "host/WebRequest.h"
#include "publisher/net/OssManager.h"
#include "tests/TestHost.h"
#include "tests/publisher/net/Talk.h"
#include "tools/server/LoginServer.h"

namespace brothwick {

// Notes what is asked of it, as "method value value".
class TestSdk : public SdkHost {
 public:
  std::vector<std::string> calls;
  std::vector<Message> messages;  // to be told

  void Call(std::string_view method, const std::vector<std::string>& values) override {
    calls.emplace_back(method);
    for (const std::string& value : values) calls.back() += " " + value;
  }
  std::vector<Message> TakeMessages() override { return std::exchange(messages, {}); }
};

// The publisher's client and a server, both in the test's own hands: a step is a second, and the
// server answers between steps. So every answer has its step.
class SessionTest : public testing::Test {
 protected:
  using State = NetManager::ConnectionState;

  void SetUp() override { session_.Login(); }

  void Step(int seconds = 1) {
    for (; seconds > 0; --seconds) {
      while (session_.GetState() == State::Connecting) {
        session_.Frame();
        server_.Answer();
      }
      session_.FixedStep();
      cloud_.FixedStep();
      server_.Answer();
    }
  }
  // The steps until the player is in the game; none when he isn't after a while.
  std::optional<int> EnterGame(int patience = 100) {
    for (int step = 1; step <= patience; ++step) {
      Step();
      if (session_.IsInGame()) return step;
    }
    return {};
  }

  struct Host : TestHost {
    struct Plugin : host::HostPlugin {
      using HostPlugin::HostPlugin;
      void ShowToast(std::string_view text) override { toast = text; }
      std::string toast;
    } plugin{*this, {}};

    host::NativePlugin& GetPlugin() override { return plugin; }
    host::WebClient& GetWeb() override { return *web_; }

   private:
    std::unique_ptr<host::WebClient> web_ = OpenWebClient(host::Patience::Moment);
  } host_;
  Globals globals_{.login = MakeLogin()};
  LoginServer server_{*globals_.login};
  TestSession session_{globals_};
  OssManager cloud_{globals_, session_};
};

}  // namespace brothwick
