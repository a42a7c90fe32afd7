/*
 * Plays music, jingles and effects into a test device and checks what is heard, how loud, and how
 * often a sound has started. Music begins with PlayBgm at once, while effects wait for
 * PlaySeFinal, which the tests call once for a frame; that call also carries fades and the return
 * of music after a jingle. The fixture loads system data and sounds before it sets the volumes.
 */
#include <gtest/gtest.h>

#include "framework/io/ResourceManager.h"
#include "framework/io/SoundPlayer.h"
#include "game/sound/SoundRequests.h"
#include "host/Clock.h"
#include "tests/AudioHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// On a computer whose clock is being set back.
class TurnedBackHost : public AudioHost, public host::Clock {
 public:
  host::Clock& GetClock() override { return *this; }
  // Runs backwards while Elapsed goes on, so a wait measured with Now would not come to its end.
  int64_t Now() override { return -Elapsed(); }
  // Asked of AudioHost by name: GetClock alone would give this object again and call itself
  // without end.
  int64_t Elapsed() override { return AudioHost::GetClock().Elapsed(); }
  void SetTargetFrameRate(int) override {}
};

class SoundRequestsTest : public testing::Test {
 protected:
  SoundRequestsTest() {
    game_.Init();
    game_.LoadSystem();
    game_.LoadSounds();
    sounds_.SetVolumes(game_.GetVolumes());
  }

  bool IsHeard(SoundId sound) const {
    return sounds_.GetSounds()->sound[sound]->GetState() == SoundOGG::PLAYING;
  }
  void Stop(SoundId sound) const {
    SoundPlayer::GetInstance().Stop(*sounds_.GetSounds()->sound[sound]);
  }

  TurnedBackHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
  SoundRequests& sounds_ = SoundRequests::GetInstance();
};

TEST_F(SoundRequestsTest, MusicGoesOnUntilAnotherPieceBegins) {
  sounds_.PlayBgm(RESSND_BGM_TITLE);
  sounds_.PlayBgm(RESSND_BGM_TITLE);
  EXPECT_EQ(host_.audio.ports[0].starts, 1);
  sounds_.PlayBgm(RESSND_BGM_MAIN);
  EXPECT_FALSE(IsHeard(RESSND_BGM_TITLE));
  EXPECT_TRUE(IsHeard(RESSND_BGM_MAIN));
}

TEST_F(SoundRequestsTest, AnIntroIsHeardOnceBeforeItsPiece) {
  // After the first visit the piece itself is playing, and asking for its intro again must not
  // start it anew.
  for (int visit = 0; visit < 2; visit++) sounds_.PlayBgm(RESSND_BGM_MAIN_INTRO);
  EXPECT_TRUE(IsHeard(RESSND_BGM_MAIN));
  EXPECT_EQ(host_.audio.ports[0].starts, 1);
}

TEST_F(SoundRequestsTest, OnlyTheLatestEffectsOfAFrameAreHeard) {
  // Two effects are left of the four requests: WATER, asked for again at the end, and MISS before
  // it. HEAL is older and dropped.
  for (const SoundId se : {RESSND_SE_WATER, RESSND_SE_HEAL, RESSND_SE_MISS, RESSND_SE_WATER})
    sounds_.PlaySe(se);
  sounds_.PlaySeFinal();
  EXPECT_FALSE(IsHeard(RESSND_SE_HEAL));
  EXPECT_TRUE(IsHeard(RESSND_SE_MISS));
  EXPECT_TRUE(IsHeard(RESSND_SE_WATER));
}

TEST_F(SoundRequestsTest, AnEffectThatHasJustBegunDoesNotBeginAgain) {
  const auto startsAfter = [&](int milliseconds) {
    JThread::Sleep(milliseconds);
    sounds_.PlaySe(RESSND_SE_MISS);
    sounds_.PlaySeFinal();
    return host_.audio.ports[0].starts;
  };
  EXPECT_EQ(startsAfter(0), 1);
  EXPECT_EQ(startsAfter(50), 1);
  // This is 51 ms after the first start. The request refused at 50 ms doesn't begin the wait anew,
  // or this one would be refused too.
  EXPECT_EQ(startsAfter(1), 2);
}

