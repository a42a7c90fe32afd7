#pragma once

#include "publisher/core/Globals.h"

// What the publisher's side asks of the SDK. Nothing is asked where there is none.
namespace brothwick::SdkCalls {

void AskIfUseSDKLogin(const Globals& globals);
void QV_OnBackButton(const Globals& globals);
void QV_Event(const Globals& globals, const std::string& name);  // the login has come so far

// Who may use a bucket of the cloud, and for how long.
struct CloudKey {
  std::string id, secret, token;
};
void UpLoadScord(const Globals& globals, const CloudKey& key, const std::string& bucket,
                 const std::string& object, int operation, const std::string& content);
void DownLoadScord(const Globals& globals, const CloudKey& key, const std::string& bucket,
                   const std::string& object, const std::string& folder);

}  // namespace brothwick::SdkCalls
