/*
 * Hands out rewards through their windows and checks what the player owns afterwards, what the
 * windows say and what takes the place of points he cannot hold. Show pushes a window and presses
 * on until it has a result, so a reward given while it is open has arrived when Show returns. Each
 * test works on the shared game data and therefore compares with a count taken before, or sets the
 * amounts it needs itself.
 */
#include "game/data/Bowl.h"
#include "game/data/EventIds.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreData.h"
#include "game/data/StoreParts.h"
#include "game/data/ToppingMaterial.h"
#include "game/player/EventActions.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/MaterialArrival.h"
#include "game/screens/story/Reward.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

// Every reward is shown, and read as fast as the windows allow.
class RewardTest : public WindowTest {
 protected:
  void Show(const Ref<SubForm>& window) {
    application_.forms.Push(window);
    // A result of -1 means that the window is still open. The bound, 300 presses of three frames
    // each, ends the loop for a window that never closes.
    for (int i = 0; i < 300 && window->GetResult() == -1; i++) {
      host_.GetScript().Add("key SELECT");
      for (int frame = 0; frame < 3; frame++) host_.RunFrame();
    }
    EXPECT_EQ(window->GetResult(), 0) << "It never closed";
    host_.RunFrame();
  }
};

TEST_F(RewardTest, ArrivesOnce) {
  const Player& player = *game_.player_;
  const auto& soup = *game_.soupMaterialList_[7];
  const auto& parts = game_.storePartsList_;
  // Pattern 1 consists of several parts; its entrance stands for them here.
  const int door = game_.storePatternList_[1]->modelID_[data::ID_ENTRANCE];
  // Each case brings its own way to count. What is merely found counts as 0 before and 1 after, so
  // it must not be found yet when its case begins.
  struct {
    const char* name;
    Get reward;
    std::function<int64_t()> count;
    int gain;
  } cases[] = {
      {"money", {Get::TYPE_MONEY, -1, 300}, [&] { return player.GetMoney(); }, 300},
      {"points", {Get::TYPE_POINT, -1, 20}, [&] { return player.GetResearchPoint(); }, 20},
      {"medals", {Get::TYPE_MEDAL, -1, 1}, [&] { return player.GetMedalNum(); }, 1},
      {"soup", {Get::TYPE_SOUP, 7, 3}, [&] { return soup.GetNum(); }, 3},
      {"shop", {Get::TYPE_STORE, 4}, [&] { return game_.storeDataList_[4]->GetNum(); }, 1},
      {"parts", {Get::TYPE_PATTERN, 1}, [&] { return parts[door]->IsFound(); }, 1},
      {"bowl", {Get::TYPE_BOWL, 1}, [&] { return game_.bowlList_[1]->find_ == Lib::YES; }, 1},
      {"master", {Get::TYPE_ADD_MASTER, 1}, [&] { return game_.masterList_[1]->IsFound(); }, 1},
  };
  for (const auto& c : cases) {
    const int64_t before = c.count();
    Show(CreateGetEvent(c.reward));
    // Exactly the gain: a window lives for many frames, and must not pay in each of them.
    EXPECT_EQ(c.count(), before + c.gain) << c.name;
  }
}

