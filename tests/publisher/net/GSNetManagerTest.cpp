/*
 * Drives the publisher's client against a login server in the same process, second by second, and
 * checks the way into the game, out of it and back. SetUp starts a login and hooks the server, so
 * that requests are noted in seen_ before they are answered. A test may swap the hook to answer
 * falsely, keep silent or hang up; it then lets time pass and judges by the counts in seen_ and
 * the state of the session. Two parameterized suites repeat this for a table of bad answers and
 * for a line that breaks at a given request.
 */
#include <gmock/gmock.h>

#include "publisher/net/GSNetManager.h"
#include "publisher/net/NetSender.h"
#include "runtime/config/Config.h"
#include "runtime/util/Hex.h"
#include "runtime/util/Log.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

using enum PacketOpcode;
using testing::ElementsAre;

class GSNetManagerTest : public SessionTest {
 protected:
  // How often the client has sent this.
  int Count(PacketOpcode opcode) const {
    return static_cast<int>(std::ranges::count(seen_, opcode));
  }

  void SetUp() override {
    SessionTest::SetUp();
    server_.answerInstead = [this](const Packet& request) {
      seen_.push_back(request.opcode);
      return false;
    };
  }
  // Answers this request in its own way, and all others as a good server does.
  void Instead(PacketOpcode opcode, std::function<void()> answer, int times = 1000) {
    // Replaces the hook before it but goes on filling the same seen_. Only this opcode uses up the
    // count, since the comparison comes first: with times = 1 the first such request is answered
    // here and the next by the server. With times = 0 it just takes notes, which ends an earlier
    // silence.
    server_.answerInstead = [=, this, left = times](const Packet& request) mutable {
      seen_.push_back(request.opcode);
      if (request.opcode != opcode || left-- <= 0) return false;
      answer();
      return true;
    };
  }

  std::vector<PacketOpcode> seen_;
};

TEST_F(GSNetManagerTest, LogsInByteForByte) {
  globals_.platform.system = "Win";
  // Six requests lead into the game and the server answers at the end of a step, so the seventh
  // step is the first to find the player there.
  EXPECT_EQ(EnterGame(), 7);
  Step(11);
  EXPECT_THAT(server_.talk, testing::ElementsAreArray(GetTalk()));
}

// The account is the SDK's then, and it hears how far the login has come.
TEST_F(GSNetManagerTest, LogsInThroughAnSdk) {
  TestSdk sdk;
  // SetUp has called Login() already, but no request goes out before the first step, so what is
  // set here still counts.
  globals_.sdk = &sdk;
  globals_.platform = {.useSDKLogin = true,
                       .platformName = "shop",
                       .channelId = "9",
                       .channelIdLong = "long",
                       .sessionId = "s1",
                       .verifyId = "v1"};
  std::vector<Packet> requests;
  server_.answerInstead = [&](const Packet& request) {
    requests.push_back(request);
    return false;
  };
  ASSERT_TRUE(EnterGame());
  const auto session = requests[1].Read<sg::C2LS_Verify_Session_Req>();
  EXPECT_EQ(session.channelId, "9");
  EXPECT_EQ(session.sessionId, "s1");
  EXPECT_EQ(session.pmtChannelId, "long");
  EXPECT_EQ(session.verifyId, "v1");
  const auto challenge = requests[2].Read<sg::C2LS_Login_Challenge_Req>();
  EXPECT_EQ(challenge.accountName, "u1");
  EXPECT_EQ(challenge.cooperateID, "shop");
  EXPECT_THAT(sdk.calls,
              ElementsAre("_QV_Event checkversion", "_QV_Event checkversionsucess",
                          "_QV_Event reqlogin", "_QV_Event reqloginsucess",
                          "_QV_Event loginsessionone", "_QV_Event loginsessionone_sucess",
                          "_QV_Event loginsessiontwo", "_QV_Event loginsessiontwo_sucess"));
}

// Something else than the good answer to a request.
struct FalseAnswer {
  std::string name;
  PacketOpcode request;
  std::function<void(LoginServer&)> answer;
};

