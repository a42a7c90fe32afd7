/*
 * Tests the way from a score to finished sound: measuring loudness, recording songs and effects
 * with Studio, and the final Check of a sound beside its encoded Ogg file. Read supplies a
 * Songbook with one bell part, and a Studio records from that book. Levels are compared in
 * decibels, with a tolerance or a wide gap rather than exact samples.
 */
#include <gtest/gtest.h>
#include <numbers>
#include <sstream>

#include "tools/compose/Loudness.h"
#include "tools/compose/OggFile.h"
#include "tools/compose/Quality.h"
#include "tools/compose/Studio.h"

namespace brothwick::compose {
namespace {

Songbook Read(const std::string& text) {
  Songbook book;
  std::istringstream stream("instrument bell 14\npart bell bell\n" + text);
  book.Read("test.score", stream);
  return book;
}

TEST(Loudness, AgreesWithTheStandard) {
  // One second of a full-scale sine in the left channel, while the right one stays silent.
  Sound sound{{Samples(kSampleRate), Samples(kSampleRate)}};
  for (size_t i = 0; i < sound.Length(); i++) {
    sound.channels[0][i] =
        static_cast<float>(std::sin(2 * std::numbers::pi * 997 * i / kSampleRate));
  }
  EXPECT_NEAR(MeasureLoudness(sound), -3.01, 0.05);
}

TEST(Studio, WhatRingsAtTheEndOfALoopIsHeardAtItsStart) {
  const Songbook book = Read(
      "section A\n chords C\n bell - - - a4\n"
      "loop ring tempo 240\n A\n"
      "jingle once tempo 240\n A\n");
  Studio studio(book);
  const auto startOf = [&](int song) {
    const Sound sound = studio.Record(book.Songs()[song]);
    // Four beats at tempo 240 make exactly one second. The bell starts at 0.75, so its ringing
    // outlasts the bar and has to be folded back or cut off.
    EXPECT_EQ(sound.Length(), kSampleRate);
    EXPECT_EQ(sound.channels[0][0], 0) << "it may follow other music";
    return MeasurePeak({{Samples(sound.channels[0].begin(), sound.channels[0].begin() + 1000)}});
  };
  // The first 1000 samples carry the folded ringing in the loop, but are practically silent in the
  // jingle, which is played once.
  EXPECT_GT(startOf(0), -30);
  EXPECT_LT(startOf(1), -100);
}

TEST(Studio, ALongEffectKeepsItsLastStroke) {
  const Songbook book = Read("effect roll 4000\n sine 440 for 100\n sine 440 at 3500 for 100\n");
  const Samples roll = Studio(book).Record(book.Effects()[0]).channels[0];
  // The strokes at 0 and 3500 lie on either side of the cut at two seconds, so similar peaks in
  // both halves show that the later one was not faded away.
  const auto middle = roll.begin() + static_cast<int>(ToSamples(2));
  EXPECT_NEAR(MeasurePeak({{Samples(roll.begin(), middle)}}),
              MeasurePeak({{Samples(middle, roll.end())}}), 0.5);
}

TEST(Studio, RefusesWhatPlayersWouldStumbleOver) {
  const Songbook book = Read(
      "section A\n chords C\n bell a4 . . .\n"
      "loop ring tempo 60\n A\n"
      "effect tap 100\n sine 440\n"
      "effect late 100\n sine 440 at 20\n");
  Studio studio(book);
  const auto mistake = [](const auto& source, const Sound& sound) {
    try {
      Check(source, sound, MakeOgg(sound));
    } catch (const draw::SourceError& error) {
      return std::string(error.what());
    }
    // An empty text means that Check accepted the sound.
    return std::string();
  };
  Sound loop = studio.Record(book.Songs()[0]);
  EXPECT_EQ(mistake(book.Songs()[0], loop), "");
  // Holding the last 5000 samples at 0.2 makes the level jump where the end meets the start.
  for (Samples& channel : loop.channels) std::fill(channel.end() - 5000, channel.end(), 0.2F);
  EXPECT_NE(mistake(book.Songs()[0], loop).find("the loop has a seam"), std::string::npos);

  const auto& effects = book.Effects();
  EXPECT_EQ(mistake(effects[0], studio.Record(effects[0])), "");
  EXPECT_NE(mistake(effects[1], studio.Record(effects[1])).find("starts too late"),
            std::string::npos);
}

}  // namespace
}  // namespace brothwick::compose
