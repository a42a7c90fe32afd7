/*
 * Closes a month and checks what the company pays, how the funds of the shops change and which
 * shops leave. The shops are built by hand with their books for the month, on the main map or the
 * museum map. A shop's funds change by its income less its costs and the 400 that the month takes,
 * up to a maximum. A branch leaves when its funds are used up, a rival also when it has earned
 * enough, while the main shop stays.
 */
#include "game/data/EnemyStoreModel.h"
#include "game/map/StoreInfo.h"
#include "game/player/MonthClose.h"
#include "tests/game/SmallCompany.h"

namespace brothwick {
namespace {

class MonthCloseTest : public SmallCompany {
 protected:
  static constexpr int kEnough = 1020;  // for a rival, at the company's rank

  MonthCloseTest() {
    player_.EventFlagOn(FLAG_MAP_CHANGE);
    game_.enemyStoreList_.AddElement(std::make_unique<data::EnemyStoreModel>());
    game_.enemyStoreList_[0]->satisfactionMoneyMax_ = 1000;
  }

  // A shop that has 1000 left, of which a month takes 400.
  static StoreInfo& AddShop(ShopMap& map, const StoreInfo::Books& month) {
    const Ref<StoreInfo> shop = MakeRef<StoreInfo>();
    shop->map_ = &map;
    shop->escapeMoney_ = 1000;
    shop->escapeMoneyMax_ = 2000;
    shop->oneDayMoneyMax_ = 400;
    shop->monthly_ = month;
    map.stores_.AddElement(shop);
    return *shop;
  }
  // What makes a rival is enemyInfo_; a shop on the museum map without it is a branch of the
  // company.
  StoreInfo& AddRival(const StoreInfo::Books& month, int64_t satisfaction = 0) {
    StoreInfo& shop = AddShop(*player_.museumShopMap_, month);
    shop.enemyInfo_ = std::make_unique<EnemyStore>();
    shop.enemyInfo_->satisfactionMoney_ = satisfaction;
    return shop;
  }
};

TEST_F(MonthCloseTest, TheCompanyPaysForItsOwnShopsAlone) {
  // Beyond 32 bits, so the sums have to be kept in 64.
  constexpr int64_t kRich = 5'000'000'000;
  StoreInfo& shop = AddShop(*player_.mainShopMap_, {.income = kRich, .costRamen = kRich - 900});
  AddShop(*player_.museumShopMap_, {.income = 500, .costRamen = 100, .costClerk = 50});
  const StoreInfo& full = AddShop(*player_.museumShopMap_, {.income = 1401});
  AddRival({.income = 500, .costRamen = 100, .costClerk = 50});
  const StoreInfo& rich = AddRival({.income = 5000});
  const int64_t money = player_.GetMoney();
  const MonthClose::Report report = MonthClose::Close(4);
  // The costs of the main shop and of the company's branches are paid, those of the rival aren't.
  // The incomes don't appear in the sum, as the close doesn't add them to the purse.
  EXPECT_EQ(player_.GetMoney(), money - (kRich - 900 + 150));
  EXPECT_EQ(report.funds[0].before, 1000);
  // 1000 + 900 profit - 400 = 1500. The full shop would reach 1000 + 1401 - 400 = 2001 and is held
  // at its maximum of 2000.
  EXPECT_EQ(shop.escapeMoney_, 1500);
  EXPECT_EQ(rich.escapeMoney_, rich.escapeMoneyMax_);
  EXPECT_EQ(full.escapeMoney_, 2000) << "and no more";
  // Month 4 is filed at index 3, and the books start again from zero.
  EXPECT_EQ(shop.oldMonthly_[3].income, kRich);
  EXPECT_EQ(shop.monthly_.income, 0);
}

TEST_F(MonthCloseTest, ShopsCloseWhenTheyHaveNothingOrEnough) {
  using Leaving = MonthClose::Leaving;
  // Costs of 600 and the monthly 400 use up the 1000 exactly, which closes the branch but not the
  // main shop; with costs of 599, 1 is left and the branch stays. A rival at 920 is satisfied by
  // an income of 100, which makes 1020, but not by 99. One without funds counts as beaten even if
  // it had enough before.
  AddShop(*player_.mainShopMap_, {.costRamen = 600});
  AddShop(*player_.museumShopMap_, {.costRamen = 599});
  const StoreInfo& branch = AddShop(*player_.museumShopMap_, {.costRamen = 600});
  AddRival({.income = 99}, kEnough - 100);
  const StoreInfo& satisfied = AddRival({.income = 100}, kEnough - 100);
  const StoreInfo& beaten = AddRival({.costRamen = 600}, kEnough);
  const Vector<Leaving> leaving = MonthClose::Close(12).leaving;
  ASSERT_EQ(leaving.Size(), 3);
  const std::pair<const StoreInfo&, Leaving::Why> expected[] = {
      {branch, Leaving::BRANCH_WITHOUT_MONEY},
      {satisfied, Leaving::RIVAL_SATISFIED},
      {beaten, Leaving::RIVAL_BEATEN}};
  for (int i = 0; i < 3; i++) {
    EXPECT_EQ(leaving[i].store.get(), &expected[i].first) << i;
    EXPECT_EQ(leaving[i].why, expected[i].second) << i;
  }
  // Both rivals count, whatever their reason for leaving; the closed branch doesn't.
  EXPECT_EQ(player_.defeatRival_, 2);
}

}  // namespace
}  // namespace brothwick
