/*
 * Lays toppings on a ramen, turns them, drags them and takes them out again by keys and finger,
 * and checks their places against the stock that they come from. The fixture sets up language,
 * packs and stock on a plain form without a map, `Open` pushes the editor for `ramen_`, and `Play`
 * runs a script to its end. Tests put their toppings on the ramen and change the stock before they
 * open a window. The list of toppings is also tried by itself, and a derived fixture takes
 * pictures of both windows in two languages.
 */
#include <set>

#include "framework/text/Language.h"
#include "game/data/ToppingMaterial.h"
#include "game/screens/ramen/EditTopping.h"
#include "game/screens/ramen/ToppingList.h"
#include "game/shell/GameVerbs.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// Each value is an index into `toppingList_` and also the `id_` of a topping on the ramen. The
// numbers have gaps: corn is 6 and butter 7, while 5 and 8 have no name here.
enum Topping : int { kOnion, kPork, kEgg, kFishCake, kSeaweed, kCorn = 6, kButter, kTempura = 9 };

// The company has nine toppings of each kind, and room for four on a ramen.
class EditToppingTest : public testing::Test {
 protected:
  explicit EditToppingTest(bool isEnglish = false) {
    // `Save::No` keeps the language of one test from being stored for the next.
    Language::SetLanguagePack(isEnglish ? Language::kEnglish : Language::kJapanese,
                              Language::Save::No);
    Language::LoadTranslateTable();
    AddGameVerbs(game_.host.GetScript());
    for (const auto& pack : ResourcePacks::kStartPacks) AppData::GetInstance().LoadPack(pack);
    for (const auto& topping : tables_.toppingList_) topping->SetNum(9);
    Player::GetInstance().state_[STATE_TOPPING] = 4;
    game_.application.forms.ChangeCurrentForm(MakeRef<MyFormBase>(FORMID_GAME));
  }

  void Open() {
    game_.application.forms.Push(MakeEditTopping(ramen_, *tables_.bowlList_[0]));
    Play("frames 8");
  }
  void Play(const std::string& verbs) {
    // Two more frames let the last verb take effect before a test looks at the result.
    game_.host.GetScript().Add(verbs + "; frames 2");
    while (!game_.host.GetScript().IsOver() && !game_.host.HasQuit()) game_.host.RunFrame();
    // The loop also ends when the host quits, which would leave the rest of the script unplayed.
    EXPECT_FALSE(game_.host.HasQuit()) << verbs;
  }

  BusyGame game_;
  const DataTables& tables_ = DataTables::GetInstance();
  const Ref<RamenRecipe> ramen_ = BusyGame::MakeRamen();
};

TEST_F(EditToppingTest, TakesFromStockWhenItIsPlaced) {
  const data::ToppingMaterial& onion = *tables_.toppingList_[kOnion];
  Open();
  // The same keys are played twice, ending first with 戻る and then with SELECT. Going back leaves
  // all 9 in stock, and only laying it down takes one, which leaves 8.
  Play("key SELECT; frames 2; key RIGHT; frames 2; key 0; frames 2; soft 戻る");
  EXPECT_EQ(ramen_->topping_.Size(), 0);
  EXPECT_EQ(onion.GetNum(), 9);
  Play("key SELECT; frames 2; key RIGHT; frames 2; key 0; frames 2; key SELECT");
  ASSERT_EQ(ramen_->topping_.Size(), 1);
  EXPECT_EQ(ramen_->topping_[0].angle_, 1);
  EXPECT_EQ(onion.GetNum(), 8);

  // 5 grips the topping that lies there, and 3 takes it out, so the stock goes from 8 back to 9.
  Play("frames 40; key 5; frames 2; key 3");
  EXPECT_EQ(ramen_->topping_.Size(), 0);
  EXPECT_EQ(onion.GetNum(), 9);
}