// GoogleTest finds this by its name and argument, and prints the case's name instead of its raw
// bytes when a test fails.
void PrintTo(const FalseAnswer& answer, std::ostream* out) { *out << answer.name; }

template <class Message>
std::function<void(LoginServer&)> Say(PacketOpcode opcode, Message message, int32_t code = 10000) {
  // The code is set on a copy, and the packet is built once, so the same answer can be sent again
  // at every retry.
  message.errorCode = code;
  return [packet = Packet(opcode, message)](LoginServer& server) { server.Send(packet); };
}

std::function<void(LoginServer&)> SayBytes(const char* digits) {
  const std::vector<uint8_t> bytes = *Hex::Decode(digits);
  return [=](LoginServer& server) { server.SendBytes({bytes.begin(), bytes.end()}); };
}

std::function<void(LoginServer&)> Challenge(std::optional<std::vector<uint8_t>> salt,
                                            std::optional<std::vector<uint8_t>> b) {
  sg::LS2C_Login_Challenge_Res answer;
  answer.salt = std::move(salt);
  answer.b = std::move(b);
  return Say(LOGIN_CHALLENGE_REQ, answer);
}

// The notices follow the proof as they would in a good login, so a client that stops here does so
// because of the proof and not for lack of them.
std::function<void(LoginServer&)> Prove(std::optional<std::vector<uint8_t>> m2) {
  sg::LS2C_Login_Proof_Res answer;
  answer.m2 = std::move(m2);
  return [say = Say(LOGIN_PROOF_REQ, answer),
          notice = Say(ALL_GAME_BULLETIN_BOARD, sg::Answer())](LoginServer& server) {
    say(server);
    notice(server);
  };
}

std::function<void(LoginServer&)> SendElsewhere(const char* session, const char* type) {
  sg::LS2C_Verify_Session_Res answer;
  answer.sessionId = session;
  answer.dPlayerId = "p";
  answer.dTypeId = type;
  return Say(VERIFY_SESSION_REQ, answer);
}

// The raw frames start with their whole length, lowest byte first: 08000000 for the eight bytes of
// NoMessage. EndlessBody announces 0x19007, which is 102407 bytes, and ends after six.
std::vector<FalseAnswer> ListFalseAnswers() {
  // Good as a salt or a public number, so that one thing at a time is wrong. The modulus itself
  // must be refused like zero, because it leaves no remainder and the shared secret would no
  // longer depend on the password.
  const std::vector<uint8_t> number = CountFrom(1, 32);
  const sg::Answer good;
  return {
      {"Silence", CHANNEL_AND_VERSION_REQ, [](LoginServer&) {}},
      {"OldVersion", CHANNEL_AND_VERSION_REQ, Say(CHANNEL_AND_VERSION_REQ, good, 10037)},
      {"NoMessage", CHANNEL_AND_VERSION_REQ, SayBytes("080000000660089a")},
      {"NumberAsText", CHANNEL_AND_VERSION_REQ, SayBytes("0900000006600a0141")},
      {"NoBody", CHANNEL_AND_VERSION_REQ, SayBytes("060000000660")},
      {"EndlessBody", CHANNEL_AND_VERSION_REQ, SayBytes("079001000660")},
      {"UnknownPlayer", VERIFY_SESSION_REQ, Say(VERIFY_SESSION_REQ, good, 1002)},
      {"AnotherPlatform", VERIFY_SESSION_REQ, SendElsewhere("", "other")},
      {"AnotherDevice", VERIFY_SESSION_REQ, SendElsewhere("s", "veshna_in")},
      {"NoticesAtOnce", VERIFY_SESSION_REQ, Say(ALL_GAME_BULLETIN_BOARD, good)},
      {"EntryAtOnce", VERIFY_SESSION_REQ, Say(C2GS_LOGIN_GAME_SERVER_REQ, good)},
      {"NoAccount", LOGIN_CHALLENGE_REQ, Say(LOGIN_CHALLENGE_REQ, good, 10051)},
      {"NoSalt", LOGIN_CHALLENGE_REQ, Challenge({}, number)},
      {"NoPublicNumber", LOGIN_CHALLENGE_REQ, Challenge(number, {})},
      {"Zero", LOGIN_CHALLENGE_REQ, Challenge(number, std::vector<uint8_t>(32))},
      {"AsGoodAsZero", LOGIN_CHALLENGE_REQ,
       Challenge(number, SecureRemotePassword::kModulus.ToBytes())},
      {"LongNumber", LOGIN_CHALLENGE_REQ, Challenge(number, CountFrom(1, 33))},
      {"WrongPassword", LOGIN_PROOF_REQ, Say(LOGIN_PROOF_REQ, good, 10051)},
      {"NoProof", LOGIN_PROOF_REQ, Prove({})},
      {"FalseProof", LOGIN_PROOF_REQ, Prove(number)},
      {"NoticesInstead", LOGIN_PROOF_REQ, Say(ALL_GAME_BULLETIN_BOARD, good)},
      {"HalfAMessage", CONFORM_SERVER_REQ, SayBytes("0c000000036008904e120141")},
      {"ServerFull", CONFORM_SERVER_REQ, Say(CONFORM_SERVER_REQ, good, 10040)},
      {"NoEntry", C2GS_LOGIN_GAME_SERVER_REQ, Say(C2GS_LOGIN_GAME_SERVER_REQ, good, 10001)},
  };
}

