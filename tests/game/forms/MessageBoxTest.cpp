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
  EXPECT_EQ(application_.forms.GetTopForm(), question);
  host_.GetScript().Add(kYesButton);
  RunFrames(6);
  EXPECT_NE(application_.forms.GetTopForm(), question);
  EXPECT_EQ(question->GetResult(), kYes);
}

}  // namespace
}  // namespace brothwick
