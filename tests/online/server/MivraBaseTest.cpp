#include <gmock/gmock.h>

#include "framework/io/Http.h"
#include "online/server/MivraBase.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

// A server that answers as a test wants it, and remembers which scripts were asked, in which order.
class MivraBaseTest : public testing::Test {
 protected:
  using Scripts = std::vector<std::string>;

  std::string Answer(const host::LocalServer::Request& request) {
    const String address = RequestAddress::DecodeUrl(FromUtf8(request.target));
    const size_t end = std::min(address.find(u"pid=") - 1, address.size());
    const std::string asked = ToUtf8(address.substr(0, end));
    asked_.push_back(asked.substr(asked.rfind('/') + 1));
    const auto refused = refusals_.find(asked_.back().substr(0, asked_.back().find('?')));
    if (refused != refusals_.end()) return refused->second;
    return asked_.back().starts_with("login.php") ? login_ : "OK\n";
  }
  MivraBase MakeClient() {
    return MivraBase({.gameServer = FromUtf8(server_.Url("")), .version = 100, .package = u"b"});
  }
  Scripts TakeAsked() { return std::exchange(asked_, {}); }

  TestHost host_;
  TestApplication app_;
  std::string login_ = "OK\n101\n1700000000000\n1001\n2001\n1";
  std::map<std::string, std::string> refusals_;
  Scripts asked_;
  host::LocalServer server_{[this](const auto& request) { return Answer(request); }};
};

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
  next.LoadSystem(client.WriteSystem());
  EXPECT_EQ(next.GetFriendId(), u"2001");
  next.Connect(u"a.php");
  EXPECT_THAT(TakeAsked(), ElementsAre("login.php?userid=1001&c=JP&pkg=b", "a.php",
                                       "counter.php?values=boot+1"));
}

// Ids from half a reply would make the player somebody else.
TEST_F(MivraBaseTest, ALoginThatMakesNoSenseChangesNothing) {
  for (const char* reply : {"", "OK\n", "OK\n100\n1\n5", "OK\nx\n1\n5\n6\n1", "OK\n100\n1\n5\n6\nx",
                            "NG\n-5\nclosed"}) {
    MivraBase client = MakeClient();
    login_ = reply;
    EXPECT_ANY_THROW(client.Connect(u"a.php")) << reply;
    EXPECT_FALSE(client.HasUser()) << reply;
    EXPECT_FALSE(client.IsLogin()) << reply;
  }
}

TEST_F(MivraBaseTest, CountsAreReportedUntilTheyArrive) {
  MivraBase client = MakeClient();
  client.CountVisit(u"shop");
  refusals_["counter.php"] = "NG\n-1\n";
  client.Connect(u"a.php");
  client.CountVisit(u"shop");
  refusals_.clear();
  TakeAsked();
  client.Connect(u"b.php");
  client.Connect(u"c.php");
  EXPECT_THAT(TakeAsked(), ElementsAre("b.php", "counter.php?values=shop+2", "c.php"));
}

TEST_F(MivraBaseTest, SendsLaterWhatMayWait) {
  MivraBase client = MakeClient();
  for (StringView request : {u"a.php", u"b.php", u"c.php"}) client.ConnectLater(request, {}, 2);
  EXPECT_FALSE(client.HasAsyncConnects()) << "before the login";
  refusals_["b.php"] = "NG\n-1\n";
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

TEST_F(MivraBaseTest, FlagsBelongToTheInstallationOrToTheGame) {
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

}  // namespace
}  // namespace brothwick
