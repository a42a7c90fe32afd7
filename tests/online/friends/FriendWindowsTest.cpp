/*
 * Plays the friend and ranking windows in a whole game scene, with FriendServer in place of the
 * network. A test sets up replies, pushes a window, presses keys and lets frames go by; then it
 * looks at the forms, the FriendStore, the scripts that were asked or the pictures taken. The
 * store is a shared instance, and what is put there beforehand, such as a name, decides which
 * window MakeFriends opens. Keys go to whatever is on top, so the order of the steps matters.
 */
#include <map>

#include "framework/app/ServerClient.h"
#include "framework/io/Http.h"
#include "online/friends/FriendList.h"
#include "online/friends/FriendPart.h"
#include "online/friends/FriendQuestions.h"
#include "online/friends/FriendStore.h"
#include "online/friends/Ranking.h"
#include "runtime/config/Config.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// Answers at once, and remembers what was asked.
class FriendServer : public ServerClient {
 public:
  FriendServer() { SetInstance(this); }
  // Takes the pointer back, as it would otherwise outlive the server, which is a local of each
  // test.
  ~FriendServer() override { SetInstance(nullptr); }

  bool HasUser() const override { return true; }
  String GetFriendId() const override { return u"1002001"; }
  ByteArray Connect(StringView request, const std::optional<ByteArray>&) override {
    // The condition never comes true, so the request hangs as it would without any answer.
    if (isSilent) JThread::WaitUntil([] { return false; });
    const std::string path = ToUtf8(request.substr(0, request.find(u'.')));
    // The part between the last slash and the first dot. Without a slash, npos + 1 wraps to 0 and
    // the whole path is taken.
    const std::string script = path.substr(path.rfind('/') + 1);
    asked += script + " ";
    if (script == broken) throw IOException(u"404 Not Found");
    const auto reply = replies.find(script);
    if (reply == replies.end()) return {};
    return ByteArray(AsBytes(reply->second));
  }

  std::map<std::string, std::string> replies;
  std::string asked, broken;
  bool isSilent = false;
};

ScreenType GetScreen(const MapScene& scene) {
  // A cast to a reference throws if the top form is no SubForm, which ends the test instead of
  // reading a wrong type.
  return dynamic_cast<SubForm&>(*scene.game.forms.GetTopForm()).GetType();
}

class FriendPictureTest : public testing::TestWithParam<std::string> {};

