#include "game/screens/world/CustomerInfo.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class CustomerInfoTest : public testing::TestWithParam<std::string> {};

// Both pages, of a guest who has just come and of a regular whom the shop knows.
TEST_P(CustomerInfoTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  const FullShop shop(scene.data.player_->GetMainShopInfo());
  scene.Photograph(5);
  const Ref<HumanCustomer>& guest = People::GetInstance().GetCustomers()[1];
  const Ref<SubForm> card = MakeCustomerInfo(guest);
  scene.game.forms.Push(card);
  for (const int friendship : {0, 10000}) {
    guest->GetModel().regularCount_ = guest->GetModel().likeFound_ = friendship;
    for (card->select_ = 0; card->select_ < 2; card->select_++) scene.Shoot(3);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 4), "guest_card_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, CustomerInfoTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
