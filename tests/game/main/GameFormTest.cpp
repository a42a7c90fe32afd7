/*
 * Plays whole scenes of the map form, from the look of the street to the closing of a month. Each
 * test builds its own MapScene, starts a game, sets the date and other state directly in
 * scene.data, and then lets frames run before it looks. The result is judged by a picture, by the
 * form that lies on top, or by figures of the player. Frame counts matter throughout, since the
 * first few frames of a map do not move anything.
 */
#include <fstream>
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/HideArea.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

struct Moment {
  int month, hour;
};
constexpr Moment kYear[] = {{4, 12}, {7, 7}, {10, 17}, {1, 23}};

// Four times a year, from noon to night.
TEST(GameFormTest, TheStreetLooksAsBefore) {
  constexpr int kWidth = 854, kHeight = 480;
  MapScene scene({kWidth, kHeight});
  scene.NewGame(u"ゆげまる軒");
  std::vector<host::Picture> pictures;
  for (const Moment& moment : kYear) {
    // The last field counts seconds from the start of the month, so hours are multiplied by
    // TIME_HOUR.
    scene.data.date_ = {1, moment.month, moment.hour * TIME_HOUR};
    // The same game goes on through all four moments; only the date jumps.
    pictures.push_back(scene.Photograph(10));
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 2), "street"));
}

constexpr int kStill = 5;  // frames in which nothing moves: the map comes out of the dark

TEST(GameFormTest, AFullShopLooksAsBefore) {
  MapScene scene({720, 840});
  scene.NewGame(u"ゆげまる軒");
  scene.data.date_ = {1, 4, 12 * TIME_HOUR};
  const FullShop shop(scene.data.player_->GetMainShopInfo());
  EXPECT_TRUE(LooksAsBefore(scene.Photograph(kStill), "noon"));
}

TEST(GameFormTest, ALineAtDuskLooksAsBefore) {
  MapScene scene({1280, 720});
  scene.NewGame(u"ゆげまる軒");
  scene.data.date_ = {1, 10, 17 * TIME_HOUR + 30 * TIME_MINUTE};
  const FullShop shop(scene.data.player_->GetMainShopInfo());
  EXPECT_TRUE(LooksAsBefore(scene.Photograph(kStill), "dusk"));
}

TEST(GameFormTest, AurasFlicker) {
  MapScene scene({720, 840});
  scene.NewGame(u"ゆげまる軒");
  // Ten frames in all: five in which nothing moves, and five more for the aura to leave its frame
  // 0.
  scene.Photograph(kStill + 5);
  EXPECT_GT(Lib::GetSeb(RESGAME_SEB_AURA).GetCurFrame(), 0);
}

// The first branch, two more beside it, and something to look at between them.
void Furnish(ShopMap& lane) {
  enum Model : int { PALM = 9, FOOT_BATH = 13, SOFA = 14 };
  const data::StoreData& kind = *DataTables::GetInstance().storeDataList_[4];
  // The area has to be open, and the map told of it, before anything is built below.
  DataTables::GetInstance().hideArea_[0]->open_ = Lib::YES;
  lane.UpdataMapInfo();
  for (const Point place : {Point{6, 9}, Point{12, 4}}) {
    StoreInfo& branch = lane.OpenBranch(lane.BuildStore(place, kind));
    for (int floor = 0; floor < 2; floor++) {
      // The list is fetched anew for each floor, because the first one laid may change which cells
      // are free for the second.
      branch.AddWaitFloor(*lane.GetMapChip(lane.GetSetWaitFloorList(branch)[0]));
    }
  }
  lane.stores_[0]->AddWaitFloor(*lane.GetMapChip({13, 15}));
  lane.Build({15, 17}, SOFA, 1, ShopBuild::Stage::Finished);
  lane.Build({17, 17}, PALM, 1, ShopBuild::Stage::Finished);
  lane.Build({12, 17}, FOOT_BATH, 1, ShopBuild::Stage::Finished);
  // Once more, so that the map takes in what has been built since the first call.
  lane.UpdataMapInfo();
}

