#include "game/data/RallyData.h"
#include "game/screens/rally/RallySelect.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// All rallies have been found. One of them is for companies with a grade alone.
struct Arena : MapScene {
  static constexpr int kFirst = 0, kSecond = 1, kForGrades = 2;

  explicit Arena(const std::string& language = "ja") : MapScene({720, 840}, language) {
    NewGame(u"w");
    data.player_->EventFlagOn(FLAG_RALLY_OPEN);
    for (const auto& rally : data.rallyList_) rally->Find();
    data.player_->AddMoney(MONEY_TYPE_OTHER, 50000 - GetMoney());
    data.player_->GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    data.player_->ramenRecipe_ = {BusyGame::MakeRamen(80), BusyGame::MakeRamen(25)};
    Photograph(5);
  }

  void Open(const Ref<SubForm>& window) {
    game.forms.Push(window);
    Run(3);
  }
  // The player finds the dearest one of those that can be won once. Then he turns to the first.
  Ref<SubForm> OpenRallies() {
    const Ref<SubForm> window = MakeRallySelect();
    EXPECT_EQ(data.rallyList_[window->page_]->name_, u"十年杯");
    window->page_ = kFirst;
    Open(window);
    return window;
  }
  int GetScreen() const {
    const auto* const form = dynamic_cast<const SubForm*>(game.forms.GetTopForm().get());
    return form ? form->GetType() : -1;
  }
  int64_t GetMoney() const { return data.player_->GetMoney(); }
  // Somebody asks for one before the list opens.
  void OpenRamen() {
    for (int i = 0; i < 2; i++) {
      Press(KEY_SELECT);
      Run(30);
    }
  }
  // The one at the top enters.
  void ChooseRamen() {
    for (const int key : {KEY_SELECT, KEY_UP, KEY_SELECT}) Press(key);
  }
};

TEST(RallySelectTest, TakesTheFeeWhenTheRallyBegins) {
  Arena arena;
  const data::RallyData& rally = *arena.data.rallyList_[Arena::kFirst];
  const int64_t money = arena.GetMoney();
  arena.OpenRallies();
  arena.OpenRamen();
  ASSERT_EQ(arena.GetScreen(), TYPE_RAMEN_LIST_2);
  arena.Press(KEY_SOFT2);
  ASSERT_EQ(arena.GetScreen(), TYPE_RALLY_SELECT);
  EXPECT_EQ(arena.GetMoney(), money) << "he went back";
  arena.OpenRamen();
  arena.ChooseRamen();
  EXPECT_EQ(arena.GetMoney(), money - rally.cost_);
  EXPECT_EQ(rally.challengeNum_, 1);
}

// Also when the player turns to another one while he chooses his ramen.
TEST(RallySelectTest, RefusesWhoCannotEnter) {
  const struct {
    const char* name;
    int rally, money;
  } kCases[] = {
      {"without the grade", Arena::kForGrades, 50000},
      {"without the money", Arena::kSecond, 500},
  };
  Arena arena;
  for (const auto& test : kCases) {
    SCOPED_TRACE(test.name);
    arena.data.player_->AddMoney(MONEY_TYPE_OTHER, test.money - arena.GetMoney());
    const Ref<SubForm> window = arena.OpenRallies();
    arena.OpenRamen();
    for (int i = 0; i < test.rally; i++) arena.Press(KEY_RIGHT);
    arena.ChooseRamen();
    EXPECT_EQ(arena.GetScreen(), TYPE_DIALOG);
    arena.Press(KEY_SELECT);
    EXPECT_EQ(arena.GetScreen(), TYPE_RALLY_SELECT);
    EXPECT_EQ(window->page_, test.rally);
    arena.Press(KEY_SELECT);
    EXPECT_EQ(arena.GetScreen(), TYPE_DIALOG);
    EXPECT_EQ(arena.GetMoney(), test.money);
    for (const int key : {KEY_SELECT, KEY_SOFT2}) arena.Press(key);
  }
}

// The tabs reach up to the title, but not over its arrows.
TEST(RallySelectTest, LeafsWithItsArrows) {
  Arena arena;
  const Ref<SubForm> window = arena.OpenRallies();
  arena.host.GetScript().Add("frames 4; tap 651 112");  // the lower half of the right one
  arena.Run(12);
  EXPECT_EQ(window->page_, 1);
  EXPECT_EQ(window->tab_, 0);
}

TEST(RallySelectTest, ListsWhatIsOpen) {
  Arena arena;
  const int all = arena.data.rallyList_.Size();
  EXPECT_EQ(CountRallies(), all);
  data::RallyData& once = *arena.data.rallyList_[Arena::kFirst];
  once.oneLimit_ = Lib::YES;
  once.winNum_ = 1;
  EXPECT_EQ(CountRallies(), all - 1);
  for (const auto& rally : arena.data.rallyList_) rally->find_ = Lib::NO;
  arena.Open(MakeRallySelect());
  EXPECT_EQ(arena.GetScreen(), TYPE_DIALOG);
  arena.Press(KEY_SELECT);
  EXPECT_EQ(arena.GetScreen(), -1);
}

class RallySelectPictureTest : public testing::TestWithParam<std::string> {};

// A rally with all about it, then another one, and the way to the ramen that enters it.
TEST_P(RallySelectPictureTest, LooksAsBefore) {
  Arena arena(GetParam());
  arena.OpenRallies();
  arena.Shoot(4);
  for (const int key : {KEY_RIGHT, KEY_DOWN, KEY_DOWN}) {
    arena.Press(key);
    arena.Shoot(4);
  }
  arena.OpenRamen();
  arena.Shoot(4);
  arena.Press(KEY_SELECT);
  arena.Shoot(4);
  EXPECT_TRUE(LooksAsBefore(Arrange(arena.pictures, 3), "rally_select_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, RallySelectPictureTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
