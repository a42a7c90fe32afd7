#pragma once

#include "publisher/core/LoginSettings.h"
#include "publisher/core/SdkHost.h"
#include "publisher/core/StoredSettings.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// What the publisher's SDK has told about itself and its player.
struct ThirdPartyPlatform {
  bool useSDKLogin = false;  // else the player is known by his device
  std::string sdkVersion = "v1.0";
  std::string system = "Android";
  std::string platformName = "local";
  std::string channelId = "1", channelIdLong;
  std::string sessionId, verifyId;  // of the login
  std::string deviceToken;          // for notices
  std::string payChannelId;
};

// The player as the publisher's servers know him.
struct BrambyPlayerData {
  int64_t playerId = 0;
  int presentServerId = 0;
};

// What all parts of the publisher's side share. Its texts are UTF-8, as its servers, its SDK and
// its file have them.
struct Globals {
  static constexpr const char* kGameVersion = "1.0.0";  // as the publisher counts

  Ptr<SdkHost> sdk;
  std::optional<LoginSettings> login;
  int gameId = 25;
  ThirdPartyPlatform platform;
  BrambyPlayerData player;
  std::string downloadSkipToUrl;  // of a newer version, once the server demands one
  StoredSettings settings;
};

}  // namespace brothwick
