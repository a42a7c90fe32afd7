/*
 * Feeds small event tables to the player and checks which windows open, in which tick and in what
 * order. The constructor fills one row each of talks, news and plans; a test writes its events,
 * and Tick then asks the player for the next scene, shows it if there is one and tells the pace
 * whether there was. The game data is one shared instance, so what a script changes is read back
 * from the same lists. Two tests start events from inside a form's Update instead, to see which
 * windows stand there at once.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "framework/text/TranslationTable.h"
#include "game/data/EvMessage.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/data/Invest.h"
#include "game/data/News.h"
#include "game/forms/SubForm.h"
#include "game/player/Player.h"
#include "game/screens/story/EventDriver.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

using testing::Test;

// A small story, whose windows open one above the other.
class EventDriverTest : public Test {
 protected:
  EventDriverTest() {
    game_.player_ = std::make_unique<Player>();
    // As after a rest, so that the first tick may already start an event by itself.
    game_.player_->pace_ = TalkPace::AfterRest();
    game_.date_ = {2, 3, 10 * TIME_HOUR};
    data::FillTable(game_.talkList_, {u"0 1 0 1|やあ"});
    data::FillTable(game_.newsList_, {u"0 開店 湯気"});
    data::FillTable(game_.investmentList_, {u"0 畑 4 -1 0 9 2 2 5 0 x -1 0"});
  }

  // Events as their table has them: the number, whether it may happen again, conditions, actions.
  void Write(std::initializer_list<StringView> events) {
    // Each condition and each action begins with the count of its own numbers: "2 1 2" is an
    // action of two numbers, "1 23" of one. How many conditions or actions follow stands before
    // them.
    data::FillTable(game_.eventList_, events);
  }

  // The kinds of windows that open, a tick each; -1 where none does.
  std::vector<int> Tick(int ticks) {
    std::vector<int> types;
    for (int i = 0; i < ticks; i++) {
      const auto scene = game_.player_->ExeEvent(game_.player_->GetProgress());
      if (scene) EventDriver::Show(*scene);
      types.push_back(scene ? GetTopType() : -1);
      // Ticks without a scene are passed on too, since the rest between events is made of them.
      game_.player_->pace_.PassTick(scene.has_value());
    }
    return types;
  }
  int GetTopType() const {
    // The cast is to a reference, so a top form that is no SubForm throws instead of giving a
    // wrong type.
    return dynamic_cast<const SubForm&>(*application_.forms.GetTopForm()).GetType();
  }

  // Declared first, so the host is there before the application and outlives it.
  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
};

TEST_F(EventDriverTest, WorksOffAScriptWindowByWindow) {
  // Opens the upgrade shop, talks, waits for two ticks, shows the news, finds a plan, gives money.
  Write({u"0 0 1 3 1 1 1 6 1 23 2 0 0 2 1 2 2 2 0 2 10 0 2 11 300"});
  // Opening the shop shows no window, so the same tick goes on to the talk.
  EXPECT_EQ(Tick(1), std::vector<int>{TYPE_TALK});
  EXPECT_TRUE(game_.player_->CheckEventFlag(FLAG_OPEN_STRENGTH));
  EXPECT_EQ(game_.newsList_[0]->DateWeight(), 0);
  EXPECT_EQ(Tick(3), (std::vector<int>{-1, -1, TYPE_NEWS}));
  // Once shown, the news carries the game's date: year 2, month 3, hour 10 make 27 * 24 + 10 =
  // 658. Before that it weighed 0.
  EXPECT_EQ(game_.newsList_[0]->DateWeight(), (2 * 12 + 3) * 24 + 10);
  EXPECT_FALSE(game_.investmentList_[0]->IsFound());
  // Finding the plan opens no window either; the one seen here belongs to the money.
  EXPECT_EQ(Tick(3), (std::vector<int>{TYPE_GET_EVENT, -1, -1}));
  EXPECT_TRUE(game_.investmentList_[0]->IsFound());
  EXPECT_TRUE(game_.player_->delayEventStock_.empty());
}

TEST_F(EventDriverTest, StartsNothingByItselfWhileSomethingHappens) {
  // Events 0 and 2 share a condition and show the same news, so they can start by themselves.
  // Event 1 has no condition and is started by hand.
  Write({u"0 0 1 3 1 1 1 1 2 2 0", u"1 0 0 1 2 0 0", u"2 0 1 3 1 1 1 1 2 2 0"});
  EXPECT_TRUE(Player::GetInstance().StartEvent(1));
  EXPECT_FALSE(Player::GetInstance().StartEvent(1)) << "It happens only once";
  EXPECT_EQ(Tick(1), std::vector<int>{TYPE_TALK});
  EXPECT_FALSE(Player::CheckEvent(0));
  EXPECT_EQ(Tick(2), (std::vector<int>{-1, TYPE_NEWS})) << "One may join";
  constexpr int kPause = 300;
  EXPECT_EQ(Tick(kPause), std::vector<int>(kPause, -1)) << "The player runs his shop for a while";
  // The second of the two comes only after the long pause; then nothing is left.
  EXPECT_EQ(Tick(2), (std::vector<int>{TYPE_NEWS, -1}));
}

TEST_F(EventDriverTest, EveryTimeAnEventComesItHasOtherNews) {
  data::FillTable(game_.newsList_, {u"0 開店 湯気", u"1 一周年 湯気", u"2 二周年 湯気"});
  // One action of four numbers: the kind, 2, and the three articles it chooses from.
  Write({u"0 1 0 1 4 2 0 1 2"});
  std::vector<int> told;
  for (int visit = 0; visit < 4; visit++) {
    EXPECT_TRUE(Player::GetInstance().StartEvent(0));
    const auto scene = game_.player_->ExeEvent(game_.player_->GetProgress());
    told.push_back(std::get<data::NewsScene>(*scene).article->id_);
    Tick(1);  // the event ends
  }
  // After the last article it begins again with the first.
  EXPECT_EQ(told, (std::vector<int>{0, 1, 2, 0}));
}

TEST_F(EventDriverTest, GreetingsTakeTurns) {
  Write({u"0 1 0 1 2 0 0", u"1 1 0 1 2 0 0", u"2 1 0 1 2 0 0"});
  application_.forms.ChangeCurrentForm(MakeRef<MyFormBase>(FORMID_GAME));
  constexpr data::EventId kGreetings[] = {data::EventId(0), data::EventId(1), data::EventId(2)};
  for (int round = 1; round <= 5; round++) {
    for (int i = 0; i < 3; i++) EventDriver::ExeOneOf(kGreetings);
    // If one greeting came twice in a round, another would lag behind, and their counts would
    // differ.
    for (const auto& event : game_.eventList_) EXPECT_EQ(event->exeNum_, round) << event->id_;
  }
}

TEST_F(EventDriverTest, ShowsGoodsOfOneKindTogether) {
  Write({u"0 0 0 4 2 29 2 2 29 4 2 28 1 2 29 5"});
  EXPECT_TRUE(Player::GetInstance().StartEvent(0));
  // Rows 2 and 4 are neighbours of one kind and share a window. Row 5 is of that kind too, but the
  // other kind stands between them, so it gets its own: only neighbours are joined, and the order
  // of the script is kept.
  for (const Vector<int>& rows : {Vector<int>{2, 4}, {1}, {5}}) {
    const auto scene = game_.player_->ExeEvent(game_.player_->GetProgress());
    ASSERT_TRUE(scene);
    EXPECT_EQ(std::get<data::ArrivalScene>(*scene).rows, rows);
  }
}

// Acts in its first frame.
struct Shop : MyFormBase {
  explicit Shop(std::function<void()> act) : MyFormBase(FORMID_GAME), act(std::move(act)) {}
  bool Update() override {
    act();
    return true;
  }
  std::function<void()> act;
};

TEST_F(EventDriverTest, ShowsATutorialAtOnceWithItsFirstWindowOnTop) {
  // What stands behind a time to wait comes later, on the map.
  Write({u"0 0 0 4 2 0 0 2 2 0 2 1 3 2 2 0"});
  host_.Start(application_);
  // The tutorial is started in the middle of a form's Update, while the forms are being executed.
  application_.forms.ChangeCurrentForm(MakeRef<Shop>([] {
    EXPECT_TRUE(EventDriver::ExeTutorial(0));
    EXPECT_FALSE(EventDriver::ExeTutorial(0));
  }));
  application_.forms.Execute();
  // The shop, the news and the talk: both windows before the wait are opened in one go, the later
  // one underneath, so that the talk is read first.
  EXPECT_EQ(application_.forms.GetFormsNum(), 3);
  EXPECT_EQ(GetTopType(), TYPE_TALK);
  EXPECT_EQ(Tick(3), (std::vector<int>{-1, -1, TYPE_NEWS}));
}

TEST_F(EventDriverTest, TellsOnlyWhatTheRuleHasStarted) {
  Write({u"0 0 0 1 2 11 300", u"1 0 0 1 2 0 0", u"2 0 0 1 2 2 0"});
  Player& player = *game_.player_;
  // Already due before Tell is called, so its money must not be among the windows that Tell opens.
  player.StartEvent(0);
  host_.Start(application_);
  application_.forms.ChangeCurrentForm(MakeRef<Shop>([&] {
    EventDriver::Tell([&] {
      player.StartEvent(1);
      player.StartEvent(2);
    });
  }));
  application_.forms.Execute();
  EXPECT_EQ(application_.forms.GetFormsNum(), 3);
  EXPECT_EQ(GetTopType(), TYPE_TALK);
  EXPECT_EQ(Tick(2), (std::vector<int>{TYPE_GET_EVENT, -1})) << "The other one is still due";
}

// Whoever renames a button renames it in all lessons.
TEST_F(EventDriverTest, TextsCallTheCompanyAndItsButtonsByTheirNames) {
  game_.player_->saveName_ = u"Kiki";
  TranslationTable texts;
  texts.Add(u"開始", u"Make them");
  // The whole text is looked up first, then the tags are filled in. The name inside caption is
  // looked up by itself, and the last "<" opens no tag and stays.
  texts.Add(u"<team>は「<caption=開始>」で<0>玉", u"<team>: \"<caption=開始>\", and <0> it is <");
  Language::SetTranslateTable(std::move(texts), {});
  EXPECT_EQ(EventDriver::Replace(u"<team>は「<caption=開始>」で<0>玉", u"2"),
            u"Kiki: \"Make them\", and 2 it is <");
  EXPECT_EQ(EventDriver::Replace(u"<caption=開始"), u"<caption=開始") << "It has no end";
  // The table is shared by all tests, so it is emptied again.
  Language::SetTranslateTable({}, {});
}

TEST_F(EventDriverTest, RefusesEventsThatDoNotExist) {
  Write({});
  // Row 0 exists but holds null; -1 lies before the list and 1 just behind it.
  game_.eventList_.AddElement(nullptr);
  for (const int index : {-1, 0, 1}) {
    EXPECT_FALSE(Player::GetInstance().StartEvent(index)) << index;
    EXPECT_FALSE(EventDriver::ExeTutorial(index)) << index;
    EXPECT_FALSE(Player::CheckEvent(index)) << index;
  }
  game_.player_->delayEventStock_.push_back({.eventID_ = 99});  // saved before the table lost it
  // The unknown event is dropped from the stock without a window, so it cannot hold up later ones.
  EXPECT_EQ(Tick(1), std::vector<int>{-1});
  EXPECT_TRUE(game_.player_->delayEventStock_.empty());
}

}  // namespace
}  // namespace brothwick
