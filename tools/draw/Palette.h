#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/draw/Line.h"
#include "tools/draw/Picture.h"

namespace brothwick::draw {

// A colour or a whole ramp by name: "wood3" is the third step of the ramp "wood", "wood-1" the ramp
// moved one step towards the dark.
struct Tone {
  explicit Tone(const std::string& text);
  std::string Text() const;

  std::string ramp;
  int step = 0;  // 0 where the whole ramp is meant
  int shift = 0;
};

// The colours, in ramps from dark to light.
class Palette {
 public:
  void AddRamp(Line line);  // "ramp wood #56302f #87492f …" or a mixture: "ramp maple red2 gold3 …"

  // Beyond the light end of a ramp lies its last colour again, below the dark end ink.
  Colour At(const Tone& tone, const Line& user) const;

  Colour Darker(Colour colour) const;  // the next in its ramp; the darkest stays

 private:
  Colour Parse(const std::string& word, const Line& line) const;

  std::map<std::string, std::vector<Colour>> ramps_;
  std::map<Colour, Colour> darker_;
};

}  // namespace brothwick::draw
