#pragma once

#include "framework/io/Seb.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Font;
class Graphics;
class ResourceManager;

// What speech balloons are put together from. All of them hang over the origin, where the tip of
// the tail is.

// The line of text, given in Japanese and translated here, perhaps with mark-up.
class BalloonText {
 public:
  static constexpr int kSize = 9;  // of its font

  BalloonText(const Font& font, StringView text);

  // The corners of the frame cover the ends of the text: this much lies between them, and that much
  // on each of them. An even width keeps the tail in the middle.
  int GetInnerWidth() const { return innerWidth_; }
  float GetOverhang() const { return static_cast<float>(width_ - innerWidth_) / 2; }

  void Draw(Graphics& g, float x, float y, int color) const;
  void DrawShadow(Graphics& g, float x, float y, int color) const;

 private:
  String text_;
  int width_, innerWidth_;
};

// The frame, out of the framework's own sheet. Without an application there is none: it has no size
// and draws nothing.
class BalloonFrame {
 public:
  static constexpr int kTextTop = 4;  // below the frame's top

  BalloonFrame();

  // The corners alone are high enough for the text.
  Rect PlaceAround(Size content) const;
  Rect GetInside(const Rect& frame) const;  // between the corners

  void Draw(Graphics& g, const Rect& frame) const;
  void DrawTail(Graphics& g) const;

 private:
  enum Part { TopLeft, Top, TopRight, Left, Middle, Right, BottomLeft, Bottom, BottomRight, Tail };
  Sprite GetPart(Part part) const;
  void Tile(Graphics& g, Part part, const Rect& area) const;

  Ptr<const ResourceManager> pack_;
  Sprite topLeft_, bottomRight_;
};

}  // namespace brothwick
