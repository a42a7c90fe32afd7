/*
 * Checks when a FixEvent may run, who has to be present to tell it, and how often it runs. Events
 * sit in the fixture's tables, while the date, money, counts and ranks that their terms ask about
 * come from a GameProgress built on those tables. ExeAutoEvent weighs the terms and gives a result
 * only if the event starts; StartEvent starts one directly.
 */
#include <gtest/gtest.h>

#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

class FixEventTest : public testing::Test {
 protected:
  FixEvent& Add(StringView columns) {
    const int id = tables_.eventList_.Size();
    tables_.eventList_.AddElement(std::make_unique<FixEvent>(MakeRow<FixEvent>(columns)));
    // Other rows name an event by its number, so the id has to be its place in the list.
    tables_.eventList_[id]->id_ = id;
    return *tables_.eventList_[id];
  }

  TestHost host_;
  DataTables tables_;
  // Built from tables_, so it has to be declared after it.
  GameProgress game_{tables_};
};

// A term is its length, a kind, a number and a comparison, and the number is the left operand.
// With year 3, "3 1 3 1" asks 3 <= 3, while "3 1 2 2" asks 2 >= 3 and fails. Comparison 0 is "less
// than" and 4 is "equal".
TEST_F(FixEventTest, TheNumberOfAConditionStandsOnTheLeft) {
  Add(u"0 0 0 0").exeNum_ = 1;
  game_.date = {3, 6, 13 * TIME_HOUR + 45 * TIME_MINUTE};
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
    // The first number of the terms counts them. The columns around them are filled in only to
    // complete the row.
    const FixEvent event = MakeRow<FixEvent>(u"1 0 " + String(c.terms) + u" 0");
    EXPECT_EQ(FixEvent::Term(event.termScript_, game_), c.isMet) << c.name;
  }
}

TEST_F(FixEventTest, TellsHowFarTheCompanyHasCome) {
  game_.count[COUNT_GUEST_NUM] = 250;
  game_.count[COUNT_CREATE_RAMEN] = 12;
  const auto run = Add(u"0 0 1 3 1 1 1 0").ExeAutoEvent(game_);
  ASSERT_TRUE(run);
  EXPECT_EQ(run->repParam_, u"250\t12\t0");
}

// An event held back by an absent clerk is not used up. That is why the same event is tried first
// with the clerk away and then with him at work.
TEST_F(FixEventTest, WaitsForTheClerkWhoTellsIt) {
  tables_.talkList_.AddElement(std::make_unique<Talk>());
  tables_.talkList_[0]->charIndex_ = {Talk::TYPE_CLERK, 3};
  FixEvent& event = Add(u"0 0 1 3 1 1 1 1 2 0 0");
  int asked = -1;
  for (const bool isAtWork : {false, true}) {
    game_.isAtWork = [&](int clerk) {
      asked = clerk;
      return isAtWork;
    };
    EXPECT_EQ(event.ExeAutoEvent(game_).has_value(), isAtWork);
  }
  EXPECT_EQ(asked, 3);
}

TEST_F(FixEventTest, WaitsForTheGuestWhoTellsIt) {
  tables_.talkList_.AddElement(std::make_unique<Talk>());
  tables_.regionList_.AddElement(std::make_unique<Region>());
  Region& town = *tables_.regionList_[0];
  town.customer_ = {{Lib::YES, 3}, {Lib::NO, 4}};
  // customer_ was filled by hand, so NewGame must follow to bring customerFind_ in line with it
  // before it is indexed below.
  town.NewGame();
  const struct {
    int guest;
    bool isThere;
  } cases[] = {{3, true}, {4, false}, {5, true}};  // the last one travels
  for (const auto& c : cases) {
    tables_.talkList_[0]->charIndex_ = {Talk::TYPE_CUSTOMER, c.guest};
    // A new event for each case, since the one before has already run and would not start again.
    FixEvent& event = Add(u"0 0 1 3 1 1 1 1 2 0 0");
    EXPECT_EQ(event.ExeAutoEvent(game_).has_value(), c.isThere) << c.guest;
    town.customerFind_[1] = Lib::YES;
    // Guest 4 is now found, so his waiting event starts. For guests 3 and 5 it started the first
    // time, and the second try gives nothing.
    EXPECT_EQ(event.ExeAutoEvent(game_).has_value(), !c.isThere) << c.guest << ", once he comes";
    town.customerFind_[1] = Lib::NO;
  }
}

TEST_F(FixEventTest, RunsOnceOrAgain) {
  FixEvent& once = Add(u"0 0 1 3 1 1 1 0");
  EXPECT_TRUE(once.ExeAutoEvent(game_));
  EXPECT_FALSE(once.ExeAutoEvent(game_));
  EXPECT_FALSE(once.StartEvent());
  // Refused starts are not counted.
  EXPECT_EQ(once.exeNum_, 1);
  FixEvent& again = Add(u"1 1 0 0");
  // Without terms an event does not start by itself, but StartEvent may start it, here more than
  // once.
  EXPECT_FALSE(again.ExeAutoEvent(game_));
  EXPECT_TRUE(again.StartEvent());
  EXPECT_TRUE(again.StartEvent());
}

}  // namespace
}  // namespace brothwick::data
