/*
 * Follows a client through logins, requests and restarts, and compares what it asks with what it
 * should. TakeAsked hands over the requests since its last call, so each expectation covers one
 * stretch of a test. A restart is played by loading one client's WriteSystem into a new one, which
 * shows what outlives the program: ids, waiting requests and the flags of the installation.
 * Connect logs in first if that hasn't happened yet, and the waiting counts follow the request
 * that was asked for.
 */
#include "framework/io/SaveVersion.h"
#include "online/server/MivraBase.h"
#include "runtime/util/ClockTime.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

using MivraBaseTest = ServerTest;

TEST_F(MivraBaseTest, LogsInOnceAndIsKnownNextTime) {
  MivraBase client = MakeClient();
  client.LoadSystem({});
  EXPECT_FALSE(client.HasUser());
  client.Connect(u"a.php");
  client.Connect(u"b.php");
  EXPECT_THAT(TakeAsked(), ElementsAre("login.php?c=JP&pkg=b", "a.php",
                                       "counter.php?values=first_boot+1,boot+1", "b.php"));
  EXPECT_EQ(client.GetUserId(), u"1001");
  EXPECT_EQ(client.GetLatestVersion(), 101);
  EXPECT_EQ(ClockTime::GetTime() / 1000, 1700000000);

  MivraBase next = MakeClient();
  // The record makes this start a known one: the login carries the user id, and first_boot isn't
  // counted again.
  next.LoadSystem(client.WriteSystem());
  EXPECT_EQ(next.GetFriendId(), u"2001");
  next.Connect(u"a.php");
  EXPECT_THAT(TakeAsked(), ElementsAre("login.php?userid=1001&c=JP&pkg=b", "a.php",
                                       "counter.php?values=boot+1"));
}

TEST_F(MivraBaseTest, TakesArgumentsFromTheServer) {
  MivraBase client = MakeClient();
  replies_["login.php"] =
      "OK\n101\n1700000000000\n1001\n2001\n1\n\n3 ,0x1F,0xFFFFFFFF, 0x1F,abc,0xZZ";
  client.ConnectLogin();
  // A blank behind a number does no harm, but one before 0x gives 0, as letters do. 0xFFFFFFFF
  // wraps to -1, and the seventh index lies past the six arguments.
  const int numbers[] = {3, 31, -1, 0, 0, 0, 0};
  for (int i = 0; i < std::ssize(numbers); i++) {
    EXPECT_EQ(client.GetArgumentInt(i), numbers[i]) << ToUtf8(client.GetArgument(i));
  }
}

// Nobody becomes somebody else for good because he has looked at another server, and no server
// hears what waits for another one.
TEST_F(MivraBaseTest, EachServerHasARecordOfItsOwn) {
  MivraBase client = MakeClient();
  client.LoadSystem({});
  client.ConnectLogin();
  // Waits for the first server and is looked for again at the end, after clients of other servers
  // have written the record.
  client.ConnectLater(u"a.php", {}, 1);
  const ByteArray today = client.WriteSystem();
  ByteArray record = today;
  const struct {
    const char* name;
    StringView server, userId;
    bool isDeveloper = false;
  } kStarts[] = {{"the same server behind another port", u"http://127.0.0.1:1", u"1001"},
                 {"that for developers", u"http://127.0.0.1:2", u"", true},
                 {"another one", u"https://games.example/noodles", u""},
                 {"a folder of that", u"https://games.example", u""},
                 {"the first one again", u"http://127.0.0.1", u"1001"}};
  for (const auto& start : kStarts) {
    MivraBase next({.gameServer = String(start.server), .isDeveloper = start.isDeveloper});
    next.LoadSystem(record);
    EXPECT_EQ(next.GetUserId(), start.userId) << start.name;
    EXPECT_EQ(next.GetStartCount() > 1, !start.userId.empty()) << start.name;
    // Handed from start to start, so each client has to keep the parts of servers other than its
    // own.
    record = next.WriteSystem();
  }
  MivraBase last = MakeClient();
  last.LoadSystem(record);
  last.ConnectLogin();
  EXPECT_TRUE(last.HasAsyncConnects());

  constexpr int kFrame =
      1 + 4 + 4 + 9 + 4;  // around the record, which earlier versions didn't write
  MivraBase other({.gameServer = u"https://games.example"});
  // Cuts off the first 22 bytes. Without them the record names no server, so its ids go to the one
  // in use.
  other.LoadSystem(ByteArray(today.Span().subspan(kFrame)));
  EXPECT_EQ(other.GetUserId(), u"1001") << "it belongs to the server that is set";
}