class FalseServerTest : public GSNetManagerTest, public testing::WithParamInterface<FalseAnswer> {};

TEST_P(FalseServerTest, GetsNoFurther) {
  constexpr PacketOpcode kCourse[] = {CHANNEL_AND_VERSION_REQ, VERIFY_SESSION_REQ,
                                      LOGIN_CHALLENGE_REQ,     LOGIN_PROOF_REQ,
                                      CONFORM_SERVER_REQ,      C2GS_LOGIN_GAME_SERVER_REQ};
  Config::PRINT = false;
  Instead(GetParam().request, [this] { GetParam().answer(server_); });
  Step(30);
  // Compares places in the course: nothing may be sent that lies beyond the request answered
  // falsely. An opcode outside the course is found at its end, and so fails as well.
  for (const PacketOpcode sent : seen_) {
    EXPECT_LE(std::ranges::find(kCourse, sent), std::ranges::find(kCourse, GetParam().request));
  }
  EXPECT_GT(Count(GetParam().request), 0);
  EXPECT_FALSE(session_.IsInGame());
  // The client has not given up for good, as it does when another device takes over.
  EXPECT_NE(session_.GetState(), State::NotConnect);
}

INSTANTIATE_TEST_SUITE_P(, FalseServerTest, testing::ValuesIn(ListFalseAnswers()),
                         [](const auto& info) { return info.param.name; });

TEST_F(GSNetManagerTest, KnowsWhereANewerVersionIs) {
  // The page is kept only if the code is 10037 and the upgrade is enforced. That case comes last,
  // since the rounds share globals_ and a page set earlier could be taken for a later result.
  const struct {
    int32_t code;
    bool isEnforced;
    const char* page;
  } cases[] = {{10037, false, ""}, {10001, true, ""}, {10037, true, "https://a.example/"}};
  Config::PRINT = false;
  for (const auto& [code, isEnforced, page] : cases) {
    sg::LS2C_Channel_And_Version_Res answer;
    answer.isEnforceUpgrade = isEnforced;
    answer.versionDownload = "https://a.example/";
    Instead(CHANNEL_AND_VERSION_REQ, [&] { Say(CHANNEL_AND_VERSION_REQ, answer, code)(server_); });
    session_.Login();
    Step(3);
    EXPECT_EQ(globals_.downloadSkipToUrl, page) << code;
  }
}

TEST_F(GSNetManagerTest, TellsOfPacketsThatNobodyKnows) {
  Config::PRINT = false;
  String said;
  const auto listener = Log::Listen([&](LogLevel, StringView text) { said += text; });
  ASSERT_TRUE(EnterGame());
  server_.Send({PacketOpcode(4101), sg::Answer()});
  Step();
  EXPECT_EQ(said, u"Unhandler Opcode:0x1005");
  EXPECT_TRUE(session_.IsInGame());
}

