/*
 * Turns requests of the publisher's side into named calls to the SDK with a list of texts. They
 * all end in Call, which does nothing without an SDK. A payment goes through Pay first, which
 * packs its values into one text; the other calls hand theirs over one by one.
 */
#include "publisher/core/SdkCalls.h"

#include <algorithm>

#include "runtime/util/Log.h"

namespace brothwick::SdkCalls {

void Call(const Globals& globals, const char* method, const Values& values) {
  if (globals.sdk) globals.sdk->Call(method, values);
}

std::string Join(const Values& values, char sign) {
  std::string text;
  // A sign follows each value and the last sign is dropped: "a" and "b" with '_' become "a_b_",
  // then "a_b". An empty list has nothing to drop, hence the check.
  for (const std::string& value : values) text += value + sign;
  if (!text.empty()) text.pop_back();
  return text;
}

void Pay(const Globals& globals, const char* method, const Values& values, char sign) {
  // With '_' as the sign, goods named "big_chest" would fall apart into two values, so such a
  // payment is logged and goes no further.
  const bool isClear = std::ranges::none_of(
      values, [&](const std::string& value) { return value.find(sign) != value.npos; });
  if (!isClear) return void(Log::Error(u"A payment can't be told to the SDK"));
  Call(globals, method, {Join(values, sign)});
}

void AskIfUseSDKLogin(const Globals& globals) { Call(globals, "_QV_UseSDKLogin"); }
void QV_OnBackButton(const Globals& globals) { Call(globals, "_OnBackButton"); }
void DoSDKCallQuit(const Globals& globals) { Call(globals, "_Do_SDKCallQuit"); }

void QV_Event(const Globals& globals, const std::string& name) {
  if (globals.platform.useSDKLogin) Call(globals, "_QV_Event", {name});
}

void DoCallAD(const Globals& globals, const std::string& channel) {
  Call(globals, "_DoCallAD", {channel});
}

void QV_StartPayment(const Globals& globals, const Goods& goods) {
  if (goods.id.empty()) return;  // no shop has it
  // Once joined, the values are told apart by their order alone.
  Pay(globals, "_stratPayment_QV",
      {goods.id, goods.name, goods.price, goods.number, goods.registerId,
       std::to_string(globals.player.playerId), std::to_string(globals.player.presentServerId)},
      '_');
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
