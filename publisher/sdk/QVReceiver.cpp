/*
 * Turns the named text messages of the publisher's SDK into changes of state and calls to the
 * session, the orders and the goods. Frame takes the waiting messages and gives each to Receive,
 * which finds its handler in kMessages; afterwards it passes on an answer of the options service.
 * FixedStep counts towards the next reminder of payments. The handlers share globals_ and offers_.
 * Start loads the stored orders and so has to come before the first message about a payment.
 */
#include "publisher/sdk/QVReceiver.h"

#include "framework/app/IApplication.h"
#include "host/Host.h"
#include "publisher/config/StrParser.h"
#include "publisher/net/NetSender.h"
#include "publisher/sdk/SdkTexts.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr int kReminderInterval = 18;  // seconds

}  // namespace

// A handler gets the receiver and the text of the message. It may throw on a text that it can't
// read, as Receive catches that, but what it has set by then stays set. So a handler for several
// values should read them all before it stores the first.
const std::map<std::string_view, QVReceiver::Handler> QVReceiver::kMessages = {
    // The login.
    {"QV_InitFinished", &QVReceiver::QV_InitFinished},
    {"SetSDKVerison", &QVReceiver::SetSDKVerison},
    {"SetPlatformName", [](auto& my, auto& text) { my.globals_.platform.platformName = text; }},
    {"SetChannelIDLong", [](auto& my, auto& text) { my.globals_.platform.channelIdLong = text; }},
    {"SetDeviceToken", [](auto& my, auto& text) { my.globals_.platform.deviceToken = text; }},
    {"QV_SetServerListChannelID",
     [](auto& my, auto& text) {
       // The two ids can part later: a login or CheckGameHttpOptionsCall overwrites the platform's
       // and leaves the one in offers_.
       my.offers_.serverListChannelId = my.globals_.platform.channelId = text;
     }},
    {"QV_SetServerListURLStr", &QVReceiver::QV_SetServerListURLStr},
    {"QV_IfUseSDKLogin", &QVReceiver::QV_IfUseSDKLogin},
    {"AndroidLogin", &QVReceiver::AndroidLogin},
    {"QV_Login", &QVReceiver::AndroidLogin},
    {"IOSLogin", &QVReceiver::IOSLogin},
    {"QV_Logout", [](auto& my, auto&) { my.session_.Disconnect(); }},  // until the next login
    {"AppEnterBackground", [](auto& my, auto&) { my.session_.Disconnect(); }},

    // Payments.
    {"QV_SetPayChannelID", [](auto& my, auto& text) { my.globals_.platform.payChannelId = text; }},
    {"QVGoodsListSuccessed", [](auto& my, auto& text) { my.goods_.QVGoodsListSuccessed(text); }},
    {"GetPayOrderIDSucess", &QVReceiver::GetPayOrderIDSucess},
    {"TQAndroidPaySucess", &QVReceiver::TQAndroidPaySucess},
    {"TQIOSPaySucess", &QVReceiver::TQIOSPaySucess},
    {"FinishPayOrder", [](auto& my, auto& text) { my.orders_.FinishPayOrder(text); }},
    {"QVpaymentSuccessed", [](auto&, auto&) { Log::Warning(u"QVpaymentSuccessed"); }},
    {"QVpaymentFailed", [](auto&, auto&) { Log::Warning(u"QVpaymentFailed"); }},

    // Copies of saves in the cloud.
    {"QV_SaveScordCallBack", &QVReceiver::QV_SaveScordCallBack},
    {"QV_GetScordSuccess", [](auto& my, auto&) { my.offers_.isDownLoadDataPrepared = true; }},
    {"QV_GetScordCallBack",
     [](auto&, auto& text) {
       // A 2 is logged as trouble on this device, with the advice to check the network; any other
       // text is put down to the service.
       Log::Error(text == "2" ? u"oss save faild as 本地异常，请检查网络"
                              : u"oss save service Exception");
     }},

    // The end.
    {"NeedCallSDKQuit", [](auto& my, auto&) { my.callsToQuit_ = true; }},
    {"DoSDKCallQuit", [](auto&, auto&) { IApplication::GetCurrentApp()->Terminate(); }},
    {"DoApplicationQuit", [](auto&, auto&) { host::Host::Get().Quit(); }},

    // What else the SDK offers.
    {"CheckGameHttpOptionsCall", &QVReceiver::CheckGameHttpOptionsCall},
    {"IOS_setGameSetting", &QVReceiver::IOS_setGameSetting},
    {"SetGameServersRange", &QVReceiver::SetGameServersRange},
    {"ShowWeiChatShare",
     [](auto& my, auto& text) {
       // Any other text leaves the choice as it was.
       if (text == "0" || text == "1") my.offers_.showsShare = text == "1";
     }},
    {"ShowUrlLink", [](auto& my, auto&) { my.offers_.usesLink = true; }},
    {"ShowPlayerCenter", [](auto& my, auto&) { my.offers_.showsPlayerCenter = true; }},
    {"ShowCustomerService", [](auto& my, auto&) { my.offers_.showsCustomerService = true; }},
    {"ShowForun",
     [](auto& my, auto& text) {
       // An empty text keeps the address that is known already.
       if (!text.empty()) my.offers_.forumUrl = text;
     }},
    {"QV_SDKNoPlayerMovie", [](auto& my, auto&) { my.offers_.needsMovie = false; }},
};

