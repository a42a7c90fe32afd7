#include "game/data/Region.h"
#include "game/screens/story/FindNotice.h"
#include "game/screens/world/RegionInfo.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A company with guests in its shop, which has found all regions and can pay for the next one.
struct Street : MapScene {
  explicit Street(const std::string& language = "ja") : MapScene({720, 840}, language) {
    NewGame(u"w");
    for (const auto& region : data.regionList_) region->find_ = Lib::YES;
    data.player_->AddMoney(MONEY_TYPE_OTHER, 5000);
    guests = std::make_unique<FullShop>(data.player_->GetMainShopInfo());
    Photograph(5);
  }

  int64_t GetMoney() const { return data.player_->GetMoney(); }
  int GetScreen() const {
    const auto* const form = dynamic_cast<const SubForm*>(game.forms.GetTopForm().get());
    return form ? form->GetType() : -1;
  }
  // From the first region's card to a later one's offer.
  void AskForMove(int region) {
    game.forms.Push(MakeRegions());
    Run(3);
    for (int i = 0; i < 2 * region + 1; i++) Press(KEY_RIGHT);
    Press(KEY_SELECT);
  }
  // Says yes, and reads on until the map or the regions are in view again.
  void Agree() {
    constexpr int kMost = 600;
    Press(KEY_LEFT);
    for (int i = 0; i < kMost && GetScreen() != -1 && GetScreen() != TYPE_REGION; i++) {
      Press(KEY_SELECT);
    }
  }

  std::unique_ptr<FullShop> guests;
};

TEST(RegionsTest, TheShopMovesForItsPrice) {
  Street street;
  const int64_t money = street.GetMoney();
  const data::Region& goal = *street.data.regionList_[1];
  street.AskForMove(1);
  ASSERT_EQ(street.GetScreen(), TYPE_DIALOG);
  EXPECT_EQ(street.GetMoney(), money);
  street.Agree();
  EXPECT_EQ(&street.data.player_->GetRegion(), &goal);
  EXPECT_EQ(street.GetMoney(), money - goal.cost_);
}

TEST(RegionsTest, WhatFailsCostsNothing) {
  enum { HOME, DAMAGED, EXPENSIVE };
  Street street;
  street.data.regionList_[DAMAGED]->mapID_ = 99;  // there is no such map
  const int64_t money = street.GetMoney();
  for (const int region : {HOME, DAMAGED, EXPENSIVE}) {
    SCOPED_TRACE(region);
    street.AskForMove(region);
    street.Agree();
    EXPECT_EQ(street.data.player_->regionIndex_, HOME);
    EXPECT_EQ(street.GetMoney(), money);
  }
}

TEST(RegionsTest, ANewOneIsShownAfterItsNotice) {
  Street street;
  street.game.forms.Push(CreateFindRegion(*street.data.regionList_[1]));
  street.Run(40);
  street.Press(KEY_SELECT);
  EXPECT_EQ(street.GetScreen(), TYPE_REGION);
  EXPECT_TRUE(HasNewRegions());
}

class RegionsPictureTest : public testing::TestWithParam<std::string> {};

// The present region, one that the company can pay for, and one that is too expensive and full of
// people.
TEST_P(RegionsPictureTest, LooksAsBefore) {
  Street street(GetParam());
  street.data.customerList_[0]->likeFound_ = 10000;
  data::Region& town = *street.data.regionList_[2];
  for (const int guest : {0, 1}) {
    town.customer_.AddElement({Lib::YES, guest});
    town.customerFind_.AddElement(Lib::YES);
  }
  for (const auto& region : street.data.regionList_) {
    street.game.forms.Push(MakeRegions(*region));
    street.Shoot(4);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(street.pictures, 3), "regions_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, RegionsPictureTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
