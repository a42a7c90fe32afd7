/*
 * Shows the list of a shop's clerks and that of the whole company, and checks when they warn the
 * player and when they hold him back. The picture tests arrange staff and duties by hand and
 * photograph each list on a chosen page. The other test runs a table of cases on one scene and
 * reads the outcome from the top window and the list's result, where -1 means that the list is
 * still open.
 */
#include "game/data/ClerkModel.h"
#include "game/data/StoreData.h"
#include "game/screens/staff/AllClerks.h"
#include "game/screens/staff/ClerkList.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class ClerkListTest : public testing::TestWithParam<std::string> {
 protected:
  ClerkListTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(2);
  }

  // The page is set before the window is pushed, so its first frame already shows it. Earlier
  // windows are not closed and stay below the new one.
  host::Picture Show(const Ref<SubForm>& window, int page = 0) {
    window->page_ = page;
    scene_.game.forms.Push(window);
    scene_.Run(3);
    return scene_.host.TakePicture();
  }

  MapScene scene_{{720, 840}, GetParam()};
};

// A large shop with too few waiters, also without any, and everybody in the company.
TEST_P(ClerkListTest, LooksAsBefore) {
  Player& player = Player::GetInstance();
  player.mainShopMap_->MoveMainShop(player.GetRegion(), 2);
  StoreInfo& shop = player.GetMainShopInfo();
  for (const int clerk : {5, 4}) shop.AddClerk(scene_.data.clerkList_[clerk]->clerk_);
  // All begin as cooks with half their strength. One is then made a waiter for the first picture
  // and put back to cooking for the second, which leaves the shop without any.
  for (const Ptr<HumanClerk>& clerk : shop.clerk_) {
    clerk->mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
    clerk->physical_ /= 2;
  }
  shop.clerk_[1]->cookCategory_ = HumanClerk::COOK_CATEGORY_SETOUT;
  shop.clerk_[2]->mainCategory_ = HumanClerk::MAIN_CATEGORY_SERVICE;
  shop.oldMonthly_[2].crowdedHours = 16;  // in March
  std::vector<host::Picture> pictures;
  pictures.push_back(Show(MakeClerkList(shop)));
  shop.clerk_[2]->mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
  const Ref<SubForm> end = MakeClerkList(shop);
  // An index equal to the size lies one past the last clerk, so the cursor stands behind the
  // staff.
  end->select_ = shop.clerk_.Size();
  pictures.push_back(Show(end, 1));
  pictures.push_back(Show(MakeAllClerks()));
  pictures.push_back(Show(MakeAllClerks(), 1));
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 2), "clerk_lists_" + GetParam()));
}

// They say what is missing. The one that can't help, and the one that can't either because nobody
// can be paid, let the player go.
TEST(ClerkListsTest, KeepOnlyAPlayerWhoCanFindStaff) {
  // isTold means that a message lies on top at the end, isKept that the list has not closed.
  struct Case {
    const char* name;
    int staff;
    bool isPoor, isOfAllShops;
    bool isTold, isKept;
  };
  constexpr Case kCases[] = {{"complete", 2, true, false, false, false},
                             {"without a cook", 1, false, false, true, true},
                             {"without a cook and money", 1, true, false, true, false},
                             {"without anybody", 0, false, false, true, true},
                             {"all shops", 1, false, true, true, false},
                             {"all shops, without anybody", 0, false, true, true, false}};
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  scene.Photograph(2);
  StoreInfo& shop = Player::GetInstance().GetMainShopInfo();
  for (const Case& c : kCases) {
    while (!shop.clerk_.IsEmpty()) shop.RemoveClerk(*shop.clerk_[0]);
    // The counter doubles as the duty. One clerk gets category 0, which leaves the shop without a
    // cook; with two, the second gets category 1 and both duties are filled.
    for (int i = 0; i < c.staff; i++) {
      shop.AddClerk(scene.data.clerkList_[i]->clerk_).mainCategory_ =
          static_cast<HumanClerk::Category>(i);
    }
    for (const auto& model : scene.data.clerkList_) {
      // At INT_MAX nobody can be paid, while at 0 everybody can, whatever money the player has.
      model->clerk_.contractMoney_ = c.isPoor ? INT_MAX : 0;
    }
    const Ref<SubForm> list = c.isOfAllShops ? MakeAllClerks() : MakeClerkList(shop);
    scene.game.forms.Push(list);
    scene.Run(3);
    // A list that is still open gets the key to leave, and its answer is what the checks see. One
    // that has closed by itself already has a result and gets no key.
    if (list->GetResult() == -1) scene.Press(KEY_SOFT2);
    // The top form may be missing or of another kind. The cast then gives null, which counts as no
    // message.
    const auto top = std::dynamic_pointer_cast<SubForm>(scene.game.forms.GetTopForm());
    EXPECT_EQ(top && top->GetType() == TYPE_DIALOG, c.isTold) << c.name;
    EXPECT_EQ(list->GetResult() == -1, c.isKept) << c.name;
    // The next case must find neither this list nor its message, as it looks at whatever is on
    // top.
    SubForm::RemoveAllSubForms();
  }
}

INSTANTIATE_TEST_SUITE_P(Languages, ClerkListTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
