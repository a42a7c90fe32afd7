/*
 * Puts waiting forms on top of the map and checks when they leave and what they hand on. Play
 * pushes a form, scripts the player and returns the form that is on top ten frames later, so
 * getting the map back means that the form has closed itself.
 */
#include "game/forms/ConnectForm.h"
#include "tests/game/GamePicture.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

class ConnectFormTest : public WindowTest {
 protected:
  // What the player does while the form waits, and what is on top afterwards.
  Ref<FormBase> Play(const Ref<FormBase>& form, const char* verbs) {
    application_.forms.Push(form);
    host_.GetScript().Add(verbs);
    RunFrames(10);
    return application_.forms.GetTopForm();
  }
};

TEST_F(ConnectFormTest, WaitsUntilItIsOverOrThePlayerHasEnough) {
  const Ref<FormBase> map = application_.forms.GetTopForm();
  bool isOver = false;
  // The condition reads isOver by reference, so the form notices when the test sets it later.
  const Ref<ConnectForm> form = MakeRef<ConnectForm>([&] { return isOver; });
  EXPECT_EQ(Play(form, ""), form);
  EXPECT_TRUE(LooksAsBefore(host_.TakePicture(), "waiting"));
  isOver = true;
  RunFrames(3);
  EXPECT_EQ(application_.forms.GetTopForm(), map);
  EXPECT_EQ(Play(MakeRef<ConnectForm>([] { return false; }), "frames 2; soft 戻る"), map);
}

TEST_F(ConnectFormTest, HandsOnAnAnswerAndNothingElse) {
  const Ref<FormBase> map = application_.forms.GetTopForm();
  const auto ask = [&](std::function<int()> work, const char* verbs) {
    // Stays empty unless the callback runs, which tells no answer from any number.
    std::optional<int> answer;
    const Ref<FormBase> top = Play(
        MakeRef<HttpForm<int>>(std::move(work), [&](const int& given) { answer = given; }), verbs);
    return std::pair(answer, top == map);
  };
  EXPECT_EQ(ask([] { return 5; }, ""), std::pair(std::optional(5), true));
  const auto waitForever = [] {
    // Never comes to its return, so the form can close only through the soft key.
    JThread::WaitUntil([] { return false; });
    return 5;
  };
  EXPECT_EQ(ask(waitForever, "frames 2; soft 戻る"), std::pair(std::optional<int>(), true));
  // The return type must be written out, since a lambda that only throws would return void.
  const auto fail = []() -> int { throw IOException(u"It rains"); };
  EXPECT_EQ(ask(fail, ""), std::pair(std::optional<int>(), false)) << "the player reads why";
}

}  // namespace
}  // namespace brothwick
