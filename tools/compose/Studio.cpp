#include "tools/compose/Studio.h"

#include <algorithm>

#include "tools/compose/Arrangement.h"
#include "tools/compose/Desk.h"
#include "tools/compose/Layer.h"
#include "tools/compose/Loudness.h"
#include "tools/compose/Quality.h"

namespace brothwick::compose {
namespace {

constexpr double kTune = -23;  // LUFS; the whole is brought to its loudness later

// In seconds.
constexpr double kFadeOut = 0.3;
constexpr double kSeam = 0.004;  // where a loop follows itself or its intro: nobody hears it
constexpr double kWait = 0.04;   // before the first note of music that follows other music
constexpr double kRinging = 3;   // the last notes may be heard for so long

// Slow instruments start before their time, as far as there is any.
std::vector<Note> Shift(std::vector<Note> notes, double seconds) {
  for (Note& note : notes) {
    const double length = note.end - note.start;
    note.start = std::max(note.start + seconds, 0.0);
    note.end = note.start + length;
  }
  return notes;
}

// What rings at the end of a loop is heard at its beginning, but not behind its intro.
void FadeIn(Sound& sound, size_t length) {
  for (Samples& channel : sound.channels) {
    for (size_t i = 0; i < length; i++) channel[i] *= static_cast<float>(i) / length;
  }
}

// Whatever still rings when a sound is over ends softly.
void FadeOut(Sound& sound, size_t length) {
  for (Samples& channel : sound.channels) {
    for (size_t i = 0; i < length; i++) {
      channel[channel.size() - 1 - i] *= static_cast<float>(i) / length;
    }
  }
}

}  // namespace

Studio::Studio(const Songbook& book) : book_(book), synthesizer_(SOUNDFONT) {}

Sound Studio::Record(const Song& song) {
  const Arrangement arrangement = Arrange(book_, song);
  const double length = arrangement.length + kRinging;
  Sound mix{{Samples(ToSamples(length)), Samples(ToSamples(length))}, song.kind == Kind::Loop};
  const double wait = song.kind == Kind::Jingle ? 0 : kWait;
  for (const auto& [part, notes] : arrangement.voices) {
    Samples voice = synthesizer_.Play(part.instrument,
                                      Shift(notes, wait - part.instrument.early / 1000.0), length);
    SetLevel(voice, kTune + part.instrument.level + part.level);
    AddPart(mix, voice, part.right / 100.0);
  }
  AddRoom(mix);
  Cut(mix, ToSamples(arrangement.length));
  if (mix.loop) FadeIn(mix, ToSamples(kSeam));
  FadeOut(mix, ToSamples(song.kind == Kind::Jingle ? kFadeOut : kSeam));
  Master(mix, LoudnessOf(song));
  return mix;
}

Sound Studio::Record(const Effect& effect) {
  Sound sound{{Samples(ToSamples(effect.length / 1000.0))}};
  for (const Line& step : effect.steps) AddLayer(sound.channels[0], step, book_, synthesizer_);
  FadeOut(sound, std::min(sound.Length() / 4, ToSamples(kFadeOut)));
  if (effect.steps.empty()) return sound;  // silence has no loudness
  Master(sound, LoudnessOf(effect));
  return sound;
}

}  // namespace brothwick::compose
