#pragma once

#include "framework/render/Graphics.h"
#include "runtime/math/Rect.h"

// Further figures, with the colour and the state of the graphics that they are drawn with.
namespace brothwick::Shapes {

void FillRectPoint(Graphics& g, float left, float top, float right, float bottom);
void DrawRectPoint(Graphics& g, float left, float top, float right, float bottom);
void ClearRect(Graphics& g, float x, float y, float width, float height);  // to the canvas's colour
void FillRoundRect(Graphics& g, float x, float y, float width, float height, float radius);
void FillTriangle(Graphics& g, float x1, float y1, float x2, float y2, float x3, float y3);

// Parts of the ellipse in the rectangle. Angles start on the right and go up.
void DrawArc(Graphics& g, float x, float y, float width, float height, float startAngle,
             float arcAngle, float lineWidth);
void DrawArc2(Graphics& g, float x, float y, float width, float height, float startAngle,
              float arcAngle);  // a unit narrower and lower
void FillArc(Graphics& g, float x, float y, float width, float height, float startAngle,
             float arcAngle);

// What the angles cut out of a picture, or of a part of it.
void DrawImageArc(Graphics& g, Ptr<Image> image, float x, float y, float startAngle,
                  float arcAngle);
void DrawImageArc(Graphics& g, Ptr<Image> image, float x, float y, const Rect& part,
                  float startAngle, float arcAngle);
// A part that may be larger than the picture, which then repeats.
void DrawImageRepeat(Graphics& g, Ptr<Image> image, float x, float y, const Rect& part);

}  // namespace brothwick::Shapes
