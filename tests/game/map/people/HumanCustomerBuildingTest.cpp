#include <gtest/gtest.h>

#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "game/map/ShopMap.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using data::ChipModel;

class HumanCustomerBuildingTest : public testing::Test {
 protected:
  // The first facility, in the first place of the lane.
  ShopBuild& Build() {
    const auto isFacility = [](const auto& model) {
      return model->type_ == ChipModel::TYPE_BUILD &&
             model->buildType_ == ChipModel::BUILD_TYPE_FACILITY;
    };
    const ChipModel& model = **std::ranges::find_if(busy_.game.chipModelList_, isFacility);
    const Point cell = std::ranges::find_if(hall_.GetMapChips(), [&](const ShopChip& chip) {
                         return hall_.CheckBuild(model, chip.cell_, 1);
                       })->cell_;
    hall_.Build(cell, model.id_, 1, ShopBuild::Stage::Finished);
    hall_.UpdataMapInfo();
    return *hall_.GetMapChip(cell)->building_;
  }

  HumanCustomer& Invite() {
    const data::Customer& model = *busy_.game.player_->GetRegion().GetEnableCustomer()[0];
    HumanCustomer& guest = People::GetInstance().AddCustomer(model, hall_, hall_.GetAppearPos());
    guest.haveMoney_ = 100;
    guest.satietyLevel_ = 7;
    guest.GoBuild(building_);
    return guest;
  }

  BusyGame busy_;
  ShopMap& hall_ = *busy_.game.player_->museumShopMap_;
  ShopBuild& building_ = Build();
};

TEST_F(HumanCustomerBuildingTest, EachKindHasItsEffectAndLetsHimGo) {
  constexpr int kFee = 300;
  ChipModel& model = building_.GetModel();
  model.param_[ChipModel::PARAM_EFFECT_USAGEFEE].value = kFee;
  const int budget = Invite().haveMoneyMax_;
  const struct {
    const char* name;
    ChipModel::BuildType type;
    int fee, money, satiety;
  } kCases[] = {
      {"a facility takes what he has", ChipModel::BUILD_TYPE_FACILITY, kFee, 0, 7},
      {"exercise makes hungry", ChipModel::BUILD_TYPE_EXERCISE, kFee, 0, 3},
      {"a cash machine gives", ChipModel::BUILD_TYPE_ATM, 0, budget, 7},
      {"a fountain is looked at", ChipModel::BUILD_TYPE_ENVIRONMENT, 0, 100, 7},
  };
  for (const auto& [name, type, fee, money, satiety] : kCases) {
    SCOPED_TRACE(name);
    People::GetInstance().RemoveCustomers(hall_);
    model.buildType_ = type;
    HumanCustomer& guest = Invite();
    const int64_t fees = busy_.game.player_->GetAccount(MONEY_TYPE_GUEST).income;
    ASSERT_TRUE(busy_.RunUntil([&] { return !guest.GetVisitBuild(); }));
    EXPECT_EQ(busy_.game.player_->GetAccount(MONEY_TYPE_GUEST).income, fees + fee);
    EXPECT_EQ(guest.haveMoney_, money);
    EXPECT_EQ(guest.satietyLevel_, satiety);
    EXPECT_EQ(building_.visitor_.customer, -1);
  }
}

TEST_F(HumanCustomerBuildingTest, FourWaitAndNobodyElse) {
  for (int i = 0; i < 8; i++) Invite();
  int last = 0;
  EXPECT_TRUE(busy_.RunUntil([&] {
    last = std::max(last, building_.line_.GetLast());
    return !building_.line_.IsVisited();
  }));
  EXPECT_EQ(last, 3);
}

}  // namespace
}  // namespace brothwick
