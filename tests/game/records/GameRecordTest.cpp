/*
 * Saves, loads, starts and finishes whole games and checks what survives. The usual test changes
 * AppData, writes it with SaveGame, then starts a new game or spoils what was written, and looks
 * at what LoadGame brings back or how it refuses. Records are reached at two depths: RecordStore
 * replaces the content of a record and leaves it readable, while Storage overwrites or deletes the
 * file beneath it. A refused load has to leave no game running, and what becomes of the record
 * depends on why it was refused.
 */
#include <functional>
#include <gtest/gtest.h>

#include "framework/app/ServerClient.h"
#include "framework/io/RecordStore.h"
#include "framework/io/SaveVersion.h"
#include "framework/io/Storage.h"
#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
#include "game/data/HideArea.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/RallyData.h"
#include "game/data/StoreEquip.h"
#include "game/data/ToppingMaterial.h"
#include "game/data/Trophy.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "game/records/GameRecord.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// In storage its record is the file "0002", which some tests below damage or delete directly.
constexpr SaveSlot kSecond{1, SaveKind::Manual};

class GameRecordTest : public testing::Test {
 protected:
  GameRecordTest() {
    LoadGameData();
    game_.LoadSystem();
    game_.NewGame({.slot = kSecond.number, .saveName = u"テスト屋"});
  }

  // The least that makes a ramen: row 0 for noodles and soup, and one topping of row 0. A later
  // test counts on just that one topping for each bowl.
  static Ref<RamenRecipe> MakeRamen() {
    NoodlesRecipe noodles;
    SoupRecipe soup;
    noodles.modelID_ = soup.modelID_ = 0;
    const Ref<RamenRecipe> ramen = MakeRef<RamenRecipe>(noodles, soup);
    ramen->topping_.AddElement({.id_ = 0});
    return ramen;
  }

  static ByteArray ReadGame() { return RecordStore(RS_SYSTEM).ReadRecord(kSecond.GetRecord()); }
  std::optional<SaveSummary> FindGame(const SaveSlot& slot) const { return game_.FindGame(slot); }

  // Declared in the order in which they are needed: the host and the application exist before
  // AppData is asked for.
  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
};

TEST_F(GameRecordTest, AGameBeginsWithAStaffedShopAndAGuest) {
  const StoreInfo& shop = game_.player_->GetMainShopInfo();
  ASSERT_EQ(shop.clerk_.Size(), 2);
  EXPECT_EQ(shop.clerk_[0]->mainCategory_, HumanClerk::MAIN_CATEGORY_SERVICE);
  EXPECT_EQ(shop.clerk_[1]->mainCategory_, HumanClerk::MAIN_CATEGORY_COOKING);
  EXPECT_TRUE(shop.IsSoupFullMax());
  EXPECT_EQ(game_.player_->museumShopMap_->stores_[0]->name_, u"テスト屋 1号店");
  ASSERT_EQ(game_.people_.GetCustomers().Size(), 1);
  EXPECT_EQ(game_.people_.GetCustomers()[0]->GetVisitStore(), Ptr<const StoreInfo>(&shop));

  game_.NewGame({});
  EXPECT_EQ(game_.people_.GetCustomers().Size(), 1) << "nobody stays from the last game";
  EXPECT_EQ(game_.people_.GetClerks().Size(), 2);
}