// The window is three times as large as its units, and shows the bowl twice enlarged.
TEST_F(EditToppingTest, ComesAlongWithTheFinger) {
  ramen_->AddTopping({.id_ = kEgg, .x_ = 20, .y_ = 12});
  ramen_->AddTopping({.id_ = kPork, .x_ = 60, .y_ = 20});
  Open();
  const RamenRecipe::Topping egg = ramen_->topping_[0];
  // Three times two makes six pixels for one step in the bowl. The finger goes 60 to the right and
  // 12 down, so the egg moves by 10 and by 2.
  Play("drag 246 180 306 192 6; frames 2; key SELECT");
  EXPECT_EQ(ramen_->topping_[0].x_ - egg.x_, 10) << "gripped by its side";
  EXPECT_EQ(ramen_->topping_[0].y_ - egg.y_, 2);
  // From 306 to 0 are 51 steps to the left, far more than the bowl has room for. The short drag
  // after it grips the pork, for which the egg has to be laid down.
  Play("drag 306 192 0 192 6; frames 2");
  Play("drag 486 230 489 230 6; frames 2; soft 戻る");
  EXPECT_LT(ramen_->topping_[0].x_, 10) << "it stays in the bowl, and lies down for the next one";
}

TEST_F(EditToppingTest, HidesNothingUnderTheNextOne) {
  Open();
  for (int i = 0; i < 3; i++) Play("key SELECT; frames 4; key SELECT; frames 40");
  ASSERT_EQ(ramen_->topping_.Size(), 3);
  std::set<int> places;
  // A set keeps equal values once, so three entries mean three different places.
  for (const RamenRecipe::Topping& topping : ramen_->topping_) places.insert(topping.x_);
  EXPECT_EQ(places.size(), 3u);
}

TEST_F(EditToppingTest, KeysReachWhatLiesUnderAnother) {
  // Both lie at the same spot, with the pork on top because it was added last. The first 5 grips
  // the pork, the second goes on to the egg beneath, and 3 takes that one out.
  for (const int topping : {kEgg, kPork}) ramen_->AddTopping({.id_ = topping, .x_ = 30, .y_ = 12});
  Open();
  Play("key 5; frames 2; key 5; frames 2; key 3");
  ASSERT_EQ(ramen_->topping_.Size(), 1);
  EXPECT_EQ(ramen_->topping_[0].id_, kPork);
}

TEST_F(EditToppingTest, PullsToppingsOutOfTheList) {
  Open();
  Play("drag 210 500 330 200 8; frames 12; key SELECT");
  ASSERT_EQ(ramen_->topping_.Size(), 1);
  EXPECT_EQ(ramen_->topping_[0].id_, kEgg);
  EXPECT_EQ(ramen_->topping_[0].x_, 34);
}

TEST_F(EditToppingTest, LeavesNothingBehindWhenThereIsNoRoom) {
  // Pork at 20, 29, 38 and 47 uses up all four places.
  for (int i = 0; i < 4; i++) ramen_->AddTopping({.id_ = kPork, .x_ = 20 + 9 * i, .y_ = 12});
  Open();
  // A fifth topping is tried by key and then by finger. The second try starts from what the first
  // has left, so the editor has to be back in order by then.
  for (const std::string take : {"key SELECT", "drag 210 500 330 200 8"}) {
    Play(take + "; until screen 0; frames 30; key SELECT; frames 2; until screen 92");
  }
  EXPECT_EQ(ramen_->topping_.Size(), 4);
}

TEST_F(EditToppingTest, IsQuietWithoutToppings) {
  for (const auto& topping : tables_.toppingList_) {
    topping->SetNum(0);
    topping->stockFlag_ = Lib::NO;
  }
  Open();
  Play("key SELECT; frames 2; key RIGHT; frames 2; key 1; frames 2; key 5; frames 2; soft 戻る");
  Play("expect screen none");
  EXPECT_FALSE(HasNewToppings());
}

