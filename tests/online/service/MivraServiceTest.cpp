/*
 * Runs the service against a local server, a test shop and a scripted player. It covers logging in
 * again after refusals, offering a newer version, and keeping friends and purchases in the system
 * record for the server they belong to. ServerClient, BillingManager and FriendStore are shared by
 * the whole process, so the tests install, replace or clear their instances as they go. The last
 * part checks which servers a player and a developer are sent to.
 */
#include <gmock/gmock.h>

#include "framework/io/Http.h"
#include "game/forms/MessageBox.h"
#include "game/player/goods/BillingManager.h"
#include "online/friends/FriendStore.h"
#include "online/service/MivraService.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/player/goods/TestShop.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

// Notes the pages that the game opens.
struct PageHost : TestHost {
  void OpenPage(const std::string& url) override { pages.push_back(url); }
  std::vector<std::string> pages;
};

struct Title : MyFormBase {
  Title() : MyFormBase(FORMID_TITLE) {}
  bool IsAtRest() const override { return true; }
};

struct NewVersionCase {
  const char* name;
  StringView storePage;
  int version;
  std::optional<YesNo> answer;  // none: he isn't asked

  friend std::ostream& operator<<(std::ostream& out, const NewVersionCase& c) {
    return out << c.name;
  }
};

// The server says that the newest version is 101, perhaps not at once.
class ServiceTest : public testing::Test {
 protected:
  // Start hands out the address of a service that lives on the test's stack. By now that service
  // is gone, and clearing the pointer keeps the next test from finding it.
  ~ServiceTest() override { ServerClient::SetInstance(nullptr); }

  // The game runs before the service is installed, and the service is installed before it loads.
  // The empty record means that nothing is known from an earlier run. The frames afterwards give
  // the login time to be asked and answered.
  void Start(MivraService& service) {
    host_.Start(game_);
    ServerClient::SetInstance(&service);
    service.LoadSystem({});
    RunFrames();
  }
  void RunFrames(int frames = 10) {
    for (int frame = 0; frame < frames; frame++) host_.RunFrame();
  }

  PageHost host_;
  TestGame game_{MakeRef<Title>()};
  // Set by the test and counted down in the server's handler, hence atomic. It is declared before
  // server_ and so outlives it.
  std::atomic<int> refusals_ = 0;
  const host::LocalServer server_{[this](const host::LocalServer::Request& request) {
    if (request.target.find("login.php") == std::string::npos) return "OK\n";
    // The comma takes one off the count and then returns the refusal. With refusals_ at 2, the
    // first two logins fail and the third gets the player's data.
    if (refusals_ > 0) return refusals_--, "NG\n-1\nclosed";
    return "OK\n101\n1700000000000\n1001\n2001\n1";
  }};
};

TEST_F(ServiceTest, AsksAgainUntilThePlayerIsKnown) {
  refusals_ = 2;
  MivraService service({.gameServer = FromUtf8(server_.Url("")), .version = 100});
  Start(service);
  EXPECT_FALSE(service.HasUser());
  // Ten frames weren't enough to get past two refusals; these 150 more must hold the repeated
  // logins, without anybody calling LoadSystem again.
  RunFrames(150);
  EXPECT_TRUE(service.HasUser());
}

class NewVersionTest : public ServiceTest, public testing::WithParamInterface<NewVersionCase> {
 protected:
  // Null when the form on top is of another kind, such as the bare Title, which is how a test sees
  // that nothing was asked.
  SubForm* GetQuestion() { return dynamic_cast<SubForm*>(game_.forms.GetTopForm().get()); }
};

TEST_P(NewVersionTest, IsOfferedWhereThereIsAWayToIt) {
  const auto& [name, storePage, version, answer] = GetParam();
  MivraService service({.gameServer = FromUtf8(server_.Url("")),
                        .storePage = String(storePage),
                        .version = version,
                        .package = u"noodles"});
  Start(service);
  // An ASSERT, because the steps below press keys that are meant for the question.
  ASSERT_EQ(GetQuestion() != nullptr, answer.has_value());
  if (!answer) return;
  // The question starts on no, so SELECT alone declines. Yes takes LEFT first, and the order of
  // the two script lines matters.
  if (answer == kYes) host_.GetScript().Add("key LEFT");
  host_.GetScript().Add("key SELECT");  // in haste it means no
  RunFrames();
  if (answer == kNo) {
    EXPECT_FALSE(GetQuestion()) << "once is enough";
    EXPECT_THAT(host_.pages, testing::IsEmpty());
  } else {
    EXPECT_TRUE(host_.HasQuit());
    // The address is the store page with the package put at its end, followed by the language: id=
    // and noodles give id=noodles, then _lh=ja-JP.
    EXPECT_THAT(host_.pages, testing::ElementsAre("https://a.example/?id=noodles&_lh=ja-JP"));
  }
}

