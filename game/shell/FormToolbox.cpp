/*
 * Draws windows, command lists, arrows and buttons, and in the same pass registers the areas where
 * they can be touched. Drawing and touch share one set of coordinates, counted from the current
 * origin, so a method that moves the origin also decides where later touches land. The counter
 * draw_ is read here but not advanced; it times the bobbing arrows and is handed on with the
 * finger sprite. What is held is remembered from one frame to the next, so held arrows and
 * shortcuts work when their drawing method is called again in every frame. The shift windowAdd_
 * goes into every window and into the list of choices.
 */
#include "game/shell/FormToolbox.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/surface/SurfaceManager.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

constexpr int kTitleHeight = 16;
constexpr int kChosenBack = 0xF5B569;

enum ScrollArrow : int { kLeft, kRight, kUp, kDown };

// Leaves the colour in which the text is written.
void FillChosen(Graphics& g, const Rect& area, int textColor, int chosenColor) {
  Lib::Fill(g, kChosenBack, area);
  // The colour is set again after the fill, so the text does not depend on what the fill leaves
  // behind. Grey text keeps its grey, and the colour for chosen text is then ignored.
  if (textColor == Graphics::GRAY) {
    g.SetColor(textColor);
  } else {
    Lib::SetGraphicsColor(g, chosenColor);
  }
}

String AddPages(StringView title, WindowPages pages) {
  // With one page or none the title goes back just as it came, without a translation here.
  // Otherwise it is translated before the numbers are added, and the page, which counts from 0, is
  // shown from 1: page 0 of 3 ends in "1/3".
  if (pages.count <= 1) return String(title);
  return Language::TranslateText(title) + u" " + JString::ValueOf(pages.page + 1) + u"/" +
         JString::ValueOf(pages.count);
}

// A button that was let go flashes.
void FlashSprite(Graphics& g, const ResourceManager& pack, const Sprite& sprite, int x, int y) {
  // A negative texture number means there is no picture, and it must not reach the index into img
  // below. The effect takes its area without a drawing origin, so the current one is added in:
  // with the origin at 46, x 10 and a sprite offset of 2, the flash starts at 58.
  if (sprite.texId < 0) return;
  SurfaceManager::GetEffects().Add(
      {.surface = &GameView::GetInstance(),
       .picture = pack.img[sprite.texId],
       .source = {sprite.u, sprite.v, sprite.width, sprite.height},
       .area = {static_cast<float>(x + sprite.x + g.GetOriginX()),
                static_cast<float>(y + sprite.y + g.GetOriginY()), static_cast<float>(sprite.width),
                static_cast<float>(sprite.height)}});
}

}  // namespace

FormToolbox::Window FormToolbox::DrawWindow(Graphics& g, Size size, StringView title, Spaces spaces,
                                            InnerBox box, WindowPages pages) {
  Lib::DrawWindow(g, {size.Width + 2, size.Height}, windowAdd_, AddPages(title, pages),
                  Lib::Origin::Window);
  // These arrows appear whether or not the form is the top one, unlike those of the overload with
  // an offset.
  if (pages.count > 1) AddPageArrows(g, 18, size.Width - 19, 13);
  constexpr int kTop = 18;
  Window window;
  // Both areas count from the window's corner. For a size of 200 by 150 and spaces of side 8, top
  // 4 and bottom 6, the area is 0, 18, 201, 135 and the box 8, 22, 185, 125.
  window.area = {0, kTop, size.Width + 1, size.Height - kTitleHeight + 1};
  window.box = {spaces.side, kTop + spaces.top, size.Width - 2 * spaces.side + 1,
                window.area.Height - spaces.top - spaces.bottom};
  if (box == InnerBox::Shown) Lib::DrawBox(g, window.box);
  return window;
}

