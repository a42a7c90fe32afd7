#include "tools/compose/Arrangement.h"

#include <algorithm>
#include <cmath>

#include "tools/compose/Pitch.h"

namespace brothwick::compose {
namespace {

constexpr int kBeats = 4;  // in a bar
constexpr double kLongestClash = 0.5;

// A note whose times are still beats, and who wrote it.
struct Written {
  double start, end;
  int key;
  int force;
  const Line* line;
};

// Reads the line of one part.
class Reader {
 public:
  explicit Reader(const Part& part) : part_(part) {}

  void Read(const Section& section, const std::vector<Bar>& bars, double start) {
    for (size_t i = 0; i < section.chords.size(); i++) {
      const Bar& bar = bars[i % bars.size()];
      const double length = static_cast<double>(kBeats) / bar.signs.size();
      for (size_t sign = 0; sign < bar.signs.size(); sign++) {
        const double beat = sign * length;
        ReadSign(bar, bar.signs[sign], ChordAt(section.chords[i], beat), start + i * kBeats, beat,
                 length);
      }
    }
  }

  std::vector<Written> TakeNotes() { return std::move(notes_); }

 private:
  static Chord ChordAt(const Bar& chords, double beat) {
    size_t index = static_cast<size_t>(beat * chords.signs.size() / kBeats);
    while (index > 0 && chords.signs[index] == ".") index--;
    const std::optional<Chord> chord = Chord::Find(chords.signs[index]);
    if (!chord) chords.line.Fail("'" + chords.signs[index] + "' is no chord");
    return *chord;
  }

  void ReadSign(const Bar& bar, std::string sign, const Chord& chord, double barStart, double beat,
                double length) {
    const double start = barStart + beat;
    if (sign == ".") {
      for (size_t i = notes_.size() - sounding_; i < notes_.size(); i++) {
        notes_[i].end = start + length;
      }
      return;
    }
    sounding_ = 0;
    if (sign == "-") return;
    const int force = TakeForce(sign, beat);
    for (const int key : FindKeys(bar, sign, chord)) {
      notes_.push_back({start, start + length, key, force, &bar.line});
      sounding_++;
    }
  }

  // The first beat of a bar is the strongest, what falls between beats the weakest.
  static int TakeForce(std::string& sign, double beat) {
    int force = beat == 0 ? 96 : beat == std::floor(beat) ? 89 : 82;
    if (sign.ends_with('!')) force += 20;
    if (sign.ends_with('?')) force -= 22;
    if (sign.ends_with('!') || sign.ends_with('?')) sign.pop_back();
    return force;
  }

  std::vector<int> FindKeys(const Bar& bar, const std::string& sign, const Chord& chord) const {
    if (sign == "x" && part_.instrument.key >= 0) return {part_.instrument.key};
    if (const std::optional<int> key = FindKey(sign)) return {*key + bar.up};
    std::vector<int> keys;
    for (const char digit : sign) {
      const std::optional<int> tone = chord.Tone(digit, part_.low);
      if (!tone) bar.line.Fail("'" + sign + "' is neither a note nor tones of this chord");
      keys.push_back(*tone + bar.up);
    }
    return keys;
  }

  const Part& part_;
  std::vector<Written> notes_;
  size_t sounding_ = 0;  // how many of the last notes a dot holds
};

void RefuseClashes(const std::vector<Written>& notes) {
  for (const Written& low : notes) {
    for (const Written& high : notes) {
      const int distance = high.key - low.key;
      const double together = std::min(low.end, high.end) - std::max(low.start, high.start);
      if ((distance != 1 && distance != 13) || together < kLongestClash) continue;
      high.line->Fail("beat " + std::to_string(high.start) + ": key " + std::to_string(high.key) +
                      " rubs against key " + std::to_string(low.key));
    }
  }
}

// The time of a beat, in beats: a swinging half comes late.
double Swing(double beat, int percent) {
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
      if (line != section.lines.end()) reader.Read(section, line->second, start);
      start += static_cast<double>(section.chords.size()) * kBeats;
    }
    arrangement.length = start * beatLength;
    const std::vector<Written> notes = reader.TakeNotes();
    if (notes.empty()) continue;
    if (part.instrument.key < 0) pitched.insert(pitched.end(), notes.begin(), notes.end());
    Arrangement::Voice& voice = arrangement.voices.emplace_back(part);
    for (const Written& note : notes) {
      voice.notes.push_back({Swing(note.start, song.swing) * beatLength,
                             Swing(note.end, song.swing) * beatLength, note.key, note.force});
    }
  }
  RefuseClashes(pitched);
  return arrangement;
}

}  // namespace brothwick::compose
