#pragma once

#include <array>
#include <vector>

#include "game/data/SoupParams.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class SoupPot;

// The pot on its stove as it looks: how high the soup stands, its colour, what bobs in it, bubbles
// and steam. All this is beauty, and what the soup tastes of knows nothing about it.
class BoilingPot {
 public:
  static constexpr Size kSize{116, 143};  // with the kitchen behind it

  // What was added last belongs to the picture from when it has sunk in.
  void Splash(int place);
  void Join();
  void Step(const SoupPot& pot);
  void Draw(Graphics& g, const SoupPot& pot, int frame) const;

  static Point GetPlace(int place);  // of a material

 private:
  struct Float {  // a material's way up and down
    int angle = 0, speed = 4, height = 3;
  };
  struct Bubble {
    Point place;  // from the middle of the soup
    int delay, size, slowness;
    int frame = 0;
  };
  struct Steam {
    Point place;
    int life, rise;
    int frame = 0;
  };
  struct Drop {
    int place;
    int frame = 0;
  };

  void StepColor(const std::array<int, COLOR_END>& color);
  void StepSurface();
  void DrawSoup(Graphics& g, const SoupPot& pot) const;
  void DrawMaterials(Graphics& g, const SoupPot& pot, int frame) const;
  static void DrawBoils(Graphics& g, const SoupPot& pot, int frame);

  std::vector<Float> floats_;
  std::vector<Bubble> bubbles_;
  std::vector<Steam> steam_;
  std::vector<Drop> splashes_;
  int depth_ = 80;                               // of the surface below a full pot's, in quarters
  std::array<int, COLOR_END> from_{}, color_{};  // it changes from one to the other
  int colorFrame_ = 0;
  int bubbleWait_ = 0, steamWait_ = 0;
};

}  // namespace brothwick
