/*
 * Checks the requests about accounts and roles against a test server, and what their answers
 * change in globals_. A test sets answerInstead to look at a packet or to answer it, sends a
 * request and then steps the session so that packets travel. Returning true there keeps the server
 * from giving its usual answer. Binding, unbinding and new roles take effect through handlers that
 * are registered before the game is entered. Logging out goes either to the SDK or to the session
 * itself.
 */
#include "kit/publisher/AccountRequests.h"
#include "runtime/util/Hex.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

using AccountRequestsTest = SessionTest;

TEST_F(AccountRequestsTest, SayWhatTheServerExpects) {
  ASSERT_TRUE(EnterGame());
  std::vector<Packet> requests;
  server_.answerInstead = [&](const Packet& request) {
    requests.push_back(request);
    return true;
  };
  AccountRequests::RequestUserBinding(session_, globals_, "cook", "ramen",
                                      "test-binding-salt-00023");
  // An empty name stands for the guest account, which is known by the device id, as checked below.
  AccountRequests::RequestUserUnbinding(session_, globals_, "");
  AccountRequests::RequestCheckRandomNameRepeat(session_, "n");
  AccountRequests::RequestCreatePlayer(session_, globals_, "n", 2, "a");
  AccountRequests::RequestDelScord(session_, 7);
  Step();
  ASSERT_EQ(requests.size(), 6u) << "behind the one for keys to the cloud";
  // The requests of this test start at index 1, behind the one for the cloud keys.
  const auto binding = requests[1].Read<sg::C2LS_Account_Bind_Req>();
  EXPECT_EQ(binding.accountName, "cook");
  // The password arrives as 32 hex digits, not as the word that was typed.
  EXPECT_EQ(binding.password, "dd818e1388f45fd10e79454ecda623f7");
  EXPECT_EQ(requests[2].Read<sg::C2LS_Account_Unbind_Req>().accountName, globals_.login->deviceId);
  // Comparing the raw body also catches a change in how the fields are written, which reading it
  // with the same code would hide.
  EXPECT_EQ(Hex::Encode(AsBytes(requests[4].body)), "0a016e12016118022200");
  EXPECT_EQ(Hex::Encode(AsBytes(requests[5].body)), "0807");
}

TEST_F(AccountRequestsTest, AnAccountIsKnownForAsLongAsTheServerKnowsIt) {
  const struct {
    PacketOpcode request;
    int32_t code;
    // The login name expected after the answer. A failed binding forgets the name, a failed
    // unbinding keeps it.
    const char* known;
  } cases[] = {{PacketOpcode::USER_BINDING_REQ, sg::kSuccess, "cook"},
               {PacketOpcode::USER_BINDING_REQ, 10001, ""},
               {PacketOpcode::USER_UNBINDING_REQ, sg::kSuccess, ""},
               {PacketOpcode::USER_UNBINDING_REQ, 10001, "cook"}};
  const auto forgets = AccountRequests::ForgetAccounts(session_, globals_);
  ASSERT_TRUE(EnterGame());
  for (const auto& c : cases) {
    server_.answerInstead = [&](const Packet& packet) {
      // Other packets still get their usual answer, so the session keeps working.
      if (packet.opcode != c.request) return false;
      sg::Answer answer;
      answer.errorCode = c.code;
      server_.Send({c.request, answer});
      return true;
    };
    // Each case starts from a known name, since the one before may have cleared it.
    globals_.settings.loginName = "cook";
    if (c.request == PacketOpcode::USER_BINDING_REQ) {
      AccountRequests::RequestUserBinding(session_, globals_, "cook", "ramen", "salt");
    } else {
      AccountRequests::RequestUserUnbinding(session_, globals_, "cook");
    }
    Step(3);
    EXPECT_EQ(globals_.settings.loginName, c.known) << static_cast<int>(c.request) << " " << c.code;
    // An account counts as logged in if its name is not empty.
    EXPECT_EQ(AccountRequests::IsLogined(globals_), *c.known != 0);
  }
  // The last case left the name set, so the guest flag alone makes the difference here.
  EXPECT_FALSE(AccountRequests::IsGuestLogined(globals_));
  globals_.settings.isGuest = true;
  EXPECT_TRUE(AccountRequests::IsGuestLogined(globals_));
}

TEST_F(AccountRequestsTest, WhoeverMadeTheLoginEndsIt) {
  TestSdk sdk;
  globals_.sdk = &sdk;
  globals_.platform.useSDKLogin = true;
  ASSERT_TRUE(EnterGame());
  // Forgets the calls made while entering, so that the logout stands alone.
  sdk.calls.clear();
  AccountRequests::Logout(session_, globals_);
  EXPECT_EQ(sdk.calls, std::vector<std::string>{"_QV_Logout"});
  // The SDK is told and the session stays open. Without the SDK login, the same call closes the
  // connection.
  EXPECT_TRUE(session_.IsInGame());
  globals_.platform.useSDKLogin = false;
  AccountRequests::Logout(session_, globals_);
  EXPECT_EQ(session_.GetState(), State::NotConnect);
}

TEST_F(AccountRequestsTest, TheSdkHearsOfANewRole) {
  TestSdk sdk;
  globals_.sdk = &sdk;
  // Registered before the request, as it has to hear the answer.
  const auto reports = AccountRequests::ReportNewRoles(session_, globals_);
  ASSERT_TRUE(EnterGame());
  server_.answerInstead = [&](const Packet& request) {
    if (request.opcode != PacketOpcode::C2GS_CREATE_ROLE_REQ) return false;
    sg::GS2C_Create_Player_Res answer;
    answer.errorCode = sg::kSuccess;
    answer.playerRole = {.roleId = 5, .roleName = "n"};
    server_.Send({request.opcode, answer});
    return true;
  };
  AccountRequests::RequestCreatePlayer(session_, globals_, "n", 2, "a");
  Step(3);
  EXPECT_EQ(sdk.calls, std::vector<std::string>{"_creatRole_Talkingdata 5_n_0"});
  // The new role also becomes the current player.
  EXPECT_EQ(globals_.player.playerId, 5);
}

TEST_F(AccountRequestsTest, ARoleIsAskedForUntilThereIsAnAnswer) {
  ASSERT_TRUE(EnterGame());
  int count = 0;
  server_.answerInstead = [&](const Packet& request) {
    // The first request for a role is met with a broken connection, the second gets the usual
    // answer. The opcode is compared first so that other packets are not counted.
    if (request.opcode != PacketOpcode::C2GS_CREATE_ROLE_REQ || ++count > 1) return false;
    server_.HangUp();
    return true;
  };
  AccountRequests::RequestCreatePlayer(session_, globals_, "n", 2, "a");
  Step(2);
  // The request is sent again after the player has come back, not while the connection is down.
  ASSERT_TRUE(EnterGame());
  // Many steps are run to show that the repeating stops once there is an answer.
  Step(30);
  EXPECT_EQ(count, 2);
}

}  // namespace
}  // namespace brothwick
