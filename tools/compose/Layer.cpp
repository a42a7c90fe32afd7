/*
 * Adds one layer of a sound effect to the samples already there. The first word of the step
 * decides what it is: noise, a sine, or an instrument of the songbook. Pitches or notes come next
 * and the options last, and the words are taken from the line in that order. ForEachNote spreads
 * the notes over time and level for both kinds, which differ only in how they become sound.
 */
#include "tools/compose/Layer.h"

#include <algorithm>
#include <cctype>

#include "tools/compose/Loudness.h"
#include "tools/compose/Pitch.h"
#include "tools/compose/Tone.h"

namespace brothwick::compose {
namespace {

enum class Source { Instrument, Tone };

// The options of a layer of an effect, in ms and dB.
struct Options {
  // Takes the options in any order. A word that fits none reaches ExpectEnd with the line not at
  // its end, and is refused there. So are the two options for tones when an instrument plays.
  Options(Line& line, Source source) {
    while (!line.AtEnd()) {
      if (line.TakeIf("at")) {
        at = line.TakeNumber("the start");
      } else if (line.TakeIf("every")) {
        every = line.TakeNumber("the distance");
      } else if (line.TakeIf("times")) {
        times = line.TakeNumber("how often");
      } else if (line.TakeIf("for")) {
        length = line.TakeNumber("the length");
      } else if (line.TakeIf("level")) {
        level = line.TakeRange("the level");
      } else if (source == Source::Tone && line.TakeIf("swell")) {
        swell = line.TakeNumber("the time");
      } else if (source == Source::Tone && line.TakeIf("steady")) {
        steady = true;
      } else {
        line.ExpectEnd();
      }
    }
  }

  int at = 0, every = 0, times = 1, length = 300, swell = 1;
  std::pair<int, int> level;  // of its first and of its last note
  bool steady = false;
};

template <class Pitch, class Play>
void ForEachNote(const Options& options, const std::vector<Pitch>& pitches, Play play) {
  // The whole row of pitches is repeated: two pitches three times give six notes. With at 100 and
  // every 50 they start at 0.1 to 0.35 seconds, and a level from 0 to -10 falls by 2 with each.
  const size_t count = pitches.size() * options.times;
  for (size_t i = 0; i < count; i++) {
    // A single note takes the first level. It would otherwise divide by zero.
    const double way = count == 1 ? 0 : static_cast<double>(i) / (count - 1);
    const double level = options.level.first + way * (options.level.second - options.level.first);
    play(pitches[i % pitches.size()], (options.at + i * options.every) / 1000.0, level);
  }
}

void AddTones(Samples& effect, Line& step, bool noise) {
  std::vector<std::pair<int, int>> pitches;
  // At least one pitch is needed. Further ones are known by their leading digit, which the words
  // of the options don't have.
  do {
    pitches.push_back(step.TakeRange("a pitch"));
  } while (!step.AtEnd() && std::isdigit(step.Peek()[0]));
  const Options options(step, Source::Tone);
  ForEachNote(options, pitches, [&](std::pair<int, int> pitch, double start, double level) {
    AddTone(effect, {noise, pitch, start, options.length / 1000.0, options.swell / 1000.0,
                     options.steady, ToFactor(level)});
  });
}

std::vector<int> TakeKeys(Line& step, const Instrument& instrument) {
  std::vector<int> keys;
  if (instrument.key >= 0 && step.TakeIf("x")) keys.push_back(instrument.key);
  // Stops at the first word that is no note and leaves it in the line for the options.
  while (const std::optional<int> key = FindKey(step.Peek())) {
    keys.push_back(*key);
    step.Take("a note");
  }
  if (keys.empty()) step.Fail("its notes are missing");
  return keys;
}

void AddNotes(Samples& effect, Line& step, const Instrument& instrument, Synthesizer& synthesizer) {
  constexpr int kForce = 100;
  const std::vector<int> keys = TakeKeys(step, instrument);
  const Options options(step, Source::Instrument);
  const int loudest = std::max(options.level.first, options.level.second);
  std::vector<Note> notes;
  ForEachNote(options, keys, [&](int key, double start, double level) {
    // Force only makes the difference between the notes, so the loudest gets the full 100. The
    // level of the layer as a whole is set below.
    const double force = kForce * std::sqrt(ToFactor(level - loudest));
    notes.push_back({start, start + options.length / 1000.0, key, static_cast<int>(force)});
  });
  // Played for as long as the effect lasts, whatever the notes would need.
  const double seconds = static_cast<double>(effect.size()) / kSampleRate;
  const Samples layer = synthesizer.Play(instrument, notes, seconds);
  // One factor for the whole layer brings its highest peak to the loudest level asked for, so the
  // proportions between the notes remain.
  const float factor = ToFactor(loudest - MeasurePeak({{layer}}));
  for (size_t i = 0; i < layer.size(); i++) effect[i] += layer[i] * factor;
}

}  // namespace

// The step is a copy, so the caller's line keeps its words.
void AddLayer(Samples& effect, Line step, const Songbook& book, Synthesizer& synthesizer) {
  const bool isNoise = step.TakeIf("noise");
  if (isNoise || step.TakeIf("sine")) return AddTones(effect, step, isNoise);
  const std::string name = step.Take("an instrument");
  const Instrument* instrument = book.FindInstrument(name);
  if (instrument == nullptr) step.Fail("there is no instrument '" + name + "'");
  AddNotes(effect, step, *instrument, synthesizer);
}

}  // namespace brothwick::compose
