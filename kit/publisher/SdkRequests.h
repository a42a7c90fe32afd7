#pragma once

#include "publisher/core/SdkCalls.h"

// What else can be asked of the publisher's SDK.
namespace brothwick::SdkRequests {

// Its own login, which it tells of in a message.
void Login(const Globals& globals);
void ReLogin(const Globals& globals);
void Logout(const Globals& globals);
void QV_SendPhoneCode(const Globals& globals, const std::string& code);

// Its windows.
void OpenUserCenter(const Globals& globals);
void OpenCSUI(const Globals& globals);  // customer service
void QV_SetWeiXinScene(const Globals& globals, int scene);
void QV_ShareOnWeChat(const Globals& globals, const std::string& picture);

// Reminds the player in so many seconds.
void SendLocalNotification(const Globals& globals, int64_t seconds, const std::string& title,
                           const std::string& text);

void QV_GetGoodsList(const Globals& globals);

// News of the player.
struct Role {
  int64_t id = 0;
  std::string name;
  int level = 0;
};
struct Server {
  std::string id, name;
};
struct Standing {
  int society = 0, gold = 0, vipLevel = -1;
};
void TalkingDataCreatRole(const Globals& globals, const Role& role);
void SetPlayerUpLevel(const Globals& globals, const Role& role);
void OnPlayerLogin(const Globals& globals, const Server& server);
void OnPlayerLoginGameServerSucessed(const Globals& globals, const Server& server, const Role& role,
                                     const Standing& standing);

// For its developers.
void GetMacAddress(const Globals& globals);
void AndroidShowLog(const Globals& globals, const std::string& text);
void OnDebugLogError(const Globals& globals, const std::string& text);

}  // namespace brothwick::SdkRequests
