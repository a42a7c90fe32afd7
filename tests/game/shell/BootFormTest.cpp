/*
 * Starts the whole game on a test host and checks how it copes with damaged files, held keys and
 * an early end. DamagedHost hands out the game's real assets, except for one that it withholds or
 * cuts short. The tests choose that file before the start, add scripted answers and run a bounded
 * number of frames, so a boot that hangs fails instead of blocking the run.
 */
#include <gtest/gtest.h>

#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Outside.h"
#include "game/shell/BootForm.h"
#include "game/shell/Main.h"
#include "host/base/DiskFiles.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Ships with everything that the game ships with, but one file.
class DamagedHost : public TestHost {
 public:
  std::string file;
  // With 0 the file is missing altogether. Any other length keeps that many bytes from its
  // beginning.
  size_t length = 0;  // what is left of it
  host::Files& GetFiles() override { return files_; }

 private:
  struct Files : host::DiskFiles {
    // The base class is complete by the time files_ is built, so its options can be read here.
    explicit Files(DamagedHost& host) : DiskFiles(host.GetOptions().dataFolder), host(host) {}
    std::optional<host::Bytes> ReadAsset(std::string_view name) override {
      auto bytes = DiskFiles::ReadAsset(name);
      if (name != host.file) return bytes;
      if (host.length == 0) return std::nullopt;
      bytes->resize(host.length);
      return bytes;
    }
    // A reference, so a file name set after construction still takes effect.
    DamagedHost& host;
  } files_{*this};
};

struct Damage {
  std::string file;
  size_t length;

  // Makes the test framework name the file when it prints a case.
  friend void PrintTo(const Damage& damage, std::ostream* out) { *out << damage.file; }
};
class DamagedBootTest : public testing::TestWithParam<Damage> {};

TEST_P(DamagedBootTest, EndsWithADialog) {
  DamagedHost host;
  host.file = GetParam().file;
  host.length = GetParam().length;
  // Waits in the script before the start, ready for the dialog that the failure brings.
  host.GetScript().Add("answer 1");
  Main game;
  host.Start(game);
  for (int frame = 0; frame < 20 && !game.IsTermination(); frame++) host.RunFrame();
  EXPECT_TRUE(game.IsTermination());
  EXPECT_EQ(host.Stop(), 0);
}

INSTANTIATE_TEST_SUITE_P(Packs, DamagedBootTest,
                         testing::Values(Damage{"load.dat", 0}, Damage{"com.dat", 0},
                                         Damage{"balloon.dat", 100}, Damage{"season.dat", 0},
                                         Damage{"sound.dat", 0}, Damage{"xls.dat", 0}));

TEST(BootForm, AHeldKeyLeadsToSupportAfterAFailedStart) {
  DamagedHost host;
  host.file = "com.dat";
  Main game;
  bool isOpen = false;
  // This hook outlives the test and refers to its local isOpen, so it has to be cleared at the
  // end.
  Outside::Get().makeSupport = [&](StringView failure) {
    // Support must also learn what went wrong, so an empty message counts as a failure.
    isOpen = !failure.empty();
    return MakeRef<FormBase>(1);
  };
  host.Start(game);
  host.GetScript().Add("answer 1; hold POUND 20");
  for (int frame = 0; frame < 20; frame++) host.RunFrame();
  EXPECT_TRUE(isOpen);
  EXPECT_NO_THROW(Lib::GetSeb(RESCOM_SEB_CURSOR)) << "its window draws with both";
  EXPECT_NO_THROW(Lib::GetSeb(RESWINDOW_SEB_SPEAKER_PLATE));
  Outside::Get().makeSupport = {};
}

TEST(BootForm, AKeyShowsTheDevelopersOverlay) {
  TestHost host;
  Main game;
  host.Start(game);
  host.RunFrame();  // a form that begins has heard nothing yet
  ASSERT_FALSE(Config::SHOW_DEBUG);
  // The same key switches on and off, and the second pass leaves the shared setting as it was.
  for (const bool isShown : {true, false}) {
    host.GetScript().Add("key 1");
    for (int frame = 0; frame < 3; frame++) host.RunFrame();
    EXPECT_EQ(Config::SHOW_DEBUG, isShown);
  }
}

class ClosedBootTest : public testing::TestWithParam<int> {};

TEST_P(ClosedBootTest, StopsLoading) {
  FreeTestHost host;
  Main game;
  host.Start(game);
  for (int i = 0; i < GetParam(); i++) host.RunFrame();
  EXPECT_EQ(host.Stop(), 0);
}

// The end of the range is left out, so the game is stopped after one, two and three frames.
INSTANTIATE_TEST_SUITE_P(Frames, ClosedBootTest, testing::Range(1, 4));

}  // namespace
}  // namespace brothwick