TEST(GameFormTest, AFullLaneLooksAsBefore) {
  MapScene scene({1920, 1080});
  scene.NewGame(u"ゆげまる軒");
  scene.data.date_ = {1, 12, 13 * TIME_HOUR};
  Player& player = *scene.data.player_;
  // Without this flag the lane cannot be reached with the keys, as TheLaneIsSeenOnceItIsOpen
  // shows.
  player.EventFlagOn(FLAG_MAP_CHANGE);
  player.mapFocus_ = ShopMap::MODE_MUSEUM;
  Furnish(*player.museumShopMap_);
  for (const Ref<StoreInfo>& shop : player.museumShopMap_->stores_) {
    // Fills each shop up to two clerks. One without any gets numbers 2 and 3 of the list, one that
    // has a clerk already gets number 3.
    while (shop->clerk_.Size() < 2) {
      shop->AddClerk(scene.data.clerkList_[2 + shop->clerk_.Size()]->clerk_);
    }
    const FullShop staged(*shop);
  }
  EXPECT_TRUE(LooksAsBefore(scene.Photograph(kStill), "lane"));
}

TEST(GameFormTest, TheLaneIsSeenOnceItIsOpen) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  scene.Photograph(10);
  // The key is pressed before and after the flag is set, so the flag alone makes the difference.
  scene.Press(KEY_1);
  EXPECT_EQ(player.mapFocus_, ShopMap::MODE_MAIN);
  player.EventFlagOn(FLAG_MAP_CHANGE);
  scene.Press(KEY_1);
  EXPECT_EQ(player.mapFocus_, ShopMap::MODE_MUSEUM);
}

// Whatever comes from outside waits until he does.
TEST(GameFormTest, ThePlayerRestsWhenTheStoryHasBeenTold) {
  MapScene scene({480, 560});
  const auto isAtRest = [&] {
    // The cast gives null while another form lies on top, and that counts as not at rest.
    const auto* const map = dynamic_cast<GameForm*>(scene.game.forms.GetTopForm().get());
    return map && map->IsAtRest();
  };
  // Started through the data and not through the scene, so that the story is still to be told. The
  // second half calls SkipStory itself.
  scene.data.NewGame({});
  scene.game.forms.ChangeCurrentForm(MakeRef<GameForm>());
  for (int frame = 0; frame < 60; frame++) {
    scene.Run(1);
    EXPECT_FALSE(isAtRest()) << frame;
  }
  EXPECT_GT(scene.game.forms.GetFormsNum(), 1) << "somebody speaks";
  scene.data.NewGame({});
  SkipStory();
  scene.Photograph(20);
  EXPECT_TRUE(isAtRest());
}

// It goes by the player's clock: 20 frames are a second. Over the sales it rests.
TEST(GameFormTest, BoughtSpeedRunsOut) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  // In seconds. 30 frames are one and a half, which leaves 1. The 60 frames over the sales would
  // use that up if the clock ran there. Back on the map they do, and the count stops at 0.
  player.highSpeedTime_ = 2;
  player.isHighSpeedEnabled_ = true;
  scene.Photograph(30);
  EXPECT_EQ(player.highSpeedTime_, 1);
  scene.Press(KEY_3);
  scene.Run(60);
  EXPECT_EQ(player.highSpeedTime_, 1);
  scene.Press(KEY_SOFT2);
  scene.Run(60);
  EXPECT_EQ(player.highSpeedTime_, 0);
}

