#pragma once

#include <istream>
#include <map>
#include <string>
#include <vector>

#include "tools/draw/Line.h"

namespace brothwick::compose {

using draw::Line;

// An instrument of the soundfont.
struct Instrument {
  int program = 0;    // number in the General MIDI list, counted from 0
  bool drum = false;  // of the drum kit, where every key is an instrument
  int key = -1;       // what "x" plays; drums have no other
  int level = 0;      // loudness in dB, against a tune
  int early = 0;      // ms from the start of a note until it is heard
  int vibrato = 0;    // hundredths of a key
};

// Who plays a line of the score, and how.
struct Part {
  std::string name;
  Instrument instrument;
  int low = 0;  // digits are chord tones in the octave above this key
  int level = 0;
  int right = 0;  // place in percent; negative is left
};

// A note, a chord, a hold or a rest, and where it is written.
struct Sign {
  std::string text;
  Line line;
  int up = 0;  // keys by which its notes are moved
};

// One bar of one part: its signs share the time evenly.
using Bar = std::vector<Sign>;

// Some bars for all parts. Lines shorter than that of the chords repeat.
struct Section {
  std::vector<Bar> chords;
  std::map<std::string, std::vector<Bar>> lines;  // by part
};

enum class Kind { Intro, Loop, Jingle };

struct Song {
  Line head;
  std::string name;
  Kind kind;
  int tempo = 0;                   // beats a minute, four in a bar
  int swing = 50;                  // percent of a beat that its first half takes
  int level = 0;                   // against others of its kind
  std::vector<std::string> order;  // of sections
};

// A short sound, put together from layers. Each step is one: see Layer.h.
struct Effect {
  Line head;
  std::string name;
  int length;  // ms
  int level;
  std::vector<Line> steps;
};

// Everything that some sources under content/sounds/ say.
class Songbook {
 public:
  void Read(const std::string& file, std::istream& text);

  const Instrument* FindInstrument(const std::string& name) const;
  const Section& GetSection(const std::string& name, const Line& asker) const;
  const std::vector<Part>& Parts() const { return parts_; }
  const std::vector<Song>& Songs() const { return songs_; }
  const std::vector<Effect>& Effects() const { return effects_; }

 private:
  void ReadBlock(Line& head, std::vector<Line> lines);
  void ReadInstrument(Line& head);
  void ReadPart(Line& head);
  void ReadSection(Line& head, std::vector<Line>& lines);
  void ReadSong(Line& head, Kind kind, std::vector<Line>& lines);
  void ReadEffect(Line& head, std::vector<Line> lines);

  std::map<std::string, Instrument> instruments_;
  std::vector<Part> parts_;
  std::map<std::string, Section> sections_;
  std::vector<Song> songs_;
  std::vector<Effect> effects_;
};

}  // namespace brothwick::compose