TEST_F(RewardTest, SaysWhatDoesNotFitAndWhatIsStillToPay) {
  Player& player = *game_.player_;
  const auto leaveRoom = [&](int room) {
    // Fills up to the maximum less the room. With no room left and 3 wanted, it adds -3, so a case
    // does not depend on the points the one before left behind.
    player.AddResearchPoint(player.GetResearchPointMax() - player.GetResearchPoint() - room);
  };
  // Relies on the table having a plan that costs points; the result of the search is used
  // unchecked.
  data::Invest& plan = **std::ranges::find_if(game_.investmentList_, [](const auto& row) {
    return row->GetCostType() == data::Invest::COST_TYPE_POINT;
  });
  const struct {
    const char* name;
    Get reward;
    StringView said;
    int room = 3;
    Lib::Flag isPlanFound = Lib::NO;
  } cases[] = {
      {"three points fit", {Get::TYPE_POINT, -1, 25}, u"あと3しか"},
      {"all of them", {Get::TYPE_POINT, -1, 3}, u"×3を<br>もらいました"},
      {"none", {Get::TYPE_POINT, -1, 3}, u"もう持ちきれません", 0},
      {"none, while a plan costs some", {Get::TYPE_POINT, -1, 3}, u"投資にも", 0, Lib::YES},
      {"a building", {Get::TYPE_MAP_CHIP, 9, 1}, u"500Ｇ"},
  };
  for (const auto& c : cases) {
    leaveRoom(c.room);
    // Set in each case, so a plan found in one is unknown again in the next.
    plan.find_ = c.isPlanFound;
    const Ref<SubForm> window = CreateGetEvent(c.reward);
    application_.forms.Push(window);
    // One frame is enough for the window to have its message; it is not read to the end.
    host_.RunFrame();
    const String& message = window->GetWork<CelebrationWork>().message;
    EXPECT_NE(message.find(c.said), String::npos) << c.name << ": " << ToUtf8(message);
    SubForm::RemoveAllSubForms();
  }
}

TEST_F(RewardTest, WhoCanHoldNoMorePointsGetsWhatHisKitchenLacks) {
  Player& player = *game_.player_;
  const auto& events = game_.eventList_;
  const Get points{Get::TYPE_POINT, -1, 5};
  // Finds the event by what it gives, exactly five points and nothing else, so its number need not
  // be known here.
  const auto present = std::ranges::find_if(
      events, [&](const auto& event) { return event->GetRewards() == Vector<Get>{points}; });
  // Rows of the topping table, used both to set the stock and as the id in the reward, hence the
  // gaps.
  enum Topping : int { kOnion, kPork, kFishCake = 3, kYuzu = 13 };
  const auto& toppings = game_.toppingList_;
  const struct {
    int room;
    std::vector<int> missing;
    // With room for one point, five points are still given as points; only a full purse turns them
    // into a topping. Of yuzu and fish cake, both down to one, the fish cake in row 3 is expected.
    Get expected;
  } cases[] = {{1, {kOnion}, points},
               {0, {kYuzu, kFishCake}, {Get::TYPE_TOPPING, kFishCake, 5}},
               {0, {kPork}, {Get::TYPE_TOPPING, kPork, 1}}};  // it is dear
  for (const auto& c : cases) {
    for (const auto& topping : toppings) topping->SetNum(9);
    for (const int row : c.missing) toppings[row]->SetNum(1);
    player.AddResearchPoint(player.GetResearchPointMax() - player.GetResearchPoint() - c.room);
    DelayEvent run{.eventID_ = (*present)->id_};
    std::optional<data::StoryScene> scene;
    // The event is run directly, without windows, and its last scene is kept.
    while (!run.isOver_) {
      if (auto next = ExeEvent(run)) scene = next;
    }
    EXPECT_EQ(std::get<Get>(*scene), c.expected) << c.room << ", " << c.missing.back();
  }
}

TEST_F(RewardTest, MaterialsComeIntoTheShopOneByOne) {
  const auto& materials = game_.soupMaterialList_;
  const int before = materials[8]->GetNum();
  // Started beforehand so that it does not open among the windows of the arrival.
  EventDriver::ExeTutorial(data::EV_ARRIVAL_MATERIAL);  // the greeting has been heard
  Show(CreateArrivalMaterial(Get::TYPE_SOUP, {8, 10}));
  EXPECT_EQ(materials[8]->GetNum(), before + 3);
  for (const int row : {8, 10}) EXPECT_EQ(materials[row]->stockFlag_, Lib::YES) << row;
}

}  // namespace
}  // namespace brothwick