// All that the company owns, has paid, and still has to pay.
std::vector<int64_t> ListBooks() {
  // One flat list in a fixed order, so that two states of the books can be compared with a single
  // ==.
  const Player& player = Player::GetInstance();
  std::vector<int64_t> books{player.GetMoney()};
  for (int type = 0; type < MONEY_TYPE_END; type++) {
    const Player::Account& account = player.GetAccount(static_cast<MoneyType>(type));
    books.insert(books.end(), {account.income, account.expense});
  }
  for (const Ref<ShopMap>& map : player.GetShopMaps()) {
    for (const Ref<StoreInfo>& shop : map->stores_) {
      books.push_back(shop->escapeMoney_);
      // Both the running month and a closed one are listed, so figures that are moved from one to
      // the other a second time show up.
      for (const StoreInfo::Books& month : {shop->monthly_, shop->oldMonthly_[3]}) {
        books.insert(books.end(), {month.income, month.costRamen, month.costClerk, month.guestNum});
      }
    }
  }
  return books;
}

// Whether the game is saved while the player reads the report, when he has closed it, or both.
TEST(GameFormTest, TheBooksOfAMonthCloseOnce) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  player.EventFlagOn(FLAG_MAP_CHANGE);
  StoreInfo& shop = player.GetMainShopInfo();
  shop.monthly_.income = 5000;
  shop.monthly_.costRamen = 700;
  const int64_t money = player.GetMoney(), wages = shop.monthly_.costClerk;
  // The last second of the month, which is one TIME_WEEK long: the frames that follow carry the
  // date from month 4 to month 5.
  scene.data.date_ = {1, 4, TIME_WEEK - 1};
  scene.Photograph(12);
  ASSERT_EQ(scene.game.forms.GetTopForm()->GetId(), FORMID_SUB) << "there is no report";
  // Taken while the report is still open. Closing it, loading and running on must all leave these
  // figures as they are.
  const std::vector<int64_t> books = ListBooks();
  // At most, because other expenses may fall due as well. The income of 5000 must not be added
  // here: it would lift the sum above this limit.
  EXPECT_LE(player.GetMoney(), money - 700 - wages);
  EXPECT_EQ(shop.monthly_.costClerk, wages);
  scene.data.SaveGame(SaveKind::Manual);
  scene.Press(KEY_SOFT2);
  scene.Run(12);
  EXPECT_EQ(scene.game.forms.GetTopForm()->GetId(), FORMID_GAME);
  EXPECT_EQ(ListBooks(), books);
  // The manual save was made above with the report open. The test makes no automatic one itself,
  // so that has to come from the game as the month closes.
  for (const SaveKind kind : {SaveKind::Manual, SaveKind::Auto}) {
    scene.data.LoadGame({0, kind});
    EXPECT_EQ(scene.data.date_.month, 5);
    EXPECT_EQ(ListBooks(), books);
    // As many frames as brought up the report the first time, so a month that ended twice would be
    // noticed.
    scene.Photograph(12);
    EXPECT_EQ(scene.game.forms.GetTopForm()->GetId(), FORMID_GAME) << "the month ends again";
    EXPECT_EQ(ListBooks(), books);
  }
}

// A file lies where the folder was, so nothing can be stored. The game goes on.
TEST(GameFormTest, AMonthThatCannotBeSavedIsNoEnd) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  scene.data.date_ = {1, 4, TIME_WEEK - 1};
  scene.Photograph(5);
  const std::string& folder = scene.host.GetOptions().dataFolder;
  // The folder must go first: a stream cannot create a file under the name of a directory.
  std::filesystem::remove_all(folder);
  std::ofstream(folder) << "full";
  const auto getTop = [&] { return scene.game.forms.GetTopForm()->GetId(); };
  scene.Run(10);
  // Closes the report. The form that is on top 12 frames later is the message about the failed
  // save, and the next key puts that away.
  scene.Press(KEY_SOFT2);
  scene.Run(12);
  ASSERT_EQ(getTop(), FORMID_SUB) << "the player is not told";
  scene.Press(KEY_SELECT);
  EXPECT_EQ(getTop(), FORMID_GAME);
  const int second = scene.data.date_.second;
  scene.Run(10);
  EXPECT_GT(scene.data.date_.second, second);
}

}  // namespace
}  // namespace brothwick
