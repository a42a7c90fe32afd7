#include "tools/draw/Placement.h"

namespace brothwick::draw {

bool Placement::Take(Line& step) {
  if (step.TakeIf("at")) {
    at_ = step.TakePoint("the place");
  } else if (step.TakeIf("mirrored")) {
    mirrored_ = true;
  } else if (step.TakeIf("upside-down")) {
    upsideDown_ = true;
  } else if (step.TakeIf("doubled")) {
    doubled_ = true;
  } else if (step.TakeIf("sinking")) {
    sinking_ = 1;
  } else if (step.TakeIf("rising")) {
    sinking_ = -1;
  } else if (step.TakeIf("behind")) {
    mode_ = Mode::Behind;
  } else if (step.TakeIf("inside")) {
    mode_ = Mode::Inside;
  } else if (step.TakeIf("cut")) {
    mode_ = Mode::Cut;
  } else if (step.TakeIf("times")) {
    times_ = step.TakeNumber("how often");
    if (!step.TakeIf("by")) step.Fail("'by' and the way to the next are missing");
    by_ = step.TakePoint("the way to the next");
  } else {
    return false;
  }
  return true;
}

void Placement::Lay(const Picture& drawing, Picture& canvas) const {
  const Picture turned = Turned(drawing);
  for (int i = 0; i < times_; i++) {
    const Point corner = at_ + by_ * Point{i, i};
    Rect room = turned.Bounds();
    room.X += corner.X;
    room.Y += corner.Y;
    if (mode_ == Mode::Over || mode_ == Mode::Behind) canvas.KeepFree(room);
    turned.ForEach([&](Point p, Colour colour) { Mark(corner + p, colour, canvas); });
  }
}

Picture Placement::Turned(const Picture& drawing) const {
  if (!mirrored_ && !upsideDown_ && !doubled_ && sinking_ == 0) return drawing;
  Picture turned;
  const int size = doubled_ ? 2 : 1;
  drawing.ForEach([&](Point p, Colour colour) {
    if (mirrored_) p.X = -p.X;
    if (upsideDown_) p.Y = -p.Y;
    p.Y += sinking_ * (p.X >= 0 ? p.X / 2 : (p.X - 1) / 2);
    for (int i = 0; i < size * size; i++) {
      turned.Set({p.X * size + i % size, p.Y * size + i / size}, colour);
    }
  });
  return turned;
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
    case Mode::Cut: canvas.Set(p, kClear); break;
  }
}

}  // namespace brothwick::draw
