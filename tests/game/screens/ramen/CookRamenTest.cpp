/*
 * Cooks ramen in the kitchen window by scripted keys and checks what the company has afterwards:
 * recipes, money, and what its materials have learnt. `Open` pushes the kitchen with a task,
 * `Cook` chooses and agrees, and `kReadOn` plays on until no screen is left. The ramen exists once
 * the player has agreed, so the strikes that follow are a show of something already settled. One
 * test therefore runs that show without a window and holds it against the result of
 * `RamenAssembly`.
 */
#include <gtest/gtest.h>

#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/LibMath.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/screens/ramen/GainShow.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/ramen/StrikeShow.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The lane is a base and not a member, so the tests call `Play` and `GetPlayer` as their own.
// Gtest builds a new fixture, and with it a new lane, for each test.
class CookRamenTest : public testing::Test, protected RunningLane {
 protected:
  CookRamenTest() { GetPlayer().EventFlagOn(FLAG_OPEN_CREATE); }

  Ref<SubForm> Open(const CookingTask& task = {}) {
    Ref<SubForm> kitchen = MakeCookRamen(task);
    form->Push(kitchen);
    Play("frames 3");
    return kitchen;
  }
  // From the choice to the moment when it is there.
  void Cook() { Play("key SELECT; frames 4; key SELECT; frames 2"); }

  static constexpr const char* kReadOn = "read; expect screen none";
};

// Nobody has to play on: everything but the last touch is there as soon as he has agreed.
TEST_F(CookRamenTest, HasAllOfItAtOnce) {
  const Ref<SubForm> kitchen = Open();
  const int64_t money = GetPlayer().GetMoney();
  EXPECT_EQ(GetCookedRamen(*kitchen), nullptr);
  Cook();
  ASSERT_EQ(GetPlayer().ramenRecipe_.Size(), 1);
  const Ref<RamenRecipe> ramen = GetPlayer().ramenRecipe_[0];
  EXPECT_EQ(GetCookedRamen(*kitchen), ramen);
  EXPECT_NE(ramen->GetName(), u"ラーメン");
  // The ramen that the kitchen offers first costs 130. `AsksForMoneyTwice` counts on the same
  // price.
  EXPECT_EQ(GetPlayer().GetMoney(), money - 130);
  // Reading on must not add the ramen a second time.
  Play(kReadOn);
  EXPECT_EQ(GetPlayer().ramenRecipe_, Vector<Ref<RamenRecipe>>{ramen});
}

TEST_F(CookRamenTest, BeginsWithWhatHasJustBeenMade) {
  // Two of each, so that the newest and the oldest differ. Cooking uses up the ones at index 1,
  // and those at index 0 have to be left.
  for (int i = 0; i < 2; i++) {
    GetPlayer().noodlesRecipes_.AddElement(MakeRef<NoodlesRecipe>());
    GetPlayer().soupRecipe_.AddElement(MakeRef<SoupRecipe>());
  }
  const Ref<NoodlesRecipe> older = GetPlayer().noodlesRecipes_[0];
  const Ref<SoupRecipe> olderSoup = GetPlayer().soupRecipe_[0];
  Open();
  Cook();
  EXPECT_EQ(GetPlayer().noodlesRecipes_, Vector<Ref<NoodlesRecipe>>{older});
  EXPECT_EQ(GetPlayer().soupRecipe_, Vector<Ref<SoupRecipe>>{olderSoup});
}

// The player may look at his ramen as long as he likes, and leave the game meanwhile.
TEST_F(CookRamenTest, MaterialsLearnWithTheLastTouch) {
  // Material 0 is the only one in this soup, and its experience is the one that is watched below.
  const auto soup = MakeRef<SoupRecipe>(SoupRecipe{.param_ = {300}, .materials_ = {0}});
  GetPlayer().soupRecipe_ = {soup};
  Open({.soup = soup});
  Cook();
  Play("until screen 36; frames 4");
  const data::SoupMaterial& material = *DataTables::GetInstance().soupMaterialList_[0];
  EXPECT_EQ(material.exp_, 0) << "It would change what the touch is worth";
  Play("key SELECT; frames 150; expect screen 86");
  EXPECT_GT(material.exp_, 0);
  Play("frames 100; key BACK; frames 10; expect screen 68");
}

// It is where the way back was, for whoever hurries through what comes before, too.
TEST_F(CookRamenTest, AsksOnceBeforeABareBowlIsFinished) {
  const Ref<RamenRecipe> ramen = MakeRef<RamenRecipe>(NoodlesRecipe{}, SoupRecipe{});
  form->Push(MakeRamenDetail({{ramen, nullptr}}, 0, GetPlayer().GetMainShopInfo().GetBowl(),
                             RamenUse::Complete));
  Play("frames 3; play screen 95; frames 5; soft 完成; frames 5; expect screen 1");
  Play("key SELECT; frames 5; expect screen 95; soft ｽｷﾙ; frames 5; expect screen 85");
  Play("key SOFT2; frames 2; key SOFT2; frames 5; expect screen 1; key SELECT; frames 20");
  // The question has been answered by now, so this 完成 has to close everything without asking
  // again.
  Play("expect screen 95; soft 完成; frames 4; expect screen none");
}

TEST_F(CookRamenTest, AnUnknownMatchIsExplained) {
  Open();
  Play("frames 10; tap 422 304; frames 5; expect screen 1; key SELECT; frames 5");
  Play("expect screen 86");
}

