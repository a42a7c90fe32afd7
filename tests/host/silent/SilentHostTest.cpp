/*
 * Runs whole scripts against a host without a real window and checks what the program under it
 * gets to see. Play hands a script to the host and runs it to its end with Diary as the program;
 * the host calls the hooks, Diary logs them and passes control to the test's own callbacks, and
 * the exit code comes back. Tests that need facts, verbs or callbacks set them up before Play,
 * since it returns when the run is over. Some tests use the fixture's host, while those that run
 * several scripts build a new host for each.
 */
#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <optional>

#include "host/Input.h"
#include "host/silent/SilentHost.h"
#include "tests/TestHost.h"

namespace brothwick::host {
namespace {

// Writes down what happens to it, and lets a test take part in each frame.
class Diary : public Hooks {
 public:
  // Both start as empty functions, because calling an unset std::function would throw in tests
  // that set just one of them.
  std::function<void()> created = [] {}, frame = [] {};
  std::string text;

 private:
  void Created() override {
    text += "created ";
    created();
  }
  void Started() override { text += "started "; }
  void Frame() override {
    // The log is written before the callback runs, so a callback that clears the text also drops
    // this very "frame ".
    text += "frame ";
    frame();
  }
  void Late() override { text += "late "; }
  void BeforeRender() override { text += "render "; }
  void Gui(GuiEvent event) override {
    // The event is logged as its number, which is what gui0, gui2 and gui3 stand for in the
    // expected texts.
    text += "gui" + std::to_string(static_cast<int>(event)) + " ";
  }
  void FixedStep() override {}
  void Paused(bool) override { text += "paused "; }
  void Focused(bool focused) override { text += focused ? "focused " : "left "; }
  bool MayClose() override { return true; }
  void Quitting() override { text += "quitting "; }
};

class SilentHostTest : public testing::Test {
 protected:
  int Play(const std::string& script) {
    // The second argument names the script in error messages, as in "play:3:".
    host_.GetScript().Add(script, "play");
    return host_.Run(diary_);
  }

