#include "game/screens/ramen/RamenAnalysis.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

TEST(RamenAnalysisTest, Looks) {
  RunningHall hall({480, 560});
  for (int i = 0; i < 7; i++) {
    const Ref<RamenRecipe> ramen = BusyGame::MakeRamen(20 * i);
    ramen->DecideName();
    ramen->buyCount_ = 300 * i;
    hall.GetPlayer().ramenRecipe_.AddElement(ramen);
  }
  hall.game.forms.Push(MakeRamenAnalysis());
  std::vector<host::Picture> pictures;
  for (const std::string verbs : {"frames 20", "soft 切替; frames 2; key DOWN; key DOWN; frames 2",
                                  "key SELECT; frames 3", "key SELECT; frames 10", "frames 30",
                                  "frames 30", "frames 15", "frames 8", "frames 10", "frames 30",
        "key SELECT; frames 3; key DOWN; frames 2; key SELECT; frames 2; key DOWN; frames 2", "key SELECT; frames 2; key SELECT; frames 2; key SELECT; frames 2; key SELECT; frames 3; key SELECT; frames 3; key SELECT; frames 40", "key SELECT; frames 20", "key SELECT; frames 20; key SELECT; frames 3; key SELECT; frames 3; key DOWN; key DOWN; frames 3", "key SELECT; frames 2; key SELECT; frames 2; key SELECT; frames 2; key SELECT; frames 3; key SELECT; frames 3; key SELECT; frames 40"}) {
    hall.Play(verbs);
    pictures.push_back(hall.host.TakePicture());
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 4), "ramen_analysis"));
}

}  // namespace
}  // namespace brothwick