TEST_P(FriendPictureTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  FriendServer server;
  scene.NewGame(u"w");
  scene.Photograph(5);
  // Taken from the running clock, so that players with this time are equally recent whenever the
  // test runs.
  const std::string time = std::to_string(PlayerBase::GetTime());
  // Ends in a comma because the rest of the list is appended. State 3 makes friends of these two,
  // state 1 below makes applicants.
  const std::string others =
      "21|Nagomi|3|754|" + time + ",22|%E7%A7%8B%E3%81%AE%E9%BA%BA%E5%B1%8B|3|75|5,";
  server.replies["friend_get"] = others + "23|Wwwwwwwwwwww|1|0|" + time + ",24|Taro|1|0|0";
  server.replies["friend_search"] = "25|Little Broth|0|0|0";
  FriendStore& store = FriendStore::GetInstance();
  store.suggestion_ = Friend::Read(u"26|Harbour Ann|0|5|5");

  const auto open = [&](const Ref<SubForm>& window) {
    scene.game.forms.Push(window);
    scene.Shoot(20);
  };
  // Shoots once after the last key, so what the keys of one list pass through isn't shot.
  const auto press = [&](std::initializer_list<int> keys, int frames = 3) {
    for (const int key : keys) scene.Press(key);
    scene.Shoot(frames);
  };
  open(MakeFriends());  // first a name
  scene.Press(KEY_SOFT2);
  // The first window was left without giving a name. With one in the store, MakeFriends goes on to
  // the explanation.
  store.SetName(u"Yugemaru\b");
  open(MakeFriends());                                   // explained
  press({KEY_SELECT});                                   // the list
  press({KEY_2});                                        // his own ID
  press({KEY_SELECT, KEY_SELECT});                       // somebody has asked
  press({KEY_RIGHT, KEY_SELECT});                        // to be refused?
  press({KEY_SOFT2, KEY_SELECT}, 60);                    // or not
  press({KEY_SELECT, KEY_SOFT2, KEY_DOWN, KEY_SELECT});  // an old friend
  press({KEY_SOFT2, KEY_UP, KEY_UP, KEY_SELECT});        // others are looked for
  press({KEY_UP, KEY_UP, KEY_SELECT});                   // the one who is suggested
  press({KEY_SELECT}, 10);                               // was asked
  EXPECT_FALSE(store.suggestion_) << "once is enough";
  while (scene.game.forms.GetFormsNum() > 1) scene.Press(KEY_SOFT2);
  FriendPart().Update(RestPlace::Map);
  scene.Shoot(40);
  scene.Press(KEY_SELECT);
  while (GetScreen(scene) == TYPE_TALK) scene.Press(KEY_SELECT);
  scene.Shoot(60);
  while (scene.game.forms.GetFormsNum() > 1) scene.Press(KEY_SELECT);
  // Raised only between the two visits, so that the first shows the reward for having friends and
  // the second that for their minutes.
  Config::FRIEND_BONUS_MINUTES = 40;
  FriendPart().Update(RestPlace::Map);
  scene.Shoot(40);
  press({KEY_SELECT}, 60);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 5), "friends_" + GetParam()));
}

TEST(FriendWindowsTest, TheWayBackIsOpenWhileTheServerIsSilent) {
  MapScene scene({480, 560});
  FriendServer server;
  scene.NewGame(u"w");
  scene.Photograph(5);
  server.isSilent = true;
  FriendStore::GetInstance().SetName(u"横丁");
  scene.game.forms.Push(MakeFriends());
  scene.Run(50);
  EXPECT_EQ(scene.game.forms.GetTopForm()->GetId(), FORMID_HTTP);
  scene.Press(KEY_SOFT2);
  scene.Run(5);
  // One key has closed both the waiting window and the one that made the request.
  EXPECT_EQ(scene.game.forms.GetFormsNum(), 1);
}

// An answer counts even if the server says no more.
TEST(FriendWindowsTest, AllWhoHaveAskedGetTheirAnswer) {
  MapScene scene({480, 560});
  FriendServer server;
  scene.NewGame(u"w");
  scene.Photograph(5);
  server.replies["friend_get"] = "23|Ann|1|0|0,24|Taro|1|0|0,25|Yoko|3|0|0";
  FriendStore& store = FriendStore::GetInstance();
  store.SetName(u"横丁");
  // Called for its effect alone: the explanation counts as seen, and the list opens at once.
  store.IsFirst(FriendStore::EXPLANATION);
  scene.game.forms.Push(MakeFriends());
  scene.Run(20);
  // The list has been loaded by now. From here on friend_get fails, so each answer has to take
  // effect in the store without a new list.
  server.broken = "friend_get";
  scene.Press(KEY_SELECT);
  scene.Press(KEY_SELECT);  // Ann is a friend now
  EXPECT_EQ(GetScreen(scene), TYPE_FRIEND_REPORT);
  scene.Run(60);
  for (const int key : {KEY_SELECT, KEY_RIGHT, KEY_SELECT}) scene.Press(key);
  EXPECT_EQ(store.GetApplicants().Size(), 1);
  scene.Press(KEY_SELECT);  // Taro is none
  EXPECT_TRUE(store.GetApplicants().IsEmpty());
  scene.Run(5);
  EXPECT_EQ(GetScreen(scene), TYPE_FRIENDS);
}

