#pragma once

#include "framework/io/ResourceManager.h"
#include "framework/render/Matrix.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

// A small picture that texts show in place of <pic=key>, scaled with the letters around it. The tag
// may go on with a frame ("∞" is an animation), its wait, x and y, which stand in for the picture's
// own.
struct Pictograph {
  static constexpr int kAnimated = -1;

  Ref<ResourceManager> pack;  // that the sheet and its pictures come from
  int sheet = 0;
  int frame = 0;  // or kAnimated
  int wait = 1;   // draws that each frame of an animation stays
  int x = 0, y = 0;
  int margin = 0;  // free space behind it; like the sheet, made for letters of 12 units
  Matrix transform;

  // The picture that the values of a tag ask for; none when nobody has added it.
  static std::optional<Pictograph> Find(const Vector<String>& values);

  int GetWidth(int fontHeight) const;
  void Draw(Graphics& g, float x, float y, int fontHeight, int draws) const;

  // Outlines and shadows draw a text several times, but its pictographs once.
  class Hidden {
   public:
    Hidden();
    ~Hidden();
    Hidden(const Hidden&) = delete;
    Hidden& operator=(const Hidden&) = delete;

   private:
    bool before_;
  };

  // For other editions: nothing in the program calls these.
  static void Add(StringView key, const Pictograph& pictograph);  // or replace
  static void Remove(StringView key);
};

}  // namespace brothwick
