/*
 * Checks the close of a month in two ways. The first test fills the books of the shops by hand,
 * closes the month and photographs the report and the log page. The second lets the clock run over
 * the end of a month, writes down which windows come, and loads the save to see which shops are
 * left.
 */
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/Popups.h"
#include "game/map/RivalSite.h"
#include "game/screens/company/LogPage.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class LogPageTest : public testing::TestWithParam<std::string> {
 protected:
  // The scene is a member, so it stands before the game begins here.
  LogPageTest() { scene_.NewGame(GetParam() == "en" ? u"The Ramen Corner" : u"ゆげまる軒"); }

  void Shoot() {
    scene_.Run(3);
    pictures_.push_back(scene_.host.TakePicture());
  }

  // A year that ends with this month. Before, there was less of everything.
  static void Trade(StoreInfo& shop, const StoreInfo::Books& now) {
    // Income and guests fall by 7 percent a month going back, from 93 to 23 percent. With month 5,
    // the first step back fills index 3, which is April, and the last index 5, June of the year
    // before. Index 4 is left alone, because that month is still in monthly_.
    for (int back = 1; back < 12; back++) {
      const int percent = 100 - back * 7;
      // The cost stays whole, so older months earn less or even lose.
      shop.oldMonthly_[(kMonth + 11 - back) % 12] = {.income = now.income * percent / 100,
                                                     .costRamen = now.costRamen,
                                                     .guestNum = now.guestNum * percent / 100};
    }
    shop.monthly_ = now;
  }

  static void Sell(StoreInfo& shop, int bowls) {
    shop.AddMenu(BusyGame::MakeRamen());
    // 9 and 22 bowls bring 21,700 and cost 5,425, the same sums as in the shop's books of that
    // month. Who changes the bowls must change the books too.
    shop.menu_.LastElement()->monthly_ = {bowls, bowls * 700, bowls * 175};
  }

  // With a hand on each of these rows.
  void ShootReport(int month, std::initializer_list<int> rows) {
    // Closing works on the books as they are, so they must be filled before.
    const Ref<SubForm> report = MakeMonthReport(MonthClose::Close(month));
    scene_.game.forms.Push(report);
    for (const int row : rows) {
      report->select_ = row;
      Shoot();
    }
    SubForm::RemoveAllSubForms();
    // Popups outlive the windows and would be in the next pictures.
    Popups::GetInstance() = {};
  }

  static constexpr int kMonth = 5;
  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

// The first month, one in the second year with two branches and two rivals, and a running one.
TEST_P(LogPageTest, LooksAsBefore) {
  AppData& game = scene_.data;
  Player& player = *game.player_;
  StoreInfo& shop = player.GetMainShopInfo();
  scene_.Photograph(8);
  for (const int bowls : {9, 22}) Sell(shop, bowls);
  shop.monthly_ = {.income = 21'700, .costRamen = 5'425, .costClerk = 420, .guestNum = 31};
  ShootReport(4, {0});

  player.EventFlagOn(FLAG_MAP_CHANGE);
  player.EventFlagOn(FLAG_APPEAR_RIVAL_STORE);
  player.AddMoney(MONEY_TYPE_OTHER, 30'000'000);
  ShopMap& lane = *player.museumShopMap_;
  lane.BuildStore({6, 9}, *game.storeDataList_[4]);
  for (const int rival : {0, 1}) {
    lane.BuildEnemyStore(*RivalSite::Find(lane, *game.enemyStoreList_[rival]));
  }
  lane.UpdataMapInfo();
  Trade(shop, {.income = 16'400'000, .costRamen = 4'200'000, .guestNum = 2342});
  Trade(*lane.stores_[0], {.income = 98'000, .costRamen = 22'000, .guestNum = 140});
  Trade(*lane.stores_[1], {.income = 12'000, .costRamen = 25'000, .guestNum = 17});
  Trade(*lane.stores_[2], {.income = 31'000, .costRamen = 12'000, .guestNum = 44});
  Trade(*lane.stores_[3], {.income = 4'000, .costRamen = 6'000, .guestNum = 5});
  // April had 93 percent of 98,000, which is 91,140. With 31,000 more it has 122,140, so this shop
  // falls back in May while the others grow.
  lane.stores_[0]->oldMonthly_[kMonth - 2].income += 31'000;
  lane.stores_[3]->escapeMoney_ /= 3;
  // The report is about May, so the date is already in June.
  game.date_ = {2, kMonth + 1, 12 * TIME_HOUR};
  ShootReport(kMonth, {0, 2, 4});

  player.EventFlagOn(FLAG_OPEN_CREATE);
  shop.menu_.RemoveAllElements();
  for (const int bowls : {97, 212}) Sell(shop, bowls);
  // Again the sums of the bowls: 97 and 212 are 309, at 700 and 175 each.
  shop.monthly_ = {.income = 216'300, .costRamen = 54'075, .costClerk = 220, .guestNum = 309};
  scene_.Run(12);
  scene_.Press(KEY_3);
  Shoot();
  scene_.Press(KEY_RIGHT);
  Shoot();
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 3), "log_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, LogPageTest, testing::Values("ja", "en"));

// One after another, in the order of the map. What is saved then is the month without them.
TEST(MonthReportTest, ShopsLeaveBeforeTheGameIsSaved) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  player.EventFlagOn(FLAG_MAP_CHANGE);
  player.AddMoney(MONEY_TYPE_OTHER, 1'000'000);
  ShopMap& lane = *player.museumShopMap_;
  for (const int rival : {0, 1}) {
    lane.BuildEnemyStore(*RivalSite::Find(lane, *scene.data.enemyStoreList_[rival]));
  }
  lane.UpdataMapInfo();
  for (const int broke : {0, 1}) lane.stores_[broke]->escapeMoney_ = 0;
  lane.stores_[2]->enemyInfo_->satisfactionMoney_ = INT_MAX;
  // One step before the week is full, so that the month closes soon after.
  scene.data.date_ = {1, 4, TIME_WEEK - 1};
  scene.Photograph(12);

  std::vector<int> windows;
  // A window must be open when this begins, since the loop ends at the first frame without one.
  for (int frame = 0; frame < 4000; frame++) {
    const auto top = std::dynamic_pointer_cast<SubForm>(scene.game.forms.GetTopForm());
    if (!top || top->GetType() == TYPE_RANK_UP) break;  // the next month has begun
    const bool isTalk = top->GetType() == TYPE_DIALOG || top->GetType() == TYPE_TALK;
    // A window stays for many frames, and is written down only when its type differs from the last
    // one noted. Two of the same type in a row would count as one.
    if (!isTalk && (windows.empty() || windows.back() != top->GetType())) {
      windows.push_back(top->GetType());
    }
    if (frame % 4 == 0) {
      // The log page is left with the soft key, the others with SELECT.
      Canvas::GetInstance().KeyClick(top->GetType() == TYPE_LOG_PAGE ? KEY_SOFT2 : KEY_SELECT);
    }
    scene.Run(1);
  }
  const std::vector<int> expected{TYPE_LOG_PAGE, TYPE_RIVAL_ESCAPE, TYPE_DEFEAT_RIVAL_STORE,
                                  TYPE_RIVAL_ESCAPE, TYPE_AUTO_SAVE};
  EXPECT_EQ(windows, expected);
  // Loading replaces the game in memory, so the count is that of the save.
  scene.data.LoadGame({0, SaveKind::Auto});
  EXPECT_EQ(scene.data.player_->museumShopMap_->stores_.Size(), 1);
}

}  // namespace
}  // namespace brothwick
