/*
 * Checks how records are kept as files named by four digits, and above all that no failure loses
 * or mixes them. Each record is stored behind an 8-byte check value, all of it encrypted. New
 * contents wait in files named new-0000 and so on, and FinishChanges settles what an interrupted
 * save left there. The tests provoke such states with flipped bytes, a file size limit, files
 * moved by hand and a killed process.
 */
#include <csignal>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "framework/io/Storage.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

ByteArray Filled(int length, uint8_t value) {
  ByteArray data(length);
  std::fill(data.begin(), data.end(), value);
  return data;
}

// A disk with room for so many bytes in each file.
class FullDisk {
 public:
  explicit FullDisk(rlim_t room) {
    getrlimit(RLIMIT_FSIZE, &before_);
    // Only the soft limit is lowered: a process without privileges couldn't raise the hard one
    // again in the destructor.
    const rlimit limit{room, before_.rlim_max};
    setrlimit(RLIMIT_FSIZE, &limit);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before_); }

 private:
  rlimit before_{};
};

class RecordStoreTest : public testing::Test {
 protected:
  TestHost host_;
  RecordStore store_{RS_SYSTEM};
};

TEST_F(RecordStoreTest, KeepsItsStoredForm) {
  Encrypter::SetEncryptionKey(ByteArray{1, 2, 3}.Span());
  store_.WriteRecord(1, {'a', 'b', 'c'});
  // The key runs on from the check value into the data: eight bytes are used before 'a', and 8 % 3
  // = 2 picks the 3. The first four bytes show the bare key because the check value begins with
  // zeros.
  EXPECT_EQ(Storage::Read(MEDIA_RECORDSTORE, u"0001"),
            (ByteArray{1, 2, 3, 1, 2 ^ 0x35, 3 ^ 0x9A, 1 ^ 0x67, 2 ^ 0xD0,  // the check value
                       3 ^ 'a', 1 ^ 'b', 2 ^ 'c'}));
  EXPECT_EQ(store_.ReadRecord(1), (ByteArray{'a', 'b', 'c'}));
  EXPECT_EQ(store_.GetRecordSize(1), 11);
}

TEST_F(RecordStoreTest, CountsRecordsAndNothingElse) {
  EXPECT_EQ(store_.GetNumRecords(), 0);
  EXPECT_EQ(store_.AddRecord(), 0);
  EXPECT_EQ(store_.AddRecord(), 1);
  // Leaves a gap at 2. The count is the highest number plus one, here 4, so AddRecord never fills
  // the gap.
  store_.WriteRecord(3, {1});
  for (const StringView stray : {u"0005 copy", u"1009", u"0", u"00071", u"notes.txt"}) {
    Storage::Write(MEDIA_RECORDSTORE, stray, {1});
  }
  EXPECT_EQ(store_.GetNumRecords(), 4);
  EXPECT_EQ(store_.AddRecord(), 4);
  store_.RemoveLastRecord();
  EXPECT_EQ(store_.GetNumRecords(), 4);
  EXPECT_FALSE(store_.ExistRecord(2));
  EXPECT_EQ(store_.ReadRecord(2), ByteArray());
  // An added record without content reads as empty, just like the gap at 2.
  EXPECT_EQ(store_.ReadRecord(0), ByteArray());
}

TEST_F(RecordStoreTest, ADamagedRecordIsNeverTakenForAMissingOne) {
  const ByteArray data = Filled(20, 7);
  store_.WriteRecord(0, data);
  const ByteArray stored = *Storage::Read(MEDIA_RECORDSTORE, u"0000");
  // Covers the check value as well as the data: 8 + 20 = 28 bytes, each changed and each taken as
  // the place of a cut.
  for (int i = 0; i < stored.Length(); i++) {
    ByteArray flipped = stored;
    flipped[i] ^= 0x10;
    Storage::Write(MEDIA_RECORDSTORE, u"0000", flipped);
    EXPECT_THROW(store_.ReadRecord(0), IllegalFileException) << "byte " << i;
    if (i == 0) continue;  // nothing at all is a record that was never written
    Storage::Write(MEDIA_RECORDSTORE, u"0000", ByteArray(stored.Span().first(i)));
    EXPECT_THROW(store_.ReadRecord(0), IllegalFileException) << "cut after " << i;
  }
  // Frees the number but keeps the damaged bytes under another name.
  store_.SetAside(0);
  EXPECT_FALSE(store_.ExistRecord(0));
  EXPECT_TRUE(Storage::Exists(MEDIA_RECORDSTORE, u"damaged-0000"));
}

