#include "game/player/cooking/SoupPot.h"
#include "game/screens/kitchen/CookSoup.h"
#include "game/screens/kitchen/CookSoupDraw.h"
#include "game/screens/kitchen/RecipeDetail.h"
#include "runtime/config/Config.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A pot for six, and a shelf with a bit of everything.
class CookSoupTest : public testing::TestWithParam<std::string> {
 protected:
  explicit CookSoupTest(const std::string& language = GetParam()) : scene_{{720, 840}, language} {
    scene_.NewGame(u"w");
    for (const auto& material : DataTables::GetInstance().soupMaterialList_) {
      material->SetNum(2 + material->id_ * 5 % 13);
      material->lv_ = 1 + material->id_ * 3 % 10;
      material->new_ = material->id_ == 5 ? Lib::YES : Lib::NO;
    }
    Player::GetInstance().state_[STATE_SOUP_MATERIAL] = 6;
  }

  void Open(const CookingTask& task = {}) {
    kitchen_ = MakeCookSoup(task);
    scene_.game.forms.Push(kitchen_);
    Press({"frames 1"});
  }

  // After each of them the pot works for a while.
  void Press(const std::vector<std::string>& verbs, int frames = 2) {
    host::Script& script = scene_.host.GetScript();
    for (const std::string& verb : verbs) script.Add(verb + "; frames " + std::to_string(frames));
    while (!script.IsOver()) scene_.host.RunFrame();
  }

  MapScene scene_;
  Ref<SubForm> kitchen_;
};

// From a bone to a soup with a name: what a choice would bring, a pair, what came of it, and the
// account of a material.
TEST_P(CookSoupTest, LooksAsBefore) {
  std::vector<host::Picture> pictures;
  const auto look = [&](const std::vector<std::string>& verbs, int frames) {
    Press(verbs, frames);
    pictures.push_back(scene_.host.TakePicture());
  };
  CookingTask task;
  if (GetParam() == "en") {
    const auto& packets = DataTables::GetInstance().instandNoodlesList_;
    task.noodles = MakeRef<NoodlesRecipe>(NoodlesRecipe::Open(*packets[0]));
  }
  Open(task);
  look({"key DOWN"}, 2);
  Press({"key SELECT"}, 130);
  look({"key DOWN", "key SELECT"}, 28);
  look({"frames 30"}, 8);
  look({"frames 65"}, 1);
  Press({"key RIGHT", "key SELECT"}, 200);
  Config::SHOW_DEBUG = false;                           // no frames around what is touched
  scene_.host.GetScript().Add("drag 54 474 54 474 9");  // a finger on the bone
  scene_.Run(5);
  pictures.push_back(scene_.host.TakePicture());
  scene_.Run(9);
  Press({"soft 完成", "key LEFT", "key SELECT"});
  look({"frames 45"}, 1);
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 3), "cook_soup_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, CookSoupTest, testing::Values("ja", "en"));

class SoupKitchenTest : public CookSoupTest {
 protected:
  static constexpr std::array kRecipe = {3, 6, 7, 0};  // a bone, leek, garlic and soy sauce

  SoupKitchenTest() : CookSoupTest("ja") {
    scene_.game.forms.ChangeCurrentForm(MakeRef<MyFormBase>(FORMID_GAME));
  }

  // Until the soup stands in the book: what is told then draws lots of its own.
  void BrewAll() {
    const int made = player_.soupRecipe_.Size();
    const auto rests = [&] {
      return kitchen_->processStep_ == CookSoupWork::kChoose || player_.soupRecipe_.Size() > made;
    };
    for (const int material : kRecipe) {
      scene_.Run(9);  // taps that come at once are still meant for the show
      kitchen_->select_ = material;
      Press({"key SELECT"}, 3);
      for (int i = 0; i < 500 && !rests(); i++) scene_.Run(1);
    }
    for (int i = 0; i < 9 && player_.soupRecipe_.Size() == made; i++) scene_.Run(1);
  }

  // Reads on through what is told about the soup.
  void Answer(RecipeAnswer answer) {
    for (int i = 0; i < 500; i++) {
      SubForm& top = dynamic_cast<SubForm&>(*scene_.game.forms.GetTopForm());
      if (top.GetType() == TYPE_TALK) top.Pop();
      if (top.GetType() == TYPE_SOUP_DETAIL) {
        top.Pop(answer);
        return scene_.Run(9);
      }
      scene_.Run(1);
    }
  }

  Player& player_ = Player::GetInstance();
};