TEST_F(CookRamenTest, AsksForMoneyTwice) {
  Open();
  Play("key SELECT; frames 4; expect screen 1");
  // `AddMoney` takes a difference. Adding 129 less what he has leaves exactly 129, one short of
  // the price.
  GetPlayer().AddMoney(MONEY_TYPE_OTHER, 129 - GetPlayer().GetMoney());
  Play("key SELECT; frames 4; expect screen 1; key SELECT; frames 4; expect screen 86");
  // The same round once more: the refusal leads back to the question, and agreeing is refused
  // again. Nothing may have been paid or made on the way.
  Play("key SELECT; frames 4; expect screen 1; key SELECT; frames 4; expect screen 86");
  EXPECT_EQ(GetPlayer().GetMoney(), 129);
  EXPECT_TRUE(GetPlayer().ramenRecipe_.IsEmpty());
}

TEST_F(CookRamenTest, ALessonGoesOnWithoutMoney) {
  // Takes all he has, so that any price at all would stop the lesson.
  GetPlayer().AddMoney(MONEY_TYPE_OTHER, -GetPlayer().GetMoney());
  Open({.reason = CookingTask::Lesson});
  Play(kReadOn);
  EXPECT_EQ(GetPlayer().ramenRecipe_.Size(), 1);
}

TEST_F(CookRamenTest, NeedsNeitherIngredientsNorClerks) {
  // `take` is a plain function pointer, so its lambdas can capture nothing and have to reach the
  // game without `this`. `cooked` is the number of ramen expected at the end.
  struct {
    const char* name;
    void (*take)();
    int cooked;
  } cases[] = {
      {"clerks", [] { GetPlayer().GetMainShopInfo().clerk_ = {}; }, 1},
      {"noodles",
       [] {
         for (const auto& packet : DataTables::GetInstance().instandNoodlesList_) {
           packet->stockFlag_ = Lib::NO;
         }
       },
       0},
      {"soup",
       [] {
         for (const auto& packet : DataTables::GetInstance().instantSoupList_) {
           packet->stockFlag_ = Lib::NO;
         }
       },
       0},
  };
  // What a case takes away is not given back, so the noodles are missed by a shop that has no
  // clerks either. The order matters: the one case that still cooks has to come before the packets
  // are gone. The recipes are cleared each time, or the ramen of the first case would be counted
  // again.
  for (const auto& c : cases) {
    c.take();
    GetPlayer().ramenRecipe_ = {};
    Open();
    Play("key UP; frames 2; key RIGHT; frames 2; soft 詳細; frames 2; soft 詳細; frames 2");
    Play("key DOWN; frames 2; key SELECT; frames 4; key SELECT; frames 4");
    Play(kReadOn);
    EXPECT_EQ(GetPlayer().ramenRecipe_.Size(), c.cooked) << c.name;
  }
}

// The dice fall as if nobody had looked.
TEST_F(CookRamenTest, TheShowEndsWithWhatTheRulesHaveMade) {
  const DataTables& tables = DataTables::GetInstance();
  const auto noodles = MakeRef<NoodlesRecipe>(NoodlesRecipe::Open(*tables.instandNoodlesList_[0]));
  const auto soup = MakeRef<SoupRecipe>(SoupRecipe::Open(*tables.instantSoupList_[0]));
  RamenAssembly assembly(noodles, soup);
  // Has to be made before `Mix`, since the show starts from the ramen as it was and its steps
  // bring it up to the mixed one.
  GainShow gains(assembly);
  const int points = GetPlayer().GetResearchPoint();
  const RamenAssembly::Mixture mixture = assembly.Mix();
  // `GetResearchPoint` gives the whole sum, so what the mixing has won is the difference.
  const int won = GetPlayer().GetResearchPoint() - points;
  // Notes the first number that follows on seed 5 and then sets the seed again. If the show threw
  // the game's dice even once, the last check would get a later number.
  Lib::SetSeed(5);
  const int next = Lib::Random(1000);
  Lib::SetSeed(5);

  StrikeShow strikes(*assembly.GetRamen(), mixture);
  int steps = 0;
  // Both loops count in the same `steps`, so together they stop at 1000. Strikes that never ended
  // would fail at the check for 400 instead of hanging the test.
  for (; steps < 1000 && !strikes.IsOver(); steps++) {
    gains.Step();
    strikes.Step(gains);
  }
  EXPECT_LT(steps, 400) << "It takes too long to watch";
  // The bonus sets out after the strikes. Without it the values shown would lack a part of what
  // `Mix` has given.
  gains.Launch(mixture.bonus);
  for (; steps < 1000 && !gains.IsOver(); steps++) gains.Step();
  EXPECT_EQ(gains.GetRamen().param_, assembly.GetRamen()->param_);
  EXPECT_EQ(gains.GetPoints(), won);
  EXPECT_EQ(Lib::Random(1000), next);
}

// The choice, the strikes, who finishes it, and what has come of it.
class CookRamenPicture : public testing::TestWithParam<std::string> {};

TEST_P(CookRamenPicture, LooksAsBefore) {
  RunningLane lane({720, 840}, GetParam());
  std::vector<host::Picture> pictures;
  // Each call plays its verbs and then takes one picture, so the five calls below make the five
  // pictures that are compared.
  const auto play = [&](const std::string& verbs) {
    lane.Play(verbs);
    pictures.push_back(lane.host.TakePicture());
  };
  lane.form->Push(MakeCookRamen());
  play("frames 5");
  play("soft 詳細; frames 3");
  play("soft 詳細; frames 3; key SELECT; frames 4; key SELECT; frames 100");
  play("until screen 36; frames 4");
  play("key SELECT; frames 150");
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 5), "cook_ramen_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, CookRamenPicture, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
