/*
 * Walks through the main menu with keys and taps, and checks which page, row or screen comes up.
 * The tests speak to it in script lines; Open brings up the menu and taps the button of a page,
 * and GetPage asks the top form which page has the focus, so it makes sense only while the menu is
 * on top. What is locked depends on the player's event flags, which tests switch on before the
 * menu opens or while it is open. A last test compares pictures in both languages.
 */
#include <gtest/gtest.h>
#include <set>

#include "game/data/InstantNoodles.h"
#include "game/forms/Outside.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/shell/GameVerbs.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// In the order of their buttons.
enum Page { BUILD, CREATE, MANAGE, ITEMS, SYSTEM };

class MainMenuTest : public testing::Test, protected RunningLane {
 protected:
  MainMenuTest() {
    AddGameVerbs(host.GetScript());
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  }

  void Open(Page page) { Play("key SOFT2; frames 4; " + Tap(page) + "; frames 4"); }
  // The middle of a button: they are 96 wide, so page 0 is tapped at 48 and page 4 at 432.
  static std::string Tap(Page page) { return "tap " + std::to_string(48 + 96 * page) + " 430"; }
  int GetPage() const { return game.forms.GetTopForm()->GetTouchValue(GameView::VALUE_FOCUS, 0); }
};

TEST_F(MainMenuTest, OpensWhereThereIsSomethingToDoAndPassesOverWhatIsLocked) {
  const struct {
    const char* name;
    std::vector<EventFlag> flags;
    Page first;
    std::set<int> locked;
  } kCases[] = {
      {"a new game", {}, SYSTEM, {BUILD, CREATE}},
      {"a kitchen", {FLAG_OPEN_CREATE}, CREATE, {BUILD}},
      {"the lane", {FLAG_OPEN_CREATE, FLAG_RANK_BONUS, FLAG_MAP_CHANGE}, MANAGE, {}},
  };
  for (const auto& test : kCases) {
    // Starts afresh for each case, which also takes back the flag set in the constructor.
    NewGame(u"w");
    Photograph(10);
    for (const EventFlag flag : test.flags) GetPlayer().EventFlagOn(flag);
    Play("key SOFT2; frames 4");
    EXPECT_EQ(GetPage(), test.first) << test.name;
    std::set<int> seen;
    for (const char* const way : {"key LEFT", "key RIGHT"}) {
      // Five steps are enough to go round all five pages, in each direction.
      for (int i = 0; i < 5; i++) {
        seen.insert(GetPage());
        Play(way + std::string("; frames 1"));  // while it slides
      }
    }
    for (const int page : {BUILD, CREATE}) {
      EXPECT_EQ(seen.contains(page), !test.locked.contains(page)) << test.name;
      const int before = GetPage();
      Play(Tap(static_cast<Page>(page)) + "; frames 4");
      // A locked page answers with a message; once it is closed, the menu is back on the page it
      // showed before.
      if (test.locked.contains(page)) Play("expect screen 0; frames 30; key SELECT; frames 4");
      EXPECT_EQ(GetPage(), test.locked.contains(page) ? before : page) << test.name;
    }
    Play("key SOFT2; frames 4; expect screen none");
  }
}

TEST_F(MainMenuTest, AnswersEachKeyWhileItSlides) {
  Open(SYSTEM);
  // Each key comes one frame after the last, before the slide is over. From the last page right
  // goes round to BUILD, then CREATE, back to BUILD and to CREATE again; a key that got lost would
  // end elsewhere.
  Play("key RIGHT; frames 1; key RIGHT; frames 1; key LEFT; frames 1; key RIGHT; frames 1");
  EXPECT_EQ(GetPage(), CREATE);
}

// From all in one go down to the soup, across to the noodles, and out of the page on that side.
TEST_F(MainMenuTest, WalksThroughThePicturesOfTheKitchen) {
  GetPlayer().EventFlagOn(FLAG_OPEN_S_N_CREATE);
  const auto getChoice = [&] {
    return game.forms.GetTopForm()->GetInner()->GetTouchValue(GameView::VALUE_SELECT, 0);
  };
  Open(CREATE);
  // All in one, 0, stands above two columns: 1 and 3 on the left, 2 and 4 on the right. Down from
  // the bottom goes round to 0, and up from there to the bottom of the left column.
  for (const auto& [key, choice] : std::initializer_list<std::pair<const char*, int>>{
           {"DOWN", 1}, {"RIGHT", 2}, {"DOWN", 4}, {"DOWN", 0}, {"UP", 3}, {"UP", 1}}) {
    Play(std::string("key ") + key + "; frames 2");
    EXPECT_EQ(getChoice(), choice) << key;
    EXPECT_EQ(GetPage(), CREATE) << key;
  }
  // The choice is 1, in the left column, so left has no picture to go to and turns the page.
  Play("key LEFT; frames 4");
  EXPECT_EQ(GetPage(), BUILD);
}

