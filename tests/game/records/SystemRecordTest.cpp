/*
 * Runs the record of the system against storage that starts empty, to see what comes back after
 * saving, a broken first start or damage. Every test works on the one shared AppData, so it is set
 * up anew before each of them, over a host and a game that are built first. What LoadSystem
 * returns tells the cases apart: nothing yet, stored, or damaged.
 */
#include <gtest/gtest.h>

#include "framework/io/RecordStore.h"
#include "framework/io/Storage.h"
#include "game/records/SystemRecord.h"
#include "tests/SealableHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

using Found = SystemRecord::Found;

class SystemRecordTest : public testing::Test {
 protected:
  SystemRecordTest() { record_.Init(); }

  static void Damage(StringView name, int length, int flippedByte) {
    // Flips the lowest bit of one byte, then cuts the file to the length. Both must lie within the
    // file.
    ByteArray file = *Storage::Read(MEDIA_RECORDSTORE, name);
    file[flippedByte] ^= 1;
    Storage::Write(MEDIA_RECORDSTORE, name, ByteArray(file.Span().first(length)));
  }

  SealableHost host_;
  TestGame game_;
  AppData& record_ = AppData::GetInstance();
};

TEST_F(SystemRecordTest, KeepsWhatThePlayerHasChosen) {
  EXPECT_EQ(record_.LoadSystem(), Found::Nothing);
  record_.SetVolumes({5, 2});
  record_.SaveSystem();
  record_.SetVolumes({});
  EXPECT_EQ(record_.LoadSystem(), Found::Stored);
  EXPECT_EQ(record_.GetVolumes().music, 5);
}

TEST_F(SystemRecordTest, RemembersTheTimeZoneInWhichItBegan) {
  RecordStore store(RS_SYSTEM);
  // In the first round nothing is stored, so saving puts in the zone of the host. The second finds
  // Europe/Paris, written below, and must keep it.
  for (const StringView first : {u"Asia/Tokyo", u"Europe/Paris"}) {
    record_.LoadSystem();
    record_.SaveSystem();
    Property system;
    system.Load(store.ReadRecord(RSSYS_SYSSAVE));
    EXPECT_EQ(system.strs[SYSSAVES_TIME_ZONE], first);
    system.strs[SYSSAVES_TIME_ZONE] = u"Europe/Paris";  // of an earlier start
    store.WriteRecord(RSSYS_SYSSAVE, system.ToByteArray());
  }
}

TEST_F(SystemRecordTest, OnlyMoreIsARecord) {
  // The third has as many points as the first, 300, and must not take its place.
  for (const auto& [name, points] : {std::pair{u"a", 300}, {u"b", 200}, {u"c", 300}}) {
    record_.OfferHighScore(points, name);
    record_.OfferMoneyHighScore(points, name);
  }
  EXPECT_EQ(record_.GetHighScore(), 300);
  EXPECT_EQ(record_.GetHighScoreName(), u"a");
  EXPECT_EQ(record_.GetMoneyHighScore(), 300);
  EXPECT_EQ(record_.GetMoneyHighScoreName(), u"a");
}

TEST_F(SystemRecordTest, KeepsTheLatestFailures) {
  record_.LoadSystem();
  record_.AddErrorLog(String(1020, u'-'));
  record_.AddErrorLog(u"No bowl");
  // 1020 and 7 characters make 1027. The log keeps 1024, so the three oldest go.
  EXPECT_EQ(record_.GetErrorLog(), String(1017, u'-') + u"No bowl");
}

TEST_F(SystemRecordTest, FinishesAFirstStartThatWasInterrupted) {
  Storage::Write(MEDIA_RECORDSTORE, u"0000", {});
  EXPECT_EQ(record_.LoadSystem(), Found::Nothing);
  EXPECT_EQ(record_.LoadSystem(), Found::Stored);
}

TEST_F(SystemRecordTest, BeginsAnewWhenItIsDamaged) {
  // The second round damages a record that was made anew after the first.
  for (const int length : {40, 3}) {
    record_.LoadSystem();
    Damage(u"0000", length, 1);
    // While sealed, the damaged file stays where it is, so the next load finds the damage again.
    host_.Seal(true);
    EXPECT_EQ(record_.LoadSystem(), Found::Damaged) << "and plays on where nothing can be stored";
    host_.Seal(false);
    EXPECT_EQ(record_.LoadSystem(), Found::Damaged);
    EXPECT_FALSE(record_.FindGame(kSaveSlots[0]));
    EXPECT_EQ(record_.LoadSystem(), Found::Stored);
  }
  EXPECT_EQ(Storage::Read(MEDIA_RECORDSTORE, u"damaged-0000")->Length(), 40);
  // The second copy gets a number, so it does not overwrite the first.
  EXPECT_EQ(Storage::Read(MEDIA_RECORDSTORE, u"damaged-0000-2")->Length(), 3);

  RecordStore store(RS_SYSTEM);
  Property system;
  system.Load(store.ReadRecord(RSSYS_SYSSAVE));
  system.ints[SYSSAVEI_SAVE1_DATE] = 0;  // a game without a name or money
  store.WriteRecord(RSSYS_SYSSAVE, system.ToByteArray());
  EXPECT_EQ(record_.LoadSystem(), Found::Damaged);

  for (int record = 0; record < RSSYS_END; record++) {  // as a preset save may bring them
    store.WriteRecord(record, ByteArray(AsBytes("\1\2\3")));
  }
  EXPECT_EQ(record_.LoadSystem(), Found::Damaged);
  EXPECT_EQ(record_.LoadSystem(), Found::Stored);
}

}  // namespace
}  // namespace brothwick
