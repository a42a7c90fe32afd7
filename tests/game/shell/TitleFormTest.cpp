#include <gtest/gtest.h>

#include "framework/io/RecordStore.h"
#include "game/player/Player.h"
#include "game/screens/MessageBox.h"
#include "game/shell/TitleForm.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

TEST(TitleFormTest, LetsTheNextGameBeHardAndGoOnWithTheLast) {
  TestHost host;
  TestGame game;
  host.Start(game);
  LoadGameData();
  AppData& data = AppData::GetInstance();
  data.LoadSystem();
  for (const bool takesData : {false, true}) {
    data.NewGame({});
    data.SaveNextGame();
    data.SaveGame(SaveKind::Auto);  // the title asks before the next game takes its place
    game.forms.ChangeCurrentForm(MakeRef<TitleForm>());
    const std::string answer = takesData ? "" : "key RIGHT; ";
    host.GetScript().Add(
        "frames 3; key SELECT; frames 2; key SELECT; key DOWN; key SELECT; frames 3\n"
        "key LEFT; key SELECT; frames 3; " +
        answer + "key SELECT; frames 3; key DOWN; key SELECT; text テスト屋");
    for (int frame = 0; frame < 50; frame++) host.RunFrame();
    ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_GAME);
    EXPECT_EQ(data.player_->saveName_, u"テスト屋\b");
    EXPECT_TRUE(data.player_->CheckEventFlag(FLAG_HARD_MODE));
    EXPECT_EQ(data.player_->CheckEventFlag(FLAG_USE_TAKE_DATA), takesData);
  }
}

// Whoever has never saved by himself still has what the last month's end saved.
TEST(TitleFormTest, OffersTheOnlyGameThatThereIs) {
  TestHost host;
  TestGame game;
  host.Start(game);
  LoadGameData();
  AppData& data = AppData::GetInstance();
  data.LoadSystem();
  data.NewGame({.saveName = u"テスト屋"});
  data.SaveGame(SaveKind::Auto);
  game.forms.ChangeCurrentForm(MakeRef<TitleForm>());
  host.GetScript().Add("frames 3; key SELECT; frames 2; key SELECT; key SELECT; frames 3");
  for (int frame = 0; frame < 20; frame++) host.RunFrame();
  ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_GAME);
  EXPECT_EQ(data.player_->saveName_, u"テスト屋");
}

TEST(TitleFormTest, SaysWhenAGameIsOfAnotherVersion) {
  TestHost host;
  TestGame game;
  host.Start(game);
  LoadGameData();
  AppData& data = AppData::GetInstance();
  data.LoadSystem();
  data.NewGame({});
  data.SaveGame();
  const RecordStore store(RS_SYSTEM);
  Property saved;
  saved.Load(store.ReadRecord(RSSYS_SAVE1));
  saved.ints[SAVEI_SAVEDATA_VERSION]--;
  RecordStore(RS_SYSTEM).WriteRecord(RSSYS_SAVE1, saved.ToByteArray());

  game.forms.ChangeCurrentForm(MakeRef<TitleForm>());
  host.GetScript().Add("frames 3; key SELECT; frames 2; key SELECT; key SELECT; frames 3");
  for (int frame = 0; frame < 20; frame++) host.RunFrame();
  ASSERT_EQ(game.forms.GetTopForm()->GetId(), FORMID_SUB);
  SubForm& message = static_cast<SubForm&>(*game.forms.GetTopForm());
  EXPECT_NE(message.GetWork<MessageWork>().text.find(u"バージョン"), String::npos);
}

}  // namespace
}  // namespace brothwick
