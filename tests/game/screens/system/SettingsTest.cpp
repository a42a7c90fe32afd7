/*
 * Drives the settings window with scripted keys, taps and pinches, then checks what it leaves in
 * the shared AppData. Play opens a new window for each script and runs the frames that the input
 * needs. The volumes are read back after a reload, which shows that they were saved, while quality
 * and speed are read directly from the running game.
 */
#include <gtest/gtest.h>

#include "game/player/Player.h"
#include "game/screens/system/Settings.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JThread.h"
#include "tests/AudioHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

class SettingsTest : public testing::Test {
 protected:
  SettingsTest() {
    host_.Start(game_);
    data_.LoadSystem();
  }

  void Play(const std::string& keys) {
    game_.forms.Push(MakeSettings());
    // The window runs for three frames before the script is added, so the first key finds it
    // ready.
    for (int i = 0; i < 3; i++) host_.RunFrame();
    host_.GetScript().Add(keys);
    for (int i = 0; i < 30; i++) host_.RunFrame();
  }

  AudioHost host_;
  TestGame game_{MakeRef<MyFormBase>(FORMID_TITLE)};
  AppData& data_ = AppData::GetInstance();
};

TEST_F(SettingsTest, KeepTheVolumes) {
  // Each case starts at 3 and 3. In the first, RIGHT lifts the music to 4 and five LEFTs take the
  // effects from 3 down to 0, where they stop. In the last, the tap must close the window, or the
  // RIGHT after it would raise the music to 4.
  const struct {
    const char* name;
    const char* does;
    int music, effects;
  } kCases[] = {
      {"keys, to the end and no further",
       "key RIGHT; key DOWN; key LEFT; key LEFT; key LEFT; key LEFT; key LEFT", 4, 0},
      {"the loudest bar, again and again", "tap 570 298; tap 570 298; tap 570 298", 5, 3},
      {"the wheel over a bar", "pinch 570 298 1; frames 3", 3, 3},
      {"back soon after the wheel", "pinch 300 600 1; frames 8; tap 640 780; frames 2; key RIGHT",
       3, 3},
  };
  for (const auto& test : kCases) {
    data_.SetVolumes({3, 3});
    Play(test.does + std::string("; key BACK"));
    // Clears the volumes in memory, so the values checked below can come from nowhere but the
    // load.
    data_.SetVolumes({});
    data_.LoadSystem();  // as the next start does
    EXPECT_EQ(data_.GetVolumes().music, test.music) << test.name;
    EXPECT_EQ(data_.GetVolumes().effects, test.effects) << test.name;
  }
}

// A finger that rests on the bars would drown all other sounds.
TEST_F(SettingsTest, LetEachNewVolumeBeHeardOnce) {
  data_.LoadSounds();
  data_.SetVolumes({3, 3});
  // Each place is tapped twice, and the second tap changes nothing, so four taps start two sounds.
  Play("tap 570 370; frames 3; tap 570 370; frames 3; tap 400 370; frames 3; tap 400 370");
  int starts = 0;
  // A sound may play on any port, so the starts of all ports are added up.
  for (const EndlessAudio::Port& port : host_.audio.ports) starts += port.starts;
  EXPECT_EQ(starts, 2);
}

TEST_F(SettingsTest, GoRoundWhereTheyAreChoices) {
  LoadGameData();
  // With a game under way the first row is the quality, not the music, so LEFT and RIGHT reach it
  // without a DOWN.
  data_.NewGame({});
  const int before = data_.settings_.quality;
  for (const char* const key : {"LEFT", "RIGHT"}) {
    Play("key " + std::string(key) + "; key BACK");
    // From the same start, both directions must lead to another value. A row that stopped at its
    // ends, as the volumes do, would fail for one of the keys.
    EXPECT_NE(data_.settings_.quality, before) << key;
    Play("key " + std::string(key) + "; key BACK");
    EXPECT_EQ(data_.settings_.quality, before) << key;
  }
}

TEST_F(SettingsTest, OpenTheHighSpeedToWhoHasFinishedAGame) {
  LoadGameData();
  data_.NewGame({});
  // The order matters, since the finished game stays finished. The same number is the expected
  // speed: RIGHT leaves 0 at first and gives 1 afterwards.
  for (const int isFinished : {0, 1}) {
    if (isFinished) data_.FinishGame();
    Play("key DOWN; key RIGHT; key BACK");
    EXPECT_EQ(data_.settings_.speed, isFinished);
  }
}

}  // namespace
}  // namespace brothwick
