/*
 * Draws framed windows, boxes and a glow from thin fills, gradients and the sprites of the window
 * pack. Windows take a size and are centred first, while boxes take a finished rectangle. Corner
 * sprites go on after the straight edges and the filling, so that they cover the places where
 * these meet. Nothing is kept between calls, but a window may leave the origin of the graphics
 * object moved.
 */
#include "game/drawing/WindowToolbox.h"

#include <algorithm>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/surface/GameLook.h"
#include "game/surface/GameView.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Halves the spare room in whole units: a window 201 wide in a game 240 wide starts at 19. One
// larger than the game gets a negative start and hangs over on both sides.
Point Center(Size size, Point offset) {
  const GameView& view = GameView::GetInstance();
  return {offset.X + (view.GetGameWidth() - size.Width) / 2,
          offset.Y + (view.GetGameHeight() - size.Height) / 2};
}

// The size shrinks by twice the step, so 100 wide at 10, inset by 2, becomes 96 wide at 12. There
// is no lower limit: a small area can get a negative size.
Rect Inset(const Rect& area, int by) {
  return {area.X + by, area.Y + by, area.Width - 2 * by, area.Height - 2 * by};
}

// Frame 0 speaks for all four corners, so the other three frames need the same size to sit flush.
Size GetCornerSize(SebWindow corners) {
  const Sprite sprite = Lib::GetSprite(Lib::GetWindowPack().GetSeb(corners), 0);
  return {sprite.width, sprite.height};
}

// The frames must come in the order top left, top right, bottom left, bottom right.
void DrawCorners(Graphics& g, SebWindow corners, const Rect& area) {
  const Size size = GetCornerSize(corners);
  const int right = area.Right() - size.Width, bottom = area.Bottom() - size.Height;
  Lib::GetWindowPack().DrawSeb(g, area.X, area.Y, corners, 0);
  Lib::GetWindowPack().DrawSeb(g, right, area.Y, corners, 1);
  Lib::GetWindowPack().DrawSeb(g, area.X, bottom, corners, 2);
  Lib::GetWindowPack().DrawSeb(g, right, bottom, corners, 3);
}

// Two corners must fit side by side in both directions; exactly twice their size is enough.
// Otherwise the callers draw nothing at all and only the log tells of it.
bool HasRoom(const Rect& area, SebWindow corners, StringView name) {
  const Size size = GetCornerSize(corners);
  if (area.Width >= 2 * size.Width && area.Height >= 2 * size.Height) return true;
  Log::Info(String(name) + u" サイズが小さすぎます");
  return false;
}

// The picture of the window's back, side by side.
void DrawBack(Graphics& g, const Rect& area) {
  const auto sprite = Lib::GetWindowPack().GetSeb(RESWINDOW_SEB_WNDBACK).GetSprite(0, 0);
  if (!sprite || sprite->texId < 0) return;
  const Ref<Image> image = Lib::GetWindowPack().img[sprite->texId];
  // The width is the step of the loop below, which would never end with a step of zero.
  if (!image || image->GetWidth() <= 0) return;
  // The last piece is cut to what is left: 100 units with a picture 48 wide take 48, 48 and 4.
  // Downwards nothing repeats, so the picture has to be as high as the area.
  for (int done = 0; done < area.Width; done += image->GetWidth()) {
    g.DrawImage(image, area.X + done, area.Y, 0, 0, std::min(image->GetWidth(), area.Width - done),
                area.Height);
  }
}

}  // namespace

void WindowToolbox::DrawWindow(Graphics& g, Size size, Point offset, StringView title,
                               Origin origin) {
  // Returns before the origin is touched, so without a size it stays where it was even for
  // Origin::Window.
  if (size.Width <= 0 || size.Height <= 0) return;
  const Point corner = Center(size, offset);
  const Rect area{corner.X, corner.Y, size.Width, size.Height};
  Lib::Outline(g, 0xA68932, area);
  Lib::DrawWide(g, Lib::GetWindowPack(), RESWINDOW_SEB_WNDTITLE, area.X, area.Y, area.Width);
  g.DrawString(title, area.X + area.Width / 2, area.Y + 5, Graphics::ANCHOR_CENTER, 0xFFF6FFF2);
  const int bar = Lib::GetSprite(Lib::GetWindowPack().GetSeb(RESWINDOW_SEB_WNDTITLE), 0).height;
  // Starts below the title bar and spares the outline at the sides and the bottom: a window of 100
  // by 80 with a bar of 20 leaves 98 by 59.
  DrawBack(g, {area.X + 1, area.Y + bar, area.Width - 2, area.Height - bar - 1});
  // Must come last, as the coordinates above count from the old origin.
  if (origin == Origin::Window) g.SetOrigin(area.X, area.Y);
}

