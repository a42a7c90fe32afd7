/*
 * Checks who can be hired, what hiring costs and whether a shop can fill a gap in its staff. The
 * fixture decides who is known, and the tests make room by removing a clerk from the main shop.
 * Money is set to the exact sum or one less, so that the limits of the price are tested. The clerk
 * objects belong to the table rows, so a candidate is recognised by his address.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Hiring.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using data::ClerkModel;

// The main shop has room for two and employs the first two rows. Of the others nobody is known.
class HiringTest : public testing::Test {
 protected:
  HiringTest() {
    // Everybody is made unknown first, whatever the table says. That leaves row 4 as the one known
    // clerk without a job, who applies in the tests below.
    for (const auto& model : game_.game.clerkList_) model->find_ = Lib::NO;
    for (const int known : {0, 1, 4}) GetModel(known).find_ = Lib::YES;
  }

  ClerkModel& GetModel(int row) { return *game_.game.clerkList_[row]; }
  Clerk& GetClerk(int row) { return GetModel(row).clerk_; }
  // Player takes changes, not balances, so the difference is added; it is negative when money has
  // to go.
  void SetMoney(int64_t money) { player_.AddMoney(MONEY_TYPE_OTHER, money - player_.GetMoney()); }

  BusyGame game_;
  Player& player_ = Player::GetInstance();
  StoreInfo& shop_ = BusyGame::GetShop();
};

TEST_F(HiringTest, OffersWhoIsKnownAndFree) {
  const auto findRow = [&](ClerkModel::Type type) {
    const auto& rows = game_.game.clerkList_;
    return (*std::ranges::find(rows, type, [](const auto& row) { return row->type_; }))->id_;
  };
  const int worker = findRow(ClerkModel::TYPE_WORKER), rival = findRow(ClerkModel::TYPE_ENEMY);
  // The rival is known as well but must not turn up among the candidates.
  GetModel(worker).find_ = GetModel(rival).find_ = Lib::YES;
  EXPECT_EQ(Hiring::GetCandidates(), (Vector<Ptr<Clerk>>{&GetClerk(4), &GetClerk(worker)}));

  shop_.RemoveClerk(*shop_.clerk_[0]);
  shop_.AddClerk(GetClerk(worker));
  EXPECT_EQ(Hiring::GetCandidates(),
            (Vector<Ptr<Clerk>>{&GetClerk(0), &GetClerk(4), &GetClerk(worker)}))
      << "who was dismissed can come back, and a worker works in several shops";
}

TEST_F(HiringTest, CostsTheContractOnceAndTheWagesOfEveryMonth) {
  Clerk& clerk = GetClerk(4);
  SetMoney(clerk.contractMoney_);
  // The money would suffice here, so the missing room alone is the reason.
  EXPECT_EQ(Hiring::Hire(shop_, clerk), Hiring::Result::NoRoom);
  shop_.RemoveClerk(*shop_.clerk_[0]);
  SetMoney(clerk.contractMoney_ - 1);
  EXPECT_EQ(Hiring::Hire(shop_, clerk), Hiring::Result::TooExpensive);
  EXPECT_EQ(player_.GetMoney(), clerk.contractMoney_ - 1);
  EXPECT_EQ(shop_.clerk_.Size(), 1);

  SetMoney(clerk.contractMoney_);
  // The purse loses only the contract money and ends at 0, while the salary is entered in the
  // shop's books for the month.
  const int64_t wages = shop_.monthly_.costClerk;
  EXPECT_EQ(Hiring::Hire(shop_, clerk), Hiring::Result::Done);
  EXPECT_EQ(player_.GetMoney(), 0);
  EXPECT_EQ(shop_.monthly_.costClerk, wages + clerk.salary_);
  EXPECT_EQ(shop_.clerk_.LastElement()->clerk_.get(), &clerk);
}

TEST_F(HiringTest, FillsAGapWithAnotherDutyOrSomebodyNew) {
  SetMoney(0);
  EXPECT_TRUE(Hiring::CanFillGap(shop_)) << "one of the two can change his duty";
  // With a price of 1, the dismissed clerk can be hired back for the smallest possible sum: 0
  // isn't enough, 1 is.
  GetClerk(0).contractMoney_ = GetClerk(1).contractMoney_ = 1;
  shop_.RemoveClerk(*shop_.clerk_[0]);
  EXPECT_FALSE(Hiring::CanFillGap(shop_));
  SetMoney(1);
  EXPECT_TRUE(Hiring::CanFillGap(shop_));
}

}  // namespace
}  // namespace brothwick