void FormToolbox::DrawWindow(Graphics& g, Size size, Point offset, StringView title,
                             WindowPages pages, Lib::Origin origin) {
  Lib::DrawWindow(g, size, offset + windowAdd_, AddPages(title, pages), origin);
  // A form that is covered by another one shows its page number but gets no arrows, so its pages
  // cannot be turned by touch from underneath.
  if (pages.count > 1 && Active()) AddPageArrows(g, 18, size.Width - 19, 10);
}

void FormToolbox::DrawWindowBase(Graphics& g, Size size, Point offset, StringView title,
                                 int titleHeight) {
  Lib::DrawWindowBase(g, size, offset + windowAdd_, title, Lib::Origin::Window, titleHeight);
}

void FormToolbox::AddPageArrows(Graphics& g, int left, int right, int y) {
  const Seb& arrows = Lib::GetCommonPack().GetSeb(RESCOM_SEB_SCROLL_ARROW);
  // The offset is 0 for twenty frames and 1 for the next twenty. It is added on the left and taken
  // off on the right, so the two arrows move towards each other.
  const int bob = draw_ % 40 / 20;
  GameView::AddTouch(g, GameView::ID_DLGPAGE, left + bob, y, arrows, kLeft, KEYID_LEFT);
  GameView::AddTouch(g, GameView::ID_DLGPAGE, right - bob, y, arrows, kRight, KEYID_RIGHT);
}

void FormToolbox::DrawMiniBox(Graphics& g, int x, int y, int width) {
  Lib::DrawWide(g, Lib::GetWindowPack(), RESWINDOW_SEB_MINI_BOX, x, y, width);
}

Rect FormToolbox::DrawSubCommandBox(Graphics& g, StringView title,
                                    std::span<const Command> commands, int focus, int value,
                                    TouchCommand::Hint touchFrame) {
  constexpr int kStep = 30;
  const bool japanese = Language::Japanese();
  const int width = japanese ? 132 : 148, rowWidth = japanese ? 97 : 113;
  // Rows lie 32 apart although 30 is counted for each, so the fixed 40 also has to absorb 2 for
  // every row after the first. Three commands give a height of 130, and the last row fills 98 to
  // 114.
  const int height = static_cast<int>(commands.size()) * kStep + 40;
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  FillFullAlpha(g);
  DrawSelectBox(g, width, height, windowAdd_.Y);
  // Has to follow DrawSelectBox, which moves the origin to the corner of the box. Taken earlier,
  // the returned place would be wrong.
  const Rect box{g.GetOriginX(), g.GetOriginY(), width, height};
  g.DrawString2(title, width / 2, 5, Graphics::ANCHOR_CENTER, Graphics::WHITE);
  for (int i = 0; i < static_cast<int>(commands.size()); i++) {
    const Command& command = commands[i];
    const int y = i * (kStep + 2);
    const bool isFocused = i == focus;
    Lib::GetWindowPack().DrawSeb(g, width / 2, y + 29, RESWINDOW_SEB_MINI_BUTTON);
    // The row number is merged into the value with a bitwise or, so the bits that hold it must be
    // clear in value: 0x100 with row 2 gives 0x102, but a value of 1 would make rows 0 and 1 the
    // same.
    const TouchCommand touch = touchFrame == TouchCommand::Hint::Shown
                                   ? TouchCommand::Drug_sel(value | i, TouchCommand::Hint::Shown)
                                   : TouchCommand::Drug(value | i, TouchCommand::Hint::Hidden);
    // A row with arrows goes without the finger because both would stand at its right end: for a
    // row width of 113 the right arrow is at 128 to 130 and the finger at 133.
    FillCommandArea(g, isFocused, {17, y + 34, rowWidth, 16}, touch,
                    command.hasArrows ? Finger::Hidden : Finger::Shown);
    DrawCommandString(g, isFocused, command.text, width / 2, y + 36, Graphics::ANCHOR_CENTER,
                      COLOR_FONT_BLACK);
    // The check box comes first, so a command that has both a check box and arrows shows no
    // arrows.
    if (command.isChecked) {
      Lib::GetWindowPack().DrawSeb(g, 15, y + 34, RESWINDOW_SEB_CHECK_BOX,
                                   *command.isChecked ? 1 : 0);
    } else if (command.hasArrows) {
      DrawLRArrow(g, 17, y + 42, rowWidth);
    }
  }
  return box;
}