TEST_F(GameRecordTest, ALoadedGameSavesTheSameBytes) {
  game_.itemList_[1]->Add(3);
  Player& player = *game_.player_;
  player.EventFlagOn(FLAG_MAP_CHANGE);
  player.AddMedal(MEDAL_ADD_GAME, 2);
  player.AddUseItem(*game_.itemList_[1]);
  player.delayEventStock_.push_front({.eventID_ = 4, .exeLine_ = 2, .delayFrame_ = 12});
  player.ramenRecipe_.AddElement(MakeRamen());
  player.GetMainShopInfo().AddMenu(MakeRamen());
  player.compati_.AddElement({.value = 3, .waterRatio = 4, .soup = PARAM_PORK});
  player.shows_.AddGuestGift(*game_.customerList_[0], 0, u"はじめの一杯");
  player.yearEventFlag_ = {true, false};
  player.highSpeedTime_ = 600;
  game_.SaveGame();
  const ByteArray saved = ReadGame();

  // A new game in between resets the tables, as the item count shows, so that equal bytes at the
  // end come out of the record and not out of values left from before.
  game_.NewGame({});
  EXPECT_EQ(game_.itemList_[1]->GetNum(), game_.itemList_[1]->GetFirstGetNum());
  game_.LoadGame(kSecond);
  EXPECT_TRUE(game_.player_->CheckEventFlag(FLAG_MAP_CHANGE));
  EXPECT_EQ(game_.people_.GetCustomers().Size(), 1);
  EXPECT_EQ(game_.player_->clerkManager_.Size(), game_.clerkList_.Size());
  game_.SaveGame();
  EXPECT_EQ(ReadGame(), saved);
}

// A field that is missing in what is saved is missing in both saves above: only values tell.
TEST_F(GameRecordTest, ALoadedGameHoldsWhatWasSaved) {
  Player& player = *game_.player_;
  player.AddgRadeRank();
  player.mainShopScale_ = 2;
  player.contestEntryIndex_ = 1;
  player.AddUseItem(*game_.itemList_[1]);
  player.GetMainShopInfo().AddStoreParam(STORE_PARAM_CHARISMA, 70);
  game_.investmentList_[0]->StartExe();
  game_.hideArea_[0]->open_ = Lib::YES;
  game_.toppingList_[0]->AddExp(1000);
  game_.customerList_[0]->AddRegularCount(3);
  game_.rallyList_[0]->winNum_ = 2;

  // Each getter goes through game_ and not through the reference player, since it is called again
  // after a new game and a load, when game_.player_ may be another object.
  const struct {
    const char* name;
    std::function<int()> get;
    // Filled from get as the case is built, thus before the game is saved. get has to stay
    // declared above it, because members are initialised in that order.
    int saved = get();
  } cases[] = {
      {"grade", [&] { return game_.player_->GetGrade(); }},
      {"size of the main shop", [&] { return game_.player_->mainShopScale_; }},
      {"contest entry", [&] { return game_.player_->contestEntryIndex_; }},
      {"items at work", [&] { return game_.player_->GetUseItems().Size(); }},
      {"fame",
       [&] { return game_.player_->GetMainShopInfo().GetStoreParam(STORE_PARAM_CHARISMA); }},
      {"running plan", [&] { return game_.investmentList_[0]->exeTime_; }},
      {"opened area", [&] { return int{game_.hideArea_[0]->IsOpen()}; }},
      {"level of a topping", [&] { return game_.toppingList_[0]->lv_; }},
      {"visits of a guest", [&] { return game_.customerList_[0]->regularCount_; }},
      {"won rallies", [&] { return game_.rallyList_[0]->winNum_; }},
  };
  game_.SaveGame();
  game_.NewGame({});
  // Had a new game the same value, the comparison after loading would pass without anything being
  // read.
  for (const auto& c : cases) EXPECT_NE(c.get(), c.saved) << c.name;
  game_.LoadGame(kSecond);
  for (const auto& c : cases) EXPECT_EQ(c.get(), c.saved) << c.name;
}

