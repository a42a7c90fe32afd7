/*
 * Checks the settings file, which holds one value a line and is read by position. The fixture
 * writes or reads the raw text while StoredSettings works on the same path.
 */
#include <gtest/gtest.h>

#include "host/Files.h"
#include "publisher/core/StoredSettings.h"
#include "runtime/compat/Text.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class StoredSettingsTest : public testing::Test {
 protected:
  void Write(const std::string& text) { host_.GetFiles().Write(path_, AsBytes(text)); }
  std::string Read() {
    const auto bytes = host_.GetFiles().Read(path_);
    return {bytes->begin(), bytes->end()};
  }

  TestHost host_;
  // Taken from host_, so it must stay declared after it.
  const std::string path_ = host_.GetFiles().GetDataFolder() + "/configure.set";
};

TEST_F(StoredSettingsTest, KeepsALineForEachAndNoPassword) {
  StoredSettings settings;
  settings.ReadConfigFile();
  // A line break kept in the name would move each later value down a line.
  settings.loginName = "u\n1";
  settings.WriteConfigFile();
  EXPECT_EQ(Read(), "4\nTrue\nFalse\nu1\n\n\n1\n1\nFalse\n50\n50\n0\nTrue\nTrue\nTrue\n");
  StoredSettings again;
  again.ReadConfigFile();
  EXPECT_EQ(again.loginName, "u1");
}

TEST_F(StoredSettingsTest, ReadsAsFarAsItMakesSense) {
  Config::PRINT = false;
  const std::string start = "\n true \nTRUE\nname\nsecret\n\n7\n3\n";
  // Quality is the eighth line, music the tenth, shakes the fourteenth. The first text ends after
  // thirteen, so shakes keeps its default. In the second, "yes" on the ninth line stops the
  // reading: quality is 3 already, music stays 50.
  const struct {
    std::string text;
    int quality, music;
    bool shakes;
  } cases[] = {
      {"2" + start + "False\n30\n50\n0\nTrue\n", 3, 30, true},
      {"4" + start + "yes\n30\n50\n0\nTrue\nFalse\nTrue\n", 3, 50, true},
      {"4" + start + "True\n30\n50\n0\nTrue\nFalse\nTrue\nmore\n", 3, 30, false},
      {"four" + start, 1, 50, true},
      {"", 1, 50, true},
  };
  for (const auto& [text, quality, music, shakes] : cases) {
    Write(text);
    StoredSettings settings;
    settings.ReadConfigFile();
    EXPECT_EQ(settings.screenQuality, quality) << text;
    EXPECT_EQ(settings.musicVolume, music) << text;
    EXPECT_EQ(settings.shakes, shakes) << text;
  }
}

}  // namespace
}  // namespace brothwick
