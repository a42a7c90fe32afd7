/*
 * Watches reminders on both their ways: those the device shows, collected by NoticeHost while
 * frames are run, and those for a friend, read from the request and its body. The first kind comes
 * after a delay and can be cancelled until then. The second goes to the server at once, but only
 * when SetPushEnable has allowed it.
 */
#include "online/server/NotifyManager.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

struct NoticeHost : TestHost {
  bool Notify(const std::string& text) override {
    notices.push_back(text);
    return true;
  }
  std::vector<std::string> notices;
};

TEST(NotifyManagerTest, RemindsAPlayerWhoWantsIt) {
  NoticeHost host;
  TestApplication app;
  MivraBase client{Caller{}};
  NotifyManager reminders(client);
  app.lastFrame = 20;
  host.Start(app);
  reminders.SetFilterLevel(NotifyManager::FilterLevel::Important);
  // Sent without a level, it doesn't get past the filter.
  reminders.SendString(200, u"a bargain");
  reminders.SendString(200, u"the soup\nis ready", NotifyManager::FilterLevel::Important);
  reminders.SendText(250, u"the noodles\nas well", NotifyManager::FilterLevel::Important);
  host.RunFrame();
  EXPECT_THAT(host.notices, testing::IsEmpty());
  for (int frame = 0; frame < 10; frame++) host.RunFrame();
  // SendString turns the line feed into a blank, while SendText keeps it.
  EXPECT_THAT(host.notices, ElementsAre("the soup is ready", "the noodles\nas well"));
}

struct SoupReminder : NotifyManager {
  using NotifyManager::NotifyManager;
  // DoNotify leads here, so each round of the test below sets up one new reminder.
  void OnNotify() override { SendString(200, u"the soup is ready"); }
};

TEST(NotifyManagerTest, RemindsNobodyWhoIsBack) {
  NoticeHost host;
  TestApplication app;
  MivraBase client{Caller{}};
  SoupReminder reminders(client);
  app.lastFrame = 40;
  host.Start(app);
  // The cancelled round has to come first, as the notices aren't cleared between the rounds.
  for (const bool isBack : {true, false}) {
    reminders.DoNotify();
    host.RunFrame();
    if (isBack) reminders.DoCancel();
    for (int frame = 0; frame < 10; frame++) host.RunFrame();
    EXPECT_EQ(host.notices.size(), isBack ? 0 : 1);
  }
}

using FriendsNoticeTest = ServerTest;

TEST_F(FriendsNoticeTest, TravelsThroughTheServer) {
  MivraBase client = MakeClient();
  client.ConnectLogin();
  TakeAsked();
  NotifyManager reminders(client);
  reminders.SendPushString(100, u"77", u"come over");
  EXPECT_THAT(TakeAsked(), testing::IsEmpty()) << "it isn't enabled";
  reminders.SetPushEnable(true);
  reminders.SendPushString(100, u"77", u"come over");
  EXPECT_THAT(TakeAsked(),
              ElementsAre("notification.php?friendid=2001&mode=send&to_friendid=77&key=100"));
  EXPECT_EQ(body_, "@id 100@text come over @level 1 ");
  reminders.SendPushText(7, u"77", u"come\nover", u"@level 2 @sound bell");
  // The caller's options stand in place of @level 1, and the 7 follows the text in an @id of its
  // own.
  EXPECT_EQ(body_, "@id 100@text come\nover @id 7 @multiline on @level 2 @sound bell");
}

}  // namespace
}  // namespace brothwick
