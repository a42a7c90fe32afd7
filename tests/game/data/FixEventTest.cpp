#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/data/DataTables.h"
#include "game/data/EvMessage.h"
#include "game/data/EventStage.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/data/Review.h"
#include "game/shell/MyFormBase.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

using testing::ElementsAre;

// Notes what events do instead of showing it.
class NoteBook : public EventStage, public ScreenFactory {
 public:
  explicit NoteBook(const DataTables& tables) : tables_(tables) {}

  std::vector<std::string> notes;

 private:
  const DataTables& GetTables() override { return tables_; }
  ScreenFactory& GetScreens() override { return *this; }
  News::Date GetDate() override { return {2, 3, 4}; }
  void EventFlagOn(EventFlag flag) override { notes.push_back("flag " + std::to_string(flag)); }
  void AddPopup(StringView) override { notes.push_back("popup"); }
  int FindInvest(Invest::Result) override { return 5; }
  Screen AppearRival(EnemyStoreModel&) override { return Show("rival"); }

  Screen MakeTalkForm(int talk, int charType, int, StringView replacement) override {
    return Show("talk " + std::to_string(talk) + " by " + std::to_string(charType) + " " +
                ToUtf8(replacement));
  }
  Screen MakeNews(int article, StringView) override {
    return Show("news " + std::to_string(article));
  }
  Screen MakeEvent(const EvMessage& message, StringView) override {
    return Show("message " + std::to_string(message.id_));
  }
  Screen CreateGetEvent(const Get& reward) override {
    return Show("get " + std::to_string(reward.type) + " " + std::to_string(reward.index) + " x" +
                std::to_string(reward.num));
  }
  Screen CreateFindRally(RallyData&) override { return Show("rally"); }
  Screen CreateFindReview(Review&) override { return Show("review"); }
  Screen CreateFindRegion(Region&) override { return Show("region"); }
  Screen CreateFindMuseum() override { return Show("museum"); }
  Screen CreateArrivalMaterial(Material, const Vector<int>&) override { return Show("arrival"); }
  Screen CreateTutorialRamen() override { return Show("lesson"); }
  Screen CreateTutorialFull() override { return Show("full lesson"); }

  Screen Show(const std::string& note) {
    notes.push_back(note);
    return MakeRef<MyFormBase>(FORMID_SUB);
  }

  const DataTables& tables_;
};

class FixEventTest : public testing::Test {
 protected:
  FixEvent& Add(StringView columns) {
    const int id = tables_.eventList_.Size();
    tables_.eventList_.AddElement(std::make_unique<FixEvent>(MakeRow<FixEvent>(columns)));
    tables_.eventList_[id]->id_ = id;
    return *tables_.eventList_[id];
  }

  TestHost host_;
  DataTables tables_;
  GameProgress game_{tables_};
  NoteBook stage_{tables_};
};

TEST_F(FixEventTest, TheNumberOfAConditionStandsOnTheLeft) {
  Add(u"0 0 0 0").exeNum_ = 1;
  game_.year = 3;
  game_.month = 6;
  game_.second = 13 * 3600 + 45 * 60;
  game_.money = 5'000'000'000;
  game_.count[COUNT_GUEST_NUM] = 10;
  game_.managementRank = 4;
  struct {
    const char* name;
    StringView terms;
    bool isMet;
  } cases[] = {
      {"none: never by itself", u"0", false},
      {"from the third year on", u"1 3 1 3 1", true},
      {"up to the third year", u"1 3 1 3 2", true},
      {"up to the second year", u"1 3 1 2 2", false},
      {"in June", u"1 3 2 6 4", true},
      {"from 13:45 on", u"2 3 3 13 1 3 4 45 1", true},
      {"more money than an int holds", u"1 3 5 2000000000 0", true},
      {"one of two", u"2 3 17 10 4 3 21 5 1", false},
      {"an event that has run", u"1 2 0 0", true},
      {"a review that does not exist", u"1 2 9 99", true},
      {"an unknown kind", u"1 1 77", true},
      {"regulars decide alone", u"2 2 22 0 3 21 5 1", true},
      {"too few regulars", u"2 2 22 1 3 21 4 1", false},
  };
  for (const auto& c : cases) {
    const FixEvent event = MakeRow<FixEvent>(u"1 0 " + String(c.terms) + u" 0");
    EXPECT_EQ(FixEvent::Term(event.termScript_, game_), c.isMet) << c.name;
  }
}

TEST_F(FixEventTest, RunsOnceOrAgain) {
  FixEvent& once = Add(u"0 0 1 3 1 1 1 0");
  EXPECT_TRUE(once.ExeAutoEvent(game_));
  EXPECT_FALSE(once.ExeAutoEvent(game_));
  EXPECT_FALSE(once.StartEvent());
  EXPECT_EQ(once.exeNum_, 1);
  FixEvent& again = Add(u"1 1 0 0");
  EXPECT_FALSE(again.ExeAutoEvent(game_));
  EXPECT_TRUE(again.StartEvent());
  EXPECT_TRUE(again.StartEvent());
}

TEST_F(FixEventTest, WorksOffItsScriptScreenByScreen) {
  tables_.newsList_.AddElement(std::make_unique<News>(MakeRow<News>(u"0 開店 湯気")));
  tables_.investmentList_.AddElement(
      std::make_unique<Invest>(MakeRow<Invest>(u"0 畑 4 -1 0 9 2 2 5 0 x -1 0")));
  // Opens the upgrade shop, talks, waits for two ticks, shows the news, finds a plan, gives a
  // store.
  FixEvent& event = Add(u"0 0 0 6 1 23 2 0 7 2 1 2 2 2 0 2 10 0 2 21 3");
  DelayEvent run = *event.StartEvent(Talk::TYPE_CUSTOMER, 8, u"ねぎ");
  const auto step = [&](FixEvent::Time time = FixEvent::Time::Passes) {
    stage_.notes.clear();
    return FixEvent::ExeEvent(run, time, stage_) != nullptr;
  };
  EXPECT_TRUE(step());
  EXPECT_THAT(stage_.notes, ElementsAre("flag 8", "talk 7 by 3 ねぎ"));
  EXPECT_FALSE(step());  // begins to wait

  DelayEvent loaded;  // a game that was saved in the meantime goes on from here
  ByteArrayOutputStream saved;
  SaveArchive out(saved);
  run.Fields(out);
  ByteArrayInputStream in(saved.ToByteArray());
  LoadArchive archive(in);
  loaded.Fields(archive);
  run = loaded;

  EXPECT_FALSE(step());
  EXPECT_FALSE(step(FixEvent::Time::Stands));
  EXPECT_TRUE(step());
  EXPECT_THAT(stage_.notes, ElementsAre("news 0"));
  EXPECT_EQ(tables_.newsList_[0]->DateWeight(), (2 * 12 + 3) * 24 + 4);
  EXPECT_TRUE(step());
  EXPECT_THAT(stage_.notes, ElementsAre("popup", "get 4 3 x1"));
  EXPECT_EQ(tables_.investmentList_[0]->findCount_, 5);
  EXPECT_EQ(tables_.investmentList_[0]->findCustomerID_, 8);
  EXPECT_FALSE(run.IsOver());
  EXPECT_FALSE(step());
  EXPECT_TRUE(run.IsOver());
}

}  // namespace
}  // namespace brothwick::data
