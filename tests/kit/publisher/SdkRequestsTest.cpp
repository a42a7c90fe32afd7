#include <gmock/gmock.h>

#include "kit/publisher/SdkRequests.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

using namespace SdkRequests;

TEST(SdkRequestsTest, CallTheSdkAsItExpects) {
  const Server server{"9", "Srv"};
  const Role role{100, "Ann", 3};
  const struct {
    std::function<void(const Globals& globals)> ask;
    std::vector<std::string> calls;
  } cases[] = {
      {Login, {"_QV_Login", "_QV_Event opensdklogin"}},
      {ReLogin, {"_QV_ReLogin", "_QV_Event opensdklogin"}},
      {Logout, {"_QV_Logout"}},
      {[](auto& to) { QV_SendPhoneCode(to, "81"); }, {"_QV_SendPhoneCode 81"}},
      {OpenUserCenter, {"_QV_OpenUserCenter"}},
      {OpenCSUI, {"_OpenCS"}},
      {[](auto& to) { QV_SetWeiXinScene(to, -1); }, {"_QV_SetWeiXinScene -1"}},
      {[](auto& to) { QV_ShareOnWeChat(to, "a.png"); }, {"_QV_ShareOnWechat a.png"}},
      {[](auto& to) { SendLocalNotification(to, -5, "T", "M"); }, {"_LocalPush -5@T@M"}},
      {QV_GetGoodsList, {"_getGoodsList_QV"}},
      {[&](auto& to) { TalkingDataCreatRole(to, role); }, {"_creatRole_Talkingdata 100_Ann_3"}},
      {[&](auto& to) { SetPlayerUpLevel(to, role); }, {"_OnPlayerUpLevel 100_Ann_3"}},
      {[&](auto& to) { OnPlayerLogin(to, server); }, {"_OnPlayerLogin 9_Srv"}},
      {[&](auto& to) {
         OnPlayerLoginGameServerSucessed(to, server, role, {0, 250, 2});
       },
       {"_OnPlayerLoginGameServerSucessed 100_Ann_0_Srv_9_250_2"}},
      {GetMacAddress, {"_getAndroidMAC_Address"}},
      {[](auto& to) { AndroidShowLog(to, "a"); }, {"_QV_ShowLog a"}},
      {[](auto& to) { OnDebugLogError(to, "a"); }, {"_QV_LogError a"}},
  };
  TestSdk sdk;
  const Globals globals{.sdk = &sdk, .platform = {.useSDKLogin = true}};
  for (const auto& [ask, calls] : cases) {
    ask(globals);
    EXPECT_EQ(std::exchange(sdk.calls, {}), calls);
    ask({});  // without an SDK nothing happens
  }
}

}  // namespace
}  // namespace brothwick
