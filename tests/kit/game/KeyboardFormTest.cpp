/*
 * Sends scripted answers to the window that asks for a line of text, and checks that it closes
 * with the right text and result.
 */
#include "kit/game/KeyboardForm.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using KeyboardFormTest = WindowTest;

TEST_F(KeyboardFormTest, AsksForALineOfText) {
  constexpr struct {
    const char* verbs;
    StringView text;
    bool isChange;
  } kCases[] = {
      {"text ミオ", u"ミオ\b", true}, {"text ハル", u"ハル", true}, {"answer 2", u"ハル", false}};
  for (const auto& [verbs, text, isChange] : kCases) {
    const Ref<KeyboardForm> form = KeyboardForm::MakeKeyboardForm(7, u"名前", u"ハル", 10);
    application_.forms.Push(form);
    host_.GetScript().Add(verbs);
    RunFrames(10);
    EXPECT_NE(application_.forms.GetTopForm(), form) << verbs;
    EXPECT_EQ(form->GetText(), text) << verbs;
    EXPECT_EQ(form->IsChange(), isChange) << verbs;
  }
}

}  // namespace
}  // namespace brothwick
