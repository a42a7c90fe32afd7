#include <gtest/gtest.h>

#include "game/shell/BootForm.h"
#include "game/shell/Main.h"
#include "host/base/DiskFiles.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Ships with everything that the game ships with, but one file.
class DamagedHost : public TestHost {
 public:
  std::string file;
  size_t length = 0;  // what is left of it
  host::Files& GetFiles() override { return files_; }

 private:
  struct Files : host::DiskFiles {
    explicit Files(DamagedHost& host) : DiskFiles(host.GetOptions().dataFolder), host(host) {}
    std::optional<host::Bytes> ReadAsset(std::string_view name) override {
      auto bytes = DiskFiles::ReadAsset(name);
      if (name != host.file) return bytes;
      if (host.length == 0) return std::nullopt;
      bytes->resize(host.length);
      return bytes;
    }
    DamagedHost& host;
  } files_{*this};
};

TEST(BootForm, EndsWithADialogWhenAPackIsMissingOrDamaged) {
  for (const auto& [file, length] : {std::pair("load.dat", 0),
                                     {"com.dat", 0},
                                     {"balloon.dat", 100},
                                     {"season.dat", 0},
                                     {"sound.dat", 0},
                                     {"xls.dat", 0}}) {
    SCOPED_TRACE(file);
    DamagedHost host;
    host.file = file;
    host.length = length;
    host.GetScript().Add("answer 1");
    Main game;
    host.Start(game);
    for (int frame = 0; frame < 20 && !game.IsTermination(); frame++) host.RunFrame();
    EXPECT_TRUE(game.IsTermination());
    EXPECT_EQ(host.Stop(), 0);
  }
}

TEST(BootForm, StopsLoadingWhenTheWindowCloses) {
  for (int frames = 1; frames < 4; frames++) {
    FreeTestHost host;
    Main game;
    host.Start(game);
    for (int i = 0; i < frames; i++) host.RunFrame();
    EXPECT_EQ(host.Stop(), 0);
  }
}

}  // namespace
}  // namespace brothwick