// A line can break at any request. The login begins again then, and never where it was.
class BrokenLineTest : public GSNetManagerTest, public testing::WithParamInterface<PacketOpcode> {};

TEST_P(BrokenLineTest, LeadsToAnotherLogin) {
  Instead(
      GetParam(), [this] { server_.HangUp(); }, 1);
  EXPECT_TRUE(EnterGame());
  EXPECT_EQ(Count(CHANNEL_AND_VERSION_REQ), 2);
  // A break at an earlier request comes before the game server is asked at all, so one entry
  // request is enough then. Only a break at the entry itself makes two.
  EXPECT_EQ(Count(C2GS_LOGIN_GAME_SERVER_REQ), GetParam() == C2GS_LOGIN_GAME_SERVER_REQ ? 2 : 1);
  EXPECT_EQ(Count(C2GS_RECONNECT_REQ), 0);
}

INSTANTIATE_TEST_SUITE_P(, BrokenLineTest,
                         testing::Values(CHANNEL_AND_VERSION_REQ, VERIFY_SESSION_REQ,
                                         LOGIN_CHALLENGE_REQ, LOGIN_PROOF_REQ, CONFORM_SERVER_REQ,
                                         C2GS_LOGIN_GAME_SERVER_REQ));

TEST_F(GSNetManagerTest, ComesBackIntoTheGame) {
  ASSERT_TRUE(EnterGame());
  Step(3);
  server_.HangUp();
  Step();
  EXPECT_FALSE(session_.IsInGame());
  seen_.clear();
  // Asked for while there is no line, so it has to be kept until the reconnect request has gone
  // out.
  session_.Send(NetSender::RequestGetScordList());
  EXPECT_EQ(EnterGame(), 7) << "five seconds without a line, then the request and its answer";
  Step();
  EXPECT_THAT(seen_, ElementsAre(C2GS_RECONNECT_REQ, C2GS_OSS_GET_BUCKET_REQ,
                                 C2GS_OSS_GET_BUCKET_KEY_REQ, C2GS_OSS_GET_BUCKET_REQ))
      << "nothing goes before the way back";
}

// The server expects all lengths in cipher as soon as it has let the player in.
TEST_F(GSNetManagerTest, SendsNothingWhileItIsLetIn) {
  server_.answerInstead = [this](const Packet& request) {
    seen_.push_back(request.opcode);
    // The client has sent its entry request here but has no answer yet. The heartbeat must be held
    // back and then go out once, neither lost nor doubled.
    if (request.opcode == C2GS_LOGIN_GAME_SERVER_REQ) session_.Send(NetSender::RequestHeartBeat());
    return false;
  };
  ASSERT_TRUE(EnterGame());
  Step(2);
  EXPECT_EQ(Count(C2GS_HEARTBEAT_REQ), 1);
}

TEST_F(GSNetManagerTest, LeavesAServerWithoutAPulse) {
  ASSERT_TRUE(EnterGame());
  Instead(C2GS_HEARTBEAT_REQ, [] {});
  // Two heartbeats go unanswered and the line still stands after 32 seconds. The server never
  // hangs up here, so it is the client that leaves, and by 34 seconds it has asked to come back.
  Step(32);
  EXPECT_EQ(Count(C2GS_HEARTBEAT_REQ), 2);
  EXPECT_EQ(Count(C2GS_RECONNECT_REQ), 0);
  Step(2);
  EXPECT_EQ(Count(C2GS_RECONNECT_REQ), 1);
}

TEST_F(GSNetManagerTest, LogsInAgainWhenTheServerHasForgottenThePlayer) {
  Config::PRINT = false;
  ASSERT_TRUE(EnterGame());
  Instead(C2GS_RECONNECT_REQ, [this] { Say(C2GS_RECONNECT_REQ, sg::Answer(), 10002)(server_); });
  server_.HangUp();
  Step(60);
  EXPECT_EQ(Count(CHANNEL_AND_VERSION_REQ), 1) << "a minute later, and no sooner";
  EXPECT_TRUE(EnterGame());
  EXPECT_EQ(Count(CHANNEL_AND_VERSION_REQ), 2);
}

