#include <gtest/gtest.h>

#include "framework/io/RecordStore.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/shell/TitleForm.h"
#include "tests/TestHost.h"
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
    for (int frame = 0; frame < frames; frame++) host.RunFrame();
  }

  TestHost host;
  TestGame game;
  AppData& data = AppData::GetInstance();
};

TEST_F(TitleFormTest, LetsTheNextGameBeHardAndGoOnWithTheLast) {
  for (const bool takesData : {false, true}) {
    data.NewGame({});
    data.FinishGame();
    data.SaveGame(SaveKind::Auto);  // the title asks before the next game takes its place
    const std::string answer = takesData ? "" : "key RIGHT; ";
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

// Whoever has never saved by himself still has what the last month's end saved.
TEST_F(TitleFormTest, OffersTheOnlyGameThatThereIs) {
  data.NewGame({.saveName = u"テスト屋"});
  data.SaveGame(SaveKind::Auto);
  Play("frames 3; key SELECT; frames 2; key SELECT; key SELECT; frames 3", 20);
  ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_GAME);
  EXPECT_EQ(data.player_->saveName_, u"テスト屋");
}

TEST_F(TitleFormTest, SaysWhenAGameIsOfAnotherVersion) {
  data.NewGame({});
  data.SaveGame();
  const RecordStore store(RS_SYSTEM);
  Property saved;
  saved.Load(store.ReadRecord(RSSYS_SAVE1));
  saved.ints[SAVEI_SAVEDATA_VERSION]--;
  RecordStore(RS_SYSTEM).WriteRecord(RSSYS_SAVE1, saved.ToByteArray());

  Play("frames 3; key SELECT; frames 2; key SELECT; key SELECT; frames 3", 20);
  ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_SUB);
  SubForm& message = static_cast<SubForm&>(*game.forms.GetTopForm());
  EXPECT_NE(message.GetWork<MessageWork>().text.find(u"バージョン"), String::npos);
}

}  // namespace
}  // namespace brothwick
