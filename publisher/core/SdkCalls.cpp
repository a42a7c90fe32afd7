#include "publisher/core/SdkCalls.h"

namespace brothwick::SdkCalls {
namespace {

void Call(const Globals& globals, const char* method, const std::vector<std::string>& values = {}) {
  if (globals.sdk) globals.sdk->Call(method, values);
}

}  // namespace

void AskIfUseSDKLogin(const Globals& globals) { Call(globals, "_QV_UseSDKLogin"); }
void QV_OnBackButton(const Globals& globals) { Call(globals, "_OnBackButton"); }

void QV_Event(const Globals& globals, const std::string& name) {
  if (globals.platform.useSDKLogin) Call(globals, "_QV_Event", {name});
}

void UpLoadScord(const Globals& globals, const CloudKey& key, const std::string& bucket,
                 const std::string& object, int operation, const std::string& content) {
  Call(globals, "UploadScord",
       {key.id, key.secret, key.token, bucket, object, std::to_string(operation), content});
}

void DownLoadScord(const Globals& globals, const CloudKey& key, const std::string& bucket,
                   const std::string& object, const std::string& folder) {
  Call(globals, "DownLoadScord", {key.id, key.secret, key.token, bucket, object, folder});
}

}  // namespace brothwick::SdkCalls