// Two devices that both came back would throw each other out for ever.
TEST_F(GSNetManagerTest, StaysAwayWhenAnotherDeviceTakesOver) {
  for (const PacketOpcode push : {GS2C_MULTIPLE_LOGIN, GS2C_MANAGER_KICK_OUT}) {
    // The push goes out before the line breaks, so the client knows the reason when it finds the
    // line gone. Without it, a break leads to a reconnect or another login.
    const auto throwOut = [&] {
      Say(push, sg::Answer())(server_);
      server_.HangUp();
    };
    session_.Login();
    ASSERT_TRUE(EnterGame());
    throwOut();
    // Ample time, as a reconnect takes seven seconds.
    Step(30);
    EXPECT_EQ(session_.GetState(), State::NotConnect) << "in the game";

    Instead(LOGIN_CHALLENGE_REQ, throwOut, 1);
    session_.Login();
    Step(30);
    EXPECT_EQ(session_.GetState(), State::NotConnect) << "during the login";
  }
}

TEST_F(GSNetManagerTest, ReadsFramesInPiecesAndInHeaps) {
  Config::PRINT = false;
  const auto sendSlowly = [this](size_t bytes) {
    // The length is given because the zeros would end the string early. Resizing to fewer than
    // nine bytes cuts the frame off.
    std::string frame("\x09\0\0\0\x06\x60\x08\x90\x4E", 9);
    frame.resize(bytes);
    for (const char byte : frame) {
      server_.SendBytes({byte});
      Step();
    }
  };
  Instead(CHANNEL_AND_VERSION_REQ, [] {});
  Step();
  sendSlowly(9);
  EXPECT_EQ(Count(VERIFY_SESSION_REQ), 1);

  session_.Login();
  Step();
  // Five bytes are the length and half of the opcode.
  sendSlowly(5);
  Step(8);
  EXPECT_EQ(Count(CHANNEL_AND_VERSION_REQ), 2);
  Step(8);
  EXPECT_EQ(Count(CHANNEL_AND_VERSION_REQ), 3) << "half a frame is a broken line";

  // Behind the answer that lets the player in, headers are in cipher already.
  Instead(
      CHANNEL_AND_VERSION_REQ, [] {}, 0);
  session_.Login();
  int received = 0;
  const auto counts = session_.received.Subscribe(
      [&](const Packet& packet) { received += packet.opcode == GS2C_RECHARGE_ADD_RES; });
  // The ten packets leave right behind the entry answer, so a client that read their lengths as
  // plain numbers would lose its place in the stream. They are handled in portions: none in the
  // step of entry, six in the next and four in the last.
  server_.afterEntry = [&] {
    for (int i = 0; i < 10; ++i) server_.Send({GS2C_RECHARGE_ADD_RES, sg::Send_Player_Role()});
  };
  ASSERT_TRUE(EnterGame());
  EXPECT_EQ(received, 0);
  Step();
  EXPECT_EQ(received, 6);
  Step();
  EXPECT_EQ(received, 10);
}

TEST_F(GSNetManagerTest, ShowsTheTitlesOfNotices) {
  sg::LS2C_Login_Game_Notify_Res notices;
  // Three titles at most are shown, a line each, so the break within the first becomes a space and
  // "d" is dropped. The second has 24 characters and is cut to 19 and an ellipsis, 20 in all.
  for (const char* title : {"春の\nお知らせ", "123456789012345678901234", "c", "d"}) {
    notices.bulletins.push_back({.title = title, .content = "…", .linkUrl = "http://127.0.0.1/"});
  }
  server_.notices = notices;
  ASSERT_TRUE(EnterGame());
  EXPECT_EQ(host_.plugin.toast, "春の お知らせ\n1234567890123456789…\nc");
}

TEST_F(GSNetManagerTest, AsksNobodyWithoutALoginServer) {
  globals_.login.reset();
  session_.Login();
  // Step() calls Frame() only while connecting, so it is called by hand here.
  session_.Frame();
  Step(10);
  EXPECT_EQ(session_.GetState(), State::NotConnect);
}

}  // namespace
}  // namespace brothwick
