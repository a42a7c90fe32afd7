/*
 * Plays five days of a busy game while a random player meddles with it, has an inspector look for
 * faults after each tick, and at last puts the main shop in order and expects somebody to eat
 * there. The meddler's choices come from dice seeded with the test parameter, so a failing game
 * can be played again. His deeds write to the game's data without opening windows, and therefore
 * check limits such as staff, menu size and building sites themselves. A deed that finds nothing
 * to act on leaves things as they are.
 */
#include <gtest/gtest.h>
#include <random>

#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/Inspector.h"

namespace brothwick {
namespace {

// A player without mercy: at any moment he does to his company whatever its windows let him do, and
// what they would warn him of. Equal seeds do the same.
class Rascal : public BusyGame {
 public:
  // One seed feeds both the underlying game and the dice. The ten recipes give PutOnMenu something
  // to take from the start.
  explicit Rascal(int seed) : BusyGame(seed), dice_(seed) {
    game.player_->EventFlagOn(FLAG_MAP_CHANGE);
    game.player_->EventFlagOn(FLAG_APPEAR_RIVAL_STORE);
    for (int i = 0; i < 10; i++) game.player_->ramenRecipe_.AddElement(MakeRamen());
  }

  // Gives 0 to number - 1, so number must be at least 1; lists that may have run empty are tested
  // before a draw from them.
  int Draw(int number) { return std::uniform_int_distribution(0, number - 1)(dice_); }
  const char* DoAnything();  // and says what it was

  // Somebody cooks and somebody serves, with all that they need.
  void PutMainShopRight() {
    // Repairs whatever the deeds may have left behind: missing staff, wrong duties, an empty menu,
    // a bare kitchen. Each step fills a gap or overwrites, so it works from any state.
    StoreInfo& shop = GetShop();
    while (shop.clerk_.Size() < 2) shop.AddClerk(game.clerkList_[shop.clerk_.Size()]->clerk_);
    shop.clerk_[0]->mainCategory_ = HumanClerk::MAIN_CATEGORY_SERVICE;
    shop.clerk_[1]->mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
    if (shop.menu_.IsEmpty()) shop.AddMenu(MakeRamen());
    Furnish(shop);
  }

  void InviteCrowd(StoreInfo& shop) {
    // The guests are spread out: the first gets 0, the last 14 * 7 = 98.
    constexpr int kGuests = 15, kInterval = 7;
    const auto known = game.player_->GetRegion().GetEnableCustomer();
    for (int i = 0; i < kGuests; i++) {
      HumanCustomer& guest = People::GetInstance().AddCustomer(
          *known[Draw(known.Size())], *shop.map_, shop.map_->GetAppearPos());
      guest.GoStore(shop, i * kInterval);
    }
  }

 private:
  ShopMap& GetLane() { return *game.player_->museumShopMap_; }

  // With other shops in the lane the main shop still gets half of the draws; without them no die
  // is thrown.
  StoreInfo& DrawShop() {  // most things happen in the main shop
    const Vector<Ref<StoreInfo>>& others = GetLane().stores_;
    return others.IsEmpty() || Draw(2) == 0 ? GetShop() : *others[Draw(others.Size())];
  }
  // A rival that is drawn gives way to the main shop, so deeds on staff, menu and kitchen never
  // touch a rival.
  StoreInfo& DrawOwnShop() {
    StoreInfo& shop = DrawShop();
    return shop.IsEnemyStore() ? GetShop() : shop;
  }
  // Null when the drawn shop has no clerks, which callers must expect.
  Ptr<HumanClerk> DrawClerk() {
    const Vector<Ptr<HumanClerk>>& clerks = DrawOwnShop().clerk_;
    return clerks.IsEmpty() ? nullptr : clerks[Draw(clerks.Size())];
  }
  // Braces evaluate from left to right, so the width is always drawn before the height and a seed
  // keeps its cells.
  Point DrawCell() { return {Draw(GetLane().GetSize().Width), Draw(GetLane().GetSize().Height)}; }

  void Dismiss() {
    if (const Ptr<HumanClerk> clerk = DrawClerk()) clerk->storeInfo_->RemoveClerk(*clerk);
  }
  void Hire() {
    StoreInfo& shop = DrawOwnShop();
    if (shop.clerk_.Size() >= shop.GetBaseModelData().clerkNum_) return;
    // The newcomer cooks where GetBoiler finds nothing and serves otherwise.
    shop.AddClerk(game.clerkList_[Draw(game.clerkList_.Size())]->clerk_).mainCategory_ =
        shop.GetBoiler().IsEmpty() ? HumanClerk::MAIN_CATEGORY_COOKING
                                   : HumanClerk::MAIN_CATEGORY_SERVICE;
  }
  void ChangeDuty() {
    const Ptr<HumanClerk> clerk = DrawClerk();
    if (!clerk) return;
    clerk->mainCategory_ = static_cast<HumanClerk::Category>(Draw(2));
    clerk->cookCategory_ = static_cast<HumanClerk::CookCategory>(Draw(2));
  }
  void TireOut() {
    if (const Ptr<HumanClerk> clerk = DrawClerk()) clerk->physical_ = 0;
  }

