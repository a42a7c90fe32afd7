#include "tools/draw/Shapes.h"

#include <cmath>
#include <map>
#include <numbers>
#include <optional>
#include <vector>

#include "tools/draw/Ground.h"
#include "tools/draw/Placement.h"

namespace brothwick::draw {
namespace {

constexpr Point kNeighbours[] = {{0, -1}, {-1, 0}, {1, 0}, {0, 1}};

void FillRect(const Rect& area, Colour colour, Picture& canvas) {
  canvas.KeepFree(area);
  for (int y = area.Top(); y < area.Bottom(); y++) {
    for (int x = area.Left(); x < area.Right(); x++) canvas.Mix({x, y}, colour);
  }
}

Rect TakeArea(Line& step) {
  const Point corner = step.TakePoint("the corner");
  const Size size = step.TakeSize("the size");
  return {corner.X, corner.Y, size.Width, size.Height};
}

// outline [COLOUR]: one pixel round everything drawn so far.
void Outline(Line& step, const Scope& scope, Picture& canvas) {
  const Colour colour = scope.ColourOf(step.AtEnd() ? "ink" : step.Take("the colour"), step);
  const Picture inner = canvas;
  inner.ForEach([&](Point p, Colour) {
    for (const Point side : kNeighbours) {
      if (inner.At(p + side) == kClear) canvas.Set(p + side, colour);
    }
  });
}

// Reads the placement at a step's end and lays there what the paint makes of the colour.
template <class Paint>
void Place(const std::string& colour, Line& step, const Scope& scope, Picture& canvas,
           Paint paint) {
  Placement placement;
  while (placement.Take(step)) {
  }
  Picture patch;
  paint(scope.ColourOf(placement.IsShaded() ? colour + "-1" : colour, step), patch);
  placement.Lay(patch, canvas);
}

// fill COLOUR X,Y WxH, placed as any drawing
void Fill(Line& step, const Scope& scope, Picture& canvas) {
  const std::string name = step.Take("the colour");
  const Rect area = TakeArea(step);
  Place(name, step, scope, canvas,
        [&](Colour colour, Picture& patch) { FillRect(area, colour, patch); });
}

// room X,Y WxH: the picture is at least as large as this.
void Room(Line& step, const Scope&, Picture& canvas) { canvas.KeepFree(TakeArea(step)); }

// crop X,Y WxH: what lies beyond is lost.
void Crop(Line& step, const Scope&, Picture& canvas) { canvas = canvas.Cut(TakeArea(step)); }

// shorten Y N: takes N rows out from Y on; what is above comes down.
void Shorten(Line& step, const Scope&, Picture& canvas) {
  const int top = step.TakeNumber("the first row");
  const int rows = step.TakeNumber("how many rows");
  Picture shorter;
  canvas.ForEach([&](Point p, Colour colour) {
    if (p.Y < top) shorter.Set(p + Point{0, rows}, colour);
    if (p.Y >= top + rows) shorter.Set(p, colour);
  });
  canvas = shorter;
}

// snow N: what lies on everything in winter, N deep and with a ragged rim.
void Snow(Line& step, const Scope& scope, Picture& canvas) {
  const int depth = step.TakeNumber("how deep it lies");
  if (!scope.Is("season", "winter")) return;
  const Colour snow = scope.ColourOf("paper4", step), rim = scope.ColourOf("blue5", step);
  const Picture bare = canvas;
  bare.ForEach([&](Point p, Colour) {
    if (bare.At(p - Point{0, 1}) != kClear) return;
    const int ragged = depth > 2 ? (p.X & 7) % 3 : 0;
    for (int y = 0; y < depth + ragged && bare.At(p + Point{0, y}) != kClear; y++) {
      canvas.Set(p + Point{0, y}, y + 1 == depth + ragged ? rim : snow);
    }
  });
}

// tint RED GREEN BLUE: the light of an hour, from 0 to 255 each; the game lays it over all that is
// outdoors.
void Tint(Line& step, const Scope&, Picture& canvas) {
  int light[3];
  for (int& part : light) part = step.TakeNumber("how much light is left");
  const Picture lit = canvas;
  lit.ForEach([&](Point p, Colour colour) {
    Colour dimmed = colour & 0xFF000000;
    for (const int i : {0, 1, 2}) {
      const int shift = 16 - 8 * i;
      dimmed |= (colour >> shift & 255) * light[i] / 255 << shift;
    }
    canvas.Set(p, dimmed);
  });
}

// fade ALPHA: all that is drawn so far lets through what lies below; 255 hides it.
void Fade(Line& step, const Scope&, Picture& canvas) {
  const uint32_t alpha = step.TakeNumber("how much it covers");
  const Picture solid = canvas;
  solid.ForEach([&](Point p, Colour colour) {
    canvas.Set(p, (colour & 0xFFFFFF) | (colour >> 24) * alpha / 255 << 24);
  });
}

// Visits the pixels of an ellipse, counted from its corner.
template <class Visit>
void ForEachRound(const Size& size, Visit visit) {
  const int64_t radius = static_cast<int64_t>(size.Width) * size.Height;
  for (int y = 0; y < size.Height; y++) {
    for (int x = 0; x < size.Width; x++) {
      const int64_t across = static_cast<int64_t>(2 * x + 1 - size.Width) * size.Height;
      const int64_t down = static_cast<int64_t>(2 * y + 1 - size.Height) * size.Width;
      if (across * across + down * down <= radius * radius) visit(Point{x, y});
    }
  }
}

// disc COLOUR X,Y WxH, placed as any drawing
void Disc(Line& step, const Scope& scope, Picture& canvas) {
  const std::string name = step.Take("the colour");
  const Rect area = TakeArea(step);
  Place(name, step, scope, canvas, [&](Colour colour, Picture& patch) {
    patch.KeepFree(area);
    ForEachRound({area.Width, area.Height}, [&](Point p) {
      patch.Set(p + Point{area.X, area.Y}, colour);
    });
  });
}

// rays COLOUR X,Y WxH from X,Y number N, placed as any drawing: light that spreads from a point,
// with as much dark between.
void Rays(Line& step, const Scope& scope, Picture& canvas) {
  const std::string name = step.Take("the colour");
  const Rect area = TakeArea(step);
  if (!step.TakeIf("from")) step.Fail("where the rays come 'from' is missing");
  const Point source = step.TakePoint("the source");
  if (!step.TakeIf("number")) step.Fail("the 'number' of the rays is missing");
  const int number = step.TakeNumber("how many rays");
  Place(name, step, scope, canvas, [&](Colour colour, Picture& patch) {
    patch.KeepFree(area);
    for (int y = area.Top(); y < area.Bottom(); y++) {
      for (int x = area.Left(); x < area.Right(); x++) {
        const double turn = std::atan2(y + 0.5 - source.Y, x + 0.5 - source.X) / std::numbers::pi;
        if (static_cast<int>((turn + 1) * number) % 2 == 0) patch.Set({x, y}, colour);
      }
    }
  });
}

// star COLOUR X,Y WxH points N, placed as any drawing: one point looks up, the dents reach half way
// to the middle.
void Star(Line& step, const Scope& scope, Picture& canvas) {
  const std::string name = step.Take("the colour");
  const Rect area = TakeArea(step);
  if (!step.TakeIf("points")) step.Fail("how many 'points' the star has is missing");
  const int points = step.TakeNumber("the number of points");
  Place(name, step, scope, canvas, [&](Colour colour, Picture& patch) {
    patch.KeepFree(area);
    ForEachRound({area.Width, area.Height}, [&](Point p) {
      const double x = (2 * p.X + 1.0) / area.Width - 1, y = (2 * p.Y + 1.0) / area.Height - 1;
      const double turn = std::atan2(x, y) / std::numbers::pi + 1;  // 0 at the top, 2 all round
      const double beside = std::abs(std::remainder(turn * points, 2.0));  // 1 in the dent
      if (std::hypot(x, y) <= 1 - beside / 2) patch.Set(p + Point{area.X, area.Y}, colour);
    });
  });
}

// Noodles lie in folds, one over the other: bands of arcs, measured in widths of the helping.
struct Fold {
  double x, y;  // the middle of the arcs, from that of the helping
  double inner, outer;
};
constexpr Fold kFolds[] = {
    {-0.16, 0.34, 0.02, 0.42}, {0.24, 0.30, 0.02, 0.36},  {0.10, -0.40, 0.06, 0.52},
    {-0.44, -0.14, 0.0, 0.34}, {0.52, -0.06, 0.00, 0.40},
};

// How deep a point lies in the fold that covers it, across the waving strands; none between folds.
std::optional<int> DepthInFold(Point p, const Size& size, int wave) {
  constexpr double kWaveLength = 11;
  for (const Fold& fold : kFolds) {
    const double x = p.X + 0.5 - size.Width * (0.5 + fold.x);
    const double y = p.Y + 0.5 - size.Height * 0.5 - size.Width * fold.y;
    const double inner = fold.inner * size.Width, outer = fold.outer * size.Width;
    const double depth = std::hypot(x, y) - inner;
    if (depth < 0 || depth >= outer - inner) continue;
    if (depth + 1 >= outer - inner) return {};  // its edge
    const double along = std::atan2(y, x) * (inner + outer) / 2;
    const double crest = (1 + std::sin(along * 2 * std::numbers::pi / kWaveLength)) * wave / 2;
    return static_cast<int>(depth + crest);
  }
  return {};
}

// strands COLOUR X,Y WxH thick N wave N: a round helping of noodles.
void Strands(Line& step, const Scope& scope, Picture& canvas) {
  const std::string name = step.Take("the colour");
  const Colour light = scope.ColourOf(name, step), dark = scope.ColourOf(name + "-1", step),
               gap = scope.ColourOf(name + "-2", step);
  const Rect area = TakeArea(step);
  if (!step.TakeIf("thick")) step.Fail("how 'thick' a noodle is is missing");
  const int thick = step.TakeNumber("the thickness");
  if (!step.TakeIf("wave")) step.Fail("how high a 'wave' is is missing");
  const int wave = step.TakeNumber("the height of a wave");

  // Across a noodle: the seam, a dark edge, the rest. A thin one has room for a faint seam only.
  std::vector<Colour> across(thick + 1, light);
  across[0] = thick == 1 ? dark : gap;
  if (thick > 1) across[1] = dark;
  const Size size{area.Width, area.Height};
  ForEachRound(size, [&](Point p) {
    const std::optional<int> depth = DepthInFold(p, size, wave);
    canvas.Set(p + Point{area.X, area.Y}, depth ? across[*depth % across.size()] : gap);
  });
}

// boards COLOUR X,Y WxH: upright boards with seams, a little grain and a darker foot.
void Boards(Line& step, const Scope& scope, Picture& canvas) {
  constexpr int kBoard = 6;
  const std::string name = step.Take("the colour");
  const Colour wood = scope.ColourOf(name, step), dark = scope.ColourOf(name + "-1", step);
  const Rect area = TakeArea(step);
  FillRect(area, wood, canvas);
  for (int x = 0; x < area.Width; x += kBoard) {
    FillRect({area.X + x, area.Y, 1, area.Height}, dark, canvas);
    const int grain = 3 + x / kBoard * 7 % 11;  // a stroke at another height on every board
    if (grain + 4 < area.Height && x + 3 < area.Width) {
      FillRect({area.X + x + 3, area.Y + grain, 1, 2 + x / kBoard % 2}, dark, canvas);
    }
  }
  FillRect({area.X, area.Bottom() - 1, area.Width, 1}, dark, canvas);
}

// box COLOUR U,V WxD high H [up H]: stands on the ground; the colour is that of its top.
void Box(Line& step, const Scope& scope, Picture& canvas) {
  const std::string name = step.Take("the colour");
  const Point far = step.TakePoint("the far corner");
  const Size ground = step.TakeSize("the ground");
  if (!step.TakeIf("high")) step.Fail("how 'high' the box is is missing");
  const int height = step.TakeNumber("the height");
  const int up = step.TakeIf("up") ? step.TakeNumber("the height below") : 0;

  const auto lay = [&](const Picture& face, int raised) {
    face.ForEach([&](Point p, Colour colour) { canvas.Mix(p - Point{0, raised}, colour); });
  };
  const auto face = [&](const std::string& colour, int width, int depth) {
    Picture flat;
    FillRect({0, 0, width, depth}, scope.ColourOf(colour, step), flat);
    return flat;
  };
  const Point left{far.X, far.Y + ground.Height}, right{far.X + ground.Width, left.Y};
  lay(LaidFlat(face(name, ground.Width, ground.Height), far), up + height);
  if (height == 0) return;
  lay(OnLeftWall(face(name + "-1", ground.Width, height), left, Slope::Upright), up);
  lay(OnRightWall(face(name + "-2", ground.Height, height), right, Slope::Upright), up);
}

}  // namespace

Shape FindShape(const std::string& name) {
  static const std::map<std::string, Shape> kShapes{
      {"outline", Outline}, {"fill", Fill}, {"room", Room}, {"crop", Crop},
      {"shorten", Shorten}, {"snow", Snow}, {"disc", Disc}, {"strands", Strands},
      {"rays", Rays},       {"star", Star}, {"tint", Tint}, {"boards", Boards},
      {"box", Box},         {"fade", Fade},
  };
  const auto found = kShapes.find(name);
  return found == kShapes.end() ? nullptr : found->second;
}

}  // namespace brothwick::draw
