/*
 * Plays the menu window of the main shop by keys and taps and checks where each ramen ends up: on
 * the menu, in the book, or where it was. The fixture opens the window and moves to the free place
 * under the one ramen sold, and the key sequences start from there. Ramen are compared as
 * references, so a copy would not pass for the same one. The order in the lists counts as well.
 */
#include <gtest/gtest.h>

#include "game/data/EventIds.h"
#include "game/data/ItemData.h"
#include "game/map/people/HumanClerk.h"
#include "game/screens/shops/MenuEdit.h"
#include "tests/game/BusyGame.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

using Book = Vector<Ref<RamenRecipe>>;

// The main shop sells one ramen, another one is in the book. The player is about to add it.
class MenuEditTest : public testing::Test {
 protected:
  MenuEditTest() {
    player_.ramenRecipe_ = {kept_};
    game_.application.forms.ChangeCurrentForm(MakeRef<MyFormBase>(FORMID_GAME));
    game_.application.forms.Push(MakeMenuEdit(shop_));
    // DOWN leaves the ramen that is sold for the free place below it.
    Press({"frames 1", "key DOWN"});
  }

  // After each of them a window may open or close.
  void Press(const std::vector<std::string>& verbs) {
    // Returns when the script has been played to its end, so a check may follow at once.
    host::Script& script = game_.host.GetScript();
    for (const std::string& verb : verbs) script.Add(verb + "; frames 8");
    while (!script.IsOver()) game_.host.RunFrame();
  }

  // Members are made in the order in which they stand here: the game first, then the player and
  // the shop in it, and sold_ last, as it reads the shop's menu. Another order would read from
  // what isn't there yet.
  BusyGame game_;
  Player& player_ = Player::GetInstance();
  StoreInfo& shop_ = BusyGame::GetShop();
  const Ref<RamenRecipe> sold_ = shop_.menu_[0], kept_ = BusyGame::MakeRamen();

  // The first SELECT on the free place asks where the ramen shall come from. The book stands first
  // there, and the kitchen one step below it.
  const std::vector<std::string> kAddFromBook = {"key SELECT", "key SELECT"};
  const std::vector<std::string> kCook = {"key SELECT", "key DOWN", "key SELECT"};
};

TEST_F(MenuEditTest, MovesRamenBetweenMenuAndBook) {
  Press(kAddFromBook);
  EXPECT_EQ(shop_.menu_, Book{sold_}) << "nothing is chosen yet";
  Press({"key SELECT", "key SELECT"});
  EXPECT_EQ(shop_.menu_, (Book{sold_, kept_}));
  EXPECT_EQ(player_.ramenRecipe_, Book{});

  Press({"key UP", "soft 外す"});
  EXPECT_EQ(shop_.menu_, Book{kept_});
  EXPECT_EQ(player_.ramenRecipe_, Book{sold_});
  // A ramen belongs to a shop while it is on its menu, and to none in the book.
  EXPECT_EQ(sold_->parent_, nullptr);

  Press({"key UP", "soft 外す"});
  EXPECT_EQ(shop_.menu_, Book{kept_}) << "the main shop sells at least one";
}

// On a full menu another one has to make room for it. It went into the book last.
TEST_F(MenuEditTest, OffersFirstWhatHasBeenCookedForIt) {
  const Ref<RamenRecipe> fresh = BusyGame::MakeRamen();
  player_.ramenRecipe_.AddElement(fresh);
  while (shop_.HasMenuRoom()) shop_.AddMenu(BusyGame::MakeRamen());
  // This window lies over the one from the fixture and gets all the keys that follow. It is told
  // which ramen was cooked for it.
  game_.application.forms.Push(MakeMenuEdit(shop_, fresh));
  Press({"frames 1", "soft 外す"});
  Press(kAddFromBook);
  Press({"key SELECT", "key SELECT"});
  EXPECT_EQ(shop_.menu_.LastElement(), fresh);
  // A ramen that is taken off goes to the front of the book: sold_ stands before kept_, which had
  // been there all the time.
  EXPECT_EQ(player_.ramenRecipe_, (Book{sold_, kept_}));
}

