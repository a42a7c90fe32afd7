/*
 * Turns requests to the publisher's SDK into calls by name, with their arguments as texts. Each
 * function hands its globals to SdkCalls::Call, and those with several values first join them into
 * one argument. Nothing is returned here, so a caller learns no result from these functions. The
 * names passed on don't always match the functions' own, even in their capitals, and can't be
 * derived from them.
 */
#include "kit/publisher/SdkRequests.h"

namespace brothwick::SdkRequests {

using SdkCalls::Call;
using SdkCalls::Join;

void Login(const Globals& globals) {
  Call(globals, "_QV_Login");
  // The event follows the request, so it says that the login was asked for, not that it succeeded.
  SdkCalls::QV_Event(globals, "opensdklogin");
}

void ReLogin(const Globals& globals) {
  Call(globals, "_QV_ReLogin");
  SdkCalls::QV_Event(globals, "opensdklogin");
}

void Logout(const Globals& globals) { Call(globals, "_QV_Logout"); }

void QV_SendPhoneCode(const Globals& globals, const std::string& code) {
  Call(globals, "_QV_SendPhoneCode", {code});
}

void OpenUserCenter(const Globals& globals) { Call(globals, "_QV_OpenUserCenter"); }
void OpenCSUI(const Globals& globals) { Call(globals, "_OpenCS"); }

void QV_SetWeiXinScene(const Globals& globals, int scene) {
  Call(globals, "_QV_SetWeiXinScene", {std::to_string(scene)});
}

void QV_ShareOnWeChat(const Globals& globals, const std::string& picture) {
  Call(globals, "_QV_ShareOnWechat", {picture});
}

void SendLocalNotification(const Globals& globals, int64_t seconds, const std::string& title,
                           const std::string& text) {
  // One argument holds all three, parted by "@": 60 seconds, "Hi" and "Come back" make "60@Hi@Come
  // back".
  Call(globals, "_LocalPush", {Join({std::to_string(seconds), title, text}, '@')});
}

void QV_GetGoodsList(const Globals& globals) { Call(globals, "_getGoodsList_QV"); }

void TalkingDataCreatRole(const Globals& globals, const Role& role) {
  // The order is number, name, level, as in "7_Ann_3" for role 7 at level 3.
  Call(globals, "_creatRole_Talkingdata",
       {Join({std::to_string(role.id), role.name, std::to_string(role.level)}, '_')});
}

void SetPlayerUpLevel(const Globals& globals, const Role& role) {
  Call(globals, "_OnPlayerUpLevel",
       {Join({std::to_string(role.id), role.name, std::to_string(role.level)}, '_')});
}

void OnPlayerLogin(const Globals& globals, const Server& server) {
  // Here the server's number comes before its name; the longer report below has them the other way
  // round.
  Call(globals, "_OnPlayerLogin", {Join({server.id, server.name}, '_')});
}

void OnPlayerLoginGameServerSucessed(const Globals& globals, const Server& server, const Role& role,
                                     const Standing& standing) {
  // The receiver can tell the seven values only by their places. Role 7 "Ann" on server "s1",
  // "North", with a default standing gives "7_Ann_0_North_s1_0_-1".
  Call(globals, "_OnPlayerLoginGameServerSucessed",
       {Join({std::to_string(role.id), role.name, std::to_string(standing.society), server.name,
              server.id, std::to_string(standing.gold), std::to_string(standing.vipLevel)},
             '_')});
}

void GetMacAddress(const Globals& globals) { Call(globals, "_getAndroidMAC_Address"); }

void AndroidShowLog(const Globals& globals, const std::string& text) {
  Call(globals, "_QV_ShowLog", {text});
}

void OnDebugLogError(const Globals& globals, const std::string& text) {
  Call(globals, "_QV_LogError", {text});
}

}  // namespace brothwick::SdkRequests
