/*
 * Packs a player's saves into one parcel and unpacks parcels on a device that has a game of its
 * own. The fixture first plays the sender, then wipes the records and becomes the receiver, so
 * sent_ is foreign to what is stored. Tests either damage sent_ and check that no file changed, or
 * unpack it whole and look at the slots, the high score and the error log.
 */
#include <gtest/gtest.h>

#include "framework/io/RecordStore.h"
#include "framework/io/SaveBlob.h"
#include "framework/io/SaveVersion.h"
#include "framework/io/Storage.h"
#include "game/player/Player.h"
#include "online/support/SupportData.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

using enum SupportData::SystemRecordToo;

constexpr SaveSlot kFirst{0, SaveKind::Manual}, kSecond{1, SaveKind::Manual};

// Somebody has sent all that he had, and this device has a game of its own.
class SupportDataTest : public testing::Test {
 protected:
  // The order makes the two devices. Two games and a high score of 100 are saved and packed, then
  // all records are removed and the system is loaded again, so that the score is forgotten in
  // memory too. The last Save gives the receiver its own game in the first slot; the second stays
  // empty.
  SupportDataTest() {
    LoadGameData();
    game_.LoadSystem();
    Save(kFirst, u"遠くの店");
    Save(kSecond, u"遠くの二号店");
    game_.OfferHighScore(100, u"遠くの店");
    game_.SaveSystem();
    sent_ = SupportData::Pack({}, nullptr).saves;
    RecordStore(RS_SYSTEM).RemoveAllRecord();
    game_.LoadSystem();
    Save(kFirst, u"ここの店");
  }

  // Goes through the game's own way of saving, so the records have the real format. The game is
  // closed again, and later checks look at what was stored.
  void Save(const SaveSlot& slot, StringView name) {
    game_.NewGame({.slot = slot.number, .saveName = String(name)});
    game_.SaveGame();
    game_.CloseGame();
  }
  String GetName(const SaveSlot& slot) const {
    const auto game = game_.FindGame(slot);
    return game ? game->name : String();
  }
  // Takes every file with its bytes, so a comparison also notices files that were added, removed
  // or renamed.
  static auto ReadAll() {
    std::map<String, ByteArray> files;
    for (const String& name : Storage::GetFiles(MEDIA_RECORDSTORE)) {
      files[name] = *Storage::Read(MEDIA_RECORDSTORE, name);
    }
    return files;
  }

  // What was sent, with a change.
  template <class Change>
  ByteArray Alter(Change change) const {
    SaveBlob blob = SaveBlob::Read(sent_.Span());
    change(blob);
    return blob.ToByteArray();
  }
  // Loads one record as a Property and writes it back after the change. The parcel stays well
  // formed around it, and only the changed value can be the reason for a refusal.
  template <class Change>
  ByteArray AlterRecord(int record, Change change) const {
    return Alter([&](SaveBlob& blob) {
      Property saved;
      saved.Load(*blob.records[record]);
      change(saved);
      blob.records[record] = saved.ToByteArray();
    });
  }

  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
  ByteArray sent_;
};

TEST_F(SupportDataTest, WhatIsNotWholeChangesNothing) {
  // One record on its own, without the parcel around it, for the case that cuts a single game in
  // half.
  const ByteArray game = *SaveBlob::Read(sent_.Span()).records[RSSYS_SAVE1];
  const struct {
    const char* name;
    ByteArray received;
  } cases[] = {
      {"somebody's page", ByteArray(AsBytes("<html>"))},
      {"half a game", ByteArray(game.Span().first(game.Length() / 2))},
      {"half of everything", ByteArray(sent_.Span().first(sent_.Length() / 2))},
      {"nothing but a header", ByteArray(sent_.Span().first(7))},
      {"of another kind", Alter([](SaveBlob& blob) { blob.kind = -2; })},
      {"no game", Alter([](SaveBlob& blob) { blob.records = {std::nullopt}; })},
      {"a game of tomorrow",
       AlterRecord(RSSYS_SAVE2,
                   [](Property& saved) { saved.ints[SAVEI_SAVEDATA_VERSION] = kSaveVersion + 1; })},
      {"a game without a date",
       AlterRecord(RSSYS_SAVE2, [](Property& saved) { saved.ints[SAVEI_MONTH] = 13; })},
      {"a game with half a company",
       AlterRecord(RSSYS_SAVE2, [](Property& saved) { saved.bins[SAVEB_PLAYER] = ByteArray(20); })},
      {"a system record that can't be started with",
       AlterRecord(RSSYS_SYSSAVE, [](Property& saved) { saved.ints[SYSSAVEI_CURRENT_SAVE] = 9; })},
  };
  const auto before = ReadAll();
  for (const auto& c : cases) {
    // Asks for the system record too, so that a bad one counts. In the later cases the other game
    // is sound, and it must not be stored before the bad record is found.
    EXPECT_THROW(SupportData::Unpack(c.received, Yes), Exception) << c.name;
    EXPECT_EQ(ReadAll(), before) << c.name;
    EXPECT_EQ(GetName(kFirst), u"ここの店") << c.name;
  }
}