  void ChangeAppliance() {  // or only remove it
    const Vector<Ptr<ShopChip>>& places = DrawOwnShop().equipChips_;
    // Three numbers lie past the end of the list and name no model; with 20 models these are 20,
    // 21 and 22.
    const int model = Draw(game.storeEquipList_.Size() + 3);
    places[Draw(places.Size())]->store_->equip_->Rebuild(model);
  }
  void Furnish(StoreInfo& shop) {
    constexpr int kNeeded = 3;  // the first rows: a stove, a boiler and a work top
    // Row i goes to place i and replaces what stood there, so the shop needs at least three
    // places.
    for (int i = 0; i < kNeeded; i++) shop.equipChips_[i]->store_->equip_->Rebuild(i);
    // The soup is kept in the pots of a stove, so it can only come after the stove.
    shop.SoupCharge();
  }
  void FurnishAgain() { Furnish(DrawOwnShop()); }
  void SpillSoup() {
    // This may hit a rival too. The stove stays and only its pots are emptied.
    for (const auto& stove : DrawShop().GetEquipChip(data::StoreEquip::TYPE_STOVE)) {
      for (StoreInfo::Equip::Obj& pot : stove->objects_) pot.count_ = 0;
    }
  }

  void TakeOffMenu() {
    StoreInfo& shop = DrawOwnShop();
    if (shop.menu_.IsEmpty()) return;
    // Held by a reference of its own, so the recipe outlives its removal from the menu and can go
    // back into the book.
    const Ref<RamenRecipe> ramen = shop.menu_[Draw(shop.menu_.Size())];
    shop.RemoveMenu(ramen);
    game.player_->ramenRecipe_.AddElement(ramen);
  }
  void PutOnMenu() {
    StoreInfo& shop = DrawOwnShop();
    Vector<Ref<RamenRecipe>>& book = game.player_->ramenRecipe_;
    // A recipe moves from the head of the book to the menu, while TakeOffMenu adds to the end, so
    // the recipes take turns.
    if (book.IsEmpty() || shop.menu_.Size() >= shop.GetBaseModelData().menuNum_) return;
    shop.AddMenu(book.FirstElement());
    book.RemoveElementAt(0);
  }

  void MoveAway() { game.player_->ChangeRegion(Draw(game.regionList_.Size())); }
  void Enlarge() { game.player_->ExpansionMainShop(); }
  void OpenBranch() {
    // The result is used without a check: the table must hold a row of this type.
    const data::StoreData& kind =
        **std::ranges::find(game.storeDataList_, data::StoreData::TYPE_MUSEUM,
                            [](const auto& row) { return row->type_; });
    // Random cells are tried until one passes the check; after a hundred misses no branch opens.
    for (int tries = 0; tries < 100; tries++) {
      const Point cell = DrawCell();
      const bool isTurned = Draw(2) == 0;
      if (!GetLane().StoreAddCheck(kind, cell, isTurned)) continue;
      // LayFloor also refreshes the map, so this path needs no call of its own.
      return LayFloor(GetLane().OpenBranch(GetLane().BuildStore(cell, kind, isTurned)));
    }
  }
  void LetRivalIn() {
    // Only the first three rivals of the table are drawn, and one who finds no site stays away.
    const auto site = RivalSite::Find(GetLane(), *game.enemyStoreList_[Draw(3)]);
    if (!site) return;
    GetLane().BuildEnemyStore(*site);
    GetLane().UpdataMapInfo();
  }
  void PullDownShop() {
    Vector<Ref<StoreInfo>>& shops = GetLane().stores_;
    if (shops.IsEmpty()) return;
    GetLane().DestructStore(*shops[Draw(shops.Size())]);
    GetLane().UpdataMapInfo();
  }

  // The map is refreshed even when no floor fits, because OpenBranch relies on it after building.
  void LayFloor(StoreInfo& shop) {
    const Vector<Point> cells = GetLane().GetSetWaitFloorList(shop);
    if (!cells.IsEmpty()) shop.AddWaitFloor(*GetLane().GetMapChip(cells[Draw(cells.Size())]));
    GetLane().UpdataMapInfo();
  }
  void ChangeLine() {
    StoreInfo& shop = DrawOwnShop();
    if (shop.IsMainShop()) return;
    // With fewer than two floors one is added; from two on it is an even chance. Removal therefore
    // leaves at least one.
    if (shop.waitFloors_.Size() < 2 || Draw(2) == 0) return LayFloor(shop);
    shop.RemoveLastWaitFloor();
    GetLane().UpdataMapInfo();
  }
  void Build() {
    std::vector<Ptr<const data::ChipModel>> models;  // new scenery leaves each seed its game
    for (const auto& model : game.chipModelList_) {
      if (model->type_ == data::ChipModel::TYPE_BUILD) models.push_back(model.get());
    }
    for (int tries = 0; tries < 50; tries++) {
      const data::ChipModel& model = *models[Draw(static_cast<int>(models.size()))];
      const Point cell = DrawCell();
      const int angle = 1 + Draw(2);
      if (!GetLane().CheckBuild(model, cell, angle)) continue;
      // Half of the buildings stand finished at once and half begin as scaffolding, so both stages
      // occur among people walking about.
      GetLane().Build(cell, model.id_, angle,
                      Draw(2) == 0 ? ShopBuild::Stage::Finished : ShopBuild::Stage::Scaffolding);
      return GetLane().UpdataMapInfo();
    }
  }
  void PullDownBuilding() {
    const Vector<Ptr<ShopBuild>>& buildings = GetLane().builds_;
    if (buildings.IsEmpty()) return;
    const ShopBuild& building = *buildings[Draw(buildings.Size())];
    if (building.IsEntrance()) return;
    GetLane().Destruct(building.parentChip_->cell_);
    GetLane().UpdataMapInfo();
  }

