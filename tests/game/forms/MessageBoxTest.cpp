/*
 * Checks that a question ignores a tap that comes too early, and which purchases are put to the
 * player before they are carried out. The purchase runs through a callback, so the tests can tell
 * whether it was done at once, after a yes, or not at all.
 */
#include "game/forms/MessageBox.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using MessageBoxTest = WindowTest;

TEST_F(MessageBoxTest, IsNotAnsweredByTheTapThatOpensIt) {
  constexpr const char* kYesButton = "tap 235 500; frames 2";
  const Ref<SubForm> question = MakeDialog(u"?", BUTTONSTR_HAI_IIE, kNo);
  application_.forms.Push(question);
  RunFrames(3);
  host_.GetScript().Add(kYesButton);
  RunFrames(6);
  // The same tap in the same place works only the second time.
  EXPECT_EQ(application_.forms.GetTopForm(), question);
  host_.GetScript().Add(kYesButton);
  RunFrames(6);
  EXPECT_NE(application_.forms.GetTopForm(), question);
  EXPECT_EQ(question->GetResult(), kYes);
}

TEST_F(MessageBoxTest, AsksBeforeADearPurchase) {
  // Brings the points to exactly 30, so that 30 can be paid and 31 cannot.
  Player::GetInstance().AddResearchPoint(30 - Player::GetInstance().GetResearchPoint());
  constexpr struct {
    const char* name;
    Price price;
    bool isAfterTalk, isAsked;
  } kCases[] = {{"a gift", {}, true, false},
                {"a trifle", {500}, false, false},
                {"a trifle, but he may only read on", {500}, true, true},
                {"dear", {501}, false, true},
                {"all that there is", {5000}, false, true},
                {"too much: the purchase says so itself", {5001}, true, false},
                {"soul points", {0, 30}, false, false},
                {"soul points, but he may only read on", {0, 30}, true, true},
                {"too many soul points", {0, 31}, true, false}};
  for (const auto& [name, price, isAfterTalk, isAsked] : kCases) {
    // Where nothing is asked, both rounds must end alike.
    for (const int answer : {kYes, kNo}) {
      const Ref<SubForm> shop = MakeDialog(u"?");
      bool isDone = false;
      application_.forms.Push(shop);
      RunFrames(2);
      if (isAfterTalk) shop->EndTalk();
      shop->Buy(u"鍋", price, [&isDone] { isDone = true; });
      // Before any answer, the purchase has gone through only if there was no question.
      EXPECT_EQ(isDone, !isAsked) << name;
      RunFrames(2);
      // Stands in for the player, who would press one of the buttons.
      if (isAsked) dynamic_cast<SubForm&>(*application_.forms.GetTopForm()).Pop(answer);
      RunFrames(3);
      EXPECT_EQ(isDone, !isAsked || answer == kYes) << name;
      SubForm::RemoveAllSubForms();
      RunFrames(2);
    }
  }
}

}  // namespace
}  // namespace brothwick
