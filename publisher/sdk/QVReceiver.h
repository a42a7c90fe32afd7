#pragma once

#include <functional>
#include <map>

#include "publisher/net/OssManager.h"
#include "publisher/sdk/GameOptions.h"
#include "publisher/sdk/PayOrders.h"
#include "publisher/sdk/ShopListManager.h"

namespace brothwick {

// What else the SDK has told. It is kept for whoever asks; no window of this game does.
struct SdkOffers {
  std::string serverListChannelId, serverListUrl, loginWarning;
  bool hasServerList = false, allowsLogin = true;
  int gameServerStartId = -1, gameServerEndId = -1;

  bool usesScript = true;
  bool showsAdverts = false;  // there are none, so no room is kept for them
  bool showsShare = false, usesLink = false, showsPlayerCenter = false,
       showsCustomerService = false;
  std::string forumUrl;  // empty without a forum
  bool needsMovie = true;
  enum GameQuality { PERFECT, NORMAL, LOW } quality = PERFECT;
  float delay = 0;

  bool isDownLoadDataPrepared = false;  // a copy of a save has arrived from the cloud
};

// Hears what the publisher's SDK says, and does it. Every message that counts stands in one table:
// nothing else can be called from outside.
class QVReceiver {
 public:
  QVReceiver(Globals& globals, GSNetManager& session) : globals_(globals), session_(session) {}

  // Where there is an SDK:
  void Start();
  void Frame();
  void FixedStep();  // once a second

  // The player wants to leave. True: the SDK asks him whether he really does, and says so.
  bool DoSDKCallQuit();

  Event<String, String> siteChanged;  // of the publisher, for players: its name and its page

  // For other editions: nothing in the program calls these.
  const SdkOffers& GetOffers() const { return offers_; }

 private:
  using Handler = std::function<void(QVReceiver& my, const std::string& text)>;
  static const std::map<std::string_view, Handler> kMessages;

  void Receive(const SdkHost::Message& message);

  void QV_InitFinished(const std::string& text);
  void SetSDKVerison(const std::string& version);
  void QV_SetServerListURLStr(const std::string& list);
  void QV_IfUseSDKLogin(const std::string& words);
  void AndroidLogin(const std::string& json);
  void IOSLogin(const std::string& json);
  void CheckGameHttpOptionsCall(const std::string& ids);

  void GetPayOrderIDSucess(const std::string& ids);
  void TQAndroidPaySucess(const std::string& report);
  void TQIOSPaySucess(const std::string& report);
  void ClientPaySucess(const PayOrders::Purchase& purchase);
  void RemindOfPayments();

  void IOS_setGameSetting(const std::string& device);
  void SetGameServersRange(const std::string& range);
  void QV_SaveScordCallBack(const std::string& result);

  Globals& globals_;
  GSNetManager& session_;
  SdkOffers offers_;
  GameOptions options_;
  PayOrders orders_{globals_};
  ShopListManager goods_;
  int secondsSinceReminder_ = 0;
  bool hasOpened_ = false;
  bool callsToQuit_ = false;  // the SDK wants to be asked
  bool isAskedToQuit_ = false;
};

}  // namespace brothwick
