/*
 * Gathers the placing words of a step, then lays a drawing by them. Take must have read the words
 * before Lay is called; Lay keeps its own order whatever theirs was: turn, double, put on a plane,
 * centre, shift, and mark pixel by pixel. Distances add up, while of several planes or modes the
 * last one counts.
 */
#include "tools/draw/Placement.h"

#include "tools/draw/Ground.h"

namespace brothwick::draw {

bool Placement::Take(Line& step) {
  if (step.TakeIf("at")) {
    at_ = at_ + step.TakePoint("the place");
  } else if (step.TakeIf("on")) {
    at_ = at_ + OnScreen(step.TakePoint("the place on the ground"));
  } else if (step.TakeIf("moved")) {
    const Point way = step.TakePoint("the way on the ground");
    // A step along either ground axis goes one pixel sideways and half a pixel down, so 4,2 moves
    // the drawing by 2,3. The halves are summed before dividing, and an odd sum loses its half
    // towards zero.
    at_ = at_ + Point{way.X - way.Y, (way.X + way.Y) / 2};
  } else if (step.TakeIf("lying")) {
    Stand(Plane::Ground, step);
  } else if (step.TakeIf("left-wall")) {
    Stand(Plane::LeftWall, step);
  } else if (step.TakeIf("right-wall")) {
    Stand(Plane::RightWall, step);
  } else if (step.TakeIf("leaning")) {
    slope_ = Slope::Leaning;
  } else if (step.TakeIf("up")) {
    at_.Y -= step.TakeNumber("the height");
  } else if (step.TakeIf("mirrored")) {
    mirrored_ = true;
  } else if (step.TakeIf("upside-down")) {
    upsideDown_ = true;
  } else if (step.TakeIf("doubled")) {
    doubled_ = true;
  } else if (step.TakeIf("shaded")) {
    shaded_ = true;
  } else if (step.TakeIf("centred")) {
    centred_ = true;
  } else if (step.TakeIf("behind")) {
    mode_ = Mode::Behind;
  } else if (step.TakeIf("inside")) {
    mode_ = Mode::Inside;
  } else if (step.TakeIf("cut")) {
    mode_ = Mode::Cut;
  } else if (step.TakeIf("compared")) {
    mode_ = Mode::Compared;
  } else if (step.TakeIf("times")) {
    times_ = step.TakeNumber("how often");
    if (!step.TakeIf("by")) step.Fail("'by' and the way to the next are missing");
    by_ = step.TakePoint("the way to the next");
  } else {
    return false;
  }
  return true;
}

void Placement::Stand(Plane plane, Line& step) {
  plane_ = plane;
  ground_ = step.TakePoint("the place on the ground");
}

void Placement::Lay(const Picture& drawing, Picture& canvas) const {
  const Picture placed = OnPlane(Turned(drawing));
  // Measured after turning and projecting, as both change the bounds. With a left edge of -2 and a
  // width of 8 the middle is 2, so the columns run from -4 to 3 around the place. The height is
  // not centred.
  const Point middle{centred_ ? placed.Bounds().X + placed.Bounds().Width / 2 : 0, 0};
  for (int i = 0; i < times_; i++) {
    const Point corner = at_ - middle + by_ * Point{i, i};
    Rect room = placed.Bounds();
    room.X += corner.X;
    room.Y += corner.Y;
    // The whole drawing gets room here, clear margins included. The other modes change what is
    // already painted and leave the bounds alone.
    if (mode_ == Mode::Over || mode_ == Mode::Behind) canvas.KeepFree(room);
    placed.ForEach([&](Point p, Colour colour) { Mark(corner + p, colour, canvas); });
  }
  // What is left are the canvas pixels that differ from the drawing, so the bounds shrink to the
  // difference.
  if (mode_ == Mode::Compared) canvas = canvas.Trimmed();
}

Picture Placement::Turned(const Picture& drawing) const {
  if (!mirrored_ && !upsideDown_) return doubled_ ? drawing.Enlarged(2) : drawing;
  Picture turned;
  drawing.ForEach([&](Point p, Colour colour) {
    // Column 0 is the axis and stays in place. Doubling comes after this, so column 0 fills 0 and
    // 1 even when mirrored; doubled first, it would fill 0 and -1.
    if (mirrored_) p.X = -p.X;
    if (upsideDown_) p.Y = -p.Y;
    turned.Set(p, colour);
  });
  return doubled_ ? turned.Enlarged(2) : turned;
}

Picture Placement::OnPlane(const Picture& drawing) const {
  switch (plane_) {
    case Plane::Screen: break;
    case Plane::Ground: return LaidFlat(drawing, ground_);
    case Plane::LeftWall: return OnLeftWall(drawing, ground_, slope_);
    case Plane::RightWall: return OnRightWall(drawing, ground_, slope_);
  }
  return drawing;
}

void Placement::Mark(Point p, Colour colour, Picture& canvas) const {
  const bool painted = canvas.At(p) != kClear;
  switch (mode_) {
    case Mode::Over: canvas.Mix(p, colour); break;
    case Mode::Behind:
      if (!painted) canvas.Set(p, colour);
      break;
    case Mode::Inside:
      if (painted) canvas.Mix(p, colour);
      break;
    // Any pixel of the drawing erases fully here, even a half clear one.
    case Mode::Cut: canvas.Set(p, kClear); break;
    case Mode::Compared:
      if (canvas.At(p) == colour) canvas.Set(p, kClear);
      break;
  }
}

}  // namespace brothwick::draw
