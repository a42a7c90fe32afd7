/*
 * Draws windows, arrows and buttons and registers their touch areas with GameView in the same
 * call, so each has to be drawn again in every frame in which it should react. A press is read
 * back from GameView while the button is drawn. Windows are shifted by windowAdd_, and DrawWindow
 * also lets them give way to the status bar. Between frames the form keeps draw_, which moves the
 * arrows, the count of a held arrow, and the one button that IsLetGo watches.
 */
#include "game/forms/FormToolbox.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "game/surface/SurfaceManager.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

constexpr int kTitleHeight = 16;

// Used as cells of RESCOM_SEB_SCROLL_ARROW, so the order is bound to that sheet.
enum ScrollArrow : int { kLeft, kRight, kUp, kDown };

String AddPages(StringView title, WindowPages pages) {
  // A single page leaves the title as it came. Otherwise it is translated before the numbers are
  // added, and the page, counted from 0, is shown from 1: page 1 of 3 gives 2/3.
  if (pages.count <= 1) return String(title);
  return Language::TranslateText(title) + u" " + JString::ValueOf(pages.page + 1) + u"/" +
         JString::ValueOf(pages.count);
}

// A window that would just cut off the clock gives way, as far as there is room below.
Point ClearStatusBar(Size size, Point offset) {
  // cut is how far the window reaches into the status bar, room what is free below it once 3
  // pixels are kept for the ring. With a cut of 4 and a room of 2 the window moves down by 2; with
  // a cut of 9 it stays, as more than 6 is no slight overlap. A negative room counts as 0, since
  // std::clamp needs an upper bound not below the lower.
  constexpr int kSlight = 6, kRing = 3;
  const GameView& view = GameView::GetInstance();
  const int top = Lib::GetWindowOrigin(size, offset).Y, cut = StatusBar::kHeight - top;
  const int bottom = view.GetGameHeight() - view.GetLift(size.Width);
  const int room = bottom - (top + size.Height + kRing);
  return cut > kSlight ? offset : offset + Point{0, std::clamp(cut, 0, std::max(room, 0))};
}

}  // namespace

FormToolbox::Window FormToolbox::DrawWindow(Graphics& g, Size size, StringView title, Spaces spaces,
                                            InnerBox box, WindowPages pages) {
  const Size outer{size.Width + 2, size.Height};
  Lib::DrawWindow(g, outer, ClearStatusBar(outer, windowAdd_), AddPages(title, pages),
                  Lib::Origin::Window);
  if (pages.count > 1) AddPageArrows(g, 18, size.Width - 19, 13);
  constexpr int kTop = 18;
  Window window;
  window.area = {0, kTop, size.Width + 1, size.Height - kTitleHeight + 1};
  // Both places are relative to the window's origin. For a size of 200 by 150 with spaces of 8 at
  // the side, 4 above and 6 below, the area is 201 by 135 from (0, 18), and the box 185 by 125
  // from (8, 22). The box is given back even when it is not drawn.
  window.box = {spaces.side, kTop + spaces.top, size.Width - 2 * spaces.side + 1,
                window.area.Height - spaces.top - spaces.bottom};
  if (box == InnerBox::Shown) Lib::DrawBox(g, window.box);
  return window;
}

void FormToolbox::DrawWindow(Graphics& g, Size size, Point offset, StringView title,
                             WindowPages pages, Lib::Origin origin) {
  Lib::DrawWindow(g, size, ClearStatusBar(size, offset + windowAdd_), AddPages(title, pages),
                  origin);
  if (pages.count > 1 && Active()) AddPageArrows(g, 18, size.Width - 19, 10);
}

void FormToolbox::DrawWindowBase(Graphics& g, Size size, Point offset, StringView title,
                                 int titleHeight) {
  // Does not pass through ClearStatusBar, so this window stays where its offset puts it, even over
  // the status bar.
  Lib::DrawWindowBase(g, size, offset + windowAdd_, title, Lib::Origin::Window, titleHeight);
}

void FormToolbox::AddPageArrows(Graphics& g, int left, int right, int y) {
  const Seb& arrows = Lib::GetSeb(RESCOM_SEB_SCROLL_ARROW);
  // Changes between 0 and 1 every 20 frames; both arrows move inwards together.
  const int bob = draw_ % 40 / 20;
  GameView::AddTouch(g, GameView::ID_DLGPAGE, left + bob, y, arrows, kLeft, KEYID_LEFT);
  GameView::AddTouch(g, GameView::ID_DLGPAGE, right - bob, y, arrows, kRight, KEYID_RIGHT);
}

void FormToolbox::FillFullAlpha(Graphics& g, int alpha) {
  GameView& view = GameView::GetInstance();
  // Areas added before this no longer react, so a window must darken the game first and add its
  // own afterwards. The origin is pushed so that the whole game is covered from wherever the
  // caller draws.
  view.ClearTouchComponent();
  g.PushOrigin(0, 0);
  Lib::FillAlpha(g, 0x000000, {0, 0, view.GetGameWidth(), view.GetGameHeight()}, alpha);
  g.PopOrigin();
}

void FormToolbox::AddArrows(Graphics& g, GameView::Id id, int x, int y, int width, int leftValue,
                            int rightValue, const std::optional<TouchOption>& option) {
  const Seb& arrows = Lib::GetSeb(RESCOM_SEB_SCROLL_ARROW);
  // Steps through 0, 1 and 2, twelve frames each, and moves the arrows apart. With x 17 and a
  // width of 97, a bob of 2 puts them at 15 and 114.
  const int bob = draw_ % 36 / 12;
  GameView::AddTouch(g, id, x - bob, y, arrows, kLeft, leftValue, option);
  GameView::AddTouch(g, id, x + width + bob - 2, y, arrows, kRight, rightValue, option);
}