  TestHost host_;
  Diary diary_;
};

// A tap takes two frames, one with gui0 and one with gui2, and a last frame follows before the
// program quits.
TEST_F(SilentHostTest, CallsTheHooksInOrder) {
  EXPECT_EQ(Play("tap 10 20"), 0);
  EXPECT_EQ(diary_.text,
            "created started focused "
            "frame late render gui0 gui3 "
            "frame late render gui2 gui3 "
            "frame late render gui3 quitting ");
}

TEST_F(SilentHostTest, MovesItsClockWithTheFrames) {
  std::vector<int64_t> times;
  diary_.frame = [&] {
    times.push_back(host_.GetClock().Elapsed());
    // The second frame begins at 50 and sleeps 1000, so the third comes at 50 + 1000 + 50 = 1100.
    // The sleep moves the host's clock, and the test needn't wait for it.
    if (times.size() == 2) host_.GetThreads().Sleep(1000);
  };
  Play("frames 3");
  // The extra parentheses keep the macro from splitting the list at its commas. There are four
  // times for "frames 3", because one more frame runs after the script's last command.
  EXPECT_EQ(times, (std::vector<int64_t>{0, 50, 1100, 1150}));
}

TEST_F(SilentHostTest, PressesKeysForOneFrame) {
  std::string held;
  diary_.frame = [&] {
    Input& input = host_.GetInput();
    // A fresh press is asked for first, so a frame in which both hold counts as P.
    held += input.WasKeyPressed(Key::Return) ? 'P' : input.IsKeyHeld(Key::Return) ? 'h' : '.';
  };
  Play("frames 1; key SELECT; hold SELECT 3; frames 1");
  // By command this is "." for frames 1, "P." for key, "Phh." for hold with 3, "." for frames 1
  // and "." for the last frame.
  EXPECT_EQ(held, ".P.Phh...");
}

// ShowDialog returns inside the frame that called it, so the script has to go on while that frame
// stands still. A script that ends or fails without an answer gives No and exit code 1; closing
// the window gives No as well, but exit code 0.
TEST_F(SilentHostTest, HoldsTheProgramUpUntilTheScriptAnswers) {
  struct Case {
    const char* name;
    const char* script;
    DialogButton answer;
    int exitCode;
  };
  const Case cases[] = {
      {"answered later", "key SELECT; frames 9; answer 4", DialogButton::Yes, 0},
      {"answered before", "answer 4; key SELECT", DialogButton::Yes, 0},
      {"by key", "key SELECT; key LEFT; key SELECT", DialogButton::Yes, 0},
      {"in haste", "key SELECT; key SELECT", DialogButton::No, 0},
      {"held since before", "hold SELECT 20; answer 4", DialogButton::Yes, 0},
      {"by pointer", "key SELECT; tap 234 564", DialogButton::Yes, 0},
      {"window closed", "key SELECT; close", DialogButton::No, 0},
      {"no such button", "key SELECT; answer 2", DialogButton::No, 1},
      {"never answered", "key SELECT; frames 9", DialogButton::No, 1},
      {"waited for something else", "key SELECT; until mood good", DialogButton::No, 1},
  };
  for (const Case& test : cases) {
    TestHost host;
    Diary diary;
    // Stays empty if the dialog is never reached, and then the comparison with the expected button
    // fails.
    std::optional<DialogButton> answer;
    int framesMeanwhile = 0;
    diary.frame = [&] {
      if (!host.GetInput().WasKeyPressed(Key::Return)) return;
      diary.text.clear();
      answer = host.GetPlugin().ShowDialog(DialogKind::YesNo, "Really?", "No way back.");
      // The log was cleared just before the dialog, so whatever it holds now was called while the
      // dialog was open. It has to be empty.
      framesMeanwhile = static_cast<int>(diary.text.size());
    };
    host.GetScript().AddFact("mood", [] { return Script::Words{"bad"}; });
    host.GetScript().Add(test.script, "play");
    EXPECT_EQ(host.Run(diary), test.exitCode) << test.name;
    EXPECT_EQ(answer, test.answer) << test.name;
    EXPECT_EQ(framesMeanwhile, 0) << test.name;
  }
}

TEST_F(SilentHostTest, ShowsDialogsBeforeTheFirstFrame) {
  diary_.created = [this] { host_.GetPlugin().ShowDialog(DialogKind::Error, "Oh", "No data"); };
  Picture seen;
  host_.GetScript().AddVerb("look", "", [&](const Script::Words&) { seen = host_.TakePicture(); });
  EXPECT_EQ(Play("look; answer 1"), 0);
  // Gives the first of a pixel's four bytes; at() throws if the point lies outside the picture.
  const auto at = [&](int x, int y) { return seen.rgba.at((y * seen.width + x) * 4); };
  EXPECT_EQ(at(1, 1), 0) << "the window is still black";
  EXPECT_GT(at(60, seen.height / 2), 200) << "the dialog is light";
}

TEST_F(SilentHostTest, DrawsASmallerPictureForAWindowBeyondTheCardsLimit) {
  // Both sides are halved to keep the proportions: 8192 to 4096, and 840 to 420.
  EXPECT_EQ(Play("window 8192 840; frames 1"), 0);
  const Picture picture = host_.TakePicture();
  EXPECT_EQ(picture.width, 4096);
  EXPECT_EQ(picture.height, 420);
}

TEST_F(SilentHostTest, LetsTheProgramRunOnUnderATextPanel) {
  NativePlugin& plugin = host_.GetPlugin();
  std::string texts;
  int open = 0;
  diary_.frame = [&] {
    if (host_.GetInput().WasKeyPressed(Key::Return)) {
      plugin.ShowTextPanel({.label = "Name", .text = "old", .confirm = "OK", .back = "Back"});
    } else if (plugin.IsTextPanelOpen()) {
      ++open;
    } else if (open > 0) {
      // The text is taken once, in the first frame that finds the panel closed after at least one
      // frame saw it open. Had the program stood still under the panel, open would be 0 and
      // nothing would be collected.
      texts += plugin.TakeText().value_or("-") + " ";
      open = 0;
    }
  };
  // The first panel gets a new text, the second is left by button 2 and yields no text, and the
  // third is confirmed by SELECT with its old text.
  EXPECT_EQ(Play("key SELECT; text テスト屋; frames 2; key SELECT; answer 2; frames 2\n"
                 "key SELECT; frames 2; key SELECT"),
            0);
  EXPECT_EQ(texts, "テスト屋 - old ");
}

TEST_F(SilentHostTest, LetsOneProgramIntoAFolder) {
  // The fixture's host already has this folder, so the second one must give up with 1 before it
  // calls a single hook.
  const Options options{.dataFolder = host_.GetOptions().dataFolder, .silent = true};
  EXPECT_EQ(SilentHost(options).Run(diary_), 1);
  EXPECT_EQ(diary_.text, "");
}

TEST_F(SilentHostTest, NamesTheLineThatFails) {
  testing::internal::CaptureStderr();
  // A fact may have several words, and expect is content if one of them fits. "1+" accepts 2
  // because it means at least 1.
  host_.GetScript().AddFact("form", [] { return Script::Words{"2", "GameForm"}; });
  // Settings that can't be stored don't hide it.
  std::filesystem::create_directory(host_.GetOptions().dataFolder + "/.settings.tmp");
  host_.GetSettings().SetNumber("volume", 3);
  EXPECT_EQ(Play("expect form 2; expect form GameForm  # both names\nexpect form 1+\nuntil form "
                 "3+; frames 1"),
            1);
  // Just the end is compared, as other messages may come first; the leading line break demands
  // that this one begins its own line.
  EXPECT_TRUE(testing::internal::GetCapturedStderr().ends_with(
      "\nplay:3: until form 3+: it is still 2, GameForm\n"));
}

TEST_F(SilentHostTest, RefusesScriptsThatMakeNoSense) {
  for (const char* line :
       {"dance", "frames", "frames x", "frames 1 2", "key ANY", "expect moon 1"}) {
    TestHost host;
    Diary diary;
    host.GetScript().Add(line, "play");
    EXPECT_EQ(host.Run(diary), 1) << line;
  }
  // An open quote is refused as soon as the script is added, whereas the lines above fail when
  // they are run.
  EXPECT_THROW(host_.GetScript().Add("text \"open", "play"), ScriptError);
}

}  // namespace
}  // namespace brothwick::host
