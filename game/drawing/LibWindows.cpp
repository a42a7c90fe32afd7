/*
 * Paints windows and the boxes inside them straight onto the given Graphics, keeping no state
 * between calls. Both window methods ask GetWindowOrigin for the upper left corner, paint from the
 * back to the front, and move the drawing origin at the very end if asked to. The boxes are put
 * together from fills one pixel wide, and the two with rounded corners lay corner sprites over
 * them last. Later fills cover earlier ones throughout, so the order of the calls is part of the
 * picture.
 */
#include "game/drawing/LibWindows.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Two corners must fit side by side and one above the other: with corners of 8 by 8, the area
// needs at least 16 by 16. Otherwise the name goes to the log and the caller draws nothing.
bool HasRoom(const Rect& area, SebWindow corners, StringView name) {
  const Sprite corner = Lib::GetSprite(corners, 0);
  if (area.Width >= 2 * corner.width && area.Height >= 2 * corner.height) return true;
  Log::Info(String(name) + u" サイズが小さすぎます");
  return false;
}

// The picture of the window's back, side by side.
void DrawBack(Graphics& g, const Rect& area) {
  const Sprite back = Lib::GetSprite(RESWINDOW_SEB_WNDBACK, 0);
  if (back.texId < 0) return;
  const Ref<Image> image = Lib::GetImage(RESWINDOW_SEB_WNDBACK, back);
  // An image without a width would never move the loop below forward.
  if (!image || image->GetWidth() <= 0) return;
  // The last piece is cut to what is left: an area 240 wide with an image of 100 gets pieces of
  // 100, 100 and 40.
  for (int done = 0; done < area.Width; done += image->GetWidth()) {
    g.DrawImage(image, area.X + done, area.Y, 0, 0, std::min(image->GetWidth(), area.Width - done),
                area.Height);
  }
}

void DrawWindowBack(Graphics& g, const Rect& area) {
  Lib::Outline(g, 0x236065, area);
  Lib::Outline(g, 0x73D9E6, Lib::Inset(area, 1));
  const Rect inner = Lib::Inset(area, 2);
  g.PushImageClip(inner.X, inner.Y, inner.Width, inner.Height);
  // The pattern starts at the window's outer edge, two pixels left of the clip, so the clip is
  // what keeps it from covering the two outlines.
  DrawBack(g, {area.X, inner.Y, area.Width, inner.Height});
  g.PopImageClip();
}

}  // namespace

void Lib::DrawWindow(Graphics& g, Size size, Point offset, StringView title, Origin origin) {
  if (size.Width <= 0 || size.Height <= 0) return;
  const Point corner = GetWindowOrigin(size, offset);
  const Rect area{corner.X, corner.Y, size.Width, size.Height};
  DrawWoodenRing(g, area);
  Outline(g, 0xA68932, area);
  DrawWide(g, area.X, area.Y, RESWINDOW_SEB_WNDTITLE, area.Width);
  g.PushFont(g.GetFont().Bold());
  DrawFitting(g, title, area.X + area.Width / 2, area.Y + 5, area.Width - 40,
              Graphics::ANCHOR_CENTER, 0xFFF6FFF2);
  g.PopFont();
  const int bar = GetSprite(RESWINDOW_SEB_WNDTITLE, 0).height;
  // Starts below the title bar and leaves one pixel at the sides and the bottom, where the outline
  // shows.
  DrawBack(g, {area.X + 1, area.Y + bar, area.Width - 2, area.Height - bar - 1});
  // This comes last, because everything above is placed in the coordinates that held on entry.
  if (origin == Origin::Window) g.SetOrigin(area.X, area.Y);
}

Rect Lib::DrawWindowBase(Graphics& g, Size size, Point offset, StringView title, Origin origin,
                         int titleHeight) {
  if (size.Width <= 0 || size.Height <= 0) return {};
  const Point corner = GetWindowOrigin(size, offset);
  DrawWindowBack(g, {corner.X, corner.Y, size.Width, size.Height});
  // Counted from the window's corner, and returned so whatever the origin is. With a width of 200
  // and a titleHeight of 14 it is {8, -14, 184, 26}, which reaches 12 pixels down into the window.
  const Rect plate{8, -titleHeight, size.Width - 16, 26};
  DrawSubBox(g, {corner.X + plate.X, corner.Y + plate.Y, plate.Width, plate.Height});
  if (!title.empty()) {
    g.PushFont(g.GetFont().Bold());
    DrawFitting(g, title, corner.X + size.Width / 2, corner.Y + plate.Y + 7, plate.Width - 8,
                Graphics::ANCHOR_CENTER, Graphics::WHITE);
    g.PopFont();
  }
  if (origin == Origin::Window) g.SetOrigin(corner.X, corner.Y);
  return plate;
}

