/*
 * Follows clerks through the staff windows: looking at a card, dismissing, hiring, giving a duty
 * and choosing who finishes a ramen. The fixture starts a game whose main shop has two clerks and
 * makes further ones available. Open shows a window and photographs it, while the tests of
 * behaviour push windows themselves and drive them with Play. These tests go back and forth
 * between the keys and the shop's own data, so a window must notice what changed while it was
 * open.
 */
#include "game/data/ClerkModel.h"
#include "game/player/Hiring.h"
#include "game/screens/staff/Candidates.h"
#include "game/screens/staff/ClerkDetail.h"
#include "game/screens/staff/ClerkList.h"
#include "game/screens/staff/DutyChoice.h"
#include "game/screens/staff/FinishClerk.h"
#include "game/shell/GameVerbs.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// The main shop has a waiter and a cook. Somebody cheap and somebody dear look for work.
class ClerkCardTest : public testing::TestWithParam<std::string> {
 protected:
  ClerkCardTest() {
    shop_.AddMenu(BusyGame::MakeRamen());
    scene_.Photograph(5);
    AddGameVerbs(scene_.host.GetScript());
    // Marked before any test asks Hiring for candidates, because the tests index into that list
    // without checking its size.
    for (const auto& clerk : scene_.data.clerkList_) {
      if (clerk->type_ == data::ClerkModel::TYPE_CLERK) clerk->find_ = Lib::YES;
    }
  }

  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Shoot(10);
  }
  // After each of them a window may open or close.
  void Play(const std::vector<std::string>& verbs) {
    host::Script& script = scene_.host.GetScript();
    for (const std::string& verb : verbs) script.Add(verb + "; frames 3");
    while (!script.IsOver()) scene_.Run(1);
  }

  // The game has to begin inside the constructor of scene_, because shop_ is initialised right
  // after it and needs the player's shop to exist. For the same reason scene_ must stay declared
  // before shop_.
  struct NewGame : MapScene {
    NewGame() : MapScene({720, 840}, GetParam()) { MapScene::NewGame(u"w"); }
  };
  NewGame scene_;
  StoreInfo& shop_ = scene_.data.player_->GetMainShopInfo();
};

TEST_P(ClerkCardTest, ShowsWhoWorksAndWhoCould) {
  Open(MakeClerkDetail(*shop_.clerk_[0]));
  scene_.Press(KEY_SELECT);
  scene_.Shoot(10);
  scene_.Press(KEY_RIGHT);
  scene_.Shoot(10);
  Open(MakeClerkDetail(shop_.clerk_, 1));
  Open(MakeCandidates(shop_));
  shop_.dataModelID_ = 2;
  scene_.Press(KEY_RIGHT);
  scene_.Press(KEY_RIGHT);
  scene_.Shoot(10);
  Open(MakeDutyChoice(*shop_.clerk_[1]));
  EXPECT_TRUE(LooksAsBefore(Arrange(scene_.pictures, 4), "clerk_card_" + GetParam()));
}

// The cook goes, and whoever comes for him is expected to cook.
TEST_P(ClerkCardTest, LetsTheCookGoAndHiresAnother) {
  const Player& player = *scene_.data.player_;
  const Ptr<HumanClerk> waiter = shop_.clerk_[0];
  scene_.game.forms.Push(MakeClerkDetail(*shop_.clerk_[1]));
  // SELECT alone keeps the cook, so the question opens on the answer that changes nothing. The
  // next run needs LEFT before SELECT to dismiss him.
  Play({"frames 1", "soft 解雇", "key SELECT"});
  EXPECT_EQ(shop_.clerk_.Size(), 2) << "the player has only asked";
  Play({"soft 解雇", "key LEFT", "key SELECT", "until screen 0", "read", "expect screen none"});
  ASSERT_EQ(shop_.clerk_, Vector<Ptr<HumanClerk>>{waiter});

  const Vector<Ptr<Clerk>> candidates = Hiring::GetCandidates();
  const int64_t money = player.GetMoney();
  // One more than the player owns, so the first attempt fails. Lowered by one further down, the
  // price equals his money exactly, the hiring succeeds and he is left with 0.
  candidates[1]->contractMoney_ = static_cast<int>(money) + 1;
  scene_.game.forms.Push(MakeCandidates(shop_));
  Play({"frames 1", "key RIGHT", "key SELECT", "expect screen 1", "key SELECT"});
  EXPECT_EQ(shop_.clerk_.Size(), 1) << "too dear";
  candidates[1]->contractMoney_--;
  // Taken before the hiring: with a candidate as second argument, the shop's value is worked out
  // as if he already belonged to it. The plain call must give the same once he does.
  const int expected = shop_.GetStoreParam(STORE_PARAM_CHARISMA, candidates[1]);
  Play({"key SELECT", "key SELECT", "until screen 0", "read", "expect screen 36"});
  ASSERT_EQ(shop_.clerk_.Size(), 2);
  EXPECT_EQ(shop_.clerk_[1]->clerk_, candidates[1]);
  EXPECT_EQ(player.GetMoney(), 0);
  EXPECT_EQ(shop_.GetStoreParam(STORE_PARAM_CHARISMA), expected);
  Play({"key SELECT", "expect screen none"});
  EXPECT_EQ(shop_.clerk_[1]->mainCategory_, HumanClerk::MAIN_CATEGORY_COOKING);
  // The window opened on candidate 0 and RIGHT led to candidate 1, so candidate 2 never came up
  // and stays new.
  EXPECT_EQ(candidates[0]->GetModel().new_, Lib::NO);
  EXPECT_EQ(candidates[2]->GetModel().new_, Lib::YES) << "nobody has looked at him";
}

