/*
 * Reads the text of the score into instruments, parts, sections, songs and effects. Read splits a
 * source into blocks, a head with its indented lines, and ReadBlock picks the reader by the first
 * word. Names are looked up while reading, so whatever a block refers to must come before it, in
 * the same source or one read earlier. Lines are consumed word by word, and errors are reported
 * through the line at fault. The code after a call of Fail relies on it not returning.
 */
#include "tools/compose/Songbook.h"

#include <algorithm>
#include <set>

#include "tools/compose/Pitch.h"
#include "tools/draw/Source.h"

namespace brothwick::compose {
namespace {

int TakeKey(Line& line) {
  const std::optional<int> key = FindKey(line.Take("a note"));
  if (!key) line.Fail("this is no note such as f#5");
  return *key;
}

std::vector<Bar> TakeBars(Line& line) {
  // Begins with one empty bar, and every "|" opens another. So a line without signs, or with a "|"
  // at either end or two in a row, has an empty bar and is refused.
  std::vector<Bar> bars(1);
  while (!line.AtEnd()) {
    if (line.TakeIf("|")) {
      bars.emplace_back();
    } else {
      const std::string text = line.Take("a sign");
      // The sign keeps its own copy of the line, so that later errors can still point to it.
      bars.back().push_back({text, line});
    }
  }
  if (std::ranges::any_of(bars, [](const Bar& bar) { return bar.empty(); })) {
    line.Fail("a bar is empty");
  }
  return bars;
}

// "tune up -12": what another part plays in this section.
std::vector<Bar> TakeCopy(Line& line, const Section& section) {
  // Finds only parts that already have bars in this section, from an earlier line or through
  // "like". Chords are kept elsewhere and cannot be copied.
  const auto other = section.lines.find(line.Take("another part"));
  if (other == section.lines.end()) line.Fail("this part has no line here");
  std::vector<Bar> bars = other->second;
  const int up = line.TakeIf("up") ? line.TakeNumber("the keys") : 0;
  for (Bar& bar : bars) {
    // Moves add up: copying a part that was itself copied with "up -12", again with "up -12",
    // gives -24.
    for (Sign& sign : bar) sign.up += up;
  }
  line.ExpectEnd();
  return bars;
}

// Bars must repeat a whole number of times: with 8 chords, 1, 2, 4 or 8 bars fit, but not 3 or 16.
// TakeBars lets no empty bar through, so there is a last sign to report.
void CheckLengths(const Section& section) {
  const size_t length = section.chords.size();
  for (const auto& [part, bars] : section.lines) {
    if (length % bars.size() == 0) continue;
    bars.back().back().line.Fail("the " + std::to_string(bars.size()) + " bars of '" + part +
                                 "' do not fit into " + std::to_string(length));
  }
}

}  // namespace

void Songbook::Read(const std::string& file, std::istream& text) {
  draw::Source source(file, text);
  while (!source.AtEnd()) {
    Line head = source.TakeLine();
    if (head.AtEnd()) continue;
    if (head.Indented()) head.Fail("this line belongs to nothing");
    ReadBlock(head, source.TakeIndented());
  }
}

// The lines come by value, so that an effect can take them over; sections and songs only read
// them.
void Songbook::ReadBlock(Line& head, std::vector<Line> lines) {
  if (head.TakeIf("instrument")) return ReadInstrument(head);
  if (head.TakeIf("part")) return ReadPart(head);
  if (head.TakeIf("section")) return ReadSection(head, lines);
  if (head.TakeIf("intro")) return ReadSong(head, Kind::Intro, lines);
  if (head.TakeIf("loop")) return ReadSong(head, Kind::Loop, lines);
  if (head.TakeIf("jingle")) return ReadSong(head, Kind::Jingle, lines);
  if (head.TakeIf("effect")) return ReadEffect(head, std::move(lines));
  head.Fail("'" + head.Peek() + "' begins nothing");
}

void Songbook::ReadInstrument(Line& head) {
  Instrument& instrument = instruments_[head.Take("a name")];
  // Must be known before the number is read: for a drum that is the key, otherwise the program.
  instrument.drum = head.TakeIf("drum");
  (instrument.drum ? instrument.key : instrument.program) = head.TakeNumber("its number");
  while (!head.AtEnd()) {
    if (head.TakeIf("key")) {
      instrument.key = TakeKey(head);
    } else if (head.TakeIf("level")) {
      instrument.level = head.TakeNumber("the level");
    } else if (head.TakeIf("early")) {
      instrument.early = head.TakeNumber("the time");
    } else if (head.TakeIf("vibrato")) {
      instrument.vibrato = head.TakeNumber("the vibrato");
    } else {
      // Something is left on the line here, so this reports the unknown word.
      head.ExpectEnd();
    }
  }
}

void Songbook::ReadPart(Line& head) {
  Part part;
  part.name = head.Take("a name");
  const std::string name = head.Take("an instrument");
  const Instrument* instrument = FindInstrument(name);
  if (instrument == nullptr) head.Fail("there is no instrument '" + name + "'");
  // A copy: the part keeps the instrument as it is at this moment.
  part.instrument = *instrument;
  while (!head.AtEnd()) {
    if (head.TakeIf("low")) {
      part.low = TakeKey(head);
    } else if (head.TakeIf("level")) {
      part.level = head.TakeNumber("the level");
    } else if (head.TakeIf("right")) {
      part.right = head.TakeNumber("the place");
    } else if (head.TakeIf("left")) {
      // "left 30" is stored as -30.
      part.right = -head.TakeNumber("the place");
    } else {
      head.ExpectEnd();
    }
  }
  parts_.push_back(part);
}

void Songbook::ReadSection(Line& head, std::vector<Line>& lines) {
  const std::string name = head.Take("a name");
  Section section;
  // Takes over all bars of the other section; the lines below then replace them part by part.
  if (head.TakeIf("like")) section = GetSection(head.Take("a section"), head);
  head.ExpectEnd();
  std::set<std::string> begun;  // a part's second line goes on where its first ended
  for (Line& line : lines) {
    const std::string part = line.Take("a part");
    if (part != "chords" && std::ranges::find(parts_, part, &Part::name) == parts_.end()) {
      line.Fail("there is no part '" + part + "'");
    }
    // The bars are a copy made before the old ones are cleared, so a part may even copy itself,
    // such as "tune as tune up 12" after "like".
    const std::vector<Bar> bars = line.TakeIf("as") ? TakeCopy(line, section) : TakeBars(line);
    std::vector<Bar>& all = part == "chords" ? section.chords : section.lines[part];
    // Only the first line of a part clears what "like" brought; clearing at each line would lose
    // those before it.
    if (begun.insert(part).second) all.clear();
    all.insert(all.end(), bars.begin(), bars.end());
  }
  if (section.chords.empty()) head.Fail("a section needs chords");
  CheckLengths(section);
  // An existing section is left as it was, and the new one is refused.
  if (!sections_.try_emplace(name, std::move(section)).second) {
    head.Fail("this section exists already");
  }
}

void Songbook::ReadSong(Line& head, Kind kind, std::vector<Line>& lines) {
  // Braces are evaluated from left to right, so the head is copied before the name is taken from
  // it.
  Song song{head, head.Take("a name"), kind};
  while (!head.AtEnd()) {
    if (head.TakeIf("tempo")) {
      song.tempo = head.TakeNumber("the tempo");
    } else if (head.TakeIf("swing")) {
      song.swing = head.TakeNumber("the swing");
    } else if (head.TakeIf("level")) {
      song.level = head.TakeNumber("the level");
    } else {
      head.ExpectEnd();
    }
  }
  // Catches a tempo that was never given as well as a bad one; bar lengths are found by dividing
  // by it.
  if (song.tempo <= 0) head.Fail("the tempo is missing");
  for (Line& line : lines) {
    while (!line.AtEnd()) {
      song.order.push_back(line.Take("a section"));
      // Called for its check alone. The song keeps names, not sections.
      GetSection(song.order.back(), line);
    }
  }
  if (song.order.empty()) head.Fail("'" + song.name + "' has no sections");
  songs_.push_back(std::move(song));
}

void Songbook::ReadEffect(Line& head, std::vector<Line> lines) {
  // The order matters: name and length are taken from the head in turn. The steps are stored
  // unread, for AddLayer.
  Effect effect{head, head.Take("a name"), head.TakeNumber("the length"), 0, std::move(lines)};
  if (effect.length <= 0) head.Fail("an effect lasts some milliseconds");
  if (head.TakeIf("level")) effect.level = head.TakeNumber("the level");
  head.ExpectEnd();
  effects_.push_back(std::move(effect));
}

// Gives null for an unknown name, so that the caller words the error. The pointer leads into the
// map and stays valid when others are added.
const Instrument* Songbook::FindInstrument(const std::string& name) const {
  const auto found = instruments_.find(name);
  return found == instruments_.end() ? nullptr : &found->second;
}

// The asker is the line that an error is reported at; it plays no part in the search.
const Section& Songbook::GetSection(const std::string& name, const Line& asker) const {
  const auto found = sections_.find(name);
  if (found == sections_.end()) asker.Fail("there is no section '" + name + "'");
  return found->second;
}

}  // namespace brothwick::compose