void FormToolbox::FillFullAlpha(Graphics& g, int alpha) {
  const GameView& view = GameView::GetInstance();
  // The origin is pushed and popped around the fill, so the caller goes on drawing from where it
  // was.
  g.PushOrigin(0, 0);
  Lib::FillAlpha(g, 0x000000, {0, 0, view.GetGameWidth(), view.GetGameHeight()}, alpha);
  g.PopOrigin();
}

void FormToolbox::DrawSelectBox(Graphics& g, int width, int height, int y) {
  const GameView& view = GameView::GetInstance();
  // Centres the box and leaves the origin there for the caller; y moves it away from the middle.
  // In a game 240 wide, a box of 148 starts at 46.
  g.SetOrigin((view.GetGameWidth() - width) / 2, y + (view.GetGameHeight() - height) / 2);
  const auto draw = [&g](int color, const Rect& area, bool filled) {
    Lib::SetGraphicsColor(g, color);
    if (filled) {
      g.FillRect(area.X, area.Y, area.Width, area.Height);
    } else {
      g.DrawRect(area.X, area.Y, area.Width, area.Height);
    }
  };
  draw(0xCEE9FF, {0, 0, width - 1, height - 1}, false);
  draw(0x5D98D6, {1, 1, width - 3, height - 3}, false);
  Lib::FillGradationRectV(g, {2, 2, width - 4, 18}, 0x485EFF, 0x909CFF, 1);
  draw(0xCEE9FF, {2, 20, width - 4, height - 22}, true);
  draw(0xF6F7F3, {16, 21, width - 32, height - 25}, true);
}

void FormToolbox::FillCommandArea(Graphics& g, bool isFocused, const Rect& area,
                                  const TouchCommand& touch, Finger finger) {
  // The touch is registered before the focus is looked at, so rows without focus can be tapped
  // too. It covers just the part inside the clip, and a row scrolled out of view completely
  // registers nothing.
  if (const auto visible = Lib::ClipArea(g, RectF(area))) AddTouch(g, *visible, touch);
  if (!isFocused) return;
  Lib::Fill(g, kChosenBack, area);
  if (finger == Finger::Hidden) return;
  Lib::GetCommonPack().DrawSeb(g, area.Right() + 3, area.Y + area.Height / 2, RESCOM_SEB_FINGER_L,
                               draw_);
}

void FormToolbox::DrawCommandString(Graphics& g, bool isFocused, StringView text, int x, int y,
                                    int anchor, int color) {
  if (isFocused) {
    Lib::SetGraphicsColor(g, 0x6B271F);
    // The given colour counts for unfocused text alone; focused text has fixed colours and goes
    // through GetEraseTagStr first.
    g.DrawStringBold(Lib::GetEraseTagStr(text), x, y, Graphics::WHITE, anchor);
  } else {
    Lib::SetGraphicsColor(g, color);
    g.DrawString2(text, x, y, anchor);
  }
}

Rect FormToolbox::DrawCommand(Graphics& g, StringView text, int x, int y,
                              const TextCommand& command) const {
  const Size size{Lib::TagStringWidth(g, text), g.GetFont().GetHeight()};
  const Point corner = Lib::GetAnchorPos(x, y, size, command.anchor);
  // The margin widens the place on both sides, and one line is added above and below. Text 40 wide
  // and 12 high at 10, 20 with a margin of 4 gives 6, 19, 48, 14.
  const Rect area{corner.X - command.margin, corner.Y - 1, size.Width + 2 * command.margin,
                  size.Height + 2};
  const int color = g.GetColor();
  if (command.isChosen && Active()) FillChosen(g, area, color, command.chosenColor);
  g.DrawString2(text, corner.X, corner.Y);
  // FillChosen leaves another colour behind, so the caller's own is put back for the next line of
  // the list.
  g.SetColor(color);
  if (command.hasFinger && Active()) {
    Lib::GetCommonPack().DrawSeb(g, area.Right() + 7, corner.Y + 6, RESCOM_SEB_FINGER_L, draw_);
  }
  return area;
}

