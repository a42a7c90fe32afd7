#include "game/data/EnemyStoreModel.h"
#include "game/map/RivalSite.h"
#include "game/screens/shops/StoreClosing.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

constexpr int kTour = 60;  // frames

struct ClosingHall : RunningHall {
  explicit ClosingHall(const std::string& language = "ja") : RunningHall({480, 560}, language) {}

  Ref<SubForm> Open(StoreInfo& shop) {
    shop.escapeMoney_ = 0;
    const Ref<SubForm> window = MakeStoreClosing(shop);
    game.forms.Push(window);
    Run(kTour);
    return window;
  }
};

TEST(StoreClosingTest, ThePlayerDecidesAboutHisBranch) {
  constexpr int kPrice = 1500;
  struct {
    const char* name;
    int money;
    const char* play;
    bool stays;
    int paid;
  } cases[] = {
      {"pays", kPrice, "key SELECT", true, kPrice},
      {"lets it go", kPrice, "key RIGHT; frames 3; key SELECT", false, 0},
      {"goes back, then pays", kPrice, "soft 戻る; frames 5; key SELECT", true, kPrice},
      {"cannot pay", kPrice - 1, "key SELECT", false, 0},
      {"cannot pay and tries", kPrice - 1,
       "key LEFT; frames 3; key SELECT; frames 5; key SELECT; frames 5; key SELECT", false, 0},
  };
  ClosingHall hall;
  Player& player = hall.GetPlayer();
  data::StoreData& kind = hall.GetBranch();
  ASSERT_EQ(kind.GetContinueCost(), kPrice);
  for (const auto& c : cases) {
    if (hall.GetHall().stores_.IsEmpty()) {
      hall.GetHall().BuildStore({6, 9}, kind);
      hall.GetHall().UpdataMapInfo();
    }
    player.AddMoney(MONEY_TYPE_OTHER, c.money - player.GetMoney());
    const int plans = kind.GetNum();
    const Ref<SubForm> window = hall.Open(*hall.GetHall().stores_[0]);
    hall.Play(std::string(c.play) + "; frames 20; read");
    EXPECT_EQ(window->GetResult(), 0) << c.name;
    EXPECT_EQ(hall.GetHall().stores_.Size(), c.stays) << c.name;
    EXPECT_EQ(kind.GetNum(), plans + !c.stays) << c.name;
    EXPECT_EQ(player.GetMoney(), c.money - c.paid) << c.name;
    for (const Ref<StoreInfo>& branch : hall.GetHall().stores_) {
      EXPECT_EQ(branch->escapeMoney_, branch->escapeMoneyMax_) << c.name;
    }
  }
}

TEST(StoreClosingTest, ARivalWhoHasEnoughLeavesNothing) {
  ClosingHall hall;
  data::EnemyStoreModel& model = *hall.data.enemyStoreList_[0];
  StoreInfo& rival = hall.GetHall().BuildEnemyStore(*RivalSite::Find(hall.GetHall(), model));
  hall.GetHall().UpdataMapInfo();
  const int64_t money = hall.GetPlayer().GetMoney();
  const Ref<SubForm> window = hall.Open(rival);
  hall.Play("read");
  EXPECT_EQ(window->GetResult(), 0);
  EXPECT_EQ(hall.GetHall().stores_.Size(), 1);
  EXPECT_EQ(hall.GetPlayer().GetMoney(), money);
}

class ClosingQuestionTest : public testing::TestWithParam<std::string> {};

TEST_P(ClosingQuestionTest, LooksAsBefore) {
  ClosingHall hall(GetParam());
  hall.data.date_ = {1, 5, 0};
  hall.Open(*hall.GetHall().stores_[0]);
  EXPECT_TRUE(LooksAsBefore(hall.host.TakePicture(), "branch_closing_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, ClosingQuestionTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
