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
  reminders.SendString(200, u"a bargain");
  reminders.SendString(200, u"the soup is ready", NotifyManager::FilterLevel::Important);
  host.RunFrame();
  EXPECT_THAT(host.notices, testing::IsEmpty());
  for (int frame = 0; frame < 10; frame++) host.RunFrame();
  EXPECT_THAT(host.notices, ElementsAre("the soup is ready"));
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
}

}  // namespace
}  // namespace brothwick