Rect FormToolbox::DrawCommand(Graphics& g, StringView text, int x, int y, int width, int anchor,
                              bool isChosen) {
  const int height = g.GetFont().GetHeight();
  const Rect area{x, y - 1, width, height + 2};
  const int color = g.GetColor();
  if (isChosen) FillChosen(g, area, color, 0x000000);
  // The anchor refers to a point, so x and y move from the row's corner to the matching point in
  // the row. With x 10 and width 80, centred text is drawn at 50. The area was taken before this
  // and keeps the corner.
  if (anchor & Graphics::ANCHOR_CENTER) x += width / 2;
  if (anchor & Graphics::ANCHOR_RIGHT) x += width;
  if (anchor & Graphics::ANCHOR_MIDDLE) y += height / 2;
  if (anchor & Graphics::ANCHOR_BOTTOM) y += height;
  g.DrawString2(text, x, y, anchor);
  g.SetColor(color);
  return area;
}

void FormToolbox::AddArrows(Graphics& g, GameView::Id id, int x, int y, int width, int leftValue,
                            int rightValue, const std::optional<TouchOption>& option) {
  const Seb& arrows = Lib::GetCommonPack().GetSeb(RESCOM_SEB_SCROLL_ARROW);
  // Steps through 0, 1 and 2, twelve frames each, and moves the arrows apart.
  const int bob = draw_ % 36 / 12;
  GameView::AddTouch(g, id, x - bob, y, arrows, kLeft, leftValue, option);
  GameView::AddTouch(g, id, x + width + bob - 2, y, arrows, kRight, rightValue, option);
}

void FormToolbox::DrawLRArrow(Graphics& g, int x, int y, int width) {
  AddArrows(g, GameView::ID_ARROWPRESS, x, y, width, KEYID_LEFT, KEYID_RIGHT);
}

void FormToolbox::DrawLRArrow2(Graphics& g, int x, int y, int width) {
  DrawSetValueLRArrow(g, x, y, width, KEYID_LEFT, KEYID_RIGHT);
}

void FormToolbox::DrawSetValueLRArrow(Graphics& g, int x, int y, int width, int leftValue,
                                      int rightValue) {
  AddArrows(g, GameView::ID_ARROWPRESS_2, x, y, width, leftValue, rightValue);
}

void FormToolbox::DrawLRArrow3(Graphics& g, int x, int y, int width) {
  constexpr int kFramesToWait = 9;
  constexpr GameView::Id kId = GameView::ID_ARROWPRESS_3;
  // Cleared before the check for a drag, so that while the view is dragged neither arrow counts as
  // held.
  pressArrowLeft_ = pressArrowRight_ = false;
  if (IsViewDragged()) return;
  const GameView& view = GameView::GetInstance();
  const bool left = view.CheckTouch(kId, KEYID_LEFT), right = view.CheckTouch(kId, KEYID_RIGHT);
  arrowFrames_ = left || right ? arrowFrames_ + 1 : 0;
  // The count reaches 10 in the tenth frame in a row with a touch, and from then on one flag is
  // set in each such frame. With both arrows touched, the left one wins. The count belongs to the
  // form, so a second pair drawn in the same frame would disturb it.
  if (arrowFrames_ > kFramesToWait) (left ? pressArrowLeft_ : pressArrowRight_) = true;
  AddArrows(g, kId, x, y, width, KEYID_LEFT, KEYID_RIGHT, TouchOption(TouchOption::FLAG_THROUGH));
}

