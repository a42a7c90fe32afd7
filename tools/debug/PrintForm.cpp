/*
 * Draws a few counters about speed, memory and drawing as small text on a dark ground.
 * PrintForm::Draw turns the window's pixels into units of the game, has GetRoom find a free
 * rectangle for the keypad's mode, and fills it from the left, line by line.
 */
#include "tools/debug/PrintForm.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/render/Graphics.h"
#include "framework/render/Texture.h"
#include "game/drawing/LibShapes.h"
#include "game/surface/GamePad.h"
#include "runtime/compat/JString.h"
#include "runtime/compat/JSystem.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

// Where no form and no key stands, in units of the game: below it, or beside it in a wide window.
// The full keypad has room at its right.
Rect GetRoom(Size window, int viewHeight) {
  constexpr Size kSoftKey{62, 36};
  constexpr int kColumnWidth = 56, kColumnHeight = 64, kStripHeight = 28;
  const int right = window.Width - kColumnWidth;
  const Rect strip{kSoftKey.Width, viewHeight + 1, window.Width - 2 * kSoftKey.Width, kStripHeight};
  switch (GamePad::GetInstance().GetMode()) {
    case GamePad::MODE_FULL:
      return {right, viewHeight + kSoftKey.Height, kColumnWidth, kColumnHeight};
    case GamePad::MODE_PLAIN: return strip;
    case GamePad::MODE_OVERLAP: break;
  }
  // Only the overlapping keypad comes this far. Without 62 units for a soft key on both sides of
  // the game, the counters go between the soft keys at the bottom; otherwise into a column above
  // the right one.
  if (window.Width < GameView::kWidth + 2 * kSoftKey.Width) {
    return {strip.X, window.Height - kStripHeight, strip.Width, kStripHeight};
  }
  return {right, window.Height - kSoftKey.Height - kColumnHeight, kColumnWidth, kColumnHeight};
}

}  // namespace

void PrintForm::Draw(Graphics& g) {
  if (!Config::SHOW_DEBUG) return;
  constexpr int kFont = 8, kLine = 9, kGap = 5;
  constexpr int kMegabyte = 1 << 20, kTile = 24 * 24;
  const std::pair<StringView, int64_t> counters[] = {
      {u"FPS", FormManagerBase::GetInstance()->GetFps()},
      {u"HEAP", JRuntime::FreeMemory() / kMegabyte},
      {u"icnt", Config::drawImageCount_},
      {u"imake", Texture::GetTotalArea() / kTile},
      {u"drw", Config::drawMSec_},
      {u"upd", Config::updateMSec_},
      {u"skip", Config::skipCount_},
  };
  const float scale = IApplication::GetCurrentApp()->GetScaleRatio();
  // The ratio counts in percent: 1080 pixels at 450 are 100 * 1080 / 450 = 240 units.
  const auto toUnits = [scale](int pixels) { return static_cast<int>(100 * pixels / scale); };
  const Canvas& canvas = Canvas::GetInstance();
  g.ResetRender();
  g.Scale(scale);
  const Rect room = GetRoom({toUnits(canvas.GetWidth()), toUnits(canvas.GetHeight())},
                            toUnits(GameView::GetInstance().GetHeight()));
  Lib::FillAlpha(g, 0x000000, room, 160, Lib::Veil::Needed);
  g.PushFont(kFont);
  int x = room.X + 2, y = room.Y + 1;
  for (const auto& [name, value] : counters) {
    const String text = String(name) + u" " + JString::ValueOf(value);
    const int width = g.StringWidth(text);
    // Only the width is checked. Seven lines just fill the column (1 + 7 * 9 = 64) and three the
    // strip (1 + 3 * 9 = 28), so more counters may need more room.
    if (x + width > room.Right()) {
      x = room.X + 2;
      y += kLine;
    }
    g.DrawString(text, x, y, Graphics::kTopLeft, Graphics::WHITE);
    x += width + kGap;
  }
  g.PopFont();
}

}  // namespace brothwick
