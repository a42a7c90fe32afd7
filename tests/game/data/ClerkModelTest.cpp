/*
 * Checks the two ways in which a clerk is stored: the full row of a saved game, and the take data
 * that is carried into a new game. The full row must come back unchanged, while of the take data
 * half is left.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/ClerkModel.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

TEST(ClerkModelTest, KeepsWhatBecomesOfAClerk) {
  auto model = MakeRow<ClerkModel>(u"0 店番 30 31 32 0 -1 -1 0 0 3 30 40 30 40 100 500 0 -1");
  EXPECT_EQ(model.new_, Lib::NO);
  model.clerk_.salary_ = 250;
  model.clerk_.addParam_ = {9, 0, 1};
  model.clerk_.learnSkill_ = {{3, 2}};
  model.clerk_.masterSkill_ = {{1, 24, 900, 2}};
  // Loading goes into a row that was parsed from the table, so imgArm_ is 32 here as in the text.
  ClerkModel loaded =
      MakeRow<ClerkModel>(u"0 店番 30 31 32 0 -1 -1 0 0 3 30 40 30 40 100 500 0 -1");
  LoadRow(loaded, SaveRow(model));
  EXPECT_EQ(SaveRow(loaded), SaveRow(model));
  EXPECT_EQ(loaded.clerk_.imgArm_, 32);

  ByteArrayOutputStream taken;
  SaveArchive archive(taken);
  model.SaveTakeData(archive);
  // Clears what LoadRow brought, so the values below can come from the take data alone.
  loaded.NewGame();
  ByteArrayInputStream in(taken.ToByteArray());
  LoadArchive takenArchive(in, kSaveVersion);
  loaded.LoadTakeData(takenArchive);
  // Both are halved and rounded down: 250 becomes 125, 9 becomes 4 and 1 becomes 0.
  EXPECT_EQ(loaded.clerk_.salary_, 125);
  EXPECT_EQ(loaded.clerk_.addParam_, (std::array{4, 0, 0}));
}

}  // namespace
}  // namespace brothwick::data