void QVReceiver::Start() {
  if (!globals_.sdk) return;
  // Comes before the first call to the SDK from here: an order added earlier would rewrite the
  // setting without the stored ones.
  orders_.InitPayOrderDataFromLocalStorage();
  SdkCalls::AskIfUseSDKLogin(globals_);
}

void QVReceiver::Frame() {
  if (!globals_.sdk) return;
  for (const SdkHost::Message& message : globals_.sdk->TakeMessages()) Receive(message);
  const std::optional<GameOptions::Answer> answer = options_.TakeAnswer();
  if (!answer) return;
  // Listeners are told even when both texts are empty, which means that the service names no site.
  siteChanged.Notify(answer->siteName, answer->sitePage);
  if (!answer->adChannel.empty()) SdkCalls::DoCallAD(globals_, answer->adChannel);
}

void QVReceiver::FixedStep() {
  // The comparison is strict: after a reset to 0, steps 1 to 18 pass quietly and the 19th reminds.
  if (globals_.sdk && ++secondsSinceReminder_ > kReminderInterval) RemindOfPayments();
}

void QVReceiver::RemindOfPayments() {
  secondsSinceReminder_ = 0;
  orders_.RetryToGetPayItem();
}

// Whoever has to ask a second time got no answer: then the game itself asks the player.
bool QVReceiver::DoSDKCallQuit() {
  // While the SDK wants to be called, the flag flips each time: the first call gives true and asks
  // the SDK, the second gives false, the third asks the SDK again. Before NeedCallSDKQuit has
  // come, the result is false.
  isAskedToQuit_ = callsToQuit_ && !isAskedToQuit_;
  if (isAskedToQuit_) SdkCalls::DoSDKCallQuit(globals_);
  return isAskedToQuit_;
}

// A text may hold what only the player should know, so none is logged.
void QVReceiver::Receive(const SdkHost::Message& message) {
  const auto found = kMessages.find(message.name);
  if (found == kMessages.end()) return;
  // Too few parts or a missing JSON field throw. Catching here, inside the loop of Frame, loses
  // this one message and lets the rest of the queue go on.
  try {
    found->second(*this, message.text);
  } catch (const std::exception&) {
    Log::Warning(u"The SDK's message " + FromUtf8(message.name) + u" makes no sense");
  }
}

