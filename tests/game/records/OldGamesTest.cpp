#include <fstream>
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "tests/TestFolder.h"
#include "tests/game/BusyGame.h"
#include "tests/game/records/Inventory.h"

namespace brothwick {
namespace {

namespace fs = std::filesystem;

using Lines = std::vector<std::string>;

// The folder saves/ keeps a game of every version, saved at noon, with a list of what was in it.
// When the version has risen, the test makes the next one.
class OldGamesTest : public testing::TestWithParam<int>, protected BusyGame {
 protected:
  static fs::path GetFolder(int version) {
    return fs::path(kTestFolder) / "game/records/saves" / std::to_string(version);
  }

  void Open(const fs::path& folder) {
    Copy(folder / "rs", GetRecords());
    game.LoadSystem();
    game.LoadGame({});
  }
  void PlayToNextNoon() {
    const int month = game.date_.month;
    EXPECT_TRUE(RunUntil([&] { return game.date_.month != month && game.date_.GetHour() == 12; }));
  }
  // Also what a next game takes over: so that one begins.
  Lines ListEverything() {
    Lines lines = TakeInventory();
    game.NewGame({.takeData = true});
    std::ranges::copy(TakeInventoryOfLegacy(), std::back_inserter(lines));
    return lines;
  }

  // Goes on with the game of the version before, and lays down what is to be kept.
  fs::path MakeGame(int version) {
    const fs::path folder = fs::current_path() / "saves" / std::to_string(version);
    Open(GetFolder(version - 1));
    PlayToNextNoon();
    game.FinishGame();
    game.SaveGame();
    fs::create_directories(folder);
    Copy(GetRecords(), folder / "rs");
    std::ofstream list(folder / "inventory.txt");
    for (const std::string& line : ListEverything()) list << line << '\n';
    return folder;
  }

 private:
  static void Copy(const fs::path& from, const fs::path& to) {
    fs::copy(from, to, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
  }
  fs::path GetRecords() const { return fs::path(host.GetOptions().dataFolder) / "rs"; }
};

TEST_P(OldGamesTest, LoadWithAllThatWasInThemAndGoOn) {
  const fs::path folder = GetFolder(GetParam());
  if (!fs::exists(folder)) {
    FAIL() << "No game of this version is kept yet. Once all its fields are there:\n  cp -r "
           << MakeGame(GetParam()) << " " << folder;
  }
  SCOPED_TRACE(
      "What is saved has another form now. New fields need ar.Since() and a new version: "
      "see CONTRIBUTING.md");
  Lines found;
  ASSERT_NO_THROW({
    Open(folder);
    found = ListEverything();
  });
  std::ifstream list(folder / "inventory.txt");
  ASSERT_TRUE(list);
  auto place = found.begin();
  for (std::string line; std::getline(list, line); ++place) {
    place = std::find(place, found.end(), line);
    ASSERT_NE(place, found.end()) << "This is gone: " << line;
  }

  game.LoadGame({});
  const int guests = game.player_->count_[COUNT_GUEST_NUM];
  PlayToNextNoon();
  EXPECT_GT(game.player_->count_[COUNT_GUEST_NUM], guests);
  const Lines before = TakeInventory();
  game.SaveGame();
  game.NewGame({});
  game.LoadGame({});
  EXPECT_EQ(TakeInventory(), before);
}

INSTANTIATE_TEST_SUITE_P(Versions, OldGamesTest,
                         testing::Range(kFirstSaveVersion, kSaveVersion + 1),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace brothwick
