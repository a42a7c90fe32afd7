#include <gtest/gtest.h>

#include "framework/io/ResourceManager.h"
#include "framework/io/SoundPlayer.h"
#include "game/sound/SoundRequests.h"
#include "tests/AudioHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

class SoundRequestsTest : public testing::Test {
 protected:
  SoundRequestsTest() {
    game_.Init();
    game_.LoadSystem();
    game_.LoadSounds();
    game_.SetVolumes();
  }

  bool IsHeard(SoundId sound) const {
    return game_.resSound_->sound[sound]->GetState() == SoundOGG::PLAYING;
  }
  void Stop(SoundId sound) const {
    SoundPlayer::GetInstance().Stop(*game_.resSound_->sound[sound]);
  }

  AudioHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
};

TEST_F(SoundRequestsTest, MusicGoesOnUntilAnotherPieceBegins) {
  game_.PlayBgm(RESSND_BGM_TITLE);
  game_.PlayBgm(RESSND_BGM_TITLE);
  EXPECT_EQ(host_.audio.ports[0].starts, 1);
  game_.PlayBgm(RESSND_BGM_MAIN);
  EXPECT_FALSE(IsHeard(RESSND_BGM_TITLE));
  EXPECT_TRUE(IsHeard(RESSND_BGM_MAIN));
}

TEST_F(SoundRequestsTest, AnIntroIsHeardOnceBeforeItsPiece) {
  for (int visit = 0; visit < 2; visit++) game_.PlayBgm(RESSND_BGM_MAIN_INTRO);
  EXPECT_TRUE(IsHeard(RESSND_BGM_MAIN));
  EXPECT_EQ(host_.audio.ports[0].starts, 1);
}

TEST_F(SoundRequestsTest, OnlyTheLatestEffectsOfAFrameAreHeard) {
  for (const SoundId se : {RESSND_SE_WATER, RESSND_SE_HEAL, RESSND_SE_MISS, RESSND_SE_WATER})
    game_.PlaySe(se);
  game_.PlaySeFinal();
  EXPECT_FALSE(IsHeard(RESSND_SE_HEAL));
  EXPECT_TRUE(IsHeard(RESSND_SE_MISS));
  EXPECT_TRUE(IsHeard(RESSND_SE_WATER));
}

TEST_F(SoundRequestsTest, AnEffectThatHasJustBegunDoesNotBeginAgain) {
  const auto startsAfter = [&](int milliseconds) {
    JThread::Sleep(milliseconds);
    game_.PlaySe(RESSND_SE_MISS);
    game_.PlaySeFinal();
    return host_.audio.ports[0].starts;
  };
  EXPECT_EQ(startsAfter(0), 1);
  EXPECT_EQ(startsAfter(50), 1);
  EXPECT_EQ(startsAfter(1), 2);
}

TEST_F(SoundRequestsTest, MusicIsSilentDuringAJingleAndASecondLonger) {
  game_.PlayBgm(RESSND_BGM_MAIN);
  const float loud = host_.audio.ports[0].volume;
  game_.PlayJingle(RESSND_SE_YOROKOBI);
  for (int frame = 0; frame < 100; frame++) game_.PlaySeFinal();
  EXPECT_EQ(host_.audio.ports[0].volume, 0);
  Stop(RESSND_SE_YOROKOBI);
  for (int frame = 0; frame < 20; frame++) game_.PlaySeFinal();
  EXPECT_EQ(host_.audio.ports[0].volume, 0);
  game_.PlaySeFinal();
  EXPECT_EQ(host_.audio.ports[0].volume, loud);
}

// A jingle would turn up what has only faded.
TEST_F(SoundRequestsTest, MusicThatHasFadedDoesNotComeBack) {
  game_.PlayBgm(RESSND_BGM_BATTLE_A);
  const float loud = host_.audio.ports[0].volume;
  game_.FadeBgm();
  for (int frame = 0; frame < 10; frame++) game_.PlaySeFinal();
  EXPECT_TRUE(IsHeard(RESSND_BGM_BATTLE_A));
  EXPECT_LT(host_.audio.ports[0].volume, loud);
  for (int frame = 0; frame < 10; frame++) game_.PlaySeFinal();
  EXPECT_FALSE(IsHeard(RESSND_BGM_BATTLE_A));
  game_.PlayBgm(RESSND_BGM_MAIN);
  EXPECT_EQ(host_.audio.ports[0].volume, loud);
}

TEST_F(SoundRequestsTest, ANumberThatIsNoEffectIsSilent) {
  game_.PlaySe(static_cast<SoundId>(-1));
  game_.PlaySe(static_cast<SoundId>(99));
  EXPECT_NO_THROW(game_.PlaySeFinal());
}

}  // namespace
}  // namespace brothwick
