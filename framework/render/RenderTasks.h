#pragma once

#include "framework/text/Balloon.h"
#include "framework/text/Font.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

struct TextRenderTask {
  String text;  // translated
  float x, y;
  int anchor;
  int color;
  Font font;
};

struct BalloonRenderTask {
  Balloon balloon;
  float x, y;
};

// What was drawn into a surface but belongs over its picture: texts, which are sharp only at the
// resolution of the window, and speech balloons. Whoever draws the picture on the screen repeats
// them there.
struct RenderTasks {
  Vector<TextRenderTask> texts;
  Vector<BalloonRenderTask> balloons;
  Size covered;  // of the picture's upper left corner on the screen; balloons stay beside that

  void Clear() {
    texts.RemoveAllElements();
    balloons.RemoveAllElements();
  }
};

}  // namespace brothwick