// Lit from the upper left. The shadow is a colour that lets through, which needs no draw of its
// own.
void Lib::DrawWoodenRing(Graphics& g, const Rect& area) {
  constexpr int kInk = 0x2B1A2B, kShadow = 0x472B1A2B;
  constexpr int kLit[] = {0xF5CF90, 0xB97440}, kShaded[] = {0x56302F, 0x87492F};  // inwards
  // A negative inset grows the area by three pixels on each side: one for the ink and two for the
  // lines of wood.
  const Rect ring = Inset(area, -3);
  g.SetColor(kShadow);
  // Drawn first and shifted by three, so that the ring covers all but a strip at the right and the
  // bottom.
  g.FillRect(ring.X + 3, ring.Y + 3, ring.Width, ring.Height - 1);
  // The two fills overlap like a cross and leave out the four corner pixels, which rounds the
  // ring.
  Fill(g, kInk, {ring.X + 1, ring.Y, ring.Width - 2, ring.Height});
  Fill(g, kInk, {ring.X, ring.Y + 1, ring.Width, ring.Height - 2});
  for (const int i : {0, 1}) {
    const Rect line = Inset(ring, i + 1);
    // Fills the whole rectangle and not just its edge, so the area inside is painted over as well.
    // The ring therefore has to come before the window's contents.
    Fill(g, kShaded[i], line);
    Fill(g, kLit[i], {line.X, line.Y, line.Width, 1});
    Fill(g, kLit[i], {line.X, line.Y, 1, line.Height - 1});
  }
}

void Lib::DrawSubBox(Graphics& g, const Rect& area) {
  if (!HasRoom(area, RESWINDOW_SEB_BOX_CORNER, u"drawSubBox()")) return;
  constexpr int kEdge = 0xB3C9FB;
  // The four edges stop two pixels short of each corner, where the corner sprites go at the end.
  Fill(g, kEdge, {area.X, area.Y + 2, 1, area.Height - 4});
  Fill(g, kEdge, {area.Right() - 1, area.Y + 2, 1, area.Height - 4});
  Fill(g, kEdge, {area.X + 2, area.Y, area.Width - 4, 1});
  Fill(g, kEdge, {area.X + 2, area.Bottom() - 1, area.Width - 4, 1});
  Outline(g, 0x346EF4, Inset(area, 1));
  FillGradationRectV(g, Inset(area, 2), 0x5CA1E6, 0x0C4EE6, 2);
  DrawCorners(g, RESWINDOW_SEB_BOX_CORNER, area);
}

void Lib::DrawBox(Graphics& g, const Rect& area) {
  if (!HasRoom(area, RESWINDOW_SEB_WNDCORNER, u"drawBox()")) return;
  constexpr int kEdge = 0xE5C7AE, kShadow = 0xDAA269;
  // Three pixels go to the edges: one at the left and top, two at the right and bottom. In a box
  // 100 wide, the body takes columns 1 to 97, the edge 0 and 98, the shadow 99.
  const int width = area.Width - 3, height = area.Height - 3;
  Fill(g, 0xFDF7EB, {area.X + 1, area.Y + 1, width, height});
  Fill(g, kEdge, {area.X + 1, area.Y, width, 1});
  Fill(g, kEdge, {area.X + 1, area.Bottom() - 2, width, 1});
  Fill(g, kEdge, {area.X, area.Y + 1, 1, height});
  Fill(g, kEdge, {area.Right() - 2, area.Y + 1, 1, height});
  Fill(g, kShadow, {area.X + 1, area.Bottom() - 1, width + 1, 1});
  Fill(g, kShadow, {area.Right() - 1, area.Y + 1, 1, height + 1});
  DrawCorners(g, RESWINDOW_SEB_WNDCORNER, area);
}

// Needs at least one colour, as the last one is always read. Three colours give outlines at insets
// 0 and 1 and a fill at inset 2.
void Lib::DrawBox(Graphics& g, const Rect& area, std::span<const int> colors) {
  const int last = static_cast<int>(colors.size()) - 1;
  for (int i = 0; i < last; i++) Outline(g, colors[i], Inset(area, i));
  Fill(g, colors[last], Inset(area, last));
}

// Frames 0 to 3 go to the upper left, upper right, lower left and lower right. All are placed by
// the size of frame 0, so the four must be equally large.
void Lib::DrawCorners(Graphics& g, SebWindow corners, const Rect& area) {
  const Sprite corner = GetSprite(corners, 0);
  const int right = area.Right() - corner.width, bottom = area.Bottom() - corner.height;
  DrawSeb(g, area.X, area.Y, corners, 0);
  DrawSeb(g, right, area.Y, corners, 1);
  DrawSeb(g, area.X, bottom, corners, 2);
  DrawSeb(g, right, bottom, corners, 3);
}

}  // namespace brothwick
