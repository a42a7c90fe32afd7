#pragma once

#include "publisher/core/Globals.h"

// What the publisher's side asks of the SDK. Nothing is asked where there is none.
namespace brothwick::SdkCalls {

void AskIfUseSDKLogin(const Globals& globals);
void QV_OnBackButton(const Globals& globals);
void QV_Event(const Globals& globals, const std::string& name);  // the login has come so far
void DoSDKCallQuit(const Globals& globals);                      // the player wants to leave
void DoCallAD(const Globals& globals, const std::string& channel);

// Lets the player pay for something, as its shop has it.
struct Goods {
  std::string id, name, price, number, registerId;
};
void QV_StartPayment(const Globals& globals, const Goods& goods);

// Who may use a bucket of the cloud, and for how long.
struct CloudKey {
  std::string id, secret, token;
};
void UpLoadScord(const Globals& globals, const CloudKey& key, const std::string& bucket,
                 const std::string& object, int operation, const std::string& content);
void DownLoadScord(const Globals& globals, const CloudKey& key, const std::string& bucket,
                   const std::string& object, const std::string& folder);

// What all of them are made of. Some values travel in one text, with a sign between them.
using Values = std::vector<std::string>;
void Call(const Globals& globals, const char* method, const Values& values = {});
std::string Join(const Values& values, char sign);
// A value that holds the sign itself would make another payment of it, so that one never starts.
void Pay(const Globals& globals, const char* method, const Values& values, char sign);

}  // namespace brothwick::SdkCalls