void FormToolbox::DrawUDArrow(Graphics& g, int x, int y, int height) {
  const Seb& arrows = Lib::GetCommonPack().GetSeb(RESCOM_SEB_SCROLL_ARROW);
  // Steps from 0 to 3, five frames each, moving the arrows away from what lies between them.
  const int bob = draw_ % 20 / 5;
  GameView::AddTouch(g, GameView::ID_ARROW_UD_PRESS, x + 2, y - bob, arrows, kUp, KEYID_UP);
  GameView::AddTouch(g, GameView::ID_ARROW_UD_PRESS, x + 2, y + height + bob, arrows, kDown,
                     KEYID_DOWN);
}

void FormToolbox::DrawTouchButton(Graphics& g, StringView text, int x, int y, int seb, KeyId key) {
  GameView& view = GameView::GetInstance();
  const ResourceManager& pack = Lib::GetCommonPack();
  const Seb& sheet = pack.GetSeb(seb);
  // The first frame of the sheet gives the size for the text and the touch area. The second is
  // shown while the button is held and is also the one that flashes after a click.
  const Sprite face = sheet.GetSprite(0, 0).value_or(Sprite());
  const bool isHeld = view.CheckFirstTouch(GameView::ID_EXT_BUTTON, key);
  pack.DrawSeb(g, x, y, seb, isHeld ? 1 : 0);
  if (!text.empty()) {
    g.SetColor(Graphics::WHITE);
    g.DrawStringBold(text, x + face.width / 2, y + face.height / 2, 0xFF4290D7, Graphics::kCenter);
  }
  GameView::AddTouch(g, GameView::ID_EXT_BUTTON,
                     Rect{x + face.x, y + face.y, face.width, face.height}, key);
  if (view.IsClickExtButton(key)) {
    FlashSprite(g, pack, sheet.GetSprite(1, 0).value_or(Sprite()), x, y);
  }
}

void FormToolbox::AddTouchShortcut(Graphics& g, int icon, int x, int y, int value,
                                   GameView::Id id) {
  const bool isHeld = GameView::GetInstance().CheckFirstTouch(id, value);
  const Rect place = Lib::DrawShortcutIcon(g, icon, x, y, isHeld);
  GameView::AddTouch(g, id, place, value);
  const std::pair shortcut(static_cast<int>(id), value);
  // While the icon is held its kind and value are noted. In the first frame without the touch they
  // still match, so it flashes once and the note is cleared, which keeps the next frame from
  // flashing again. The kind is compared too, since two kinds may use the same value.
  if (isHeld) {
    heldShortcut_ = shortcut;
  } else if (heldShortcut_ == shortcut) {
    heldShortcut_ = {-1, -1};
    FlashSprite(g, Lib::GetCommonPack(), Lib::GetShortcutIcon(icon, true), x, y);
  }
}

void FormToolbox::AddTouch(Graphics& g, const Rect& area, const TouchCommand& command) {
  // Only this kind of touch is dropped during a drag; the others stay registered.
  if (command.id == GameView::ID_DRUG_CLICK && IsViewDragged()) return;
  GameView::AddTouch(g, command.id, area, command.value, command.option);
}

void FormToolbox::DrawCommands(Graphics& g) const {
  // Runs in the order of adding, so later ones lie over earlier ones.
  for (const auto& draw : drawCommand_) draw(g);
}

float FormToolbox::GetSideViewRatio() {
  const GameView& view = GameView::GetInstance();
  const int width = view.GetBottomWidth();
  if (!view.IsSideMode() || width >= GameView::kWidth) return 0;
  // The cast keeps the fraction, as whole numbers would always give 0 here. A bottom width of
  // three quarters of kWidth gives 0.75.
  return static_cast<float>(width) / GameView::kWidth;
}

}  // namespace brothwick