TEST_F(SupportDataTest, AGameAloneGoesIntoTheFirstSlot) {
  const ByteArray theirs = *SaveBlob::Read(sent_.Span()).records[RSSYS_SAVE2];
  // A game can come as a bare record or as a parcel holding just that record. Both go into the
  // first slot, though the sender had this one in the second.
  for (const ByteArray& received :
       {theirs, SaveBlob{.kind = 11, .records = {theirs}}.ToByteArray()}) {
    // The first round has replaced this game, so it is saved again for the second.
    Save(kFirst, u"ここの店");
    EXPECT_FALSE(SupportData::HoldsSystem(received));
    SupportData::Unpack(received, No);
    EXPECT_EQ(GetName(kFirst), u"遠くの二号店");
    EXPECT_EQ(GetName(kSecond), u"");
    game_.LoadGame(kFirst);
    EXPECT_EQ(game_.player_->saveName_, u"遠くの二号店");
  }
  // The game that made way is kept under its file name with replaced- in front. Moving it back
  // over 0001 brings the old shop back.
  Storage::Move(MEDIA_RECORDSTORE, u"replaced-0001", u"0001");
  game_.LoadGame(kFirst);
  EXPECT_EQ(game_.player_->saveName_, u"ここの店");
}

TEST_F(SupportDataTest, AllOfItComesWithOrWithoutTheSystemRecord) {
  ASSERT_TRUE(SupportData::HoldsSystem(sent_));
  // Without the system record both games arrive, but the score stays at 0, not the sender's 100.
  SupportData::Unpack(sent_, No);
  EXPECT_EQ(GetName(kFirst), u"遠くの店");
  EXPECT_EQ(GetName(kSecond), u"遠くの二号店");
  EXPECT_EQ(game_.GetHighScore(), 0);

  SupportData::Unpack(sent_, Yes);
  // The running game still holds its old system data after the unpacking. Whatever it notes down
  // now must not end up in the record that has just arrived, so after the reload the score is 100
  // and the log is empty.
  game_.AddErrorLog(u"Saved in this run's last moments");
  game_.LoadSystem();  // as the next start does
  EXPECT_EQ(game_.GetHighScore(), 100);
  EXPECT_EQ(game_.GetErrorLog(), u"");
  EXPECT_EQ(GetName(kSecond), u"遠くの二号店");
}

// Support can see why a game doesn't load, and gets what does.
TEST_F(SupportDataTest, AnUnreadableGameIsReported) {
  Save(kSecond, u"もう一軒");
  // The lengths differ so that the two can be told apart in the parcel.
  const ByteArray damaged(20), older(30);
  Storage::Write(MEDIA_RECORDSTORE, u"0001", damaged);
  Storage::Write(MEDIA_RECORDSTORE, u"damaged-0002", older);
  const SupportData::Parcel parcel = SupportData::Pack({}, nullptr);
  EXPECT_NE(parcel.report.find(u"\nfailed-read[The record 0001 is damaged]"), String::npos);
  const SaveBlob saves = SaveBlob::Read(parcel.saves.Span());
  EXPECT_FALSE(saves.records[RSSYS_SAVE1]);
  EXPECT_TRUE(saves.records[RSSYS_SAVE2]);
  // Checked with ASSERT because the next lines index past the usual records. Files that can't be
  // read are put after them: the damaged one at RSSYS_END, the one set aside earlier behind it.
  ASSERT_EQ(saves.records.Size(), RSSYS_END + 2);
  EXPECT_EQ(saves.records[RSSYS_END], damaged);
  EXPECT_EQ(saves.records[RSSYS_END + 1], older);
  SupportData::Unpack(parcel.saves, No);  // leaves them alone
  EXPECT_EQ(GetName(kSecond), u"もう一軒");

  // With one slot asked for, its place is empty because the game can't be read, and its raw bytes
  // follow. The older file belongs to the full parcel only.
  const SaveBlob alone = SaveBlob::Read(SupportData::Pack(kFirst, nullptr).saves.Span());
  EXPECT_EQ(alone.records, (Vector<std::optional<ByteArray>>{std::nullopt, damaged}));
}

}  // namespace
}  // namespace brothwick
