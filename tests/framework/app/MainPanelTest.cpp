/*
 * Plays a player who answers the text panel through a script, and checks what the panel hands
 * back. Show either returns the text, or nothing when the player goes back, or it takes a callback
 * and returns at once. The tests cover refused texts, the mark at the end of a name and the soft
 * labels around a panel that calls back.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "framework/app/MainPanel.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

class MainPanelTest : public testing::Test {
 protected:
  // What comes out of the panel when the player answers so: one verb of a script for each dialog.
  std::optional<String> Enter(MainPanel& panel, const std::string& answers) {
    // The answers must be in the script before Show, which does not return until its dialogs are
    // answered.
    host_.GetScript().Add(answers);
    return panel.Show();
  }

  TestHost host_;
  TestApplication app_;
};

TEST_F(MainPanelTest, AsksAgainUntilTheTextIsAcceptable) {
  const struct {
    const char* name;
    const char* refused;
  } cases[] = {
      {"too long", "12345678901234567"},   {"too long in full width", "ラーメンラーメンラ"},
      {"a refused character", "a<b"},      {"empty", ""},
      {"nothing but spaces", "  　 "},     {"the end of a command", "a';"},
      {"what this panel refuses", "茶屋"},
  };
  // Each refused text takes three answers: the text itself, the notice about it, and a new text.
  // The limit is 16, and a full-width character counts as two: nine of them make 18 and are
  // refused, while the accepted text has eight and just fits.
  for (const auto& [name, refused] : cases) {
    SCOPED_TRACE(name);
    MainPanel panel(u"店の名前", u"麺屋", 16);
    // An empty string from the check means that the text is fine; any other is a reason to refuse
    // it.
    panel.SetCheck([](StringView text) { return String(text == u"茶屋" ? u"お茶はない" : u""); });
    EXPECT_EQ(
        Enter(panel, "text \"" + std::string(refused) + "\"; answer 1; text ラーメンラーメン"),
        u"ラーメンラーメン\b");
  }
}

TEST_F(MainPanelTest, RefusesTheCharactersThatItIsTold) {
  MainPanel panel(u"店の名前", u"");
  // The given characters take the place of the usual ones, so the slash passes here. An empty set
  // refuses none, and even "<" gets through, which the panel turns down by default.
  panel.SetProhibition(u"麺茶");
  EXPECT_EQ(Enter(panel, "text 麺屋; answer 1; text a/b"), u"a/b\b");
  panel.SetProhibition({});
  EXPECT_EQ(Enter(panel, "text 麺<屋"), u"麺<屋\b");
}

TEST_F(MainPanelTest, MarksOnlyWhatThePlayerChanged) {
  const struct {
    const char* name;
    InputMode mode;
    const char* answer;
    // A name comes back with \b at its end, and a mark already in the initial text is not doubled.
    // A number has its spaces trimmed and gets no mark. Going back gives no string at all, which
    // differs from an empty one.
    std::optional<String> result;
  } cases[] = {
      {"unchanged", InputMode::Kana, "text 麺屋", u"麺屋\b"},
      {"changed", InputMode::Kana, "text 茶屋", u"茶屋\b"},
      {"with a tab", InputMode::Kana, "text \"茶\t屋\"", u"茶屋\b"},
      {"a code, not a name", InputMode::Number, "text \" 12 \"", u"12"},
      {"back", InputMode::Kana, "answer 2", std::nullopt},
  };
  for (const auto& [name, mode, answer, result] : cases) {
    SCOPED_TRACE(name);
    MainPanel panel(u"店の名前", u"麺屋\b", 16, mode);
    EXPECT_EQ(Enter(panel, answer), result);
  }
}

TEST_F(MainPanelTest, GivesTheSoftLabelsBackWhenItCallsBack) {
  const SoftLabels labels{u"メニュー", u"戻る", std::nullopt, std::nullopt};
  Canvas& canvas = Canvas::GetInstance();
  std::string log;
  const auto ask = [&](MainPanel::OnFinishMethod onFinish) {
    // The reference made here is a temporary, so the test itself does not hold the panel until its
    // callback comes.
    MakeRef<MainPanel>(u"店の名前", u"麺屋")->Show(std::move(onFinish));
    EXPECT_EQ(canvas.GetSoftLabels(), kNoSoftLabels);
  };
  app_.create = [&] {
    canvas.SetSoftLabel(labels);
    canvas.UpdateSoftLabel();
    ask([&](std::optional<String> name) {
      log += name ? ToUtf8(*name) : "back";
      // The labels must be back before the callback runs, because it may open the next panel,
      // which then puts away the same labels and returns them in turn.
      EXPECT_EQ(canvas.GetSoftLabels(), labels);
      ask([&](std::optional<String> second) {
        log += second ? ToUtf8(*second) : " back";
        EXPECT_EQ(canvas.GetSoftLabels(), labels);
      });
    });
  };
  host_.GetScript().Add("text 茶屋; answer 2; frames 100");
  host_.Run(app_);
  EXPECT_EQ(log, "茶屋\b back");
}

}  // namespace
}  // namespace brothwick