TEST(FriendWindowsTest, TheServerHearsOnlyOfNewMinutes) {
  MapScene scene({480, 560});
  FriendServer server;
  scene.NewGame(u"w");
  scene.Photograph(5);
  FriendStore& store = FriendStore::GetInstance();
  store.SetName(u"横丁");
  store.IsFirst(FriendStore::EXPLANATION);
  const auto ask = [&] {
    server.asked.clear();
    scene.game.forms.Push(MakeFriends());
    scene.Run(20);
    scene.Press(KEY_SOFT2);
    return server.asked;
  };
  // The first visit reports the player himself; the second has nothing new to tell and only
  // fetches.
  EXPECT_EQ(ask(), "regist_friend friend_get ");
  EXPECT_EQ(ask(), "friend_get ");
  constexpr int kMinute = 60, kSecond = 1001;
  // 61 calls make 60 steps of 1001 ms, 60,060 ms in all, just past the minute that calls for
  // another report.
  for (int64_t i = 0; i <= kMinute; i++) store.CountPlayTime((int64_t{1} << 50) + i * kSecond);
  EXPECT_EQ(ask(), "regist_friend friend_get ");
}

TEST(FriendWindowsTest, ARefusalSaysWhy) {
  const TestHost host;
  // An & becomes a line break, and code 205 gets a hint of the game's own behind the server's
  // words.
  EXPECT_EQ(ExplainRefusal({.code = 7, .text = u"No.&Ask him."}), u"No.<br>Ask him.");
  EXPECT_EQ(ExplainRefusal({.code = 205, .text = u"No."}),
            u"No.<br>" + Language::LT(u"相手のフレンドがいっぱいかも"));
}

class RankingPictureTest : public testing::TestWithParam<std::string> {};

TEST_P(RankingPictureTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  FriendServer server;
  Config::Init({});
  server.replies = {
      {"regist_score", "3|120,90|800\n487980"},
      {"ranking", "1,2\n11|9999999|44KG44GS44G+44KL,12|487980|dw==,13|1|V3d3d3d3d3d3d3d3"}};
  scene.NewGame(u"w");
  scene.data.OfferHighScore(487'980, u"w");
  scene.Photograph(5);
  scene.game.forms.Push(MakeRanking(0));
  scene.Shoot(5);
  scene.Press(KEY_SELECT);
  scene.Shoot(5);
  for (const int key : {KEY_SOFT2, KEY_DOWN, KEY_SELECT}) scene.Press(key);
  scene.Shoot(5);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "ranking_" + GetParam()));
}

TEST(FriendWindowsTest, TheLeftKeyLeadsToTheOtherEndWhileHeTurnsPages) {
  MapScene scene({480, 560});
  FriendServer server;
  Config::Init({});
  server.replies["ranking"] = "1,2\n11|5|dw==";
  scene.NewGame(u"w");
  scene.Photograph(5);
  scene.game.forms.Push(MakeRanking(0));
  scene.Run(5);
  constexpr StringView kOwn = u"自分", kTop = u"上位";
  // Each step starts where the last one ended. The label names the end to which the left key
  // leads: his own place while the top is shown, and the reverse after each KEY_SOFT1. Moving up
  // or down leaves it alone.
  const std::pair<int, StringView> kSteps[] = {{KEY_DOWN, u""},  {KEY_SELECT, kOwn},
                                               {KEY_DOWN, kOwn}, {KEY_SOFT1, kTop},
                                               {KEY_UP, kTop},   {KEY_SOFT1, kOwn}};
  for (const auto& [key, label] : kSteps) {
    scene.Press(key);
    scene.Run(5);
    EXPECT_EQ(scene.game.forms.GetTopForm()->GetSoftLabels()[0], label) << key;
  }
}

// The language goes to the scene and also ends the picture's name, as in friends_ja.
INSTANTIATE_TEST_SUITE_P(Languages, RankingPictureTest, testing::Values("ja", "en"));
INSTANTIATE_TEST_SUITE_P(Languages, FriendPictureTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
