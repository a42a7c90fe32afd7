/*
 * Runs an event driver over a small table of made-up scenes and notes which screens it shows.
 * Story supplies what the driver asks for: the table, the stock of waiting events and the place
 * where screens go. A started scene becomes a DelayEvent, whose exeLine_ counts the screens handed
 * out and whose active_ marks its end.
 */
#include <gtest/gtest.h>

#include "game/shell/EventDriver.h"

namespace brothwick {
namespace {

// Happens once, and shows so many screens.
struct Scene : StoryEvent {
  explicit Scene(int id, int screens, bool isTime = false)
      : id(id), screens(screens), isTime(isTime) {}

  bool CheckEvent() const override { return hasBegun; }
  std::optional<DelayEvent> ExeAutoEvent() override {
    return isTime ? StartEvent({}) : std::nullopt;
  }
  std::optional<DelayEvent> StartEvent(const Subject& subject) override {
    // Sets the flag and reads its old value in one step, so a second start gives no event.
    if (std::exchange(hasBegun, true)) return std::nullopt;
    return DelayEvent{.eventID_ = id, .repParam_ = subject.text};
  }
  Ref<MyFormBase> ExeEvent(DelayEvent& run) override {
    // Scene 2 gives 20 and 21 while exeLine_ goes from 0 to 2; the next call finds no line left
    // and ends the event.
    if (run.exeLine_ < screens) return MakeRef<MyFormBase>(id * 10 + run.exeLine_++);
    run.active_ = 1;
    return nullptr;
  }

  int id, screens;
  bool isTime, hasBegun = false;
};

struct Story : EventDriver {
  int GetEventsNum() const override { return std::size(scenes); }
  Ptr<StoryEvent> GetEvent(int index) const override { return scenes[index]; }
  std::list<DelayEvent>& GetDelayEventStock() override { return stock; }
  void ShowScreen(const Ref<MyFormBase>& screen) override { shown.push_back(screen->GetId()); }

  Scene first{1, 1, true}, second{2, 2, true}, asked{4, 1};
  // A scene's place here is its id, so the driver's index and eventID_ agree; 0 and 3 are holes.
  Scene* scenes[5] = {nullptr, &first, &second, nullptr, &asked};
  std::list<DelayEvent> stock;
  std::vector<int> shown;
};

TEST(EventDriverTest, ShowsOneScreenAfterAnother) {
  Story story;
  for (int i = 0; i < 3; i++) EXPECT_TRUE(story.ExeEvent());
  EXPECT_FALSE(story.ExeEvent());
  EXPECT_EQ(story.shown, (std::vector{10, 20, 21}));
  EXPECT_TRUE(story.stock.empty());
}

TEST(EventDriverTest, StartsNothingByItselfWhileSomethingWaits) {
  Story story;
  EXPECT_TRUE(story.StartEvent(4));
  story.ExeEvent();
  EXPECT_EQ(story.shown, std::vector{40});
  EXPECT_FALSE(story.CheckEvent(1));
  EXPECT_TRUE(story.CheckEvent(4));
  EXPECT_FALSE(story.StartEvent(4)) << "It happens only once";
}

TEST(EventDriverTest, RefusesEventsThatDoNotExist) {
  Story story;
  // Beyond either end of the table, and its two holes.
  for (const int index : {-1, 0, 3, 5}) {
    EXPECT_FALSE(story.StartEvent(index)) << index;
    EXPECT_FALSE(story.CheckEvent(index)) << index;
  }
  EXPECT_TRUE(story.stock.empty());
  story.stock.push_back({.eventID_ = 99});  // saved before the table lost it
  EXPECT_FALSE(story.ExeEvent());
  EXPECT_TRUE(story.stock.empty());
}

}  // namespace
}  // namespace brothwick
