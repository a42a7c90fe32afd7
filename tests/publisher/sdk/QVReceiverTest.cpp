/*
 * Feeds SDK messages to QVReceiver and watches three outcomes: the calls it makes back to the SDK,
 * the offers it keeps, and what it does to the session. Messages wait in TestSdk until Frame
 * handles them, and calls gather there until a test takes them. The session side runs against the
 * test server of the base fixture.
 */
#include <gmock/gmock.h>

#include "host/Settings.h"
#include "publisher/sdk/QVReceiver.h"
#include "runtime/config/Config.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class QVReceiverTest : public SessionTest {
 protected:
  // The receiver and the session hold the same globals, so the SDK has to be in place before the
  // first Frame.
  void SetUp() override {
    Config::PRINT = false;
    globals_.sdk = &sdk_;
    globals_.platform.useSDKLogin = true;
  }
  // What the game asks of the SDK when it hears these.
  std::vector<std::string> Hear(std::vector<SdkHost::Message> messages) {
    // Runs one frame and empties the list of calls, so each result holds what was asked since the
    // last Hear, including calls made directly on the receiver.
    sdk_.messages = std::move(messages);
    receiver_.Frame();
    return std::exchange(sdk_.calls, {});
  }

  TestSdk sdk_;
  QVReceiver receiver_{globals_, session_};
};

TEST_F(QVReceiverTest, TellsHowFarTheGameIs) {
  // Finishing twice is announced once.
  EXPECT_THAT(Hear({{"QV_InitFinished"}, {"QV_InitFinished"}}), ElementsAre("_QV_Event opengame"));
  EXPECT_THAT(Hear({{"SetSDKVerison", ""}, {"QV_SetServerListURLStr", "status=1|host=a|host=b"}}),
              IsEmpty());
  EXPECT_EQ(receiver_.GetOffers().serverListUrl, "b");
}

TEST_F(QVReceiverTest, TheServerListMayCloseTheLogin) {
  // A missing status closes the login with "no open", while an empty list leaves it open. A
  // description with a second equals sign is not taken, so the warning stays empty.
  const struct {
    const char *list, *warning;
    bool isAllowed;
  } cases[] = {
      {"status=1", "", true},
      {"", "", true},
      {"status=-1|desp=closed", "closed", false},
      {"host=a", "no open", false},
      {"status=-1|desp=a=b", "", false},
  };
  for (const auto& [list, warning, isAllowed] : cases) {
    // A new receiver for each case keeps an earlier refusal from showing in the next.
    QVReceiver receiver(globals_, session_);
    sdk_.messages = {{"QV_SetServerListURLStr", list}};
    receiver.Frame();
    EXPECT_EQ(receiver.GetOffers().allowsLogin, isAllowed) << list;
    EXPECT_EQ(receiver.GetOffers().loginWarning, warning) << list;
  }
}

