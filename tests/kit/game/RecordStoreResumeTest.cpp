/*
 * Makes a record write fail a set number of times and checks that picture packs are emptied
 * between tries and filled again afterwards, whether or not the write succeeded.
 */
#include <gtest/gtest.h>

#include "kit/game/RecordStoreResume.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

TEST(RecordStoreResumeTest, FreesOnePackAfterTheOtherAndLoadsThemAgain) {
  const TestHost host;
  const TestGame application;
  LoadGameData();
  const AppData& game = AppData::GetInstance();
  const int pictures = game.resCom_->img.Size();
  for (const int needed : {1, 3, 4, 5}) {
    int tries = 0;
    const bool isWritten = RecordStoreResume::OnWriteRecordError([&] {
      EXPECT_TRUE(game.resCom_->img.IsEmpty());
      // The window pack is still loaded on tries 1 and 2 and empty from try 3 on.
      EXPECT_EQ(game.resWindow_->img.IsEmpty(), ++tries >= 3);
      if (tries < needed) throw IOException(u"No memory");
    });
    // With needed at 5 the fourth try throws too, which ends the tries with false.
    EXPECT_EQ(isWritten, needed <= 4);
    EXPECT_EQ(tries, std::min(needed, 4));
    EXPECT_EQ(game.resCom_->img.Size(), pictures);
    EXPECT_FALSE(game.resWindow_->img.IsEmpty());
  }
}

}  // namespace
}  // namespace brothwick
