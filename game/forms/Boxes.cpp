/*
 * Paints panels, balloons, plates and whole backdrops straight into a Graphics and keeps nothing
 * between calls: what moves is worked out from the frame number the caller passes. The rounded
 * boxes share DrawCornerBox, which lays down the lines, then the fill, then the corner pieces. For
 * a stage, GetStageCorner finds the place, DrawStage paints the wall and leaves the origin there,
 * and DrawStageShelf counts on that origin. Where the size of the game or the room taken by soft
 * keys matters, it is asked of GameView on each call.
 */
#include "game/forms/Boxes.h"

#include <algorithm>
#include <array>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "game/map/StoreInfo.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

constexpr Size kStage{240, 240};

// An outline that leaves out the corners.
void DrawCutOutline(Graphics& g, int color, const Rect& area, Size cut) {
  // The upper and lower lines lose cut.Width at both ends, the side lines cut.Height, which leaves
  // the corners free for the pieces of a sheet. In an area 40 wide with a cut of 5, the upper line
  // runs 30 pixels from X + 5. An area smaller than twice the cut would give negative lengths.
  Lib::Fill(g, color, {area.X + cut.Width, area.Y, area.Width - 2 * cut.Width, 1});
  Lib::Fill(g, color, {area.X + cut.Width, area.Bottom() - 1, area.Width - 2 * cut.Width, 1});
  Lib::Fill(g, color, {area.X, area.Y + cut.Height, 1, area.Height - 2 * cut.Height});
  Lib::Fill(g, color, {area.Right() - 1, area.Y + cut.Height, 1, area.Height - 2 * cut.Height});
}

void DrawStageWall(Graphics& g, Point stage) {
  enum Part { CURTAIN, SHELF, POST };
  constexpr int kShelfTop = 64;
  const GameView& view = GameView::GetInstance();
  const auto getPart = [&](Part part) { return Lib::GetSprite(RESWINDOW_SEB_MARGIN, part); };
  const auto draw = [&](Part part, int x, int y) {
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_MARGIN, part);
  };
  const Sprite curtain = getPart(CURTAIN);
  const int shelf = getPart(SHELF).width, post = getPart(POST).width;
  const int top = std::max(stage.Y - curtain.height, 0), width = view.GetGameWidth();
  const int right = stage.X + kStage.Width, side = stage.X - post;
  Lib::DrawMoveBack(g, {0, top, width, view.GetGameHeight() - top}, RESWINDOW_SEB_WOOD_BACK, 0);
  // Shelves appear only where the strip beside the post holds a whole one. Both sides use the
  // width of the left strip: with side 60 and a shelf of 40, each stands 10 pixels in, from the
  // game's left edge and from the outer edge of the right post.
  if (side >= shelf) {
    for (const int wall : {0, right + post}) {
      draw(SHELF, wall + (side - shelf) / 2, top + kShelfTop);
    }
  }
  for (const int x : {side, right}) draw(POST, x, stage.Y);
  // The tiles are aligned so that one begins exactly at stage.X, and the first starts at or left
  // of the game's edge so that no gap is left there. With stage.X 100 and a curtain 48 wide, they
  // start at -44, 4, 52 and 100. Drawn last, the curtain hangs in front of posts and shelves.
  for (int x = stage.X % curtain.width - curtain.width; x < width; x += curtain.width) {
    draw(CURTAIN, x, top);
  }
}

}  // namespace

void DrawBlueBox(Graphics& g, const Rect& area) {
  Lib::DrawBox(g, area, std::array{0x96D1F3, 0xDAF5F0, 0xFFFFFF});
  Lib::DrawCorners(g, RESWINDOW_SEB_WNDCORNER_BLUE, area);
}

void DrawPaleBlueBox(Graphics& g, const Rect& area) {
  DrawCornerBox(g, area, RESWINDOW_SEB_PALE_BLUE_CORNER, {0x4DB8E9, 0xE7FBFF, 0xFFFFFF});
}

void DrawCategoryBox(Graphics& g, const Rect& area) {
  DrawCornerBox(g, area, RESWINDOW_SEB_CATEGORY_CORNER, {0xE77739, 0xF1AC7D, 0xF7F3E8});
}

