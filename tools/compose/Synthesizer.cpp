#include "tools/compose/Synthesizer.h"

#include <algorithm>
#include <fluidsynth.h>
#include <stdexcept>

namespace brothwick::compose {
namespace {

constexpr int kMelodies = 0, kDrums = 9;  // channels
constexpr size_t kBlock = 64;             // the synthesizer hears of a note between two of these

// A voice begins to tremble a quarter of a second after its start, 5.5 times a second. Both count
// from what the soundfont says, in its own units.
constexpr float kVibratoDelay = 9600, kVibratoSpeed = -686;

struct Stroke {
  size_t block;
  int key;
  int force;  // 0 ends the note

  // A key is let go before it is struck again.
  auto operator<=>(const Stroke& other) const {
    return std::pair(block, force) <=> std::pair(other.block, other.force);
  }
};

std::vector<Stroke> ToStrokes(const std::vector<Note>& notes) {
  std::vector<Stroke> strokes;
  for (const Note& note : notes) {
    const size_t start = ToSamples(note.start) / kBlock;
    strokes.push_back({start, note.key, note.force});
    strokes.push_back({std::max(ToSamples(note.end) / kBlock, start + 1), note.key, 0});
  }
  std::ranges::stable_sort(strokes, std::less());
  return strokes;
}

}  // namespace

struct Synthesizer::Player {
  std::unique_ptr<fluid_settings_t, void (*)(fluid_settings_t*)> settings{new_fluid_settings(),
                                                                          delete_fluid_settings};
  std::unique_ptr<fluid_synth_t, void (*)(fluid_synth_t*)> synth{nullptr, delete_fluid_synth};
};

Synthesizer::Synthesizer(const std::string& soundfont) : player_(std::make_unique<Player>()) {
  fluid_settings_t* settings = player_->settings.get();
  fluid_settings_setnum(settings, "synth.sample-rate", kSampleRate);
  fluid_settings_setint(settings, "synth.dynamic-sample-loading", 1);
  fluid_settings_setint(settings, "synth.reverb.active", 0);  // the room comes later, for all parts
  fluid_settings_setint(settings, "synth.chorus.active", 0);
  player_->synth.reset(new_fluid_synth(settings));
  if (fluid_synth_sfload(player_->synth.get(), soundfont.c_str(), 1) == FLUID_FAILED) {
    throw std::runtime_error(soundfont + " cannot be read");
  }
}

Synthesizer::~Synthesizer() = default;

Samples Synthesizer::Play(const Instrument& instrument, const std::vector<Note>& notes,
                          double seconds) {
  fluid_synth_t* synth = player_->synth.get();
  fluid_synth_all_sounds_off(synth, -1);
  const int channel = instrument.drum ? kDrums : kMelodies;
  fluid_synth_program_change(synth, channel, instrument.program);
  fluid_synth_set_gen(synth, channel, GEN_VIBLFOTOPITCH, static_cast<float>(instrument.vibrato));
  fluid_synth_set_gen(synth, channel, GEN_VIBLFOFREQ, kVibratoSpeed);
  fluid_synth_set_gen(synth, channel, GEN_VIBLFODELAY, kVibratoDelay);

  const size_t length = ToSamples(seconds);
  // Whole blocks, or the last one would go on in the next part.
  Samples left((length / kBlock + 1) * kBlock), right(left.size());
  size_t done = 0;
  const auto playUntil = [&](size_t end) {
    end = std::min(end, left.size());
    if (end <= done) return;
    fluid_synth_write_float(synth, static_cast<int>(end - done), left.data(),
                            static_cast<int>(done), 1, right.data(), static_cast<int>(done), 1);
    done = end;
  };
  for (const Stroke& stroke : ToStrokes(notes)) {
    playUntil(stroke.block * kBlock);
    if (stroke.force > 0) {
      fluid_synth_noteon(synth, channel, stroke.key, stroke.force);
    } else {
      fluid_synth_noteoff(synth, channel, stroke.key);
    }
  }
  playUntil(left.size());
  std::ranges::transform(left, right, left.begin(), std::plus());  // the desk places the part anew
  left.resize(length);
  return left;
}

}  // namespace brothwick::compose