TEST_F(EditToppingTest, KnowsOnlyToppingsThatItHasSeen) {
  data::ToppingMaterial& egg = *tables_.toppingList_[kEgg];
  egg.SetNum(0);
  egg.stockFlag_ = Lib::NO;
  // All are marked as new, even the egg that has never come. A visit to the editor has to clear
  // the marks, yet the egg still counts as new when it arrives.
  for (const auto& topping : tables_.toppingList_) topping->new_ = Lib::YES;
  Open();
  Play("soft 戻る");
  EXPECT_FALSE(HasNewToppings());
  egg.Arrive();
  EXPECT_TRUE(HasNewToppings());
}

TEST_F(EditToppingTest, KeepsInTheBowlWhatTheStockHasNoRoomFor) {
  ramen_->AddTopping({.id_ = kPork, .x_ = 30, .y_ = 12});
  // At 99 the stock is full, so the pork cannot go back. A message comes up instead, and the pork
  // stays on the ramen.
  tables_.toppingList_[kPork]->SetNum(99);
  Open();
  Play("key 5; frames 2; key 3; frames 4; expect screen 1");
  EXPECT_EQ(ramen_->topping_.Size(), 1);
}

TEST_F(EditToppingTest, TheListGivesTheChosenOne) {
  const auto choose = [this](const std::string& verbs) {
    const Ref<SubForm> list = MakeToppingList();
    game_.application.forms.Push(list);
    Play("frames 4; " + verbs + "; frames 4");
    return GetChosenTopping(*list);
  };
  // The list begins at the onion, so one step down is the pork.
  EXPECT_EQ(choose("key DOWN; frames 2; key SELECT"), tables_.toppingList_[kPork]);
  EXPECT_EQ(choose("key DOWN; frames 2; soft 戻る"), nullptr);
  for (const auto& topping : tables_.toppingList_) topping->SetNum(0);
  // With nothing in stock SELECT gives no topping, but it has to close the list all the same.
  EXPECT_EQ(choose("key SELECT"), nullptr);
  Play("expect screen none");
}

// `EditToppingTest` is a gtest test already, so only the interface for the parameter is added.
// `TestWithParam` would bring in a second `Test` base.
class ToppingPictures : public EditToppingTest, public testing::WithParamInterface<std::string> {
 protected:
  ToppingPictures() : EditToppingTest(GetParam() == "en") {}

  void Look(const std::string& verbs) {
    Play(verbs);
    pictures_.push_back(game_.host.TakePicture());
  }
  void Check(const std::string& name) {
    EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 3), name + "_" + GetParam()));
  }

 private:
  std::vector<host::Picture> pictures_;
};

TEST_P(ToppingPictures, OfTheEditor) {
  // One topping that has run out, to have its look in the pictures as well.
  tables_.toppingList_[kOnion]->SetNum(0);
  ramen_->AddTopping({.id_ = kSeaweed, .x_ = 60, .y_ = 3});
  ramen_->AddTopping({.id_ = kCorn, .x_ = 20, .y_ = 12});
  ramen_->AddTopping({.id_ = kButter, .x_ = 22, .y_ = 7});
  // Comes after the last `AddTopping`, so that it reckons with all three.
  ramen_->UpdateToppingComboEffect();
  Open();
  Look("frames 1");
  Look("key DOWN; frames 2; key RIGHT; frames 2; key SELECT; frames 2; hold DOWN 12; frames 8");
  Look("key SELECT; frames 3");
  // `Play` adds two frames to each script, so this picture comes 27 frames after the one before,
  // and the next one 9 frames after this.
  Look("frames 25");
  Look("frames 7");
  Look("frames 40; key SELECT; frames 4; soft ｽﾞｰﾑ; frames 8");
  Check("edit_topping");
}

TEST_P(ToppingPictures, OfTheList) {
  game_.application.forms.Push(MakeToppingList());
  Look("frames 4");
  Look("key DOWN; frames 3; soft 切替; frames 3");
  Check("topping_list");
}

INSTANTIATE_TEST_SUITE_P(Languages, ToppingPictures, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