// Whoever plays without a server for a while is known again afterwards.
TEST_F(GameRecordTest, TheServerClientKeepsItsStateInBothRecords) {
  // Stands in for a client and keeps the two blocks as they are: system for the system record,
  // game for the record of the slot.
  struct Client : ServerClient {
    void LoadSystem(const ByteArray& block) override { system = block; }
    ByteArray WriteSystem() override { return system; }
    void NewGame() override { game = {}; }
    void LoadGame(const ByteArray& block) override { game = block; }
    ByteArray WriteGame() override { return game; }
    ByteArray system{1, 2}, game{3};
  };
  Client client;
  ServerClient::SetInstance(&client);
  game_.SaveGame();
  // From here the game is loaded and saved again with no client to ask for its blocks, so both
  // have to be carried over from the old records.
  ServerClient::SetInstance(nullptr);
  game_.LoadSystem();
  game_.LoadGame(kSecond);
  game_.SaveGame();
  ServerClient::SetInstance(&client);
  game_.NewGame({});
  client.system = {};
  EXPECT_EQ(client.game, ByteArray());
  game_.LoadSystem();
  game_.LoadGame(kSecond);
  EXPECT_EQ(client.system, (ByteArray{1, 2}));
  EXPECT_EQ(client.game, ByteArray{3});
  // The client is a local object, so the pointer to it has to be withdrawn before the test ends.
  ServerClient::SetInstance(nullptr);
}

TEST_F(GameRecordTest, EachSlotHasItsLine) {
  game_.SaveGame(SaveKind::Auto);
  const SaveSummary expected{.year = 1, .month = 4, .hour = 7, .name = u"テスト屋", .money = 5000};
  EXPECT_EQ(FindGame({1, SaveKind::Auto}), expected);
  EXPECT_FALSE(FindGame(kSecond));
  EXPECT_FALSE(FindGame({0, SaveKind::Auto}));

  game_.player_->saveName_ = u"別の店";
  game_.SaveGame();
  // The line is a copy made when saving: the new name shows only in the slot saved after it.
  EXPECT_EQ(FindGame({1, SaveKind::Auto}), expected);
  EXPECT_EQ(FindGame(kSecond)->name, u"別の店");
}

TEST_F(GameRecordTest, ASaveLoadsAfterItsTableHasGrownOrShrunk) {
  // Taking the last row out before saving makes a record that is one row shorter than the table it
  // is loaded into. Further down it is the other way round.
  auto last = std::move(game_.itemList_.LastElement());
  game_.itemList_.RemoveElementAt(game_.itemList_.Size() - 1);
  game_.itemList_[1]->Add(1);
  const int number = game_.itemList_[1]->GetNum();
  game_.SaveGame();
  game_.itemList_.AddElement(std::move(last));
  game_.LoadGame(kSecond);
  EXPECT_EQ(game_.itemList_[1]->GetNum(), number);

  game_.SaveGame();
  game_.itemList_.RemoveElementAt(game_.itemList_.Size() - 1);
  EXPECT_NO_THROW(game_.LoadGame(kSecond));
}

TEST_F(GameRecordTest, AMapAndAFloorThatDontExistAreForgotten) {
  game_.player_->mapFocus_ = 7;
  game_.player_->museumShopMap_->GetMapChips()[0].floorIndex_ = 9999;
  game_.SaveGame();
  game_.LoadGame(kSecond);
  EXPECT_EQ(game_.player_->mapFocus_, ShopMap::MODE_MAIN);
  EXPECT_EQ(game_.player_->museumShopMap_->GetMapChips()[0].floorIndex_, -1);
}