TEST_F(MenuEditTest, BeginsWithTheNewestThatNobodyHasEaten) {
  // A single sale is enough for kept_ to count as eaten, and so the other one is offered first,
  // although it stands behind it in the book.
  kept_->buyCount_ = 1;
  const Ref<RamenRecipe> fresh = BusyGame::MakeRamen();
  player_.ramenRecipe_.AddElement(fresh);
  Press({"key UP", "tap 360 350", "key SELECT", "key SELECT", "key SELECT"});
  EXPECT_EQ(shop_.menu_, (Book{sold_, fresh}));
}

TEST_F(MenuEditTest, AddsWithOneTap) {
  // UP leaves the free place, and the tap finds it again and opens it too. Three SELECT are enough
  // after it, where the keys alone take four.
  Press({"key UP", "tap 360 350", "key SELECT", "key SELECT", "key SELECT"});
  EXPECT_EQ(shop_.menu_, (Book{sold_, kept_}));
}

TEST_F(MenuEditTest, TakesOffTheRamenThatAPanelIsAbout) {
  // Now both ramen are on the menu, and UP goes to the upper one, whose panel SELECT opens.
  shop_.TakeFromBook(kept_);
  Press({"key UP", "key SELECT", "soft 外す"});
  EXPECT_EQ(shop_.menu_, Book{kept_});
  Press({"key DOWN", "key SELECT"});
  EXPECT_EQ(shop_.menu_, Book{kept_}) << "the panel is closed: this chooses where to take one from";
  EXPECT_EQ(player_.ramenRecipe_, Book{sold_});
}

TEST_F(MenuEditTest, SellsWhatComesFromTheKitchen) {
  const int64_t money = player_.GetMoney();
  Press(kCook);
  Press({"key SELECT", "key SELECT"});
  // The ingredients are paid for at this point already, while the ramen still has a row of windows
  // to go through.
  EXPECT_LT(player_.GetMoney(), money);
  // Some of the windows that follow have to be left by their own key.
  for (int i = 0; i < 200 && shop_.menu_.Size() < 2; i++) {
    // Seven times SELECT and three times SOFT2 in turn. The limit of 200 ends the test if the
    // ramen never gets onto the menu.
    Press({i % 10 < 7 ? "key SELECT" : "key SOFT2"});
  }
  ASSERT_EQ(shop_.menu_.Size(), 2);
  EXPECT_EQ(shop_.menu_[1]->parent_, &shop_);
  // What is cooked here goes straight to the menu and leaves the book alone.
  EXPECT_EQ(player_.ramenRecipe_, Book{kept_});
}

TEST_F(MenuEditTest, LeavesAllAsItWasWhenThePlayerTurnsBack) {
  // The player turns back twice, first from the book and then from the kitchen, and neither may
  // cost anything or move a ramen.
  const int64_t money = player_.GetMoney();
  Press(kAddFromBook);
  Press({"soft 戻る"});
  Press(kCook);
  Press({"key UP", "key SELECT", "key SELECT", "soft 戻る"});
  EXPECT_EQ(player_.GetMoney(), money);
  EXPECT_EQ(shop_.menu_, Book{sold_});
  EXPECT_EQ(player_.ramenRecipe_, Book{kept_});
}

// The player is told about it once, and sees it from then on.
TEST_F(MenuEditTest, WarnsOfWhatIsTooDifficult) {
  shop_.AddMenu(BusyGame::MakeRamen(200));
  for (const Ptr<HumanClerk>& clerk : shop_.clerk_) clerk->StartAura();  // which doesn't count
  Press({"frames 40", "key SELECT"});
  EXPECT_TRUE(Player::CheckEvent(data::EV_FIRST_DIFFICLUT_MENU));
  EXPECT_TRUE(LooksAsBefore(game_.host.TakePicture(), "menu"));

  // With a piece of each item that improves cooking in stock the same window looks different,
  // hence the second picture.
  for (const auto& item : game_.game.itemList_) {
    if (item->CheckClerkParamUp(PARAM_COOK)) item->SetNum(1);
  }
  Press({"frames 42"});
  EXPECT_TRUE(LooksAsBefore(game_.host.TakePicture(), "menu_help"));
}

}  // namespace
}  // namespace brothwick