  void FillShop() { InviteCrowd(DrawShop()); }
  void StartFever() { DrawShop().ExeFever(); }
  void CallJudges() {
    ReviewRun& review = game.player_->review_;
    // Judges are called only while no review is entered, so a running one is not started over.
    if (!review.GetEntryReview()) review.InitReviewState(Draw(game.reviewList_.Size()));
  }
  void SaveAndLoad() {
    // Saves and loads the same slot, so the game should go on where it was. Deeds look up lane,
    // shops and clerks anew each time, so none holds on to objects from before the load.
    game.SaveGame(SaveKind::Manual);
    game.LoadGame({0, SaveKind::Manual});
  }

  std::mt19937 dice_;
};

// One draw picks the row, so adding, removing or reordering rows changes the game that a seed
// plays.
const char* Rascal::DoAnything() {
  static constexpr std::pair<const char*, void (Rascal::*)()> kDeeds[] = {
      {"a clerk was dismissed", &Rascal::Dismiss},
      {"somebody was hired", &Rascal::Hire},
      {"a duty changed", &Rascal::ChangeDuty},
      {"a clerk was worn out", &Rascal::TireOut},
      {"an appliance changed", &Rascal::ChangeAppliance},
      {"a kitchen was furnished", &Rascal::FurnishAgain},
      {"soup ran out", &Rascal::SpillSoup},
      {"a ramen was taken off the menu", &Rascal::TakeOffMenu},
      {"a ramen was put on the menu", &Rascal::PutOnMenu},
      {"the main shop moved", &Rascal::MoveAway},
      {"the main shop grew", &Rascal::Enlarge},
      {"a branch opened", &Rascal::OpenBranch},
      {"a rival opened", &Rascal::LetRivalIn},
      {"a shop was pulled down", &Rascal::PullDownShop},
      {"a queue floor changed", &Rascal::ChangeLine},
      {"something was built", &Rascal::Build},
      {"a building was pulled down", &Rascal::PullDownBuilding},
      {"a crowd came", &Rascal::FillShop},
      {"a fever began", &Rascal::StartFever},
      {"judges were called", &Rascal::CallJudges},
      {"the game was loaded", &Rascal::SaveAndLoad}};
  const auto& [name, act] = kDeeds[Draw(std::size(kDeeds))];
  (this->*act)();
  // The name comes back even if the deed had no effect; a failure message thus tells of the last
  // attempt.
  return name;
}

// Every seed is another game. A few of them run every day; more find what is rare.
class NobodyIsStuckTest : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Games, NobodyIsStuckTest, testing::Range(0, 6));

TEST_P(NobodyIsStuckTest, WhateverThePlayerDoes) {
  // Even seeds do one deed in about 40 ticks; odd ones do ten in a row about every two days, which
  // makes two or three bursts in a game.
  const bool isHasty = GetParam() % 2 == 0;  // or he does much at once, and then watches for days
  Rascal player(GetParam());
  Inspector inspector;
  std::string last = "nothing happened";
  for (int tick = 0; tick < 5 * kDay; tick++) {
    // A crowd comes once a day, a quarter into it, so there are people to get stuck even if no
    // deed brings any.
    if (tick % kDay == kDay / 4) player.InviteCrowd(player.GetShop());
    if (player.Draw(isHasty ? 40 : 2 * kDay) == 0) {
      for (int deeds = isHasty ? 1 : 10; deeds > 0; deeds--) last = player.DoAnything();
    }
    player.Run(1);
    // Checked after every tick and fatal, so the message names the first tick with a fault and the
    // deed before it.
    ASSERT_EQ(inspector.FindFault(), "") << "in tick " << tick << ", after " << last;
  }
  player.PutMainShopRight();
  // The days may end at any hour, so the crowd waits for ten o'clock.
  ASSERT_TRUE(player.RunUntil([&] { return player.game.date_.GetHour() == 10; }));
  player.InviteCrowd(player.GetShop());
  EXPECT_TRUE(player.RunUntil([&] { return player.FindEater(player.GetShop()); }))
      << "The shop never recovers";
}

}  // namespace
}  // namespace brothwick
