/*
 * Turns a song of the songbook into timed notes for each part. A Reader walks through the sections
 * in the song's order and writes notes in beats, which are easy to compare by bar. Arrange then
 * converts them to seconds, with swing and strum, and gives each part that plays a voice. Clashes
 * are looked for last, over the pitched notes of all parts together and still in straight beats.
 */
#include "tools/compose/Arrangement.h"

#include <algorithm>
#include <cmath>

#include "tools/compose/Pitch.h"

namespace brothwick::compose {
namespace {

constexpr int kBeats = 4;              // in a bar
constexpr double kLongestClash = 0.5;  // beats
constexpr double kStrum = 0.01;        // seconds between the notes of a chord

// A note whose times are still beats, and who wrote it.
struct Written {
  double start, end;
  int key;
  int force;
  // Points at the line inside the songbook's sign, so the book must outlive the note.
  const Line* line;
  size_t below;  // notes of the same chord
};

// Reads the line of one part.
class Reader {
 public:
  explicit Reader(const Part& part) : part_(part) {}

  void Read(const Section& section, const std::vector<Bar>& bars, double start) {
    // A line with fewer bars than the section has chords starts over: with two bars, the third
    // chord meets the first bar again.
    for (size_t i = 0; i < section.chords.size(); i++) {
      const Bar &chords = section.chords[i], &bar = bars[i % bars.size()];
      const double length = static_cast<double>(kBeats) / bar.size();
      for (size_t sign = 0; sign < bar.size(); sign++) {
        // Spreads the chords evenly over the signs. With eight signs and two chords, signs 0 to 3
        // get the first and 4 to 7 the second, each half a beat long.
        const Chord chord = FindChord(chords[sign * chords.size() / bar.size()]);
        ReadSign(bar[sign], chord, start + i * kBeats + sign * length, length);
      }
    }
  }

  // Afterwards a dot has nothing to hold.
  void Rest() { sounding_ = 0; }

  // Moves the notes out while sounding_ keeps its count, so it is for the end, when nothing more
  // is read.
  std::vector<Written> TakeNotes() { return std::move(notes_); }

 private:
  static Chord FindChord(const Sign& sign) {
    const std::optional<Chord> chord = Chord::Find(sign.text);
    if (!chord) sign.line.Fail("'" + sign.text + "' is no chord");
    return *chord;
  }

  void ReadSign(const Sign& sign, const Chord& chord, double start, double length) {
    if (sign.text == ".") {
      // Lengthens the whole last chord instead of striking it again. The count outlasts a bar and
      // a section, so a dot at the start of either holds what came before.
      for (size_t i = notes_.size() - sounding_; i < notes_.size(); i++) {
        notes_[i].end = start + length;
      }
      return;
    }
    Rest();
    if (sign.text == "-") return;
    const int force = ForceOf(sign.text, start);
    for (const int key : FindKeys(sign, chord)) {
      notes_.push_back({start, start + length, key, force, &sign.line, sounding_});
      sounding_++;
    }
  }

  // The first beat of a bar is the strongest, what falls between beats the weakest.
  static int ForceOf(const std::string& sign, double beat) {
    // Beats count from the start of the song. This works because sections consist of whole bars.
    // With the marks, the force lies between 60 and 116, within the 127 a note may have.
    const int force = std::fmod(beat, kBeats) == 0 ? 96 : std::fmod(beat, 1) == 0 ? 89 : 82;
    return sign.ends_with('!') ? force + 20 : sign.ends_with('?') ? force - 22 : force;
  }

  std::vector<int> FindKeys(const Sign& sign, const Chord& chord) const {
    // The marks for force were read by ForceOf and would hide the note here.
    const std::string text = sign.text.substr(0, sign.text.find_last_not_of("!?") + 1);
    if (text == "x" && part_.instrument.key >= 0) return {part_.instrument.key};
    // The name of a note is tried before chord tones. `up` shifts both, but not the fixed key
    // above.
    if (const std::optional<int> key = FindKey(text)) return {*key + sign.up};
    std::vector<int> keys;
    for (const char digit : text) {
      const std::optional<int> tone = chord.Tone(digit, part_.low);
      if (!tone) sign.line.Fail("'" + text + "' is neither a note nor tones of this chord");
      keys.push_back(*tone + sign.up);
    }
    std::ranges::sort(keys);  // a strum begins with the lowest
    return keys;
  }

  const Part& part_;
  std::vector<Written> notes_;
  size_t sounding_ = 0;  // how many of the last notes a dot holds
};

// Each pair is met in both orders, but only the one with the higher key as `high` gives a positive
// distance, so a clash is found once. Notes at 0 to 2 and 1.5 to 3 share 0.5 beats, which is
// already too long.
void RefuseClashes(const Song& song, const std::vector<Written>& notes) {
  for (const Written& low : notes) {
    for (const Written& high : notes) {
      const int distance = high.key - low.key;
      const double together = std::min(low.end, high.end) - std::max(low.start, high.start);
      if ((distance != 1 && distance != 13) || together < kLongestClash) continue;
      // Bars count from 1: a start at beat 9 lies in bar 3.
      const int bar = static_cast<int>(high.start) / kBeats + 1;
      high.line->Fail("in bar " + std::to_string(bar) + " of '" + song.name + "' key " +
                      std::to_string(high.key) + " rubs against " + std::to_string(low.key));
    }
  }
}

// The time of a beat, in beats: a swinging half comes late.
double Swing(double beat, int percent) {
  // At 60 percent, beat 2.5 moves to 2.6 and 2.75 to 2.8, while whole beats stay. 50 percent
  // changes nothing.
  const double whole = std::floor(beat), part = beat - whole, half = percent / 100.0;
  return whole + (part < 0.5 ? part * 2 * half : half + (part - 0.5) * 2 * (1 - half));
}

}  // namespace

Arrangement Arrange(const Songbook& book, const Song& song) {
  const double beatLength = 60.0 / song.tempo;
  Arrangement arrangement;
  std::vector<Written> pitched;  // all notes that can rub
  for (const Part& part : book.Parts()) {
    Reader reader(part);
    double start = 0;
    for (const std::string& name : song.order) {
      const Section& section = book.GetSection(name, song.head);
      const auto line = section.lines.find(part.name);
      if (line == section.lines.end()) {
        // Without this, a dot in a later section would stretch a note across the one where the
        // part is silent.
        reader.Rest();
      } else {
        reader.Read(section, line->second, start);
      }
      // Counts the section's chords, not the part's bars, so that parts stay together even where
      // one has no line.
      start += static_cast<double>(section.chords.size()) * kBeats;
    }
    // Set before silent parts are skipped. Each part arrives at the same value.
    arrangement.length = start * beatLength;
    const std::vector<Written> notes = reader.TakeNotes();
    if (notes.empty()) continue;
    // An instrument with a fixed key has no pitch that could rub.
    if (part.instrument.key < 0) pitched.insert(pitched.end(), notes.begin(), notes.end());
    Arrangement::Voice& voice = arrangement.voices.emplace_back(Arrangement::Voice{part, {}});
    for (const Written& note : notes) {
      // Only the start is strummed: the third note of a chord comes 0.02 seconds late but ends
      // with the others.
      voice.notes.push_back({Swing(note.start, song.swing) * beatLength + note.below * kStrum,
                             Swing(note.end, song.swing) * beatLength, note.key, note.force});
    }
  }
  RefuseClashes(song, pitched);
  return arrangement;
}

}  // namespace brothwick::compose
