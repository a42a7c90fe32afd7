#pragma once

#include "tools/compose/Songbook.h"
#include "tools/compose/Sound.h"
#include "tools/compose/Synthesizer.h"

namespace brothwick::compose {

// Turns what a songbook says into finished sounds.
class Studio {
 public:
  explicit Studio(const Songbook& book);

  Sound Record(const Song& song);
  Sound Record(const Effect& effect);

 private:
  const Songbook& book_;
  Synthesizer synthesizer_;
};

}  // namespace brothwick::compose