TEST(MivraServiceTest, IsThereForAServerOrForAStore) {
  const TestHost host;
  EXPECT_FALSE(MivraService::Open());
  // Open gives nothing while there is neither a server nor a store. From here on the store alone
  // is reason enough for a service, though no server is set.
  const TestStore store;
  const auto service = MivraService::Open();
  ASSERT_TRUE(service);
  service->LoadSystem({});
  BillingManager::GetInstance().Purchase(TestStore::Sell(u"medal_10_case0_00", u"a", 5000));
  const ByteArray record = service->WriteSystem();
  // A fresh manager forgets the purchase, so the log found at the end can only have come out of
  // the record.
  BillingManager::GetInstance() = BillingManager();
  MivraService::Open()->LoadSystem(record);
  EXPECT_FALSE(BillingManager::GetInstance().GetPurchaseLog().IsEmpty());
}

// Nor does another server learn who his friends are, or what he has bought.
TEST(MivraServiceTest, KeepsFriendsAndPurchasesForTheServerThatKnowsThem) {
  const TestHost host;
  // Stands for a start of the game with another server set: both managers begin empty, the service
  // reads the record, and what it would save in turn is returned.
  const auto load = [](StringView server, const ByteArray& record) {
    BillingManager::GetInstance() = BillingManager();
    FriendStore::GetInstance() = FriendStore();
    MivraService service({.gameServer = String(server)});
    service.LoadSystem(record);
    return service.WriteSystem();
  };
  MivraService service({.gameServer = u"https://a.example"});
  service.LoadSystem({});
  FriendStore::GetInstance().SetName(u"Ann");
  BillingManager::GetInstance().Purchase(TestStore::Sell(u"medal_10_case0_00", u"a", 5000));
  // The record goes through the other server's service and is written again there. That service
  // must not show the friends and purchases, yet has to carry them along, or the load for the
  // first server below would find nothing.
  const ByteArray record = load(u"https://b.example", service.WriteSystem());
  EXPECT_FALSE(FriendStore::GetInstance().IsRegistered());
  EXPECT_TRUE(BillingManager::GetInstance().GetPurchaseLog().IsEmpty());
  load(u"https://a.example", record);
  EXPECT_EQ(FriendStore::GetInstance().GetName(), u"Ann");
  EXPECT_FALSE(BillingManager::GetInstance().GetPurchaseLog().IsEmpty());
}

// Any other would take him for the player whom it knows by the same number.
TEST(MivraServiceTest, DevelopersWithAServerOfTheirOwnAskOnlyTheirs) {
  // Lends only its data folder. The host that counts is made anew for each case, with its own
  // settings.
  const TestHost folder;
  const struct {
    const char* name;
    bool isDeveloper;
    const char* theirs;
    // The developer's server counts only with debug on and a name set. It then replaces both the
    // game and the common server and leaves no portal. A player with the same setting, or a
    // developer with an empty one, gets the ordinary three.
    StringView game, common, portal;
  } kCases[] = {
      {"a player", false, "dev.example", u"https://game.example", u"https://all.example",
       u"https://portal.example"},
      {"a developer", true, "dev.example", u"https://dev.example", u"https://dev.example", u""},
      {"one without a server", true, "", u"https://game.example", u"https://all.example",
       u"https://portal.example"},
  };
  for (const auto& c : kCases) {
    const host::SilentHost host({.dataFolder = folder.GetOptions().dataFolder + "/player",
                                 .silent = true,
                                 .debug = c.isDeveloper,
                                 .settings = {{"game_server", "game.example"},
                                              {"common_server", "all.example"},
                                              {"portal_server", "portal.example"},
                                              {"game_server_dev", c.theirs}}});
    EXPECT_EQ(MivraService::Open()->GetCaller().gameServer, c.game) << c.name;
    EXPECT_EQ(MivraService::Open()->GetCaller().commonServer, c.common) << c.name;
    EXPECT_EQ(Http::FindServer("portal_server"), c.portal) << c.name;
  }
}

constexpr StringView kStore = u"https://a.example/?id=";
// The server names 101 as the newest version. 100 is therefore old and 101 is not, and an old
// version without a store page leads to no question either.
INSTANTIATE_TEST_SUITE_P(Cases, NewVersionTest,
                         testing::Values(NewVersionCase{"NowhereToGo", u"", 100, {}},
                                         NewVersionCase{"ThisIsTheNewest", kStore, 101, {}},
                                         NewVersionCase{"NotNow", kStore, 100, kNo},
                                         NewVersionCase{"AtOnce", kStore, 100, kYes}),
                         [](const auto& test) { return test.param.name; });

}  // namespace
}  // namespace brothwick
