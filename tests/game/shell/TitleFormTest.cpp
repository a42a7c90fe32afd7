/*
 * Plays the title screen with scripted keys and checks which game is begun, loaded or deleted, and
 * what message the player sees. The fixture starts the game and loads its data first; a test then
 * prepares saves through AppData, lets Play open a fresh title and run the keys, and looks at the
 * form on top. AppData is a single instance, so saves and the current player carry over between
 * the rounds of a test.
 */
#include <gtest/gtest.h>

#include "framework/io/RecordStore.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/screens/system/SaveGame.h"
#include "game/shell/TitleForm.h"
#include "game/surface/GamePad.h"
#include "runtime/compat/JString.h"
#include "tests/SealableHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

class TitleFormTest : public testing::Test {
 protected:
  TitleFormTest() {
    host.Start(game);
    LoadGameData();
    data.LoadSystem();
  }

  // Shows the title and lets a player loose on it.
  void Play(const std::string& verbs, int frames) {
    game.forms.ChangeCurrentForm(MakeRef<TitleForm>());
    host.GetScript().Add(verbs);
    // The count has to cover the whole script, or the checks come before its last keys.
    for (int frame = 0; frame < frames; frame++) host.RunFrame();
  }

  String GetMessage() {
    // A top form that isn't a SubForm has no message and gives an empty string.
    auto* const window = dynamic_cast<SubForm*>(game.forms.GetTopForm().get());
    return window ? window->GetWork<MessageWork>().text : String();
  }

  SealableHost host;
  TestGame game;
  AppData& data = AppData::GetInstance();
};

TEST_F(TitleFormTest, LetsTheNextGameBeHardAndGoOnWithTheLast) {
  for (const bool takesData : {false, true}) {
    data.NewGame({});
    data.FinishGame();
    data.SaveGame(SaveKind::Auto);  // the title asks before the next game takes its place
    // The two answers differ in whether the last game's data is taken over, which
    // FLAG_USE_TAKE_DATA then shows.
    const std::string answer = takesData ? "key SELECT; frames 3; " : "key RIGHT; ";
    Play(
        "frames 3; key SELECT; frames 2; key SELECT; key DOWN; key SELECT; frames 3\n"
        "key LEFT; key SELECT; frames 3; " +
            answer + "key SELECT; frames 3; key DOWN; key SELECT; text テスト屋",
        50);
    ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_GAME);
    EXPECT_EQ(data.player_->saveName_, u"テスト屋\b");
    EXPECT_TRUE(data.player_->CheckEventFlag(FLAG_HARD_MODE));
    EXPECT_EQ(data.player_->CheckEventFlag(FLAG_USE_TAKE_DATA), takesData);
  }
}

// Anything older would take the place of what was played since, at the next month's end.
TEST_F(TitleFormTest, GoesOnWithWhatWasSavedLast) {
  constexpr SaveSlot kManual{0, SaveKind::Manual}, kAuto{0, SaveKind::Auto};
  constexpr SaveSlot kOtherManual{1, SaveKind::Manual}, kOtherAuto{1, SaveKind::Auto};
  // The fourth case moves to place 1 with a key: its automatic save is found although place 0 was
  // saved later. In the last, the game begun in place 1 has no save, so the title goes on with
  // place 0.
  const struct {
    const char* name;
    std::vector<SaveSlot> saves;
    SaveSlot found;
    const char* keys = "";
    std::optional<int> begun{};  // a place where a game has begun since, and was not saved
  } cases[] = {
      {"a month's end alone", {kAuto}, kAuto},
      {"saved by hand, then played on", {kManual, kAuto}, kAuto},
      {"saved by hand at the end", {kAuto, kManual}, kManual},
      {"the other place", {kOtherManual, kOtherAuto, kManual}, kOtherAuto, "key RIGHT; "},
      {"an empty place was played last", {kAuto}, kAuto, "", kOtherManual.number},
  };
  for (const auto& c : cases) {
    // Saves from the case before would otherwise be found too.
    for (const SaveSlot& slot : kSaveSlots) data.DeleteGame(slot);
    // Saved in the order given, so the last of a place is its latest. Each is named after its
    // record, and the loaded player's name tells which one was taken.
    for (const SaveSlot& slot : c.saves) {
      data.NewGame({.slot = slot.number, .saveName = JString::ValueOf(slot.GetRecord())});
      data.SaveGame(slot.kind);
    }
    if (c.begun) data.NewGame({.slot = *c.begun});
    const std::string keys = c.keys;
    Play("frames 3; key SELECT; frames 2; key SELECT; " + keys + "key SELECT; frames 3", 25);
    ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_GAME) << c.name;
    EXPECT_EQ(data.player_->saveName_, JString::ValueOf(c.found.GetRecord())) << c.name;
  }
}