// Ids from half a reply would make the player somebody else.
TEST_F(MivraBaseTest, ALoginThatMakesNoSenseChangesNothing) {
  // A complete reply has five lines after OK: version, time, user id, friend id and a number. Here
  // lines are missing, empty or not numeric, or the time is below zero or too far off.
  for (const char* reply : {"", "OK\n", "OK\n100\n1\n5", "OK\nx\n1\n5\n6\n1", "OK\n100\n1\n5\n6\nx",
                            "OK\n100\n1\n\n6\n1", "OK\n100\n-1\n5\n6\n1",
                            "OK\n100\n999999999999999999\n5\n6\n1", "NG\n-5\nclosed"}) {
    MivraBase client = MakeClient();
    replies_["login.php"] = reply;
    EXPECT_ANY_THROW(client.Connect(u"a.php")) << reply;
    EXPECT_FALSE(client.HasUser()) << reply;
    EXPECT_FALSE(client.IsLogin()) << reply;
  }
}

TEST_F(MivraBaseTest, LearnsTimeAndVersionWithoutALogin) {
  MivraBase client = MakeClient();
  replies_["time.php"] = "OK\n1800000000000";
  replies_["version.php"] = "OK\n102";
  client.ConnectTime();
  client.ConnectVersion();
  // A reply that is no number must leave the time and version learnt above as they are.
  replies_["time.php"] = replies_["version.php"] = "OK\nsoon";
  EXPECT_ANY_THROW(client.ConnectTime());
  EXPECT_ANY_THROW(client.ConnectVersion());
  EXPECT_EQ(ClockTime::GetTime() / 1000, 1800000000);
  EXPECT_EQ(client.GetLatestVersion(), 102);
  EXPECT_FALSE(client.IsLogin());
}

TEST_F(MivraBaseTest, AsksSomeScriptsPlainly) {
  replies_["get_time.php"] = "1700000000";
  // The reply has no OK in front, and it comes back byte for byte.
  EXPECT_EQ(MakeClient().ConnectPHP(u"get_time.php"), ByteArray(AsBytes("1700000000")));
  EXPECT_EQ(TakeAsked().size(), 1) << "nobody logs in for that";
}

TEST_F(MivraBaseTest, CountsAreReportedUntilTheyArrive) {
  MivraBase client = MakeClient();
  client.CountVisit(u"shop");
  // The report fails, so the first visit is kept and added to the second: shop+2.
  replies_["counter.php"] = "NG\n-1\n";
  client.Connect(u"a.php");
  client.CountVisit(u"shop");
  replies_.erase("counter.php");
  TakeAsked();
  // Takes away what earlier steps have reserved, so that the check below sees only what b.php
  // brings about.
  client.TakeReservedSave();
  client.Connect(u"b.php");
  EXPECT_EQ(client.TakeReservedSave(), ReservedSave::System) << "the next start knows of it";
  client.Connect(u"c.php");
  EXPECT_THAT(TakeAsked(), ElementsAre("b.php", "counter.php?values=shop+2", "c.php"));
}