Rect WindowToolbox::DrawWindowBase(Graphics& g, Size size, Point offset, StringView title,
                                   Origin origin, int titleHeight) {
  if (size.Width <= 0 || size.Height <= 0) return {};
  const Point corner = Center(size, offset);
  DrawWindowBack(g, {corner.X, corner.Y, size.Width, size.Height});
  // Relative to the window's corner, hence the negative top. A window 200 wide with the default
  // height gives {8, -14, 184, 26}, so the lower 12 units of the plate overlap the window.
  const Rect plate{8, -titleHeight, size.Width - 16, 26};
  DrawSubBox(g, {corner.X + plate.X, corner.Y + plate.Y, plate.Width, plate.Height});
  if (!title.empty()) {
    g.DrawString(title, corner.X + size.Width / 2, corner.Y + plate.Y + 7, Graphics::ANCHOR_CENTER,
                 Graphics::WHITE);
  }
  if (origin == Origin::Window) g.SetOrigin(corner.X, corner.Y);
  return plate;
}

void WindowToolbox::DrawWindowBack(Graphics& g, const Rect& area) {
  Lib::Outline(g, 0x236065, area);
  Lib::Outline(g, 0x73D9E6, Inset(area, 1));
  const Rect inner = Inset(area, 2);
  g.PushImageClip(inner.X, inner.Y, inner.Width, inner.Height);
  // The tiles start at the outer edge, not the inner one, so the clip has to cut two units at each
  // side; without it they would paint over both outlines.
  DrawBack(g, {area.X, inner.Y, area.Width, inner.Height});
  g.PopImageClip();
}

// Matches the corner of a window drawn with the offset {0, top}, since both go through Center.
Point WindowToolbox::GetWindowOrigin(Size size, int top) { return Center(size, {0, top}); }

void WindowToolbox::DrawSubBox(Graphics& g, const Rect& area) {
  if (!HasRoom(area, RESWINDOW_SEB_BOX_CORNER, u"drawSubBox()")) return;
  constexpr int kEdge = 0xB3C9FB;
  // The edges stop two units short of each end and leave those places to the corner sprites.
  Lib::Fill(g, kEdge, {area.X, area.Y + 2, 1, area.Height - 4});
  Lib::Fill(g, kEdge, {area.Right() - 1, area.Y + 2, 1, area.Height - 4});
  Lib::Fill(g, kEdge, {area.X + 2, area.Y, area.Width - 4, 1});
  Lib::Fill(g, kEdge, {area.X + 2, area.Bottom() - 1, area.Width - 4, 1});
  Lib::Outline(g, 0x346EF4, Inset(area, 1));
  Lib::FillGradationRectV(g, Inset(area, 2), 0x5CA1E6, 0x0C4EE6, 2);
  DrawCorners(g, RESWINDOW_SEB_BOX_CORNER, area);
}

void WindowToolbox::DrawBox(Graphics& g, const Rect& area) {
  if (!HasRoom(area, RESWINDOW_SEB_WNDCORNER, u"drawBoxOrignal()")) return;
  constexpr int kEdge = 0xE5C7AE, kShadow = 0xDAA269;
  // Three units go to the frame: one edge at the near side, edge and shadow at the far one. In a
  // box 100 wide the edge lies on 0 and 98, the cream on 1 to 97 and the shadow on 99.
  const int width = area.Width - 3, height = area.Height - 3;
  Lib::Fill(g, 0xFDF7EB, {area.X + 1, area.Y + 1, width, height});
  Lib::Fill(g, kEdge, {area.X + 1, area.Y, width, 1});
  Lib::Fill(g, kEdge, {area.X + 1, area.Bottom() - 2, width, 1});
  Lib::Fill(g, kEdge, {area.X, area.Y + 1, 1, height});
  Lib::Fill(g, kEdge, {area.Right() - 2, area.Y + 1, 1, height});
  Lib::Fill(g, kShadow, {area.X + 1, area.Bottom() - 1, width + 1, 1});
  Lib::Fill(g, kShadow, {area.Right() - 1, area.Y + 1, 1, height + 1});
  DrawBoxCorner(g, area);
}

void WindowToolbox::DrawBlueBox(Graphics& g, const Rect& area) {
  Lib::Outline(g, 0x96D1F3, area);
  Lib::Outline(g, 0xDAF5F0, Inset(area, 1));
  Lib::Fill(g, 0xFFFFFF, Inset(area, 2));
  DrawBlueBoxCorner(g, area);
}

