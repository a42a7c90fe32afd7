#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/Region.h"
#include "game/map/RivalSite.h"
#include "game/map/people/HumanClerk.h"
#include "game/screens/company/Advice.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// The main shop has a cook, and several trouble it at once. What is mended is no longer named.
TEST(AdviceTest, NamesTheWorstFirst) {
  BusyGame busy;
  Player& player = Player::GetInstance();
  StoreInfo& shop = BusyGame::GetShop();
  EXPECT_EQ(AdviseMainShop(u"+4"), std::nullopt) << "all is well";

  player.EventFlagOn(FLAG_MAP_CHANGE);
  player.EventFlagOn(FLAG_APPEAR_RIVAL_STORE);
  ShopMap& lane = *player.museumShopMap_;
  StoreInfo& rival = lane.BuildEnemyStore(*RivalSite::Find(lane, *busy.game.enemyStoreList_[2]));
  data::Region& home = player.GetRegion();
  home.AddVibrancy(-home.vibrancy_ / 2);
  home.AddAppetite(-home.appetite_ / 3);
  while (CountClerks(shop, HumanClerk::MAIN_CATEGORY_SERVICE) < 4) {
    shop.AddClerk(busy.game.clerkList_[1 + shop.clerk_.Size()]->clerk_).mainCategory_ =
        HumanClerk::MAIN_CATEGORY_SERVICE;
  }
  const struct {
    StringView said;
    std::function<void()> mend;
  } kTroubles[] = {
      {u"調理は2人",
       [&] {
         shop.clerk_[0]->mainCategory_ = shop.clerk_[1]->mainCategory_ =
             HumanClerk::MAIN_CATEGORY_COOKING;
       }},
      {u"最大20％減", [&] { rival.enemyInfo_->menu_.RemoveAllElements(); }},
      {u"客+4人・メガホン", [&] { home.AddVibrancy(INT_MAX / 2); }},
      {u"客+4人・腹ぺこベル", [&] { home.AddAppetite(INT_MAX / 2); }},
  };
  for (const auto& [said, mend] : kTroubles) {
    const String advice = AdviseMainShop(u"+4").value_or(u"");
    EXPECT_NE(advice.find(said), String::npos) << ToUtf8(said) << ", not " << ToUtf8(advice);
    mend();
  }
  EXPECT_EQ(AdviseMainShop(u"+4"), std::nullopt) << "all is mended";
}

}  // namespace
}  // namespace brothwick
