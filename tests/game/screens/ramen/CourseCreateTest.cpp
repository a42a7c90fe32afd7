/*
 * Makes one ramen by calling the cooking rules directly, then makes it again through the windows
 * of the whole course, at several paces. The direct way gives the outcome that each run through
 * the windows has to match. Outcomes are compared as saved bytes, with the next throw of the dice
 * among them, so even one throw too many is noticed. Both ways have to start from `Begin`, which
 * gives them the same company and the same seed.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveArchive.h"
#include "game/player/cooking/Dough.h"
#include "game/player/cooking/Kneading.h"
#include "game/player/cooking/RamenAssembly.h"
#include "game/player/cooking/SoupPot.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/staff/FinishClerk.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

class CourseCreateTest : public testing::Test, protected RunningLane {
 protected:
  enum Row : int { SOY_SAUCE = 0, BONE = 3 };

  // The map would go on showing the game before.
  void Begin() {
    game.forms.ChangeCurrentForm(MakeRef<MyFormBase>(FORMID_GAME));
    MapScene::Run(1);
    NewGame(u"w");
    GetPlayer().state_[STATE_SOUP_MATERIAL] = 3;
    // Set last, so that no throw made while the new game is set up can shift those of the cooking.
    Lib::SetSeed(7);
  }

  void PlaySlowly(const std::string& verbs, int delay) {
    host.GetScript().Add(verbs);
    while (!host.GetScript().IsOver() && !host.HasQuit()) {
      // A delay of 50 leaves at most 20 frames to a second.
      host.GetThreads().Sleep(delay);
      host.RunFrame();
    }
  }

  // The ramen with all that is in it, what the company has now, and how the dice fall next.
  static std::string GetOutcome() {
    ByteArrayOutputStream out;
    SaveArchive archive(out);
    int64_t money = GetPlayer().GetMoney();
    // Looking at the next number uses it up, so this is called once for each run, when the cooking
    // is done.
    int points = GetPlayer().GetResearchPoint(), next = Lib::Random(1 << 20);
    archive(GetPlayer().ramenRecipe_, money, points, next);
    const ByteArray bytes = out.ToByteArray();
    return {bytes.begin(), bytes.end()};
  }
};

TEST_F(CourseCreateTest, EveryPaceMakesTheSameRamen) {
  Begin();
  const Dough dough = Dough::Begin();
  const Ref<NoodlesRecipe> noodles = dough.Make(dough.Knead());
  // Three, like the state that `Begin` sets for the windows, and three materials go in.
  SoupPot pot(3);
  for (const Row material : {SOY_SAUCE, BONE, BONE}) pot.Add(*data.soupMaterialList_[material]);
  RamenAssembly assembly(noodles, pot.Complete());
  assembly.Mix();
  assembly.Finish(*ListFinishClerks()[0]->clerk_);
  const std::string withoutWindows = GetOutcome();

  enum Setting : int { DOUBLED = 0, SINGLE = 1 };
  struct {
    const char* name;
    Setting setting;
    int delay;  // of each frame, in milliseconds
  } cases[] = {{"single", SINGLE, 0}, {"doubled", DOUBLED, 0}, {"a slow machine", SINGLE, 50}};
  for (const auto& [name, setting, delay] : cases) {
    // Without a new game the ramen and the expenses of the case before would be in the outcome,
    // too.
    Begin();
    data.settings_.showSteps = setting;
    game.forms.Push(MakeCourseCreate());
    for (const char* verbs :
         {"until screen 23; frames 9; key DOWN; frames 3; key SELECT",  // noodles as they are
          "until screen 25; frames 5; key SELECT; until screen 22; frames 9",
          "key SELECT; frames 400; key DOWN; frames 3; key SELECT; frames 400; key SELECT",
          "until screen 27; frames 5; key SELECT; until screen 86; frames 9; key SELECT",
          "until screen 36; frames 5; key SELECT; frames 200; expect screen 86"}) {
      PlaySlowly(verbs, delay);
    }
    // Compared while the last window is still open. `read` then clears it away for the next case.
    EXPECT_EQ(GetOutcome(), withoutWindows) << name;
    Play("read");
  }
}

}  // namespace
}  // namespace brothwick