TEST_F(MainMenuTest, ALockedRowSaysSo) {
  Open(MANAGE);
  Play("key DOWN; frames 2; key SELECT; frames 30; expect screen 0");
  Play("key SELECT; frames 4; expect screen 2; key DOWN; frames 2");
  // Switched on while the menu is open, which must not need to be opened again.
  GetPlayer().EventFlagOn(FLAG_RANK_BONUS);
  Play("key SELECT; frames 4; expect screen 65; key SOFT2; frames 4; expect screen 2");
}

TEST_F(MainMenuTest, ATapInTheBuildMenuGoesInside) {
  Open(BUILD);
  Play("expect screen 2; tap 240 108; frames 4; expect screen 10");
  // The first tap at this place leaves the window open, and the second goes inside and closes
  // everything.
  Play("tap 240 180; frames 4; expect screen 10; tap 240 180; frames 4; expect screen none");
  EXPECT_EQ(GetPlayer().mapFocus_, ShopMap::MODE_MUSEUM);
}

TEST_F(MainMenuTest, WhatIsCookedStandsInTheBook) {
  Open(CREATE);
  Play("key SELECT; frames 4; expect screen 86");
  Play("key SELECT; frames 4; key SELECT; frames 4");
  // The recipe is in the book before the result has been read, and reading it to the end must not
  // add it again.
  EXPECT_EQ(GetPlayer().ramenRecipe_.Size(), 1) << "whatever happens now";
  Play("expect screen 86; read; expect screen none");
  EXPECT_EQ(GetPlayer().ramenRecipe_.Size(), 1);
}

TEST_F(MainMenuTest, NothingIsNewOnceItWasSeen) {
  EXPECT_FALSE(HasNewIngredients()) << "what is there from the start";
  for (const auto& noodles : data.instandNoodlesList_) noodles->stockNew_ = Lib::YES;
  Open(CREATE);
  Play("key SELECT; frames 4; key RIGHT; frames 3; key DOWN; frames 3; key RIGHT; frames 3");
  // The marks stay while the player looks through the ingredients and go when the menu is closed.
  EXPECT_TRUE(HasNewIngredients()) << "while they are looked at";
  Play("key SOFT2; frames 4; expect screen none");
  EXPECT_FALSE(HasNewIngredients());
}

TEST_F(MainMenuTest, IsThereAgainAfterAWindow) {
  Open(SYSTEM);
  Play("key UP; frames 2; key UP; frames 2; key UP; frames 2; key SELECT; frames 4");
  // The row is still chosen after the way back, so the same key opens the same window again.
  Play("expect screen 98; key SOFT2; frames 4; expect screen 2; key SELECT; frames 4");
  Play("expect screen 98; key SOFT2; frames 4; key SOFT2; frames 4; expect screen none");
}

TEST_F(MainMenuTest, AsksBeforeItShowsASiteAndTellsOfFailure) {
  // With a site to show, three steps up lead to its question instead of the window of the test
  // above. Opening the page fails, which brings a second message.
  Outside::Get().site = {u"Noodles", [] { Outside::OpenPage(u"no page"); }};
  Open(SYSTEM);
  Play("key UP; frames 2; key UP; frames 2; key UP; frames 2; key SELECT; frames 5");
  Play("expect screen 1; key LEFT; key SELECT; frames 5");
  Play("expect screen 1; key SELECT; frames 5; expect screen 2");
}

class MainMenuPicture : public testing::TestWithParam<std::string> {};

TEST_P(MainMenuPicture, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  scene.data.player_->EventFlagOn(FLAG_OPEN_CREATE);
  scene.data.player_->EventFlagOn(FLAG_MAP_CHANGE);
  scene.Photograph(10);
  std::vector<host::Picture> pictures;
  const auto shoot = [&](int key) {
    scene.Press(key);
    scene.Run(10);
    pictures.push_back(scene.host.TakePicture());
  };
  for (const int key : {KEY_SOFT2, KEY_RIGHT}) shoot(key);
  // These go on while the menu is open, so the pictures from here on show its pages unlocked.
  for (const EventFlag flag : {FLAG_RANK_BONUS, FLAG_OPEN_ANALYSIS, FLAG_OPEN_S_N_CREATE}) {
    scene.data.player_->EventFlagOn(flag);
  }
  scene.data.player_->managementRank_ = 20;
  for (const int key : {KEY_UP, KEY_RIGHT, KEY_RIGHT}) shoot(key);
  // One page is passed without a picture, which leaves six in all.
  scene.Press(KEY_RIGHT);
  shoot(KEY_RIGHT);
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 3), "main_menu_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, MainMenuPicture, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
