/*
 * Checks when a copy of the save is sent to the server, where it goes and how it is packed. Time
 * is passed by sleeping and calling Update, which does the sending. A backup first asks server.php
 * for a place and sends the save once it has a usable answer. A refusal leads to later tries with
 * growing pauses.
 */
#include "kit/online/SaveBackup.h"
#include "runtime/compat/JThread.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kMinute = 60'000;

class SaveBackupTest : public ServerTest {
 protected:
  SaveBackupTest() {
    client_.ConnectLogin();
    TakeAsked();
  }
  // What is sent when the player plays on for so long.
  Scripts PlayFor(int64_t milliseconds) {
    // The long stretch comes first, then two short ones, so that an upload becoming due has
    // further updates to finish in. For 1000 the first step is zero.
    for (const int64_t step : {milliseconds - 1000, int64_t{500}, int64_t{500}}) {
      JThread::Sleep(std::max<int64_t>(step, 0));
      backup_.Update();
    }
    return TakeAsked();
  }

  const std::string where_ = "server.php?userid=1001", what_ = "savedata.php?mode=set";
  MivraBase client_ = MakeClient();
  SaveBackup backup_{client_};
};

TEST_F(SaveBackupTest, KeepsACopyWhenAskedTo) {
  // Without a method there is no save to send.
  EXPECT_THAT(PlayFor(1000), IsEmpty());
  backup_.SetMethod([] { return ByteArray{1, 2, 3}; }, 0);
  EXPECT_THAT(PlayFor(1000), IsEmpty());
  // With 0 as the second argument nothing has been sent so far; the reservation brings the copy.
  backup_.Reserve();
  EXPECT_THAT(PlayFor(1000), ElementsAre(where_, what_));
  EXPECT_EQ(body_, "\1\2\3");
  EXPECT_GT(backup_.GetLastTime(), 0);
}

TEST_F(SaveBackupTest, TriesAgainEverLater) {
  replies_["server.php"] = "NG\n-1\n";
  backup_.SetMethod([] { return ByteArray{1}; }, 0);
  // One reservation is enough for the whole test, since a refused try keeps it open.
  backup_.Reserve();
  EXPECT_THAT(PlayFor(1000), ElementsAre(where_));
  // Each pause is checked from both sides. For 5 minutes, the first 4 are quiet and one try
  // follows within the next 2. The pauses stop growing at 60.
  for (const int minutes : {5, 10, 30, 60, 60}) {
    EXPECT_THAT(PlayFor((minutes - 1) * kMinute), IsEmpty()) << minutes;
    EXPECT_THAT(PlayFor(2 * kMinute), ElementsAre(where_)) << minutes;
  }
}

TEST_F(SaveBackupTest, ComesByItselfWithinAWeek) {
  constexpr int64_t kDay = 24 * 60 * kMinute;
  backup_.SetMethod([] { return ByteArray{1}; });
  PlayFor(1000);
  // Nothing is due in the first three days. The next stretch ends a minute after the seventh, and
  // one copy must have gone by then.
  EXPECT_THAT(PlayFor(3 * kDay - kMinute), IsEmpty());
  EXPECT_THAT(PlayFor(4 * kDay + 2 * kMinute), ElementsAre(where_, what_));
}

// Only a plain name: the answer decides where the player's save goes.
TEST_F(SaveBackupTest, GoesToNoStrangeAddress) {
  // The slash and question mark make this no plain name, so the save itself must not be sent.
  replies_["server.php"] = "OK\nevil/?x=";
  backup_.SetMethod([] { return ByteArray{1}; }, 0);
  backup_.Reserve();
  EXPECT_THAT(PlayFor(1000), ElementsAre(where_));
}

TEST_F(SaveBackupTest, PacksWhatGetsShorter) {
  const ByteArray letters(std::vector<uint8_t>(9, 'a')), mixed{1, 2, 3}, mark{'Z', 'I', 'P'};
  // These three bytes would not get shorter, so they stay as they are, without a mark.
  EXPECT_EQ(SaveBackup::Compress(mixed), mixed);
  const ByteArray packed = SaveBackup::Compress(ByteArray(std::vector<uint8_t>(900, 'a')));
  EXPECT_LT(packed.Length(), 200);
  EXPECT_EQ(SaveBackup::Expand(packed).Length(), 900);
  // Data that merely consists of the mark is not taken for a packed save.
  EXPECT_EQ(SaveBackup::Expand(mark), mark);
  // A fixed packed form, beginning with the same three bytes as mark, must stay readable: saves
  // already on the server depend on it.
  EXPECT_EQ(SaveBackup::Expand({0x5A, 0x49, 0x50, 0, 0, 0, 0x1D, 0x86, 0x19, 0x06, 0}), letters);
}

}  // namespace
}  // namespace brothwick
