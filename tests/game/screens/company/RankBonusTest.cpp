/*
 * Plays a rise in rank on a running map, from its announcement to the list of bonuses, and checks
 * that points, purchases and the new part of the lane agree. The fixture sets the pending ranks
 * and lets a script run until the announcement stands. A test then clicks on through the script or
 * pushes a window itself, and compares the player with the rank tables. Points and marks have to
 * be set before the window that reads them is opened.
 */
#include <gtest/gtest.h>

#include "game/data/EventIds.h"
#include "game/data/GameProgress.h"
#include "game/data/HideArea.h"
#include "game/forms/MessageBox.h"
#include "game/screens/company/BonusReward.h"
#include "game/screens/company/RankBonus.h"
#include "game/shell/GameVerbs.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The owner has risen by five ranks, which the map's next tick announces.
class RankBonusTest : public testing::Test, protected RunningLane {
 protected:
  static constexpr int kRanks = 5;

  RankBonusTest() {
    AddGameVerbs(host.GetScript());
    GetPlayer().EventFlagOn(FLAG_OPEN_S_N_CREATE);
    GetPlayer().managementRank_ = 8;
    GetPlayer().managementRankUpNum_ = kRanks;
    Play("until screen 66; frames 40");
  }

  // Adds up the purchases from the tables alone, to be held against the points that are left. An
  // extension keeps the number bought in line_ and is priced by lines_[0]; other bonuses keep it
  // in getNum_, and there line_ picks the price.
  int GetSpent() const {
    int spent = 0;
    for (const auto& rank : data.rankList_) {
      for (const data::Rank::Data& offer : rank->data_) {
        const int bought = rank->IsExtension() ? offer.line_ : offer.getNum_;
        if (bought > 0)
          spent += bought * rank->lines_[rank->IsExtension() ? 0 : offer.line_].pointCost;
      }
    }
    return spent;
  }
};

TEST_F(RankBonusTest, NoPointIsLostHoweverFastThePlayerClicks) {
  const int most = GetPlayer().GetResearchPointMax();
  // The pauses go round through 1, 2, 3 and 4 frames, so that clicks meet the windows at different
  // moments.
  for (int click = 0; click < 400; click++) {
    Play("key SELECT; frames " + std::to_string(1 + click % 4));
    const bool isTaken = GetPlayer().managementRankUpNum_ == 0;
    // Points left and points spent add up to 0 while the ranks are pending, and to 2 * 5 = 10 once
    // they are taken.
    ASSERT_EQ(GetPlayer().managementRankPoint_ + GetSpent(), isTaken ? 2 * kRanks : 0);
  }
  EXPECT_GT(GetSpent(), 0);
  EXPECT_EQ(GetPlayer().GetResearchPointMax(), most + 10 * kRanks);
}

// Of all bonuses the player has seen all but two, and of these he can pay one.
TEST_F(RankBonusTest, TheListBeginsWithWhatIsNewAndWithinReach) {
  Vector<Ptr<data::Rank::Data>> offers;
  for (const auto& rank : data.rankList_) {
    for (data::Rank::Data& offer : rank->data_) {
      if (offer.IsLineup(GetPlayer().GetProgress())) offers.AddElement(&offer);
      // This also clears offers outside the lineup, so only the two marked below are new.
      offer.new_ = Lib::NO;
    }
  }
  const auto dearest =
      std::ranges::max_element(offers, {}, [](const auto& offer) { return offer->GetPointCost(); });
  const auto cheapest =
      std::ranges::min_element(offers, {}, [](const auto& offer) { return offer->GetPointCost(); });
  for (const auto& offer : {*dearest, *cheapest}) offer->new_ = Lib::YES;
  // Just enough for the cheapest; the dearest is new as well, but out of reach.
  GetPlayer().managementRankPoint_ = (*cheapest)->GetPointCost();
  const Ref<SubForm> list = MakeRankBonus();
  game.forms.Push(list);
  Play("frames 3");
  EXPECT_EQ(list->select_, cheapest - offers.begin());
}

TEST_F(RankBonusTest, WhoeverChoosesTwoGetsTwo) {
  GetPlayer().managementRankPoint_ = 100;
  const data::GameProgress progress = GetPlayer().GetProgress();
  Ptr<data::Rank::Data> bonus;
  for (const auto& rank : data.rankList_) {
    for (data::Rank::Data& offer : rank->data_) {
      if (!rank->IsExtension() && offer.IsLineup(progress) && offer.GetRestNum() >= 2) {
        // The search goes on after a match, so the last offer that fits is used.
        bonus = &offer;
      }
    }
  }
  ASSERT_TRUE(bonus);
  const int before = bonus->getNum_;
  game.forms.Push(MakeBonusReward(*bonus, 2));
  Play("read");
  EXPECT_EQ(bonus->getNum_, before + 2);
}

// The fourth bonus from the end of the list.
TEST_F(RankBonusTest, TheLaneGrowsBeforeThePlayersEyes) {
  GetPlayer().managementRank_ = 18;
  GetPlayer().mapFocus_ = ShopMap::MODE_MAIN;
  data.eventList_[data::EV_FIRST_EXTENDS]->exeNum_ = 0;
  form->Push(MakeDialog(u"waits its turn"));  // as a month's end would
  Play("frames 3; key SELECT; frames 4; expect screen 65");
  for (int i = 0; i < 4; i++) Play("key UP; frames 3");
  Play("key SELECT; frames 4; expect screen 1; key SELECT; frames 4; expect screen 0");
  EXPECT_FALSE(data.hideArea_[0]->IsOpen());
  Play("key SELECT; frames 3; key SELECT; until screen 44; until screen 0");
  EXPECT_TRUE(data.hideArea_[0]->IsOpen());
  EXPECT_EQ(GetPlayer().mapFocus_, ShopMap::MODE_MUSEUM);
  // Five ranks bring 10 points, of which this bonus has cost 6.
  EXPECT_EQ(GetPlayer().managementRankPoint_, 4);
  for (int talk = 0; talk < 2; talk++) {
    Play("expect screen 0; key SELECT; frames 3; key SELECT; frames 4");
  }
  Play("expect screen 1; key SELECT; frames 4; expect screen none");
}

}  // namespace
}  // namespace brothwick