void FormToolbox::DrawLRArrow(Graphics& g, int x, int y, int width, ArrowReach reach, int leftValue,
                              int rightValue) {
  AddArrows(g, reach == ArrowReach::Far ? GameView::ID_ARROWPRESS : GameView::ID_ARROWPRESS_2, x, y,
            width, leftValue, rightValue);
}

void FormToolbox::DrawLRArrow3(Graphics& g, int x, int y, int width) {
  constexpr int kFramesToWait = 9;
  constexpr GameView::Id kId = GameView::ID_ARROWPRESS_3;
  // Cleared on each call, so the flags tell only of the current frame, and neither is set while
  // the view is dragged. The count belongs to the form, so a second pair of such arrows in one
  // frame would count twice.
  pressArrowLeft_ = pressArrowRight_ = false;
  if (IsViewDragged()) return;
  const GameView& view = GameView::GetInstance();
  const bool left = view.CheckTouch(kId, KEYID_LEFT), right = view.CheckTouch(kId, KEYID_RIGHT);
  arrowFrames_ = left || right ? arrowFrames_ + 1 : 0;
  // True from the tenth frame in a row on, and then in each frame until the finger lifts. If both
  // sides are held, left wins.
  if (arrowFrames_ > kFramesToWait) (left ? pressArrowLeft_ : pressArrowRight_) = true;
  AddArrows(g, kId, x, y, width, KEYID_LEFT, KEYID_RIGHT, TouchOption(TouchOption::FLAG_THROUGH));
}

void FormToolbox::DrawUDArrow(Graphics& g, int x, int y, int height) {
  const Seb& arrows = Lib::GetSeb(RESCOM_SEB_SCROLL_ARROW);
  const int bob = draw_ % 20 / 5;
  GameView::AddTouch(g, GameView::ID_ARROW_UD_PRESS, x + 2, y - bob, arrows, kUp, KEYID_UP);
  GameView::AddTouch(g, GameView::ID_ARROW_UD_PRESS, x + 2, y + height + bob, arrows, kDown,
                     KEYID_DOWN);
}

void FormToolbox::DrawTouchButton(Graphics& g, StringView text, int x, int y, SebCommon seb,
                                  KeyId key) {
  GameView& view = GameView::GetInstance();
  // Text and touch area are measured on the free look even while the held one is shown, so the
  // area does not change under the finger.
  const Sprite face = Lib::GetSprite(seb, 0);
  const bool isHeld = view.CheckFirstTouch(GameView::ID_EXT_BUTTON, key);
  Lib::DrawSeb(g, x, y, seb, isHeld ? 1 : 0);
  if (!text.empty()) {
    g.PushFont(g.GetFont().Bold());
    TextLayout::Draw(g, text, x + 4, y, face.width - 8, face.height, COLOR_FONT_BLACK, 0,
                     Graphics::kCenter);
    g.PopFont();
  }
  GameView::AddTouch(g, GameView::ID_EXT_BUTTON,
                     Rect{x + face.x, y + face.y, face.width, face.height}, key);
  if (view.IsClickExtButton(key)) {
    Flash(g, x, y, seb, Lib::GetSprite(seb, 1));
  }
}

// True once, in the first frame after the button was held: held, held, free, free gives false,
// false, true, false. It must therefore be asked in every frame, not only after a press. All
// buttons share one memory, so holding a second one forgets the first, and the pair -1, -1 stands
// for none.
bool FormToolbox::IsLetGo(GameView::Id id, int value) {
  const std::pair button(static_cast<int>(id), value);
  if (GameView::GetInstance().CheckFirstTouch(id, value)) {
    heldButton_ = button;
    return false;
  }
  if (heldButton_ != button) return false;
  heldButton_ = {-1, -1};
  return true;
}

void FormToolbox::Flash(Graphics& g, int x, int y, AnySeb seb, const Sprite& sprite) {
  // Without a texture there is nothing to show. The effect gets its place in absolute coordinates,
  // hence the added origin, as it does not share this Graphics.
  if (sprite.texId < 0) return;
  SurfaceManager::GetEffects().Add(
      {.surface = &GameView::GetInstance(),
       .picture = Lib::GetImage(seb, sprite),
       .source = {sprite.u, sprite.v, sprite.width, sprite.height},
       .area = {static_cast<float>(x + sprite.x + g.GetOriginX()),
                static_cast<float>(y + sprite.y + g.GetOriginY()), static_cast<float>(sprite.width),
                static_cast<float>(sprite.height)}});
}

void FormToolbox::AddTouchShortcut(Graphics& g, int icon, int x, int y, int value,
                                   GameView::Id id) {
  using enum Lib::ShortcutState;
  const bool isHeld = GameView::GetInstance().CheckFirstTouch(id, value);
  const Rect place = Lib::DrawShortcutIcon(g, icon, x, y, isHeld ? Touched : Free);
  GameView::AddTouch(g, id, place, value);
  if (IsLetGo(id, value)) {
    Flash(g, x, y, RESCOM_SEB_SHORTCUT_ICON, Lib::GetShortcutIcon(icon, Touched));
  }
}

void FormToolbox::AddTouch(Graphics& g, const Rect& area, const TouchCommand& command) {
  // While the view is dragged these clicks get no area, so a finger that scrolls a list does not
  // press a row in it. Other kinds of touch are still added.
  if (command.id == GameView::ID_DRUG_CLICK && IsViewDragged()) return;
  GameView::AddTouch(g, command.id, area, command.value, command.option);
}

}  // namespace brothwick
