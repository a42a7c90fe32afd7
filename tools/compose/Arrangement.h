#pragma once

#include <vector>

#include "tools/compose/Songbook.h"

namespace brothwick::compose {

struct Note {
  double start, end;  // seconds
  int key;
  int force;  // of the stroke, up to 127
};

// A song as everybody plays it: the notes of each part at their times.
struct Arrangement {
  struct Voice {
    Part part;
    std::vector<Note> notes;
  };

  double length = 0;  // seconds
  std::vector<Voice> voices;
};

// Refuses notes that rub against each other: a half-tone apart, alone or with an octave between.
Arrangement Arrange(const Songbook& book, const Song& song);

}  // namespace brothwick::compose
