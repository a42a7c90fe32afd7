#pragma once

#include <functional>
#include <optional>

#include "framework/render/Matrix.h"
#include "framework/render/Rectangle.h"
#include "framework/text/Balloon.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class ResourceManager;

// A speech balloon with more than a text in it: a picture on either side, room that somebody else
// fills, letters of another size. It keeps within a clip, and gives way to masks.
struct DecoratedBalloon {
  struct Icon {
    Ptr<const ResourceManager> pack;
    int sheet = 0, frame = 0;
  };
  struct Space {
    int left = 0, right = 0, top = 0, bottom = 0;
  };
  // Draws into the spaces beside the text, whose top is at y.
  using Filler =
      std::function<void(Graphics&, float y, const RectangleF& left, const RectangleF& right)>;

  String text;
  int textColor = Balloon::COLOR_BLUE;
  float scale = 1;
  int fontSize = 9;
  bool hasTail = true;
  std::optional<int> shadowColor = Balloon::COLOR_SHADOW;  // none is without a shadow
  Space space;                                             // an icon makes its own
  Icon leftIcon, rightIcon;
  Filler filler;

  // Both lie where the balloon is drawn, and neither moves nor grows with it. A mask over one whole
  // side cuts that side off; any other one that touches the balloon hides it.
  std::optional<RectangleF> clip;
  Vector<RectangleF> masks;

  void Draw(Graphics& g, float x, float y) const;  // with the tip of the tail at (x, y)
};

// Balloons over the picture of a surface. In the surface their letters would be as coarse as its
// pixels, so they wait until the picture is on the screen.
class SurfaceBalloons {
 public:
  // Where `surface` would draw it, and within its clip.
  void Add(const Graphics& surface, DecoratedBalloon balloon, float x, float y);
  void AddMask(const RectangleF& pixels);  // before all balloons so far

  // Over that part of the picture, which has been drawn at that place.
  void Draw(Graphics& screen, const RectangleF& place, const RectangleF& part) const;

 private:
  struct Task {
    DecoratedBalloon balloon;
    Position tip;
  };
  Vector<Task> tasks_;
};

}  // namespace brothwick
