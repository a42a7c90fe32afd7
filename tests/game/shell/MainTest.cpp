/*
 * Runs the real Main in a test host and sees how it ends: when a form throws, when storage is
 * refused and when the player closes the game. Faulty forms are pushed once the game has run a
 * frame, and scripted answers stand in for the player at the dialogs. Whether the game is over is
 * read from IsTermination or HasQuit.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "game/forms/Outside.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/shell/Main.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Fails in Update, and with canFinish false in Finish too, so that closing it brings a second
// exception.
class BrokenForm : public FormBase {
 public:
  explicit BrokenForm(bool canFinish) : FormBase(0), canFinish_(canFinish) {}

  bool Update() override { throw IndexOutOfRangeException(u"No such topping"); }
  bool Finish() override {
    if (!canFinish_) throw NullReferenceException(u"No bowl either");
    return true;
  }

 private:
  const bool canFinish_;
};

// Gives the frames until the game has ended, with the one dialog that tells the player.
int CountFramesToEnd(bool canFinish) {
  TestHost host;
  Main game;
  host.Start(game);
  host.RunFrame();
  game.GetFormManager()->Push(MakeRef<BrokenForm>(canFinish));
  host.GetScript().Add("answer 1");
  int frames = 0;
  // The limit keeps a game that doesn't end from hanging the test; the result is then 100, which
  // fails the check for less than 10.
  for (; !game.IsTermination() && frames < 100; frames++) host.RunFrame();
  EXPECT_EQ(host.Stop(), 0);
  return frames;
}

TEST(Main, EndsInGoodOrderWhenAFormFails) { EXPECT_LT(CountFramesToEnd(true), 10); }
TEST(Main, EndsWhenAFormFailsToCloseAsWell) { EXPECT_LT(CountFramesToEnd(false), 10); }

// Who can't read Japanese needs the folder's name most.
TEST(Main, SaysWhichFolderItMayNotRead) {
  struct Host : TestHost {
    struct Plugin : host::HostPlugin {
      using HostPlugin::HostPlugin;
      // Keeps the text for the test and answers at once, so no script is needed.
      host::DialogButton ShowDialog(host::DialogKind, std::string_view,
                                    std::string_view text) override {
        notice = text;
        return host::DialogButton::Ok;
      }
      std::string notice;
    } plugin{*this, {}};
    host::NativePlugin& GetPlugin() override { return plugin; }
  } host;
  struct Refused : FormBase {
    Refused() : FormBase(0) {}
    bool Update() override { throw NotPermitException(u"Could not open /home/me/rs"); }
  };
  Main game;
  host.Start(game);
  host.RunFrame();
  Language::SetLanguagePack(Language::kEnglish, Language::Save::No);
  game.GetFormManager()->Push(MakeRef<Refused>());
  host.RunFrame();
  EXPECT_EQ(host.plugin.notice,
            "The game can't start.\nPlease allow access to storage and start again.\n"
            "The game needs it to save your progress.\nCould not open /home/me/rs");
}

TEST(Main, AHeldKeyLeadsToSupportAfterAFailure) {
  TestHost host;
  Main game;
  String failure;
  // The hook outlives this test and holds a reference to failure, so it is emptied again before
  // that string goes out of scope.
  Outside::Get().makeSupport = [&](StringView text) {
    failure = text;
    return MakeRef<FormBase>(1);
  };
  host.Start(game);
  host.GetScript().Add("answer 1; hold POUND 20");
  for (int frame = 0; frame < 3; frame++) host.RunFrame();
  game.GetFormManager()->Push(MakeRef<BrokenForm>(true));
  for (int frame = 0; frame < 20; frame++) host.RunFrame();
  EXPECT_FALSE(game.IsTermination());
  EXPECT_EQ(failure, u"IndexOutOfRangeException: No such topping");
  Outside::Get().makeSupport = {};
}

TEST(Main, AsksBeforeAGameInPlayIsLost) {
  TestHost host;
  Main game;
  host.Start(game);
  const auto close = [&](const std::string& answer) {
    host.GetScript().Add("close; " + answer);
    for (int frame = 0; frame < 5; frame++) host.RunFrame();
    return host.HasQuit();
  };
  // A player is what makes it a game in play; answer 8 then keeps it open and 4 lets it close.
  AppData::GetInstance().player_ = std::make_unique<Player>();
  EXPECT_FALSE(close("answer 8"));
  EXPECT_TRUE(close("answer 4"));
}

}  // namespace
}  // namespace brothwick
