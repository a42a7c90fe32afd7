/*
 * Sends a player's requests about his account and role, and follows the answers with two
 * subscriptions. The requests return without a result; what the server decides arrives later as a
 * packet in session.received. RequestUserBinding notes the account name before the answer, and
 * ForgetAccounts takes it back on a refusal, so the two belong together. ReportNewRoles does the
 * same kind of work for new roles, storing the id from the answer.
 */
#include "kit/publisher/AccountRequests.h"

#include "kit/publisher/SdkRequests.h"
#include "runtime/util/MD5.h"

namespace brothwick::AccountRequests {
namespace {

constexpr const char* kCooperation = "qv";

}  // namespace

bool IsLogined(const Globals& globals) { return !globals.settings.loginName.empty(); }
bool IsGuestLogined(const Globals& globals) { return globals.settings.isGuest; }

void Logout(GSNetManager& session, const Globals& globals) {
  globals.platform.useSDKLogin ? SdkRequests::Logout(globals) : session.Disconnect();
}

void RequestUserBinding(GSNetManager& session, Globals& globals, const std::string& account,
                        const std::string& password, const std::string& salt) {
  // Set before the server has agreed, so IsLogined is already true while the answer is awaited.
  globals.settings.loginName = account;
  session.Ask({PacketOpcode::USER_BINDING_REQ,
               sg::C2LS_Account_Bind_Req{
                   .accountName = account,
                   .password = ToUtf8(MD5::GetValue(AsBytes(std::string(password + salt)))),
                   .deviceUniqueID = globals.login->deviceId,
                   .cooperateID = kCooperation}});
}

void RequestUserUnbinding(GSNetManager& session, const Globals& globals,
                          const std::string& account) {
  // The device's id also stands in as the account name when none is given.
  const std::string& device = globals.login->deviceId;
  session.Ask({PacketOpcode::USER_UNBINDING_REQ,
               sg::C2LS_Account_Unbind_Req{.accountName = account.empty() ? device : account,
                                           .deviceUniqueID = device,
                                           .cooperateID = kCooperation}});
}

Event<Packet>::Subscription ForgetAccounts(GSNetManager& session, Globals& globals) {
  // The subscription refers to globals, which therefore must outlive it.
  return session.received.Subscribe([&globals](const Packet& packet) {
    // An answer bears the opcode of its request, so this tells which of the two was answered.
    const bool isBinding = packet.opcode == PacketOpcode::USER_BINDING_REQ;
    if (!isBinding && packet.opcode != PacketOpcode::USER_UNBINDING_REQ) return;
    const bool isGranted = packet.Read<sg::Answer>().errorCode == sg::kSuccess;
    // Clears the name when a binding was refused or an unbinding granted. A granted binding and a
    // refused unbinding leave the account in place, and the name with it.
    if (isGranted != isBinding) globals.settings.loginName.clear();
  });
}

void RequestCheckRandomNameRepeat(GSNetManager& session, const std::string& name) {
  session.Send({PacketOpcode::Check_Player_Name_Req, sg::C2GS_Check_Player_Name_Req{name}});
}

void RequestCreatePlayer(GSNetManager& session, const Globals& globals, const std::string& name,
                         int gender, const std::string& avatar) {
  session.Send({PacketOpcode::C2GS_CREATE_ROLE_REQ,
                sg::C2GS_Create_Player_Req{.roleName = name,
                                           .roleAvatar = avatar,
                                           .roleSex = gender,
                                           .deviceToken = globals.platform.deviceToken}});
}

Event<Packet>::Subscription ReportNewRoles(GSNetManager& session, Globals& globals) {
  return session.received.Subscribe([&globals](const Packet& packet) {
    if (packet.opcode != PacketOpcode::C2GS_CREATE_ROLE_REQ) return;
    const auto answer = packet.Read<sg::GS2C_Create_Player_Res>();
    // Success alone isn't enough: without a role in the answer there is no id to store or report.
    if (answer.errorCode != sg::kSuccess || !answer.playerRole) return;
    // The id is stored before the SDK hears of the role. A role without a name is reported with an
    // empty one.
    globals.player.playerId = answer.playerRole->roleId;
    SdkRequests::TalkingDataCreatRole(
        globals, {answer.playerRole->roleId, answer.playerRole->roleName.value_or("")});
  });
}

void RequestDelScord(GSNetManager& session, int operateId) {
  session.Send({PacketOpcode::C2GS_OSS_DEL_BUCKET_REQ, sg::C2GS_OSS_Del_Bucket_Req{operateId}});
}

}  // namespace brothwick::AccountRequests