TEST_F(GameRecordTest, ALargeCompanyFindsTrophiesThatAreNew) {
  auto secret = std::move(game_.trophyList_.LastElement());
  // Only a trophy that asks for a rank tells anything here. The record knows nothing of its row,
  // so the load has to find it by the rank that the two thousand million points have brought.
  ASSERT_GT(secret->openRank_, 0);
  game_.trophyList_.RemoveElementAt(game_.trophyList_.Size() - 1);
  game_.player_->AddManagementExp(2'000'000'000);
  game_.SaveGame();
  game_.trophyList_.AddElement(std::move(secret));
  game_.LoadGame(kSecond);
  EXPECT_TRUE(game_.trophyList_.LastElement()->IsFound());
}

TEST_F(GameRecordTest, AFinishedGameHandsThingsOn) {
  EXPECT_FALSE(game_.IsTakeData());
  data::ItemData& first = *game_.itemList_[0];
  data::ItemData& last = *game_.itemList_.LastElement();
  first.SetNum(7);
  last.SetNum(9);
  game_.player_->count_[COUNT_CREATE_RAMEN] = 4;
  // The appliance standing in the shop belongs to the old company too: with n in stock it hands on
  // n + 1, which come on top of the n of a new game. For n = 2 that makes 5.
  const int stove =
      game_.player_->mainShopMap_->stores_[0]->equipChips_[0]->store_->equip_->modelID_;
  const data::StoreEquip& stoves = *game_.storeEquipList_[stove];
  const int held = stoves.GetNum();
  data::Trophy& trophy = *game_.trophyList_[0];
  // Set to just the number of ramen counted above, so that the trophy is won in the new game if
  // the count of 4 is handed on.
  trophy.script_ = {data::Trophy::SCR_CREATE_RAMEN, 4};
  Player& player = *game_.player_;
  player.ramenRecipe_.AddElement(MakeRamen());
  player.GetMainShopInfo().AddMenu(MakeRamen());
  data::ToppingMaterial& topping = *game_.toppingList_[0];
  topping.SetNum(3);
  const auto fountain = std::ranges::find_if(game_.chipModelList_, [](const auto& model) {
    return model->type_ == data::ChipModel::TYPE_BUILD && model->noNumLimit_;
  });
  const int fountains = (*fountain)->GetNum();
  ShopBuild building((*fountain)->id_, ShopBuild::Stage::Finished);
  player.museumShopMap_->builds_ = {&building};
  game_.FinishGame();
  game_.SaveGame();
  game_.LoadSystem();  // as the next start does
  ASSERT_TRUE(game_.IsTakeData());

  game_.NewGame({});
  EXPECT_EQ(first.GetNum(), first.GetFirstGetNum());
  EXPECT_EQ(stoves.GetNum(), held);

  const GameStart start{.mode = GameMode::Hard, .takeData = true};
  game_.NewGame(start);
  EXPECT_EQ(first.GetNum(), first.GetFirstGetNum() + 7);
  EXPECT_EQ(stoves.GetNum(), held + held + 1) << "with the one that stood in the shop";
  EXPECT_EQ((*fountain)->GetNum(), fountains + fountains + 1);
  EXPECT_EQ(topping.GetNum(), topping.GetFirstGetNum() + 3 + 2) << "with those on ramen";
  EXPECT_EQ(game_.player_->count_[COUNT_CREATE_RAMEN], 4);
  EXPECT_TRUE(trophy.IsClear()) << "the old number has won it";
  EXPECT_TRUE(game_.player_->CheckEventFlag(FLAG_USE_TAKE_DATA));
  EXPECT_TRUE(game_.player_->CheckEventFlag(FLAG_HARD_MODE));

  // The table may have grown or shrunk since.
  game_.itemList_.RemoveElementAt(game_.itemList_.Size() - 1);
  game_.NewGame(start);
  // This game hands on a table that is one row short. The row added afterwards has nothing to
  // receive and has to begin at 0.
  game_.FinishGame();
  game_.itemList_.AddElement(std::make_unique<data::ItemData>());
  game_.NewGame(start);
  EXPECT_EQ(game_.itemList_.LastElement()->GetNum(), 0);
}

TEST_F(GameRecordTest, AGameThatLoadsOnlyInPartLeavesNothing) {
  game_.SaveGame();
  RecordStore store(RS_SYSTEM);
  Property saved;
  saved.Load(store.ReadRecord(kSecond.GetRecord()));
  // Only the player's block is spoilt. The record around it can still be read, so the load gets
  // past the container and fails inside.
  saved.bins[SAVEB_PLAYER] = ByteArray(20);
  store.WriteRecord(kSecond.GetRecord(), saved.ToByteArray());
  game_.AddPopup(u"新しい店が開いた");
  EXPECT_THROW(game_.LoadGame(kSecond), IOException);
  EXPECT_FALSE(game_.IsPlaying());
  EXPECT_FALSE(game_.IsPopupShown(Popups::Place::Elsewhere));
  EXPECT_EQ(game_.settings_, GameSettings());
}

// What is damaged behind a valid checksum must not end the game when somebody looks at it later.
TEST_F(GameRecordTest, AGameThatCannotBePlayedIsRefused) {
  const std::pair<const char*, std::function<void(HumanClerk&)>> cases[] = {
      {"a clerk beside the map",
       [](HumanClerk& clerk) {
         clerk.SetPosition({-999, -999}, 0);
       }},
      {"a clerk without a duty",
       [](HumanClerk& clerk) { clerk.mainCategory_ = HumanClerk::Category{9}; }},
      {"noodles of no shape",
       [this](HumanClerk&) {
         const Ref<RamenRecipe> ramen = MakeRamen();
         ramen->noodles_.params_.shapeType = SHAPE_TYPE_END;
         game_.player_->ramenRecipe_.AddElement(ramen);
       }},
  };
  for (const auto& [name, damage] : cases) {
    game_.NewGame({.slot = kSecond.number});
    game_.SaveGame();
    // The undamaged game has to load first: only then is the damage alone to blame for the refusal
    // below.
    EXPECT_NO_THROW(game_.LoadGame(kSecond)) << name;
    damage(*game_.player_->GetMainShopInfo().clerk_[0]);
    game_.SaveGame();
    EXPECT_THROW(game_.LoadGame(kSecond), FormatException) << name;
    EXPECT_FALSE(game_.IsPlaying()) << name;
  }
}

TEST_F(GameRecordTest, ADamagedGameIsKeptAside) {
  game_.SaveGame();
  // Written past RecordStore, so that the file itself is no valid record, unlike in the two tests
  // above.
  Storage::Write(MEDIA_RECORDSTORE, u"0002", ByteArray(20));
  EXPECT_THROW(game_.LoadGame(kSecond), IllegalFileException);
  EXPECT_FALSE(game_.IsPlaying());
  EXPECT_FALSE(FindGame(kSecond));
  EXPECT_TRUE(Storage::Exists(MEDIA_RECORDSTORE, u"damaged-0002"));
}

TEST_F(GameRecordTest, AGameOfAnUnknownVersionStaysWhereItIs) {
  game_.SaveGame();
  Property game;
  game.Load(ReadGame());
  // One below the first known version and one above the current one: the nearest numbers on both
  // sides that must be refused.
  for (const int version : {kFirstSaveVersion - 1, kSaveVersion + 1}) {
    game.ints[SAVEI_SAVEDATA_VERSION] = version;
    const ByteArray unknown = game.ToByteArray();
    RecordStore(RS_SYSTEM).WriteRecord(kSecond.GetRecord(), unknown);
    EXPECT_THROW(game_.LoadGame(kSecond), MivraException) << version;
    EXPECT_FALSE(game_.IsPlaying());
    EXPECT_TRUE(FindGame(kSecond));
    // Unlike a damaged record it is neither moved nor changed, and its line stays, so a program
    // that knows the version could still load it.
    EXPECT_EQ(ReadGame(), unknown);
  }
}

TEST_F(GameRecordTest, AGameThatIsGoneLeavesTheList) {
  game_.SaveGame();
  // The system record still lists the game at this point; its line goes when the load finds no
  // file.
  Storage::Delete(MEDIA_RECORDSTORE, u"0002");
  EXPECT_THROW(game_.LoadGame(kSecond), IOException);
  EXPECT_FALSE(FindGame(kSecond));
}

TEST_F(GameRecordTest, SavedGamesAreFoundWithoutTheSystemRecord) {
  game_.SaveGame();
  const auto line = FindGame(kSecond);
  // This is the file of the system record, which held the lines. LoadSystem reports the loss and
  // has to make the same line again from the saved game.
  Storage::Delete(MEDIA_RECORDSTORE, u"0000");
  EXPECT_EQ(game_.LoadSystem(), SystemRecord::Found::Damaged);
  EXPECT_EQ(FindGame(kSecond), line);
}

}  // namespace
}  // namespace brothwick
