/*
 * Opens each window that is only for reading and tries a tap and three keys on it. A new game is
 * first filled with enough finds for the windows to have something to show. Whether a window has
 * closed is read from its result, which is -1 until then.
 */
#include "game/data/PlayerIds.h"
#include "game/data/RallyData.h"
#include "game/data/SoupMaterial.h"
#include "game/data/Trophy.h"
#include "game/screens/company/CompanyInfo.h"
#include "game/screens/company/LogPage.h"
#include "game/screens/company/Trophies.h"
#include "game/screens/kitchen/SoupCombos.h"
#include "game/screens/rally/RallySelect.h"
#include "game/screens/ramen/RamenSkills.h"
#include "game/screens/shops/BuildCombos.h"
#include "game/screens/system/HighScore.h"
#include "game/screens/world/CustomerInfo.h"
#include "tests/game/BusyGame.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using ReadingWindowsTest = WindowTest;

// There is nothing to choose in them. A tap on one of their rows only points at it.
TEST_F(ReadingWindowsTest, CloseByAnyKeyButByNoTap) {
  for (const auto& trophy : game_.trophyList_) trophy->find_ = Lib::YES;
  Player::GetInstance().EventFlagOn(FLAG_RALLY_OPEN);
  game_.rallyList_[0]->find_ = Lib::YES;
  Vector<Ptr<const data::SoupMaterial>> pot;
  for (int i = 0; i < 8; i++) pot.AddElement(game_.soupMaterialList_[i].get());
  // They are kept as functions, because a window that has closed cannot serve for the next key.
  // Those that capture pot by reference must run while it lives.
  const struct {
    const char* name;
    std::function<Ref<SubForm>()> open;
  } kWindows[] = {
      {"trophies", MakeTrophies},
      {"high scores", MakeHighScore},
      {"the company", MakeCompanyInfo},
      {"the month", [] { return MakeMonthReport({.month = 4}); }},
      {"pairs in a soup", [&] { return MakeSoupCombos(pot); }},
      {"pairs of buildings", MakeComboBook},
      {"rallies to come", [] { return MakeRallyInfo(0); }},
      {"a guest", [&] { return MakeCustomerInfo({game_.customerList_[0].get()}, {}); }},
      {"skills",
       [] {
         return MakeRamenSkills({{BusyGame::MakeRamen(), {}}}, 0);
       }},
  };
  // Nine windows with four inputs each make 36 openings.
  for (const auto& [name, open] : kWindows) {
    for (const char* const verbs : {"tap 300 260", "key SELECT", "key SOFT2", "key BACK"}) {
      const Ref<SubForm> window = open();
      application_.forms.Push(window);
      RunFrames(10);
      host_.GetScript().Add(verbs);
      RunFrames(6);
      const bool isTap = std::string_view(verbs).starts_with("tap");
      // The tap must leave -1 and each key must change it.
      EXPECT_EQ(window->GetResult() == -1, isTap) << name << ": " << verbs;
      // After a tap the window is still open, and would lie under the next one.
      SubForm::RemoveAllSubForms();
      RunFrames(2);
    }
  }
}

}  // namespace
}  // namespace brothwick