void DrawFoundationBox(Graphics& g, const Rect& area) {
  constexpr int kColors[] = {0x3799D5, 0xA2DFFF, 0xF7F2E8};
  constexpr int kCut = 5;
  // Each ring is two outlines crossed, one short of the corners sideways and the other short of
  // them up and down. Their lines also run through the inside, so the gradation must come
  // afterwards to cover them, and the corner pieces last.
  for (int i = 0; i < 3; i++) {
    Lib::Outline(g, kColors[i],
                 {area.X + kCut, area.Y + i, area.Width - 2 * kCut, area.Height - 2 * i});
    Lib::Outline(g, kColors[i],
                 {area.X + i, area.Y + kCut, area.Width - 2 * i, area.Height - 2 * kCut});
  }
  Lib::FillGradationRectV(g, Lib::Inset(area, 3), 0xB8E6FF, 0xF7F2E8, 1);
  Lib::DrawCorners(g, RESWINDOW_SEB_FOUNDATION_CORNER, area);
}

void DrawColorBox(Graphics& g, const Rect& area, int frame) {
  DrawCornerBox(g, area, RESWINDOW_SEB_COLOR_BOX_CORNER, {0x39200E, 0x37B261, 0x37B261});
  // The whole division slows the drift: frames 0 to 2 give 0, frames 3 to 5 give 1. The pattern
  // lies over the plain fill of DrawCornerBox and leaves its two lines visible.
  Lib::DrawMoveBack(g, Lib::Inset(area, 2), RESWINDOW_SEB_COLOR_BOX_BACK, frame / 3);
}

void FillBlueBox(Graphics& g, const Rect& area) {
  constexpr int kStep = 5, kLight = 0x16B4FF;
  // The gradation ends in the colour of the grid, so the lines stand out at the top and melt into
  // the ground towards the bottom.
  Lib::FillGradationRectV(g, area, 0x0877F4, kLight, 1);
  for (int x = 0; x < area.Width; x += kStep)
    Lib::Fill(g, kLight, {area.X + x, area.Y, 1, area.Height});
  for (int y = 0; y < area.Height; y += kStep)
    Lib::Fill(g, kLight, {area.X, area.Y + y, area.Width, 1});
}

void DrawMiniBox(Graphics& g, int x, int y, int width) {
  Lib::DrawWide(g, x, y, RESWINDOW_SEB_MINI_BOX, width);
}

void DrawCornerBox(Graphics& g, const Rect& area, SebWindow corners,
                   const CornerBoxColors& colors) {
  const Sprite corner = Lib::GetSprite(corners, 0);
  const Size cut{corner.width, corner.height};
  DrawCutOutline(g, colors.outer, area, cut);
  // The inset moves this line in by one pixel and the cut is one smaller, so both lines begin at
  // the same column: with a corner 5 wide, at X + 5 and at X + 1 + 4. The fill below is square,
  // which is why the corner pieces have to be drawn after it.
  DrawCutOutline(g, colors.inner, Lib::Inset(area, 1), {cut.Width - 1, cut.Height - 1});
  Lib::Fill(g, colors.fill, Lib::Inset(area, 2));
  Lib::DrawCorners(g, corners, area);
}

void DrawSpeech(Graphics& g, int x, int y, int width) {
  constexpr int kTail = 4;
  Lib::DrawWide(g, x, y, RESCOM_SEB_BALLOON, width);
  // The tail is placed 3 pixels left of x, outside the given width, so a caller has to leave room
  // for it.
  Lib::DrawSeb(g, x - 3, y + 6, RESCOM_SEB_BALLOON, kTail);
}

void DrawStateBack(Graphics& g, const Rect& area, StateBack color) {
  struct Colors {
    int line, top, bottom;
  };
  constexpr Colors kColors[] = {{0x8294A0, 0xDCE8F2, 0xFEFFFF},
                                {0x968878, 0xE5E5BA, 0xFEFED9},
                                {0xD26500, 0xFFDB11, 0xFFFD67},
                                {0xFF3511, 0xFF4411, 0xFF9D67}};
  // The colour is the index, so the rows must keep the order of StateBack. A new state needs a row
  // of its own, or this reads past the end.
  const auto& [line, top, bottom] = kColors[static_cast<int>(color)];
  Lib::Outline(g, line, area);
  Lib::Outline(g, 0xFEFFFF, Lib::Inset(area, 1));
  Lib::FillGradationRectV(g, Lib::Inset(area, 2), top, bottom, 2);
}

