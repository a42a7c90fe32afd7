/*
 * Makes a shop with several troubles at once and mends them one by one, while the advice must name
 * the next each time and fall silent at the end. The troubles live in the shared game: staff,
 * equipment, the books of past months, the region and a rival. So the rows of each table depend on
 * those before them, and their order cannot be changed freely.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/GameDate.h"
#include "game/data/Invest.h"
#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/map/RivalSite.h"
#include "game/map/people/HumanClerk.h"
#include "game/screens/company/Advice.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using Duty = HumanClerk::Category;

class AdviceTest : public testing::Test, protected BusyGame {
 protected:
  AdviceTest() { Open(2); }

  // In a larger shop, whose staff is as good as its ramen asks for.
  void Open(int size) {
    Player::GetInstance().mainShopMap_->MoveMainShop(Player::GetInstance().GetRegion(), size);
    for (const Ptr<HumanClerk>& clerk : GetShop().clerk_) clerk->clerk_->param_.fill(900);
  }
  // Each call takes the next clerk of the game's list, by the number already employed, so two
  // calls do not employ the same one.
  void Employ(Duty duty) {
    StoreInfo& shop = GetShop();
    Clerk& clerk = game.clerkList_[1 + shop.clerk_.Size()]->clerk_;
    clerk.param_.fill(900);
    shop.AddClerk(clerk).mainCategory_ = duty;
  }
  // As the game counts them: of the last month, or of the one before.
  static StoreInfo::Books& GetBooks(int monthsAgo) {
    // In April, 1 gives index 2, which is March. The index does not go round the year, so the
    // month must be greater than monthsAgo.
    return GetShop().oldMonthly_.at(GameDate::GetNow().month - 1 - monthsAgo);
  }
  // The change in guests goes in as text and comes back within the advice. No advice becomes an
  // empty string.
  static std::string Advise() { return ToUtf8(AdviseMainShop(u"-4").value_or(u"")); }
};

// What is mended is no longer named.
TEST_F(AdviceTest, AFullShopHearsWhatHoldsItUp) {
  const auto& plans = game.investmentList_;
  const auto larger = std::ranges::find_if(
      plans, [](const auto& plan) { return plan->GetResult() == data::Invest::SCR_MAIN_SHOP; });
  (*larger)->find_ = Lib::YES;
  EXPECT_EQ(Advise(), "") << "all is well";
  // 20 guests after 24 are the four fewer of which the advice speaks.
  GetBooks(1) = {.guestNum = 20, .fullHours = 8, .crowdedHours = 8};
  GetBooks(2) = {.guestNum = 24, .feverHours = 3};
  // Gives every piece of equipment from the index on the same model.
  const auto place = [](int from, int model) {
    for (int i = from; i < GetShop().equipChips_.Size(); i++) {
      GetShop().equipChips_[i]->store_->equip_->Rebuild(model);
    }
  };
  constexpr int kLargeStove = 4;
  const struct {
    std::string said;
    std::function<void()> mend;
  } kBrakes[] = {
      {"先月はフィーバー", [] { GetBooks(2) = {}; }},
      {"ゆで麺機を1台、小さなコンロに", [&] { place(0, -1); }},
      {"厨房の空きに小さなコンロを",
       [] { DataTables::GetInstance().storeEquipList_[kLargeStove]->Add(1); }},
      {"厨房の空きに大きなコンロを",
       [] { GetShop().equipChips_[0]->store_->equip_->Rebuild(kLargeStove); }},
      {"厨房の空き", [&] { place(1, 1); }},
      {"接客担当が2人", [&] { Employ(HumanClerk::MAIN_CATEGORY_SERVICE); }},
      {"接客担当が1人", [&] { Employ(HumanClerk::MAIN_CATEGORY_SERVICE); }},
      {"席をふやせば", [] { GetBooks(1).fullHours = 7; }},
  };
  place(0, 1);
  for (const auto& [said, mend] : kBrakes) {
    // The words must come right after the number of guests, so it is the first advice that counts,
    // not just one of several.
    EXPECT_NE(Advise().find("客-4人、" + said), std::string::npos) << said << ", not " << Advise();
    mend();
  }
  EXPECT_EQ(Advise(), "") << "all is mended";

  // One more full hour, 8 instead of 7, brings the advice about seats back.
  GetBooks(1).fullHours = 8;
  EXPECT_NE(Advise(), "");
  (*larger)->find_ = Lib::NO;
  EXPECT_EQ(Advise(), "") << "nobody sells more seats yet";
}

// Several trouble it at once.
TEST_F(AdviceTest, AnEmptyOneHearsWhatKeepsGuestsAway) {
  Player& player = Player::GetInstance();
  player.EventFlagOn(FLAG_MAP_CHANGE);
  player.EventFlagOn(FLAG_APPEAR_RIVAL_STORE);
  ShopMap& lane = *player.museumShopMap_;
  StoreInfo& rival = lane.BuildEnemyStore(*RivalSite::Find(lane, *game.enemyStoreList_[2]));
  data::Region& home = player.GetRegion();
  // Half of the vibrancy and a third of the appetite are taken away.
  home.AddVibrancy(-home.vibrancy_ / 2);
  home.AddAppetite(-home.appetite_ / 3);
  const auto train = [](int skill) {
    for (const Ptr<HumanClerk>& clerk : GetShop().clerk_) clerk->clerk_->param_.fill(skill);
  };
  train(1);
  // INT_MAX / 2 fills up a value by far, and still leaves room in an int for what is there
  // already.
  const struct {
    std::string said;
    std::function<void()> mend;
  } kTroubles[] = {
      {"育成", [&] { train(900); }},
      {"最大20％減", [&] { rival.enemyInfo_->menu_.RemoveAllElements(); }},
      {"客-4人、メガホン", [&] { home.AddVibrancy(INT_MAX / 2); }},
      {"客-4人、腹ぺこベル", [&] { home.AddAppetite(INT_MAX / 2); }},
  };
  for (const auto& [said, mend] : kTroubles) {
    // Here the words may stand anywhere, as several troubles can be named together.
    EXPECT_NE(Advise().find(said), std::string::npos) << said << ", not " << Advise();
    mend();
  }
  EXPECT_EQ(Advise(), "") << "all is mended";
}

}  // namespace
}  // namespace brothwick