// As long as a large shop lacks cooks, whoever is better at cooking begins there.
TEST_P(ClerkCardTest, FindsTheDutyOfANewcomer) {
  scene_.data.player_->mainShopMap_->MoveMainShop(scene_.data.player_->GetRegion(), 3);
  // Asked for again after the move, instead of relying on shop_, which was bound before it.
  StoreInfo& shop = scene_.data.player_->GetMainShopInfo();
  for (const bool isCook : {true, false, true}) {
    Clerk& clerk = *Hiring::GetCandidates()[0];
    clerk.contractMoney_ = 0;
    // The first value is weighed against the others: 60 against 50 makes a cook, 40 against 50 a
    // waiter. Candidate 0 is fetched anew in each round, since the one before has been hired.
    clerk.param_ = {isCook ? 60 : 40, 50, 50};
    scene_.game.forms.Push(MakeCandidates(shop));
    Play({"frames 1", "key SELECT", "key SELECT", "until screen 0", "read", "expect screen 36"});
    EXPECT_EQ(shop.clerk_.LastElement()->mainCategory_,
              isCook ? HumanClerk::MAIN_CATEGORY_COOKING : HumanClerk::MAIN_CATEGORY_SERVICE);
    Play({"key SELECT", "expect screen none"});
  }
}

TEST_P(ClerkCardTest, LeavesNoGapBehindOverTheMap) {
  scene_.game.forms.Push(MakeClerkDetailOverMap(*shop_.clerk_[1]));
  Play({"frames 1", "soft 戻る", "expect screen none"});
  // Turning the cook into a waiter makes the same way out lead to screen 35 instead of back to the
  // map.
  shop_.clerk_[1]->mainCategory_ = HumanClerk::MAIN_CATEGORY_SERVICE;
  scene_.game.forms.Push(MakeClerkDetailOverMap(*shop_.clerk_[1]));
  Play({"frames 1", "soft 戻る", "expect screen 35"});
  // Clears the windows left from the step before, so that the last check can't be met by the old
  // screen 35.
  SubForm::RemoveAllSubForms();
  scene_.game.forms.Push(MakeClerkDetailOverMap(*shop_.clerk_[1]));
  Play({"frames 1", "soft 解雇", "key LEFT", "key SELECT", "until screen 0", "frames 60"});
  Play({"key SELECT", "expect screen 35"});
}

// Without one they are only looked at.
TEST_P(ClerkCardTest, OffersTheCandidatesForAVacancy) {
  const Ref<SubForm> list = MakeClerkList(shop_);
  scene_.game.forms.Push(list);
  Play({"frames 1", "key 1", "key SELECT", "expect screen 35"});
  // The list stays open while the cook leaves. The same two keys then lead to screen 1 instead of
  // 35, so the list must take note of the vacancy.
  shop_.RemoveClerk(*shop_.clerk_[1]);
  Play({"key 1", "key SELECT", "expect screen 1"});
}

// Whoever was looked at last is chosen when the card closes.
TEST_P(ClerkCardTest, HelpsToChooseWhoFinishesARamen) {
  const Ref<SubForm> list = MakeFinishClerk(ListFinishClerks(), shop_.menu_[0]);
  scene_.game.forms.Push(list);
  // RIGHT is pressed in the card and not in the list. Closing the card carries the position back,
  // so SELECT gives 1 and not the 0 it started from.
  Play({"frames 1", "soft 詳細", "key RIGHT", "soft 戻る", "key SELECT"});
  EXPECT_EQ(list->GetResult(), 1);
}

INSTANTIATE_TEST_SUITE_P(Languages, ClerkCardTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
