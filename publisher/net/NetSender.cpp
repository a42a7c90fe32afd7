/*
 * Builds the game's requests out of Globals, each as an opcode with its message, and leaves the
 * sending to the caller. Nothing is remembered between calls, so the order is the caller's affair:
 * globals.login must be set before the first three requests, which read the device's id through
 * it, and the player's id must be known before a server is confirmed, entered or rejoined.
 */
#include "publisher/net/NetSender.h"

namespace brothwick::NetSender {
namespace {

constexpr const char* kDeviceLogin = "veshna_in";  // in place of an SDK's names

// Servers know a device by the first nine digits of its id.
std::string ParseNumberString(const std::string& id) {
  // Other characters are skipped, not taken as an end: "ab12-34567-8901" gives "123456789". An id
  // without a single digit gives "188888", so the account name is never empty.
  std::string digits;
  for (const char c : id) {
    if (c >= '0' && c <= '9' && digits.size() < 9) digits += c;
  }
  return digits.empty() ? "188888" : digits;
}

}  // namespace

Packet RequestCheckChannelAndVersion(const Globals& globals) {
  return {PacketOpcode::CHANNEL_AND_VERSION_REQ,
          sg::C2LS_Channel_And_Version_Req{.channelId = globals.platform.channelId,
                                           .versionNum = Globals::kGameVersion,
                                           .deviceUniqueID = globals.login->deviceId,
                                           .sdkVersion = globals.platform.sdkVersion,
                                           .system = globals.platform.system}};
}

Packet RequestTh3PlatformVerifySession(const Globals& globals) {
  const ThirdPartyPlatform& platform = globals.platform;
  return {PacketOpcode::VERIFY_SESSION_REQ,
          sg::C2LS_Verify_Session_Req{
              .channelId = platform.useSDKLogin ? platform.channelId : kDeviceLogin,
              .sessionId = platform.sessionId,
              .deviceUniqueID = globals.login->deviceId,
              .sdkVersion = platform.sdkVersion,
              .system = platform.system,
              .pmtChannelId = platform.channelIdLong,
              .serverId = globals.player.presentServerId,
              .verifyId = platform.verifyId,
              .gameId = globals.gameId}};
}

Packet RequestLoginChallenge(const Globals& globals) {
  const std::string& device = globals.login->deviceId;
  const bool isSdk = globals.platform.useSDKLogin;
  // One flag picks both the account's name and cooperateID, so a name from the settings never goes
  // out beside the device's fixed name.
  return {PacketOpcode::LOGIN_CHALLENGE_REQ,
          sg::C2LS_Login_Challenge_Req{
              .accountName = isSdk ? globals.settings.loginName : ParseNumberString(device),
              .deviceUniqueID = device,
              .cooperateID = isSdk ? globals.platform.platformName : kDeviceLogin,
              .pmtChannelId = globals.platform.channelIdLong}};
}

Packet RequestLoginProof(const Globals& globals, std::vector<uint8_t> a, std::vector<uint8_t> m1) {
  // Both vectors came by value and are moved on, so a caller that gives them up pays for no copy.
  return {PacketOpcode::LOGIN_PROOF_REQ,
          sg::C2LS_Login_Proof_Req{.a = std::move(a),
                                   .m1 = std::move(m1),
                                   .sdkVersion = globals.platform.sdkVersion,
                                   .serverId = globals.settings.gameServerId,
                                   .gameId = globals.gameId}};
}

Packet RequestLoginConfirmGameServer(const Globals& globals) {
  return {PacketOpcode::CONFORM_SERVER_REQ,
          sg::C2LS_Confirm_Server_Req{.accountID = globals.player.playerId,
                                      .serverID = globals.settings.gameServerId,
                                      .distributeChannelID = globals.platform.channelId,
                                      .gameId = globals.gameId}};
}

Packet RequestEnterGameServer(const Globals& globals) {
  // deviceModel isn't named and stays 0. Once this packet is framed, NetManager holds back the
  // rest of the queue until StartCrypt is called or a new line is made.
  return {PacketOpcode::C2GS_LOGIN_GAME_SERVER_REQ,
          sg::C2GS_Enter_Game_Req{.roleId = globals.player.playerId,
                                  .nodeList = {{0, "1.0.0.10"}, {1, "1.0.0.1"}, {2, "0"}},
                                  .deviceToken = globals.platform.deviceToken,
                                  .gameId = globals.gameId}};
}

Packet RequestReConnectGameServer(const Globals& globals) {
  // Holds the queue back in the same way, so what was waiting from before the break goes out after
  // the player is let back in.
  return {PacketOpcode::C2GS_RECONNECT_REQ, sg::C2GS_Reconnection_Req{globals.player.playerId}};
}

Packet RequestHeartBeat() {
  return {PacketOpcode::C2GS_HEARTBEAT_REQ, sg::C2GS_Heartbeat_Req{6}};  // whoever the player is
}

Packet RequestOssKey() {
  return {PacketOpcode::C2GS_OSS_GET_BUCKET_KEY_REQ, sg::C2GS_OSS_Get_Bucket_Key_Req{-1}};  // all
}

Packet RequestGetScordList() {
  // The answer comes back under this same opcode, and OssManager tells it by that.
  return {PacketOpcode::C2GS_OSS_GET_BUCKET_REQ, sg::C2GS_OSS_Get_Bucket_Req()};
}

Packet RequestSaveScord(const std::string& file, const std::string& object, int64_t gold,
                        const std::string& gameTime) {
  return {PacketOpcode::C2GS_OSS_PUT_BUCKET_REQ,
          sg::C2GS_OSS_Put_Bucket_Req{object, gold, gameTime, file}};
}

Packet RequestCheckSaveResult(int operation, bool isSaved, const std::string& md5) {
  // The message has a number for the outcome: 1 for saved, 0 for not.
  return {PacketOpcode::C2GS_OSS_NOTIFY_End_REQ,
          sg::C2GS_OSS_Notify_End_Req{operation, isSaved ? 1 : 0, md5}};
}

}  // namespace brothwick::NetSender
