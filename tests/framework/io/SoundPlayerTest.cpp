/*
 * Plays sounds through the shared SoundPlayer and reads the outcome from the sounds' states and
 * from the ports of a test audio host. The ports are few, so a new sound may have to push out
 * another or be dropped. Volume and mute belong to a sound's type and reach ports that are already
 * playing.
 */
#include <gtest/gtest.h>

#include "framework/io/SoundPlayer.h"
#include "tests/AudioHost.h"

namespace brothwick {
namespace {

class SoundPlayerTest : public testing::Test {
 protected:
  static Ref<SoundOGG> Make(SoundType type, bool loop) {
    const auto sound = MakeRef<SoundOGG>(ByteArray());
    sound->SetSoundType(type);
    sound->SetLoop(loop);
    return sound;
  }
  Ref<SoundOGG> Play(SoundType type, bool loop) {
    const Ref<SoundOGG> sound = Make(type, loop);
    player_.Play(sound);
    return sound;
  }

  // Declared ahead of player_, so the host is in place when the player is first asked for.
  AudioHost host_;
  SoundPlayer& player_ = SoundPlayer::GetInstance();
};

TEST_F(SoundPlayerTest, WhatMattersMoreTakesThePortOfWhatMattersLess) {
  const auto music = Play(TYPE_BGM, false);
  const auto first = Play(TYPE_SE, false), second = Play(TYPE_SE, false);
  Play(TYPE_SE, false);
  // The four sounds so far hold the ports, and the looping music takes that of the oldest effect.
  const auto loop = Play(TYPE_BGM, true);
  EXPECT_EQ(loop->GetState(), SoundOGG::PLAYING);
  EXPECT_EQ(first->GetState(), SoundOGG::PAUSED);
  EXPECT_EQ(second->GetState(), SoundOGG::PLAYING);
  // Three more loops take the two effects left and then the music that does not loop.
  for (int i = 0; i < 3; i++) Play(TYPE_BGM, true);
  EXPECT_EQ(music->GetState(), SoundOGG::PAUSED);
  EXPECT_EQ(Play(TYPE_SE, false)->GetState(), SoundOGG::PAUSED);  // dropped
  EXPECT_EQ(loop->GetState(), SoundOGG::PLAYING);
}

TEST_F(SoundPlayerTest, ASoundStartsAnewOnOnePortOnly) {
  const auto sound = Play(TYPE_SE, false);
  player_.Play(sound);
  EXPECT_EQ(host_.audio.ports[0].starts, 2);
  EXPECT_FALSE(host_.audio.IsPlaying(1));
}

TEST_F(SoundPlayerTest, VolumeAndMuteAreKeptForMusicAndEffectsApart) {
  player_.SetVolume(TYPE_BGM, SoundPlayer::MAX_VOLUME);
  player_.SetMute(TYPE_SE, true);
  EXPECT_TRUE(player_.IsMute(TYPE_SE));
  // A muted effect is not started at all, so port 0 is still free for the music below, which mutes
  // by volume and plays on.
  EXPECT_EQ(Play(TYPE_SE, false)->GetState(), SoundOGG::PAUSED);
  Play(TYPE_BGM, false);
  EXPECT_EQ(host_.audio.ports[0].volume, 1);
  player_.SetMute(TYPE_BGM, true);
  EXPECT_EQ(host_.audio.ports[0].volume, 0);
  player_.SetMute(TYPE_BGM, false);
  EXPECT_EQ(host_.audio.ports[0].volume, 1);
  EXPECT_EQ(MakeRef<SoundOGG>()->GetState(), SoundOGG::NO_DATA);
}

}  // namespace
}  // namespace brothwick