// Neither the soup nor the dice know how fast it was shown, or whether it was.
TEST_F(SoupKitchenTest, EveryPaceMakesTheSameSoup) {
  player_.state_[STATE_SOUP_MATERIAL] = kRecipe.size();
  for (const auto& material : DataTables::GetInstance().soupMaterialList_) material->SetNum(9);
  Lib::SetSeed(7);
  SoupPot pot(kRecipe.size());
  for (const int material : kRecipe) {
    pot.Add(*DataTables::GetInstance().soupMaterialList_[material]);
    pot.Run();
  }
  const Ref<SoupRecipe> soup = pot.Complete();
  const int nextThrow = Lib::Random(1 << 20);
  for (const int setting : {1, 0}) {
    AppData::GetInstance().settings_.showSteps = setting;
    Lib::SetSeed(7);
    Open();
    BrewAll();
    const Ref<SoupRecipe> shown = player_.soupRecipe_.LastElement();
    EXPECT_NE(shown, soup);
    EXPECT_EQ(shown->param_, soup->param_);
    EXPECT_EQ(shown->color_, soup->color_);
    EXPECT_EQ(shown->GetName(), soup->GetName());
    EXPECT_EQ(Lib::Random(1 << 20), nextThrow);
    Answer(kKept);
  }
}

TEST_F(SoupKitchenTest, ASoupThatIsThrownAwayLeavesTheBookButNotTheLog) {
  for (const auto& [answer, kept] : {std::pair{kKept, 1}, {kThrownAway, 1}}) {
    Open();
    Press({"key SELECT"}, 200);
    Press({"soft 完成", "key LEFT", "key SELECT"});
    Answer(answer);
    EXPECT_EQ(player_.soupRecipe_.Size(), kept);
    EXPECT_EQ(GetCookedSoup(*kitchen_) != nullptr, answer == kKept);
  }
  EXPECT_EQ(player_.logSoupRecipe_.Size(), 2);
  EXPECT_EQ(player_.count_[COUNT_CREATE_SOUP], 2);
}

TEST_F(SoupKitchenTest, TheLessonHasNoWayBack) {
  Open({.reason = CookingTask::Lesson});
  scene_.Run(60);
  EXPECT_EQ(Canvas::GetInstance().GetSoftLabelR(), u"");
  Press({"key SELECT"}, 200);
  EXPECT_EQ(Canvas::GetInstance().GetSoftLabelR(), u"完成");
}

TEST_F(SoupKitchenTest, OnlyACourseGoesOnWithTheSameGuests) {
  const auto getCommand = [&] {
    return kitchen_->GetTouchValue(GameView::VALUE_TARGET_COMMAND_FOCUS, 0);
  };
  Open();
  Press({"key 3", "key DOWN", "soft 戻る"});
  EXPECT_EQ(getCommand(), 1);
  Open({.reason = CookingTask::Course});
  EXPECT_EQ(getCommand(), 1);
  Open();
  EXPECT_EQ(getCommand(), 0);
}

// Who taps on and on hurries the pot, and chooses again after a pause.
TEST_F(SoupKitchenTest, AnImpatientCookAddsNothingTwice) {
  for (const std::string tap : {"key SELECT", "tap 400 70"}) {
    DataTables::GetInstance().soupMaterialList_[0]->SetNum(9);
    Open();
    const SoupPot& pot = kitchen_->GetWork<CookSoupWork>().pot;
    for (int i = 0; i < 60; i++) Press({tap}, 2);
    EXPECT_EQ(pot.GetMaterials().Size(), 1) << tap;
    EXPECT_FALSE(pot.IsBusy());
    scene_.Run(9);
    Press({"key SELECT"});
    EXPECT_EQ(pot.GetMaterials().Size(), 2) << tap;
  }
}

TEST_F(SoupKitchenTest, ATapOnWhatHasRunOutOpensTheShop) {
  constexpr int kSecondOfRowTwo = 4;
  data::SoupMaterial& material = *DataTables::GetInstance().soupMaterialList_[kSecondOfRowTwo];
  material.SetNum(0);
  material.stockFlag_ = Lib::YES;
  Open();
  Press({"tap 525 216"});
  EXPECT_TRUE(kitchen_->GetWork<CookSoupWork>().shop.IsOpen());
}

// Two taps on a material would take it, if they didn't press what is chosen on the panel.
TEST_F(SoupKitchenTest, NothingBeneathAPanelReacts) {
  Open();
  Press({"key 3", "tap 600 60", "tap 600 60"}, 5);
  EXPECT_EQ(scene_.game.forms.GetTopForm(), kitchen_) << "no command was chosen";
  EXPECT_EQ(kitchen_->select_, 0);
}

}  // namespace
}  // namespace brothwick
