// The story of the game over all its years: what no single event can tell.

#include <gtest/gtest.h>

#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "game/data/Customer.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/data/Invest.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Talk.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick::data {
namespace {

// Runs the events of the real tables through the years without drawing them. The fixture sets the
// progress high, and the tests then move the date and collect what begins. An event keeps in
// exeNum_ whether it has happened, so the order of the calls matters within a test.
class StoryTest : public testing::Test {
 protected:
  using Events = std::vector<const FixEvent*>;

  StoryTest() {
    host_.Start(application_);
    game_.LoadTables(JarInflater(RecordStore(RS_RESOURCE).ReadRecord(RSRES_XLS)));
    for (const auto& region : game_.regionList_) {
      region->NewGame();
      region->find_ = Lib::YES;
      for (Lib::Flag& known : region->customerFind_) known = Lib::YES;
    }
    // Such high numbers should leave no event waiting for guests, wins or counts, so that the date
    // decides.
    for (const auto& guest : game_.customerList_) guest->regularCount_ = 10'000;
    for (const auto& rally : game_.rallyList_) rally->winNum_ = 1;
    company_.count.fill(10'000);
    company_.managementRank = 50;
    company_.researchPoint = 170;
  }

  // All that doesn't wait for a certain year has happened.
  void KnowTheFirstYear() {
    for (const auto& event : game_.eventList_) {
      // This also sets the events of later years back to 0, and an event without terms counts as
      // happened.
      event->exeNum_ = std::ranges::none_of(event->termScript_, [](const Array<int>& term) {
        return term[0] == FixEvent::TERM_YEAR && term[1] > 1;
      });
    }
  }

  // What begins by itself.
  Events PassHour(int year, int month, int hour) {
    company_.date = {year, month, hour * TIME_HOUR};
    Events begun;
    for (const auto& event : game_.eventList_) {
      // Asking also carries the event out, so a second pass over the same hour may find less.
      if (event->ExeAutoEvent(company_)) begun.push_back(event.get());
    }
    return begun;
  }
  Events PassMonth(int year, int month) {
    Events begun;
    // One round of 24 hours stands for the whole month.
    for (int hour = 0; hour < 24; hour++)
      std::ranges::copy(PassHour(year, month, hour), std::back_inserter(begun));
    return begun;
  }

  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
  GameProgress company_{game_};
};

constexpr int kEnd = GameDate::kLastYear + 1;  // its April brings the tally

TEST_F(StoryTest, NothingWaitsForWhatNeverComes) {
  // Unlike KnowTheFirstYear, this leaves each event with a term open, even those of the first
  // year.
  for (const auto& event : game_.eventList_) event->exeNum_ = event->termScript_.Length() == 0;
  const auto play = [&] {
    for (int year = 1; year <= kEnd; year++) {
      for (int month = 1; month <= 12; month++) PassMonth(year, month);
    }
  };
  play();
  // The second run is for events that want little progress or debts. Nothing is set back in
  // between, so it is enough that an event happens in one of the two runs.
  company_.count[COUNT_CREATE_RAMEN] = company_.managementRank = 1;
  company_.money = -1;
  play();
  for (const auto& event : game_.eventList_) EXPECT_TRUE(event->CheckEvent()) << event->id_;
}

// Or "Every rally is won" could never be told there.
TEST_F(StoryTest, AGameFromBeforeTheLaterYearsMissesNoRallyAndNoPlan) {
  KnowTheFirstYear();
  // The game is taken up only in the last year and has these twelve months to catch up.
  for (int month = 0; month < 12; month++) PassMonth(kEnd - 1, 1 + month);
  const auto check = [&](int action, const auto& table) {
    for (const auto& row : table) {
      // The action has to be exactly these two numbers, and its event must have happened.
      const Array<int> find = {action, row->id_};
      EXPECT_TRUE(std::ranges::any_of(game_.eventList_, [&](const auto& event) {
        return event->CheckEvent() && std::ranges::count(event->moveScript_, find) > 0;
      })) << ToUtf8(row->name_);
    }
  };
  check(FixEvent::EVENT_TYPE_FIND_RALLY, game_.rallyList_);
  check(FixEvent::EVENT_TYPE_FIND_INVEST, game_.investmentList_);
}

// In January the chairman remembers a little more of the shop that never was.
TEST_F(StoryTest, EachMonthOfTheLaterYearsHasItsScene) {
  KnowTheFirstYear();
  // Months count from 0 for January of year 1. So 15 is April of year 2, and the last one is April
  // of the year after the last.
  for (int month = 12 + 3; month < 12 * GameDate::kLastYear + 4; month++) {
    const int year = 1 + month / 12, ofYear = 1 + month % 12;
    const Events scenes = PassHour(year, ofYear, 10);
    ASSERT_FALSE(scenes.empty()) << "year " << year << ", month " << ofYear;
    const auto isByChairman = [&](const FixEvent* scene) {
      const Array<int>& action = scene->moveScript_[0];
      // The kind is checked first, because only for a talk is the second number a place in
      // talkList_.
      return action[0] == FixEvent::EVENT_TYPE_TALK &&
             game_.talkList_[action[1]]->GetTalkType() == Talk::TYPE_CHAIRAMAN;
    };
    // Months other than January pass without the chairman.
    EXPECT_TRUE(ofYear != 1 || std::ranges::any_of(scenes, isByChairman)) << "year " << year;
  }
}

// Plans are found without a word.
bool OpensAWindow(const FixEvent* event) {
  // An event without actions opens no window either.
  return std::ranges::any_of(event->moveScript_, [](const Array<int>& action) {
    return action[0] != FixEvent::EVENT_TYPE_FIND_INVEST;
  });
}

TEST_F(StoryTest, AGameFromBeforeTheLaterYearsIsNotFlooded) {
  constexpr int kMost = 6;
  for (int year = 3; year < kEnd; year++) {
    for (int month = 1; month <= 12; month++) {
      // Starting over each month makes all later events due by then begin at once, which is the
      // worst that a loaded game can meet.
      KnowTheFirstYear();
      EXPECT_LE(std::ranges::count_if(PassMonth(year, month), OpensAWindow), kMost)
          << "year " << year << ", month " << month;
    }
  }
}

}  // namespace
}  // namespace brothwick::data
