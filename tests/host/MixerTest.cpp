/*
 * Plays a short tone through the mixer and judges the result mostly by loudness. Loudness renders
 * the frames it measures, so it also moves playback on, and its calls in a test form one timeline.
 * The figure grows in step with amplitude, which is why one of two equal voices, or a voice at
 * half volume, gives half of it.
 */
#include <cmath>
#include <gtest/gtest.h>

#include "host/Mixer.h"
#include "tests/TestFile.h"

namespace brothwick::host {
namespace {

constexpr int kToneFrames = Mixer::kSampleRate / 10;

ByteArray Tone() { return ReadTestFile("host/data/tone.ogg"); }

// How loud the next frames are: the square root of the mean square of both sides.
double Loudness(Mixer& mixer, int frames) {
  std::vector<float> stereo(2 * static_cast<size_t>(frames));
  mixer.Render(stereo);
  double sum = 0;
  for (const float sample : stereo) sum += sample * sample;
  return std::sqrt(sum / static_cast<double>(stereo.size()));
}

TEST(MixerTest, PlaysOnceOrWithoutEnd) {
  Mixer mixer;
  const std::shared_ptr<Clip> tone = mixer.Load(Tone().Span());
  ASSERT_TRUE(tone);
  mixer.Play(0, tone, false);
  mixer.Play(1, tone, true);
  const double both = Loudness(mixer, kToneFrames / 2);
  EXPECT_GT(both, 0.5);
  Loudness(mixer, kToneFrames);
  EXPECT_FALSE(mixer.IsPlaying(0));
  EXPECT_TRUE(mixer.IsPlaying(1));
  EXPECT_NEAR(Loudness(mixer, kToneFrames), both / 2, 0.02);  // the seam is not heard
}

TEST(MixerTest, ALoopFollowsItsIntroWithoutAGap) {
  Mixer mixer;
  const std::shared_ptr<Clip> tone = mixer.Load(Tone().Span());
  mixer.Play(0, tone, false);
  mixer.PlayNext(0, tone);
  const double intro = Loudness(mixer, kToneFrames / 2);
  EXPECT_NEAR(Loudness(mixer, kToneFrames), intro, 0.02);
  // Reaches from 1.5 to 3.5 times kToneFrames, past the end of the first queued pass, so the clip
  // has to repeat.
  EXPECT_NEAR(Loudness(mixer, 2 * kToneFrames), intro, 0.02);
}

TEST(MixerTest, VolumeGlidesAndAStopFadesOut) {
  Mixer mixer;
  mixer.Play(2, mixer.Load(Tone().Span()), true);
  const double full = Loudness(mixer, kToneFrames);
  mixer.SetVolume(2, 0.5F);
  // The change is spread over time, so the first 1000 frames are still louder than the new level.
  EXPECT_GT(Loudness(mixer, 1000), full / 2);
  EXPECT_NEAR(Loudness(mixer, kToneFrames), full / 2, 0.02);
  mixer.Stop(2);
  // The channel counts as stopped at once, while its fade is still to be heard and has to be over
  // within 1000 frames.
  EXPECT_FALSE(mixer.IsPlaying(2));
  EXPECT_GT(Loudness(mixer, 1000), 0);
  EXPECT_EQ(Loudness(mixer, 1000), 0);
}

TEST(MixerTest, ADamagedFileIsNoClipAndACutOneEnds) {
  Mixer mixer;
  const ByteArray file = Tone();
  EXPECT_FALSE(mixer.Load({}));
  EXPECT_FALSE(mixer.Load(file.Span(0, 100)));
  // A file cut near its end may load or not; if it does, looping over it must still let Render
  // return.
  if (const std::shared_ptr<Clip> cut = mixer.Load(file.Span(0, file.Length() - 200))) {
    mixer.Play(0, cut, true);
    Loudness(mixer, 10 * kToneFrames);
  }
}

}  // namespace
}  // namespace brothwick::host
