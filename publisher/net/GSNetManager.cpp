/*
 * Takes the player through the login and keeps the line to the game server alive. The answer to
 * one step leads to the next request: version, session, challenge, proof, notices, confirmation of
 * the server, entry. OnPacket drops a step that awaited_ doesn't name, HandlePacket clears
 * awaited_ and calls the step's method, and Ask sets it again. hasEntered_ decides whether a new
 * line begins with a full login or a reconnect. Once in the game, FixedStep also sends heartbeats.
 */
#include "publisher/net/GSNetManager.h"

#include <algorithm>

#include "host/Host.h"
#include "host/NativePlugin.h"
#include "publisher/core/SdkCalls.h"
#include "publisher/net/NetSender.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/MD5.h"

namespace brothwick {
namespace {

using enum PacketOpcode;

constexpr int kHeartbeatInterval = 10;  // seconds
constexpr int kMostUnanswered = 2;      // heartbeats

constexpr int32_t kSessionLost = 10002;  // the server no longer knows it
constexpr int32_t kOldVersion = 10037;
constexpr int kLoginPause = 60;

// A refusal stops whatever its request was for.
bool IsGranted(const Packet& packet) {
  const int32_t code = packet.Read<sg::Answer>().errorCode;
  if (code == sg::kSuccess) return true;
  Log::Warning(u"ErrorCode:" + JInteger::ToString(code) + u" In Opcode:" +
               JInteger::ToString(static_cast<int>(packet.opcode)));
  return false;
}

// Of the login, and of the way back into the game.
bool IsStep(PacketOpcode opcode) {
  return opcode >= LOGIN_CHALLENGE_REQ || opcode == C2GS_RECONNECT_REQ;
}

// Somebody else plays on this account, or the player was thrown out.
bool IsFarewell(PacketOpcode opcode) {
  return opcode == GS2C_MULTIPLE_LOGIN || opcode == GS2C_MANAGER_KICK_OUT;
}

// Some players belong to another platform: they log in there.
bool BelongsHere(const sg::LS2C_Verify_Session_Res& answer) {
  if (answer.bindFlag != 0 || answer.dPlayerId.empty()) return true;
  // A missing session id counts like an empty one. Without it just two type ids are at home here;
  // with it one type id is turned away, and that only if fPlayerId is empty.
  if (answer.sessionId.value_or("").empty()) {
    return answer.dTypeId == "veshna_in" || answer.dTypeId == "veshna";
  }
  return !answer.fPlayerId.empty() || answer.dTypeId != "veshna_in";
}

std::string MakePassword(const LoginSettings& login) {
  // The id goes in whole, then the salt, then the second to fourth characters of the id: "abcdef"
  // and "S" give "abcdefSbcd". This is why GetDeviceId asks for at least four characters.
  const std::string text = login.deviceId + login.passwordSalt + login.deviceId.substr(1, 3);
  return ToUtf8(MD5::GetValue(AsBytes(text)));
}

// The titles alone, for a moment. Nothing in the game depends on them.
void ShowNotices(const std::vector<sg::LS2C_Login_Game_Notify_Res::BulletinBoardInfo>& notices) {
  constexpr size_t kMostNotices = 3, kLongestTitle = 20;
  String text;
  for (const auto& notice : std::span(notices).first(std::min(notices.size(), kMostNotices))) {
    String title = FromUtf8(notice.title);
    if (title.size() > kLongestTitle) {
      // One place stays free for the ellipsis: a title of 25 becomes 19 and '…', 20 in all.
      title.resize(kLongestTitle - 1);
      title += u'…';
    }
    std::ranges::replace_if(
        title, [](char16_t c) { return c < u' '; }, u' ');
    text += (text.empty() ? u"" : u"\n") + title;
  }
  if (!text.empty()) host::Host::Get().GetPlugin().ShowToast(ToUtf8(text));
}

}  // namespace

void GSNetManager::Login() {
  Disconnect();
  // With both flags down, OnConnected starts a full login rather than a reconnect.
  hasEntered_ = hasRole_ = false;
  if (globals_.login) BeginConnect(globals_.login->server, globals_.login->port);
}

void GSNetManager::Ask(Packet request) {
  awaited_ = request.opcode;
  Send(std::move(request));
}

// What an earlier line left of a login would only confuse the new one.
void GSNetManager::OnConnected() {
  isInGame_ = false;
  if (hasEntered_) {
    // The reconnect has to go ahead of what still waits in the queue, so it doesn't pass through
    // Ask, and awaited_ is set by hand.
    awaited_ = C2GS_RECONNECT_REQ;
    return SendFirst(NetSender::RequestReConnectGameServer(globals_));
  }
  ForgetQueue();
  packets_.TakeRequests();
  SdkCalls::QV_Event(globals_, "checkversion");
  Ask(NetSender::RequestCheckChannelAndVersion(globals_));
}

// A false server would like to skip the proof. So a step out of turn is dropped, and until the
// player is in the game nothing else counts but a farewell.
void GSNetManager::OnPacket(const Packet& packet) {
  if (!PacketManager::IsMessage(packet)) {
    return void(Log::Error(u"Unhandler Opcode:0x" +
                           JInteger::ToHexString(static_cast<int>(packet.opcode))));
  }
  // Once a challenge has been handled, awaited_ no longer names LOGIN_CHALLENGE_REQ, so a second
  // one is dropped.
  const bool isDue = IsStep(packet.opcode) ? awaited_ == packet.opcode
                                           : isInGame_ || IsFarewell(packet.opcode) ||
                                                 PacketManager::IsSequence(packet);
  if (isDue) packets_.ReceivePacket(packet);
}

void GSNetManager::HandlePacket(const Packet& packet) {
  // Cleared before the step's method runs, since that may set the next step through Ask; cleared
  // afterwards, the next answer would be dropped.
  if (IsStep(packet.opcode)) awaited_.reset();
  received.Notify(packet);
  switch (packet.opcode) {
    case CHANNEL_AND_VERSION_REQ: return ReceiveCheckChannelAndVersion(packet);
    case VERIFY_SESSION_REQ: return ReceiveTh3PlatformVerifySession(packet);
    case LOGIN_CHALLENGE_REQ: return ReceiveLoginChallenge(packet);
    case LOGIN_PROOF_REQ: return ReceiveLoginProof(packet);
    case ALL_GAME_BULLETIN_BOARD: return ReceiveLoginAnnouncement(packet);
    case CONFORM_SERVER_REQ: return ReceiveLoginConfirmGameServer(packet);
    case C2GS_LOGIN_GAME_SERVER_REQ: return ReceiveEnterGameServer(packet);
    case C2GS_RECONNECT_REQ: return ReceiveReConnectGameServer(packet);
    case C2GS_HEARTBEAT_REQ:
      if (IsGranted(packet)) unansweredHeartbeats_ = 0;
      return;
    // Whoever came back would throw the other one out in turn.
    case GS2C_MULTIPLE_LOGIN:
    case GS2C_MANAGER_KICK_OUT:
      if (IsGranted(packet)) Disconnect();
      return;
    default: return;  // others listen
  }
}

void GSNetManager::ReceiveCheckChannelAndVersion(const Packet& packet) {
  SdkCalls::QV_Event(globals_, "checkversionsucess");
  if (!IsGranted(packet)) {
    const auto answer = packet.Read<sg::LS2C_Channel_And_Version_Res>();
    // The login stops here in either case, as no next step is asked for. The address is passed on
    // only if the upgrade is enforced.
    const bool mustUpgrade = answer.errorCode == kOldVersion && answer.isEnforceUpgrade;
    if (mustUpgrade) globals_.downloadSkipToUrl = answer.versionDownload;
    return;
  }
  SdkCalls::QV_Event(globals_, "reqlogin");
  Ask(NetSender::RequestTh3PlatformVerifySession(globals_));
}

void GSNetManager::ReceiveTh3PlatformVerifySession(const Packet& packet) {
  if (!IsGranted(packet)) return;
  SdkCalls::QV_Event(globals_, "reqloginsucess");
  const auto answer = packet.Read<sg::LS2C_Verify_Session_Res>();
  globals_.settings.loginName = answer.cuid;
  if (!BelongsHere(answer)) return;
  // A new login replaces the protocol of an earlier one. The challenge, the proof and later
  // StartCrypt all work on this same object.
  srpProtocol_.emplace(MakePassword(*globals_.login), DrawSecret());
  SdkCalls::QV_Event(globals_, "loginsessionone");
  Ask(NetSender::RequestLoginChallenge(globals_));
}

void GSNetManager::ReceiveLoginChallenge(const Packet& packet) {
  SdkCalls::QV_Event(globals_, "loginsessionone_sucess");
  if (!IsGranted(packet)) return;
  const auto answer = packet.Read<sg::LS2C_Login_Challenge_Res>();
  if (!answer.salt || !answer.b || !srpProtocol_->Answer(*answer.salt, *answer.b)) return;
  SdkCalls::QV_Event(globals_, "loginsessiontwo");
  Ask(NetSender::RequestLoginProof(globals_, srpProtocol_->GetPublicA(), srpProtocol_->GetProof()));
}

// The server knows the player, and he knows the server. Next come its notices, unasked.
void GSNetManager::ReceiveLoginProof(const Packet& packet) {
  SdkCalls::QV_Event(globals_, "loginsessiontwo_sucess");
  if (!IsGranted(packet)) return;
  const auto answer = packet.Read<sg::LS2C_Login_Proof_Res>();
  if (!answer.m2 || !srpProtocol_->IsServerProof(*answer.m2)) return;
  globals_.player.playerId = answer.accountID;
  // Nothing is asked here, so the step that is due next is set by hand.
  awaited_ = ALL_GAME_BULLETIN_BOARD;
}

void GSNetManager::ReceiveLoginAnnouncement(const Packet& packet) {
  const auto answer = packet.Read<sg::LS2C_Login_Game_Notify_Res>();
  // Checked without IsGranted, because refused notices don't stop the login: the next request goes
  // out in either case.
  if (answer.errorCode == sg::kSuccess) ShowNotices(answer.bulletins);
  Ask(NetSender::RequestLoginConfirmGameServer(globals_));
  globals_.settings.WriteConfigFile();
}

void GSNetManager::ReceiveLoginConfirmGameServer(const Packet& packet) {
  if (IsGranted(packet)) Send(NetSender::RequestEnterGameServer(globals_));
}

void GSNetManager::ReceiveEnterGameServer(const Packet& packet) {
  if (!IsGranted(packet)) return;
  StartCrypt();
  hasEntered_ = true;
  const auto answer = packet.Read<sg::GS2C_Enter_Game_Res>();
  // A player without a role has still entered, so a new line will try a reconnect, but the
  // listeners of entered aren't told.
  hasRole_ = !answer.isFirst && answer.playerRole;
  if (!hasRole_) return;
  // The account id from the proof gives way to the id of the role.
  globals_.player.playerId = answer.playerRole->roleId;
  entered.Notify();
}

void GSNetManager::ReceiveReConnectGameServer(const Packet& packet) {
  if (packet.Read<sg::Answer>().errorCode == kSessionLost) {
    // With hasEntered_ down, the next line goes through the whole login again instead of asking
    // for the lost session.
    hasEntered_ = false;
    return ReconnectIn(kLoginPause);
  }
  if (!IsGranted(packet)) return;
  StartCrypt();
  const std::deque<Packet> unanswered = packets_.TakeRequests();
  // Each request is put in front of the one before, so going backwards keeps their order: of 1, 2,
  // 3, first 3 is placed, then 2 and 1 ahead of it.
  std::for_each(unanswered.rbegin(), unanswered.rend(),
                [this](const Packet& request) { SendFirst(request); });
  if (hasRole_) entered.Notify();
}

void GSNetManager::StartCrypt() {
  const LoginSettings& login = *globals_.login;
  // Entry and reconnect both come here and build a new PacketCrypt from the session key of the
  // last login, so srpProtocol_ must outlive a lost line.
  NetManager::StartCrypt(
      PacketCrypt(srpProtocol_->GetSessionKey(), login.seedKeyOut, login.seedKeyIn));
  isInGame_ = true;
  secondsSinceHeartbeat_ = unansweredHeartbeats_ = 0;
}

void GSNetManager::FixedStep() {
  if (IsInGame()) KeepAlive();
  NetManager::FixedStep();
}

// A server that answers none of them is taken for gone.
void GSNetManager::KeepAlive() {
  // Counting up from 0, ten calls return here and the eleventh goes on to the heartbeat.
  if (secondsSinceHeartbeat_++ < kHeartbeatInterval) return;
  secondsSinceHeartbeat_ = 0;
  // The count is compared before it grows: at 0 and 1 a heartbeat is still sent, at 2 the line is
  // renewed. A granted answer sets it back to 0 in HandlePacket.
  if (unansweredHeartbeats_++ == kMostUnanswered) return ReconnectServer();
  Send(NetSender::RequestHeartBeat());
}

}  // namespace brothwick