TEST_F(RecordStoreTest, AFullDiskLeavesEveryOldRecord) {
  const ByteArray oldSystem = Filled(30, 1), oldGame = Filled(300, 2);
  store_.WriteRecords({{1, oldGame}, {0, oldSystem}});
  // Record 1 needs 8 + 300 = 308 bytes, so 307 is one too few. With 50, record 0 fits in its 38
  // bytes and record 1 fails after it, yet record 0 must stay old too.
  for (const rlim_t room : {0, 10, 50, 307}) {
    const FullDisk disk(room);
    EXPECT_THROW(store_.WriteRecord(1, Filled(300, 3)), IOException) << room;
    EXPECT_THROW(store_.WriteRecords({{0, Filled(30, 3)}, {1, Filled(300, 3)}}), IOException)
        << room;
    EXPECT_EQ(store_.ReadRecord(0), oldSystem) << room;
    EXPECT_EQ(store_.ReadRecord(1), oldGame) << room;
  }
  EXPECT_EQ(store_.GetNumRecords(), 2);
  store_.WriteRecord(1, Filled(300, 4));
  EXPECT_EQ(store_.ReadRecord(1), Filled(300, 4));

  // A save that stopped before its last record leaves that one waiting, but not for ever.
  Storage::Move(MEDIA_RECORDSTORE, u"0000", u"new-0000");
  store_.WriteRecord(0, Filled(30, 4));
  // The waiting file still holds the older contents and must not replace what was written since.
  store_.FinishChanges(0);
  EXPECT_EQ(store_.ReadRecord(0), Filled(30, 4));
}

TEST_F(RecordStoreTest, ADamagedUnfinishedSaveReplacesNothing) {
  const ByteArray old = Filled(9, 1);
  for (const StringView damaged : {u"new-0000", u"new-0001"}) {
    store_.WriteRecords({{1, old}, {0, old}});
    for (const StringView name : {u"0000", u"0001"}) {
      const ByteArray sealed = *Storage::Read(MEDIA_RECORDSTORE, name);
      Storage::Write(MEDIA_RECORDSTORE, u"new-" + String(name), sealed);
    }
    // As long as a sealed record of 9 bytes, 8 + 9 = 17, so the length alone doesn't give the
    // damage away.
    Storage::Write(MEDIA_RECORDSTORE, damaged, Filled(17, 0));
    store_.FinishChanges(0);
    EXPECT_EQ(store_.ReadRecord(0), old);
    EXPECT_EQ(store_.ReadRecord(1), old);
  }
}

TEST_F(RecordStoreTest, AProcessKilledWhileItSavesLeavesRecordsThatBelongTogether) {
  constexpr int kSize = 100'000;
  store_.WriteRecords({{0, Filled(kSize, 0)}, {1, Filled(kSize, 0)}});
  for (int round = 0; round < 20; round++) {
    const pid_t child = fork();
    if (child == 0) {
      // Never ends by itself; the value wraps from 255 to 0. Record 0 comes last, the one that
      // FinishChanges is given below.
      for (uint8_t value = 0;; value++) {
        store_.WriteRecords({{1, Filled(kSize, value)}, {0, Filled(kSize, value)}});
      }
    }
    // From no delay up to 9.5 ms, so that the kill hits different steps of a save.
    usleep(500 * round);
    kill(child, SIGKILL);
    // Once the child is reaped, nothing else writes to the files.
    waitpid(child, nullptr, 0);

    store_.FinishChanges(0);
    const ByteArray system = store_.ReadRecord(0);
    // The first byte tells which save was reached; one differing byte here or in record 1 would
    // mean a mixture of two.
    EXPECT_EQ(system, Filled(kSize, system[0]));
    EXPECT_EQ(store_.ReadRecord(1), system);
  }
}

}  // namespace
}  // namespace brothwick
