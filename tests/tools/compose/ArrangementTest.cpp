/*
 * Feeds small scores through Songbook and Arrange and compares the notes that come out, or the
 * message of the mistake. Play wraps a section into a complete score with a fixed band and one
 * looping song, then writes each voice as a line of key@start-end. Both tests are tables of cases
 * run through it, so a new rule of the notation usually needs just one more row.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "tools/compose/Arrangement.h"

namespace brothwick::compose {
namespace {

const std::string kBand =
    "instrument flute 73\n"
    "instrument block drum 76\n"
    "part tune flute low c4\n"
    "part second flute\n"
    "part wood block\n";

// What is played at 60 beats a minute: the keys of each part with their first and last second.
std::string Play(const std::string& section, const std::string& options = "") {
  Songbook book;
  std::istringstream text(kBand + "section A\n" + section + "\nloop it tempo 60 " + options +
                          "\n  A\n");
  book.Read("test.score", text);
  std::ostringstream played;
  // Parts that play nothing get no voice, which is why most expectations name only one of the
  // three parts.
  for (const Arrangement::Voice& voice : Arrange(book, book.Songs()[0]).voices) {
    played << voice.part.name << ':';
    for (const Note& note : voice.notes) {
      played << ' ' << note.key << '@' << note.start << '-' << note.end;
    }
    played << '\n';
  }
  return played.str();
}

TEST(Arrangement, ReadsBars) {
  const struct {
    const char* what;
    std::string section, options, expected;
  } kCases[] = {
      {"signs share the bar", " chords C\n tune c4 d4 eb4 -", "", "tune: 60@0-1 62@1-2 63@2-3\n"},
      {"a dot holds, over bars too", " chords C | C\n tune c4 - . - | - d4 . . ", "",
       "tune: 60@0-1 62@5-8\n"},
      {"short lines repeat", " chords C | C\n wood x -", "", "wood: 76@0-2 76@4-6\n"},
      {"digits follow the chords", " chords C Am\n tune 5 1 5 1", "",
       "tune: 67@0-1 60@1-2 64@2-3 69@3-4\n"},
      {"a chord is strummed", " chords C\n tune 53", "", "tune: 64@0-4 67@0.01-4\n"},
      {"another part, lower", " chords C\n tune c5\n second as tune up -12", "",
       "tune: 72@0-4\nsecond: 60@0-4\n"},
      {"a line goes on", " chords C\n chords C\n tune c4\n tune d4", "", "tune: 60@0-4 62@4-8\n"},
      {"half beats swing", " chords C\n wood x x - - - - - -", "swing 60",
       "wood: 76@0-0.6 76@0.6-1\n"},
      {"a short rub is a grace note", " chords C\n tune c4 - - - - - - - - -\n second c#4", "",
       "tune: 60@0-0.4\nsecond: 61@0-4\n"},
  };
  // At this tempo a beat is a second and a bar of four beats lasts 4, shared evenly by its signs:
  // two signs last 2 seconds each, ten last 0.4. In the strummed case the tones start 0.01 apart,
  // the lowest first.
  for (const auto& test : kCases) {
    EXPECT_EQ(Play(test.section, test.options), test.expected) << test.what;
  }
}

TEST(Arrangement, NamesMistakes) {
  const struct {
    std::string section, message;
  } kCases[] = {
      {" chords C\n flute c4", "test.score:8:2: there is no part 'flute'"},
      {" chords C\n tune c4 || d4",
       "test.score:8:10: '||' is neither a note nor tones of this chord"},
      {" chords C | C | C\n tune c4 | d4", "the 2 bars of 'tune' do not fit into 3"},
      {" chords H\n tune 1", "'H' is no chord"},
      {" chords C\n tune c4\n second c#5", "in bar 1 of 'it' key 73 rubs against 60"},
  };
  for (const auto& test : kCases) {
    try {
      Play(test.section);
      ADD_FAILURE() << "not refused: " << test.message;
    } catch (const draw::SourceError& mistake) {
      // Only a part of the message is compared, as some cases leave out the place in front of it.
      EXPECT_NE(std::string(mistake.what()).find(test.message), std::string::npos)
          << mistake.what();
    }
  }
}

}  // namespace
}  // namespace brothwick::compose