TEST_F(QVReceiverTest, ALoginOfTheSdkLogsIn) {
  // The tail of a JSON object: each case puts its own state code in front. The channel is a number
  // here and text in the iOS case, and both must arrive as "7".
  const std::string good =
      R"(,"data":{"validateInfo":"s","channel_id":7,"opcode":"","verifyId":"v","platformname":"p"}})";
  const struct {
    const char* message;
    std::string json;
    bool isLogin;
  } cases[] = {
      {"QV_Login", R"({"state_code":"300")" + good, true},
      {"AndroidLogin", R"({"state_code":600)" + good, true},
      {"AndroidLogin", R"({"state_code":"301")" + good, false},
      {"AndroidLogin", R"({"state_code":"300","data":{"validateInfo":"s"}})", false},
      {"AndroidLogin", R"({"state_code")", false},
      {"IOSLogin", R"({"channelid":"7","data":{"validateInfo":"s"}})", true},
      {"IOSLogin", std::string(100'000, '['), false},
  };
  for (const auto& [message, json, isLogin] : cases) {
    // Puts the channel back to its default "1" and the session back to NotConnect; otherwise a
    // refused login would still show the values of the one before.
    globals_.platform = {.useSDKLogin = true};
    session_.Disconnect();
    // The SDK hears this event for refused and unreadable logins too, so only the state and the
    // channel tell the cases apart.
    EXPECT_THAT(Hear({{message, json}}), ElementsAre("_QV_Event sdkloginsucess")) << json;
    EXPECT_EQ(session_.GetState(), isLogin ? State::Connecting : State::NotConnect) << json;
    EXPECT_EQ(globals_.platform.channelId, isLogin ? "7" : "1") << json;
  }
  Hear({{"QV_Login", R"({"state_code":300)" + good}});
  ASSERT_TRUE(EnterGame());
  Hear({{"QV_SaveScordCallBack", "1|7|digest"}});
  Hear({{"QV_Logout"}});
  EXPECT_FALSE(session_.IsInGame());
}

TEST_F(QVReceiverTest, TellsTheServerOfAnUpload) {
  session_.Login();
  ASSERT_TRUE(EnterGame());
  std::vector<std::string> results;
  // Takes over just the upload notice; for other requests false leaves the answer to the server.
  server_.answerInstead = [&](const Packet& request) {
    if (request.opcode != PacketOpcode::C2GS_OSS_NOTIFY_End_REQ) return false;
    const auto result = request.Read<sg::C2GS_OSS_Notify_End_Req>();
    results.push_back(std::to_string(result.operateId) + " " + std::to_string(result.result) + " " +
                      result.md5);
    return true;
  };
  // The parts are result, operation and digest. "1|7|digest" arrives as operation 7 with result 1;
  // in "2|x|" both numbers become 0; "1|7" lacks the third part and sends nothing.
  Hear({{"QV_SaveScordCallBack", "1|7|digest"},
        {"QV_SaveScordCallBack", "2|x|"},
        {"QV_SaveScordCallBack", "1|7"}});
  Step();
  EXPECT_THAT(results, ElementsAre("7 1 digest", "0 0 "));
}

TEST_F(QVReceiverTest, AsksTheSdkWhetherThePlayerLeaves) {
  EXPECT_FALSE(receiver_.DoSDKCallQuit());
  Hear({{"NeedCallSDKQuit"}});
  EXPECT_TRUE(receiver_.DoSDKCallQuit());
  // The refused attempt asks nothing but clears the wait, so the next one asks again. That makes
  // two calls out of three attempts.
  EXPECT_FALSE(receiver_.DoSDKCallQuit()) << "it has not answered";
  EXPECT_TRUE(receiver_.DoSDKCallQuit());
  EXPECT_THAT(Hear({}), ElementsAre("_Do_SDKCallQuit", "_Do_SDKCallQuit"));
  Hear({{"DoApplicationQuit"}});
  EXPECT_TRUE(host_.HasQuit());
}

TEST_F(QVReceiverTest, KeepsWhatTheSdkOffers) {
  // Sound messages come before broken ones of the same kind, so a broken one that overwrote
  // anything would show below. "device_0", the range "5" and the empty forum address change
  // nothing, while "3-x" keeps its start and ends at -1.
  Hear({{"QV_IfUseSDKLogin", "false_true"},
        {"IOS_setGameSetting", "DEVICE_0_2_1.5"},
        {"IOS_setGameSetting", "device_0"},
        {"SetGameServersRange", "3-x"},
        {"SetGameServersRange", "5"},
        {"ShowWeiChatShare", "1"},
        {"ShowWeiChatShare", "true"},
        {"ShowForun", "https://noodles.example/"},
        {"ShowForun", ""},
        {"Disconnect", "nobody may call everything"}});
  const SdkOffers& offers = receiver_.GetOffers();
  EXPECT_FALSE(offers.usesScript);
  EXPECT_TRUE(offers.showsAdverts);
  EXPECT_EQ(offers.quality, SdkOffers::NORMAL);
  EXPECT_EQ(offers.delay, 1.5F);
  EXPECT_EQ(offers.gameServerStartId, 3);
  EXPECT_EQ(offers.gameServerEndId, -1);
  EXPECT_TRUE(offers.showsShare);
  EXPECT_EQ(offers.forumUrl, "https://noodles.example/");
}

}  // namespace
}  // namespace brothwick