TEST_F(MivraBaseTest, SendsLaterWhatMayWait) {
  MivraBase client = MakeClient();
  // The 2 is the number of tries: b fails once here and once after the restart, and then it is
  // given up.
  for (StringView request : {u"a.php", u"b.php", u"c.php"}) client.ConnectLater(request, {}, 2);
  EXPECT_FALSE(client.HasAsyncConnects()) << "before the login";
  replies_["b.php"] = "NG\n-1\n";
  client.ConnectLogin();
  EXPECT_TRUE(client.HasAsyncConnects());
  EXPECT_ANY_THROW(client.ExecuteAsyncConnects());  // b is put back behind c
  MivraBase next = MakeClient();
  next.LoadSystem(client.WriteSystem());
  next.ConnectLogin();
  TakeAsked();
  EXPECT_ANY_THROW(next.ExecuteAsyncConnects());
  EXPECT_THAT(TakeAsked(), ElementsAre("c.php", "b.php")) << "for the second and last time";
  EXPECT_FALSE(next.HasAsyncConnects());
}

// The program may end before the answer comes.
TEST(RequestQueueTest, KeepsWhatIsOnItsWay) {
  RequestQueue queue;
  queue.Add({.url = u"a"});
  queue.Add({.url = u"b"});
  // Starts on a without taking it out. Only RemoveFirst does that, so the record still holds both.
  queue.TryFirst();
  ByteArrayOutputStream stored;
  SaveArchive{stored}(queue);
  ByteArrayInputStream stream(stored.ToByteArray());
  RequestQueue next;
  LoadArchive{stream, kSaveVersion}(next);
  EXPECT_EQ(next.TryFirst()->url, u"a");
  next.RemoveFirst();
  EXPECT_EQ(next.TryFirst()->url, u"b");
}

TEST_F(MivraBaseTest, FlagsBelongToTheInstallationOrToTheGame) {
  // The first goes into the system record and outlives a new game; the second is kept in the
  // game's record alone.
  constexpr int kInstallation = 0x1, kGame = 0x10000;
  MivraBase client = MakeClient();
  client.On(kInstallation | kGame);
  const ByteArray game = client.WriteGame();
  client.NewGame();
  EXPECT_TRUE(client.Check(kInstallation));
  EXPECT_FALSE(client.Check(kGame));
  client.LoadGame(game);
  EXPECT_TRUE(client.Check(kGame));
  MivraBase next = MakeClient();
  next.LoadSystem(client.WriteSystem());
  EXPECT_TRUE(next.Check(kInstallation));
  EXPECT_FALSE(next.Check(kGame));
}

// What every start asks goes out in one request from the third one on: the first has no identity.
TEST_F(MivraBaseTest, ALaterStartAsksInOneRequest) {
  ByteArray record;
  const auto start = [&] {
    MivraBase client = MakeClient();
    client.LoadSystem(record);
    client.StartConnectBatching();
    client.ConnectLogin();
    client.Connect(u"friend_get.php");
    client.EndConnectBatching();
    // Written once the batching has ended, since the next start learns from the record what to ask
    // in one request.
    record = client.WriteSystem();
    return TakeAsked();
  };
  const std::string counter = "counter.php?values=";
  EXPECT_THAT(start(), ElementsAre("login.php?c=JP&pkg=b", "friend_get.php",
                                   counter + "first_boot+1,boot+1"));
  start();
  const auto addPart = [&](const std::string& reply) {
    // A part is a length in four bytes, high byte first, and then the reply. Only the lowest byte
    // is filled, so a reply may have at most 255 bytes here.
    replies_["batch.php"] += std::string(3, '\0') + static_cast<char>(reply.size()) + reply;
  };
  replies_["batch.php"] = "OK\n";
  addPart(replies_["login.php"]);
  addPart("NG\n");
  EXPECT_THAT(start(), ElementsAre("batch.php", "friend_get.php", counter + "boot+1"))
      << "what the batch refused is asked again";
  record = {};  // as for another server
  // The reply for batch.php is still set, but a start without a record doesn't ask for it.
  EXPECT_THAT(start(), ElementsAre("login.php?c=JP&pkg=b", "friend_get.php",
                                   counter + "first_boot+1,boot+1"));
}

}  // namespace
}  // namespace brothwick