void DrawContestBox(Graphics& g, StringView label, int x, int y, std::optional<int> value,
                    ContestBoxColor color, ContestUnit unit) {
  constexpr Size kBox{138, 18};
  constexpr int kLabel = 78;
  struct Colors {
    int frame, fill, text;
  };
  constexpr Colors kColors[] = {{0xFB8E00, 0xFFDD27, 0xF53300}, {0x35B2FD, 0xBAE5FD, 0x014CFE}};
  const auto& [frame, fill, text] = kColors[static_cast<int>(color)];
  Lib::DrawBox(g, {x, y, kBox.Width, kBox.Height}, std::array{0xAC968F, 0xCED4E0, 0xFFFFFF});
  Lib::DrawBox(g, {x, y, kLabel, kBox.Height}, std::array{frame, fill});
  Lib::SetGraphicsColor(g, text);
  g.DrawString(Lib::LF(g, label, kLabel - 4, u"10,,+1"), label, x + kLabel / 2, y + 3,
               Graphics::ANCHOR_CENTER);
  // Tests whether there is a value, not whether it is zero: a result of 0 is drawn as a number,
  // and only a missing one becomes two dashes. The unit follows in both cases.
  if (value) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, *value, x + 121, y + 4,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  } else {
    for (const int dash : {100, 108})
      Lib::DrawSeb(g, x + dash, y + 4, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_MINUS);
  }
  Lib::DrawSeb(g, x + 125, y + 4, RESCOM_SEB_TEN, static_cast<int>(unit));
}

void DrawFamePlates(Graphics& g, const StoreInfo& shop, Point corner) {
  constexpr int kPlate = 2;
  constexpr StringView kLabels[] = {u"人気", u"ｶﾘｽﾏ"};
  // The type serves as row, as icon and as index into the two labels, so this works only while the
  // two parameters are 0 and 1. The second plate then lies 24 pixels below the first.
  for (const StoreParam type : {STORE_PARAM_POPULAR, STORE_PARAM_CHARISMA}) {
    const int x = corner.X, y = corner.Y + 24 * type;
    Lib::DrawSeb(g, x, y, RESWINDOW_SEB_RIVAL_INFO_SET, kPlate);
    Lib::DrawSeb(g, x + 3, y + 3, RESWINDOW_SEB_RIVAL_INFO_SET, type);
    Lib::DrawFitting(g, kLabels[type], x + 42, y + 5, 40, Graphics::kTopCenter, COLOR_FONT_BROWN);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, shop.GetStoreParam(type), x + 91, y + 7,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  }
}

void DrawSelectEffectFrame(Graphics& g, const Rect& area, int frame) {
  constexpr int kLooks = 3, kPieces = 9;
  // Each look is a run of nine pieces and stays for four frames. Frame 9 gives 9 / 4 = 2, so the
  // pieces start at 18; at frame 12 the round begins again at 0.
  Lib::DrawNinePieces(g, area, RESWINDOW_SEB_SELECT_EFFECT_FRAME, frame / 4 % kLooks * kPieces);
}

Point GetStageCorner() {
  const GameView& view = GameView::GetInstance();
  const Point middle = Lib::GetWindowOrigin(kStage);
  // The lowest Y at which the lower edge still clears the soft keys. In a game 280 high with a
  // lift of 30 it is 10, which wins over a middle of 20; with no lift it is 40, and the stage
  // stays in the middle.
  const int lowest = view.GetGameHeight() - view.GetLift(kStage.Width) - kStage.Height;
  return {middle.X, std::min(middle.Y, lowest)};
}

bool FillsGame() {
  // A corner at the origin does not rule out a strip to the right of the stage, so the width is
  // compared too.
  return GetStageCorner() == Point{} && GameView::GetInstance().GetGameWidth() <= kStage.Width;
}

// Around it is the shop's wall. The curtain hangs above the stage, or, where there is no room for
// it, on both sides.
void DrawStage(Graphics& g) {
  const Point corner = GetStageCorner();
  if (corner != Point{}) {
    FormToolbox::FillFullAlpha(g);
    // The wall is reckoned from the game's own corner, whatever origin the caller has set. The
    // stage's origin, in contrast, is set without a push and stays for all that the caller draws
    // next.
    g.PushOrigin(0, 0);
    DrawStageWall(g, corner);
    g.PopOrigin();
  }
  g.SetOrigin(corner.X, corner.Y);
}

