#pragma once

#include <array>
#include <vector>

#include "tools/compose/Sound.h"

namespace brothwick::compose {

// The small wooden hall in which the band plays: it answers everything with a soft echo that fades
// within a second. Low notes are left out, or they would boom.
class Room {
 public:
  Room();

  // What comes back to the left and the right.
  std::array<float, 2> Answer(float sound);

 private:
  struct Wall {
    Samples way;  // what is on its way to the wall and back
    float keeps;  // of the sound, each time
    size_t next = 0;
    float echo = 0;
  };

  std::vector<Wall> walls_;
  float low_ = 0;
};

}  // namespace brothwick::compose