TEST_F(TitleFormTest, TakesTheVersionWithIt) {
  GamePad& pad = GamePad::GetInstance();
  pad.SetVersion("1");
  pad.ShowVersion();
  Play("", 3);
  game.forms.ChangeCurrentForm(MakeRef<FormBase>(0));
  for (int frame = 0; frame < 3; frame++) host.RunFrame();
  // Taken with the version still set: if clearing it changes nothing in the picture, it was no
  // longer being shown.
  const host::Picture closed = host.TakePicture();
  pad.SetVersion({});
  host.RunFrame();
  EXPECT_EQ(closed.rgba, host.TakePicture().rgba);
}

TEST_F(TitleFormTest, DeletesTheChosenGameAlone) {
  constexpr SaveSlot kManual{0, SaveKind::Manual}, kAuto{0, SaveKind::Auto};
  data.NewGame({});
  data.SaveGame(SaveKind::Manual);
  data.SaveGame(SaveKind::Auto);
  // Sealed first: that deletion must fail and leave the automatic save for the second round to
  // delete.
  for (const bool isSealed : {true, false}) {
    host.Seal(isSealed);
    Play(
        "frames 3; key SELECT; frames 2; key SELECT; key UP; key RIGHT; key SELECT; frames 3\n"
        "key LEFT; key SELECT; frames 3",
        30);
    EXPECT_EQ(GetMessage(), isSealed ? u"セーブに失敗しました<br>保存先に書き込めません" : u"");
    EXPECT_EQ(data.FindGame(kAuto).has_value(), isSealed);
    EXPECT_TRUE(data.FindGame(kManual));
  }
}

TEST_F(TitleFormTest, SaysHowASaveWent) {
  // Two faults have a reason of their own, a third gives the bare failure, and the empty code
  // stands for a save that works.
  const struct {
    std::errc fault;
    const char16_t* message;
  } cases[] = {
      {std::errc::no_space_on_device, u"セーブに失敗しました<br>保存先に空きがありません"},
      {std::errc::permission_denied, u"セーブに失敗しました<br>保存先に書き込めません"},
      {std::errc::io_error, u"セーブに失敗しました"},
      {{}, u"ゲームセーブ完了"},
  };
  data.NewGame({});
  for (const auto& c : cases) {
    host.Break(c.fault);
    game.forms.ChangeCurrentForm(MakeSaveGame());
    for (int frame = 0; frame < 5; frame++) host.RunFrame();
    EXPECT_EQ(GetMessage(), c.message);
  }
}

TEST_F(TitleFormTest, SaysWhenAGameIsOfAnotherVersion) {
  data.NewGame({});
  data.SaveGame();
  const RecordStore store(RS_SYSTEM);
  Property saved;
  saved.Load(store.ReadRecord(RSSYS_SAVE1));
  // Written back with nothing but the version changed, so no other difference can cause the
  // message.
  saved.ints[SAVEI_SAVEDATA_VERSION]++;
  RecordStore(RS_SYSTEM).WriteRecord(RSSYS_SAVE1, saved.ToByteArray());

  Play("frames 3; key SELECT; frames 2; key SELECT; key SELECT; frames 3", 20);
  EXPECT_NE(GetMessage().find(u"バージョン"), String::npos);
}

}  // namespace
}  // namespace brothwick