void QVReceiver::QV_InitFinished(const std::string&) {
  // The exchange returns the old value, so only the first of these messages reports the opening.
  if (!std::exchange(hasOpened_, true)) SdkCalls::QV_Event(globals_, "opengame");
}

// Without a version the player logs in by his device.
void QVReceiver::SetSDKVerison(const std::string& version) {
  globals_.platform.useSDKLogin = !version.empty();
  if (!version.empty()) globals_.platform.sdkVersion = version;
}

// "status=1|host=name", or "status=-1|desp=why".
void QVReceiver::QV_SetServerListURLStr(const std::string& list) {
  std::map<std::string, std::string> values;
  for (const std::string& pair : SdkTexts::Split(list, '|')) {
    const std::vector<std::string> parts = SdkTexts::Split(pair, '=');
    // A piece that doesn't split into exactly two parts is left out. A key that is missing later
    // reads as an empty text.
    if (parts.size() == 2) values[parts[0]] = parts[1];
  }
  const std::string status = values["status"];
  // A status of 1 allows the login, and so does an empty list, which leaves the address as it was.
  // A status of -1 refuses it with the SDK's reason; a text with any other status, or with none,
  // refuses it with "no open".
  offers_.allowsLogin = status == "1" || (status != "-1" && list.empty());
  if (status == "1") {
    offers_.serverListUrl = values["host"];
    SdkCalls::QV_Event(globals_, "gatewayok");
  } else if (!offers_.allowsLogin) {
    offers_.loginWarning = status == "-1" ? values["desp"] : "no open";
  }
  // Set after a refusal, too: it says that the SDK has answered, not that there is an address.
  offers_.hasServerList = true;
}

void QVReceiver::QV_IfUseSDKLogin(const std::string& words) {
  const std::vector<std::string> parts = SdkTexts::Split(words, '_');
  offers_.usesScript = parts[0] == "true";
  // "true_false" turns the script on and the adverts off; "true" alone leaves the adverts as they
  // were.
  if (parts.size() > 1) offers_.showsAdverts = parts[1] == "true";
}

void QVReceiver::AndroidLogin(const std::string& json) {
  SdkCalls::QV_Event(globals_, "sdkloginsucess");
  const auto values = SdkTexts::ReadJson(json);
  const std::string state = values.at("/state_code");
  // The fields go into a copy, because any of the lookups may throw: a login that lacks one then
  // leaves the platform whole, not half old and half new.
  ThirdPartyPlatform platform = globals_.platform;
  platform.sessionId = values.at("/data/validateInfo");
  platform.channelId = values.at("/data/channel_id");
  platform.verifyId = values.at("/data/verifyId");
  platform.platformName = values.at("/data/platformname");
  values.at("/data/opcode");  // says nothing, but a login without it is none
  // Only these two states take over the copy and log in. Any other drops it and clears the session
  // id alone.
  if (state == "300" || state == "600") {
    globals_.platform = platform;
    session_.Login();
  } else {
    globals_.platform.sessionId.clear();
    Log::Warning(u"The SDK refuses the login: " + FromUtf8(state));
  }
}

void QVReceiver::IOSLogin(const std::string& json) {
  SdkCalls::QV_Event(globals_, "sdkloginsucess");
  const auto values = SdkTexts::ReadJson(json);
  // The channel is looked up before anything is stored, and a missing validateInfo throws before
  // its assignment, so a login that lacks either leaves the platform as it was.
  const std::string channel = values.at("/channelid");
  globals_.platform.sessionId = values.at("/data/validateInfo");
  globals_.platform.channelId = channel;
  session_.Login();
}

// "game|channel".
void QVReceiver::CheckGameHttpOptionsCall(const std::string& ids) {
  const std::vector<std::string> parts = SdkTexts::Split(ids, '|');
  globals_.gameId = StrParser::ParseDecInt(parts[0], -1);
  globals_.platform.channelId = parts.at(1);
  // The answer comes later: Frame picks it up and notifies siteChanged.
  options_.Ask(globals_.platform.channelId, globals_.gameId);
}