void DrawStageShelf(Graphics& g) {
  constexpr int kTop = 136;
  Lib::Fill(g, 0x654533, {0, kTop, kStage.Width, kStage.Height - kTop});
  // Each layer covers part of the one before, so the order counts: a dark edge 5 high, three pale
  // rows within it, and a darker row through their middle.
  Lib::Outline(g, 0x4B2D21, {0, kTop, kStage.Width, 5});
  Lib::Fill(g, 0xFFEFB8, {0, kTop + 1, kStage.Width, 3});
  Lib::Fill(g, 0xF2B26B, {0, kTop + 2, kStage.Width, 1});
}

// Higher where soft keys would cover its lower edge. Where none lie below it, there is room for its
// frame.
void DrawTallWindow(FormToolbox& form, Graphics& g, StringView title, WindowPages pages) {
  constexpr int kFrame = 3;
  const GameView& view = GameView::GetInstance();
  const Size size{232, view.IsSideMode() ? 215 - kFrame : 215};
  const int bottom = view.GetGameHeight() - view.GetLift(size.Width);
  const int top = std::min(StatusBar::kHeight, bottom - size.Height);
  // DrawWindow takes an offset from the middle and adds the window's own shift itself, so the
  // middle is found with that shift included and taken off again. Whatever the shift, the window
  // lands at top. ClearStatusBar leaves it there: top is either at the bar's edge, or so low that
  // no room remains below.
  const int middle = Lib::GetWindowOrigin(size, form.GetWindowAdd()).Y;
  form.DrawWindow(g, size, {0, top - middle}, title, pages);
}

Point DrawMoveWindow(Graphics& g, StringView title, Size size, int frame, int frames) {
  const GameView& view = GameView::GetInstance();
  const int middle = view.GetGameWidth() / 2;
  const auto open = [&](int width) {
    // The frame is capped, so that the width stays full once the window has opened. With the
    // default of 1 and 1 it is open at once.
    return Graph::Easing(0, width, frames, std::min(frame, frames), 80);
  };
  const int width = open(size.Width), titleWidth = open(g.StringWidth(title) + 42);
  // The corner belongs to the width of this frame and moves left as the window grows: around a
  // middle of 120 it lies at 70 for a width of 100, and at 20 for 200. Only Y holds still.
  const Point corner{middle - width / 2, view.GetGameHeight() / 2 - size.Height / 2};
  if (width > 0) {
    Lib::DrawBox(g, {corner.X, corner.Y, width, size.Height},
                 std::array{0x3944AA, 0x91D3FF, 0x8D97ED});
  }
  if (titleWidth > 0) {
    Lib::DrawBox(g, {middle - titleWidth / 2, corner.Y - 8, titleWidth, 23},
                 std::array{0x272E77, 0x63A1FF, 0x555CBC});
  }
  if (frame >= frames) {
    g.DrawString(title, middle, corner.Y - 2, Graphics::ANCHOR_CENTER, Graphics::WHITE);
  }
  return corner;
}

void DrawConnect(Graphics& g, StringView text, int frame) {
  const GameView& view = GameView::GetInstance();
  Lib::FillAlpha(g, 0x000000, {0, 0, view.GetGameWidth(), view.GetGameHeight()});
  Lib::SetCenterOrigin(g);
  // Placed within a square of 240 by 240: 30 pixels remain on either side, 92 above and below.
  constexpr Rect kBox{30, 92, 180, 56};
  Lib::DrawBox(g, kBox, std::array{0x3944AA, 0x91D3FF, 0x8D97ED});
  g.DrawString(text, 120, kBox.Y + 15, Graphics::ANCHOR_CENTER, Graphics::WHITE);
  for (int i = 0; i < 3; i++) {  // they light up one after the other
    // The count runs from 0 to 3, four frames each, so there is also a moment with no dot lit. At
    // frame 9 it is 2, and the first two are white.
    Lib::Fill(g, frame / 4 % 4 > i ? 0xFFFFFF : 0x6F77D0, {112 + 7 * i, kBox.Y + 36, 3, 3});
  }
}

}  // namespace brothwick