void WindowToolbox::DrawFoundationBox(Graphics& g, const Rect& area) {
  constexpr int kColors[] = {0x3799D5, 0xA2DFFF, 0xF7F2E8};
  constexpr int kCut = 5;
  // Each colour gets a wide and a tall outline, both short of the corners by kCut. Their inner
  // sides run right across the box.
  for (int i = 0; i < 3; i++) {
    Lib::Outline(g, kColors[i],
                 {area.X + kCut, area.Y + i, area.Width - 2 * kCut, area.Height - 2 * i});
    Lib::Outline(g, kColors[i],
                 {area.X + i, area.Y + kCut, area.Width - 2 * i, area.Height - 2 * kCut});
  }
  // Has to follow the loop, because it covers the outline sides that cross the inside.
  Lib::FillGradationRectV(g, Inset(area, 3), 0xB8E6FF, 0xF7F2E8, 1);
  DrawCorners(g, RESWINDOW_SEB_FOUNDATION_CORNER, area);
}

void WindowToolbox::DrawBoxCorner(Graphics& g, const Rect& area) {
  DrawCorners(g, RESWINDOW_SEB_WNDCORNER, area);
}

void WindowToolbox::DrawBlueBoxCorner(Graphics& g, const Rect& area) {
  DrawCorners(g, RESWINDOW_SEB_WNDCORNER_BLUE, area);
}

void WindowToolbox::DrawArcRect(Graphics& g, const Rect& area, int radius) {
  const auto [x, y, width, height] = area;
  // The lines lie on right and bottom themselves, one unit further than the last column and row of
  // a filled area. Each arc's box is twice the radius, so that its quarter ends where the lines
  // begin.
  const int right = area.Right(), bottom = area.Bottom(), size = 2 * radius;
  g.DrawLine(x, y + radius, x, bottom - radius, 1);
  g.DrawLine(right, y + radius, right, bottom - radius, 1);
  g.DrawLine(x + radius, y, right - radius, y, 1);
  g.DrawLine(x + radius, bottom, right - radius, bottom, 1);
  g.DrawArc(x, y, size, size, 90, 90, 1);
  g.DrawArc(x, bottom - size, size, size, 180, 90, 1);
  g.DrawArc(right - size, y, size, size, 0, 90, 1);
  g.DrawArc(right - size, bottom - size, size, size, 270, 90, 1);
}

void WindowToolbox::FillArcRect(Graphics& g, const Rect& area, int radius) {
  g.FillRoundRect(area.X, area.Y, area.Width, area.Height, radius);
}

void WindowToolbox::DrawFillArcRect(Graphics& g, const Rect& area, int radius, int fillColor,
                                    int lineColor) {
  Lib::SetGraphicsColor(g, fillColor);
  FillArcRect(g, Inset(area, 1), radius);
  Lib::SetGraphicsColor(g, lineColor);
  // One unit less each way keeps the far lines inside the area.
  DrawArcRect(g, {area.X, area.Y, area.Width - 1, area.Height - 1}, radius);
}

void WindowToolbox::Draw3DBox(Graphics& g, const Rect& area, const Bevel& colors) {
  const auto [x, y, width, height] = area;
  Lib::Outline(g, colors.outline, area);
  // Light above and left, dark below and right make the box look raised. The horizontal lines own
  // the corners, so the vertical ones start at y + 2 and are four units shorter than the box.
  Lib::Fill(g, colors.light, {x + 1, y + 1, width - 2, 1});
  Lib::Fill(g, colors.light, {x + 1, y + 2, 1, height - 4});
  Lib::Fill(g, colors.dark, {x + 1, y + height - 2, width - 2, 1});
  Lib::Fill(g, colors.dark, {x + width - 2, y + 2, 1, height - 4});
  Lib::Fill(g, colors.fill, Inset(area, 2));
}

void WindowToolbox::DrawLight(Graphics& g, int x, int y, int brightness, int radius) {
  if (!GameLook::GetInstance().CheckQuality()) return;
  struct Ring {
    int color, reach;
  };
  // The discs overlap and their colours add up, so the middle is brightest: all three at full
  // strength give 0xF45C40 over black. With a radius of 10 they are 80, 48 and 36 wide.
  constexpr Ring kRings[] = {{0x140C08, 30}, {0x642018, 14}, {0x7C3020, 8}};
  g.SetRenderMode(Graphics::OP_ADD, std::clamp(brightness, 0, 255), 255);
  for (const auto& [color, reach] : kRings) {
    const int size = 2 * (radius + reach);
    Lib::SetGraphicsColor(g, color);
    g.FillArc(x - size / 2, y - size / 2, size, size, 0, 360);
  }
  // Back to the default mode, or whatever is drawn next would be added as well.
  g.SetRenderMode();
}

}  // namespace brothwick