// "order\tproduct": the SDK has a number for what the player wants to buy, and he can pay.
void QVReceiver::GetPayOrderIDSucess(const std::string& ids) {
  const std::vector<std::string> parts = SdkTexts::Split(ids, '\t');
  // The order is stored before the payment opens, so that the shop's report finds it, even after a
  // restart. For an order that is already paid no second payment starts. A missing product throws
  // before anything is added, which also makes parts[1] below a valid index.
  if (!orders_.AddPayOrder(parts[0], parts.at(1))) return;
  const Ptr<const ShopListInfo> goods = goods_.Find(parts[1]);
  if (!goods) return;
  SdkCalls::QV_StartPayment(globals_,
                            {goods->id, goods->name, goods->price, goods->number, parts[1]});
}

// "channel\tproduct\tpackage\ttoken\tsignature".
void QVReceiver::TQAndroidPaySucess(const std::string& report) {
  const std::vector<std::string> parts = SdkTexts::Split(report, '\t');
  // The channel in parts[0] is not used, as the order holds the one it was made with. A report
  // with fewer than five parts throws before any order is touched.
  ClientPaySucess({.productId = parts.at(1),
                   .packageName = parts.at(2),
                   .token = parts.at(3),
                   .signature = parts.at(4),
                   .shop = PayOrders::Purchase::kAndroid});
}

// "product[…[receipt".
void QVReceiver::TQIOSPaySucess(const std::string& report) {
  const std::vector<std::string> parts = SdkTexts::Split(report, '[');
  // The middle part is passed over: "p[x[r" gives the product p and the receipt r.
  ClientPaySucess(
      {.productId = parts[0], .receipt = parts.at(2), .shop = PayOrders::Purchase::kIos});
}

void QVReceiver::ClientPaySucess(const PayOrders::Purchase& purchase) {
  // A report that is accepted brings the reminder at once and starts its count anew. Repeats are
  // accepted as well, so they do the same.
  if (orders_.ClientPaySucess(purchase)) RemindOfPayments();
}

// "device_flag_level_delay". The game keeps its own frame rate.
void QVReceiver::IOS_setGameSetting(const std::string& device) {
  const std::vector<std::string> parts = SdkTexts::Split(device, '_');
  const int level = StrParser::ParseDecInt(parts.at(2), 0);
  // Levels run against the enum: 1 becomes 2, 2 becomes 1 and 3 becomes 0. Any other level leaves
  // the quality alone.
  if (level >= 1 && level <= 3) offers_.quality = SdkOffers::GameQuality(3 - level);
  if (parts.size() > 3) offers_.delay = JFloat::ParseFloat(FromUtf8(parts[3]));
}

// "first-last".
void QVReceiver::SetGameServersRange(const std::string& range) {
  const std::vector<std::string> parts = SdkTexts::Split(range, '-');
  // Unlike most malformed texts, one without a dash is passed over without a warning.
  if (parts.size() < 2) return;
  offers_.gameServerStartId = JInteger::ParseInt(FromUtf8(parts[0]));
  offers_.gameServerEndId = JInteger::ParseInt(FromUtf8(parts[1]));
}

// "1|operation|digest", where 1 means that the copy has arrived.
void QVReceiver::QV_SaveScordCallBack(const std::string& result) {
  const std::vector<std::string> parts = SdkTexts::Split(result, '|');
  // Read first because it checks the length: once at(2) has succeeded, parts[0] and parts[1]
  // exist.
  const std::string digest = parts.at(2);
  // Failures are reported, too: "0|42|d" tells the server that operation 42 didn't succeed, along
  // with the digest d.
  session_.Send(NetSender::RequestCheckSaveResult(StrParser::ParseDecInt(parts[1], 0),
                                                  parts[0] == "1", digest));
}

}  // namespace brothwick