TEST_F(SoundRequestsTest, MusicIsSilentDuringAJingleAndASecondLongerThenRises) {
  sounds_.PlayBgm(RESSND_BGM_MAIN);
  const float loud = host_.audio.ports[0].volume;
  sounds_.PlayJingle(RESSND_SE_YOROKOBI);
  for (int frame = 0; frame < 100; frame++) sounds_.PlaySeFinal();
  EXPECT_EQ(host_.audio.ports[0].volume, 0);
  Stop(RESSND_SE_YOROKOBI);
  // The silence outlasts the jingle by about 20 frames; over the next 20 the volume rises, and is
  // half way up after 10.
  for (int frame = 0; frame < 20; frame++) sounds_.PlaySeFinal();
  EXPECT_EQ(host_.audio.ports[0].volume, 0);
  for (int frame = 0; frame < 10; frame++) sounds_.PlaySeFinal();
  EXPECT_NEAR(host_.audio.ports[0].volume, loud / 2, 0.1);
  for (int frame = 0; frame < 10; frame++) sounds_.PlaySeFinal();
  EXPECT_EQ(host_.audio.ports[0].volume, loud);
}

TEST_F(SoundRequestsTest, WithoutEffectsNoJingleSilencesTheMusic) {
  sounds_.SetVolumes({.music = 3, .effects = 0});
  sounds_.PlayBgm(RESSND_BGM_MAIN);
  const float loud = host_.audio.ports[0].volume;
  sounds_.PlayJingle(RESSND_SE_YOROKOBI);
  EXPECT_EQ(host_.audio.ports[0].volume, loud);
}

// Its first notes would be lost.
TEST_F(SoundRequestsTest, APieceThatBeginsAfterAJingleDoesNotRise) {
  sounds_.PlayBgm(RESSND_BGM_MAIN);
  const float loud = host_.audio.ports[0].volume;
  sounds_.PlayJingle(RESSND_SE_YOROKOBI);
  sounds_.PlaySeFinal();
  Stop(RESSND_SE_YOROKOBI);
  while (sounds_.IsMusicSilenced()) sounds_.PlaySeFinal();
  // The silence is over but the old piece is still rising; the new one must start at full volume.
  EXPECT_LT(host_.audio.ports[0].volume, loud);
  sounds_.PlayBgm(RESSND_BGM_TALLY);
  EXPECT_EQ(host_.audio.ports[0].volume, loud);
}

// A jingle would turn up what has only faded.
TEST_F(SoundRequestsTest, MusicThatHasFadedDoesNotComeBack) {
  sounds_.PlayBgm(RESSND_BGM_BATTLE_A);
  const float loud = host_.audio.ports[0].volume;
  // After 10 frames the piece is quieter but still playing, after 20 it has stopped.
  sounds_.FadeBgm();
  for (int frame = 0; frame < 10; frame++) sounds_.PlaySeFinal();
  EXPECT_TRUE(IsHeard(RESSND_BGM_BATTLE_A));
  EXPECT_LT(host_.audio.ports[0].volume, loud);
  for (int frame = 0; frame < 10; frame++) sounds_.PlaySeFinal();
  EXPECT_FALSE(IsHeard(RESSND_BGM_BATTLE_A));
  sounds_.PlayBgm(RESSND_BGM_MAIN);
  EXPECT_EQ(host_.audio.ports[0].volume, loud);
}

TEST_F(SoundRequestsTest, ANumberThatIsNoEffectIsSilent) {
  // One number below the sounds and one beyond them; neither may reach the table of sounds as an
  // index.
  sounds_.PlaySe(static_cast<SoundId>(-1));
  sounds_.PlaySe(static_cast<SoundId>(99));
  EXPECT_NO_THROW(sounds_.PlaySeFinal());
}

}  // namespace
}  // namespace brothwick
