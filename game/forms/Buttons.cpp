/*
 * Draws what can be chosen and in the same call hands its touch area to the form, so picture and
 * touch cannot drift apart. DrawSubCommandBox puts the parts together: DrawSelectWindow darkens
 * the game and sets the origin, then for each choice FillCommandArea adds the touch and the strip
 * and DrawCommandString writes the text. Focus and state come from the caller at each call;
 * nothing is remembered here. DrawSubMenuBox and DrawCommand add no touch area, which is left to
 * whoever calls them.
 */
#include "game/forms/Buttons.h"

#include <array>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/FittingFont.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

struct SelectColors {
  int outer, middle, inner, top, bottom;

  static constexpr SelectColors Of(ButtonState state) {
    switch (state) {
      case ButtonState::Off: return {0x393D4F, 0x8F9199, 0xCED0DB, 0xB2B4C0, 0xCCD3DC};
      case ButtonState::Ready: return {0x393D4F, 0x8F9199, 0xCED0DB, 0xFFFFFF, 0xFFFFFF};
      case ButtonState::Chosen: return {0x673B11, 0xFFAE00, 0xFFFD55, 0xFFD21F, 0xFFED5E};
    }
    // Reached only by a value outside the enum; all its colours are then zero.
    return {};
  }
};

}  // namespace

void DrawFinger(const FormToolbox& form, Graphics& g, int x, int y) {
  // A form that is not active shows no hand, so callers need not check for it themselves.
  if (!form.Active()) return;
  Lib::DrawSeb(g, x, y, RESCOM_SEB_FINGER_L, form.GetFrame());
}

void DrawFinger(const FormToolbox& form, Graphics& g, const std::optional<Rect>& entry,
                int overlap) {
  // Without an entry nothing is drawn. An entry from 10 to 110 with an overlap of 8 has the hand
  // at 102, halfway down.
  if (entry) DrawFinger(form, g, entry->Right() - overlap, entry->Y + entry->Height / 2);
}

void FillChosenRow(Graphics& g, const Rect& row) {
  // Leaves one pixel free above and two below, so that strips of neighbouring rows do not touch: a
  // row of 16 gets a strip of 13.
  Lib::Fill(g, kChosenBack, {row.X, row.Y + 1, row.Width, row.Height - 3});
}

void DrawTabs(FormToolbox& form, Graphics& g, Point corner, std::span<const TabCaption> tabs,
              int open) {
  constexpr Size kTab{72, 19};
  for (int tab = 0; tab < static_cast<int>(tabs.size()); tab++) {
    const bool isOpen = tab == open;
    const Rect area{corner.X + kTab.Width * tab, corner.Y, kTab.Width, kTab.Height};
    Lib::DrawSeb(g, area.X, area.Y, RESWINDOW_SEB_TAB, isOpen ? 0 : 1);
    Lib::DrawFitting(g, Language::LT(tabs[tab].text), area.X + area.Width / 2, area.Y + 5,
                     area.Width - 8, Graphics::kTopCenter, isOpen ? 0xFF632913 : 0xFFDDC621);
    if (tabs[tab].hasNew) Lib::DrawSeb(g, area.X, area.Y - 4, RESCOM_SEB_NEW);
    // The number of the tab is merged into the low bits of VALUE_TAB, so these must be clear there
    // for as many tabs as are passed. The open tab gets an area as well.
    form.AddTouch(g, area, TouchCommand::Enter(GameView::VALUE_TAB | tab));
  }
}

void DrawSelectBox(FormToolbox& form, Graphics& g, StringView text, const Rect& area,
                   ButtonState state, const TouchCommand& touch) {
  const auto [x, y, width, height] = area;
  const SelectColors colors = SelectColors::Of(state);
  Lib::Outline(g, colors.outer, area);
  Lib::Outline(g, colors.middle, Lib::Inset(area, 1));
  // One pixel smaller to the right and below than the line before, whose upper and left sides it
  // covers. In a box 40 wide the middle line spans columns 1 to 38, this one 1 to 37. The
  // gradation then covers column 37, so the light shows above and on the left, the middle colour
  // on the right and below.
  Lib::Outline(g, colors.inner, {x + 1, y + 1, width - 3, height - 3});
  Lib::FillGradationRectV(g, Lib::Inset(area, 2), colors.top, colors.bottom, 1);
  g.PushFont(g.GetFont().Bold());
  if (Language::Japanese()) {
    const Point middle{x + width / 2, y + height / 2};
    g.DrawString2(text, middle.X, middle.Y, Graphics::kCenter, COLOR_FONT_BLACK);
  } else {
    TextLayout::Draw(g, text, x + 3, y + 3, width - 7, height - 7, COLOR_FONT_BLACK, 0,
                     Graphics::kCenter);
  }
  g.PopFont();
  // The chosen box reacts over its whole area, a ready one only 3 pixels within its edge. In the
  // state Off no area is added, which is what keeps it from being pressed.
  if (state == ButtonState::Chosen) {
    DrawFinger(form, g, area.Right(), y + height / 2);
    form.AddTouch(g, area, touch);
  } else if (state == ButtonState::Ready) {
    form.AddTouch(g, Lib::Inset(area, 3), touch);
  }
}

void DrawSelectBox(FormToolbox& form, Graphics& g, StringView text, int x, int y, ButtonState state,
                   const TouchCommand& touch) {
  g.PushFont(g.GetFont().Bold());
  // Measured in bold because the box writes in bold; the plain font could give too narrow a box. A
  // text of 60 gives a width of 84, from x - 42.
  const int width = Lib::TagStringWidth(g, text) + 24;
  g.PopFont();
  DrawSelectBox(form, g, text, {x - width / 2, y, width, 19}, state, touch);
}

void DrawSubMenuBox(Graphics& g, StringView text, const Rect& area, bool isFocused) {
  const int middle = area.Y + area.Height / 2;
  Lib::DrawBox(g, area, std::array{0xD45F14, 0xFFAE43, 0x84451D});
  if (isFocused) Lib::Fill(g, kChosenBack, {area.X + 12, middle - 8, area.Width - 23, 16});
  // As large as it fits when it is chosen, so that it never changes its size.
  g.PushFont(g.GetFont().ForLabel());
  const int width = Lib::TagStringWidth(g, text);
  g.PopFont();
  // Fitted to the width measured in the label font, whether focused or not. The text gets 8 pixels
  // less than the strip: in a row 131 wide the strip has 108 and the text at most 100.
  g.PushFont(Lib::GetFittingFont(g.GetFont(), width, area.Width - 31));
  DrawCommandString(g, isFocused, text, area.X + area.Width / 2, middle, Graphics::kCenter);
  g.PopFont();
}

Rect DrawSubCommandBox(FormToolbox& form, Graphics& g, StringView title,
                       std::span<const Choice> choices, int focus, int value,
                       TouchCommand::Hint touchFrame, int lift) {
  constexpr int kStep = 30;
  const bool japanese = Language::Japanese();
  const int width = japanese ? 132 : 148, rowWidth = japanese ? 97 : 113;
  const int height = static_cast<int>(choices.size()) * kStep + 40;
  // DrawSelectWindow moves the origin and no PopOrigin follows here, so putting the caller's state
  // back is left to this object.
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  DrawSelectWindow(g, {width, height}, form.GetWindowAdd().Y - lift);
  // Read after DrawSelectWindow has set the origin: the place is given in the game's coordinates,
  // not in those of the window, and holds after the return.
  const Rect box{g.GetOriginX(), g.GetOriginY(), width, height};
  const int middle = width / 2;
  g.DrawString2(title, middle, 5, Graphics::ANCHOR_CENTER, Graphics::WHITE);
  for (int i = 0; i < static_cast<int>(choices.size()); i++) {
    const Choice& choice = choices[i];
    const int y = i * (kStep + 2);
    const bool isFocused = i == focus;
    Lib::DrawSeb(g, middle, y + 29, RESWINDOW_SEB_MINI_BUTTON);
    // The index is merged into value with an or, so value must have its low bits clear. With value
    // 0x100, the third choice sends 0x102.
    const TouchCommand touch = touchFrame == TouchCommand::Hint::Shown
                                   ? TouchCommand::Drug_sel(value | i, TouchCommand::Hint::Shown)
                                   : TouchCommand::Drug(value | i, TouchCommand::Hint::Hidden);
    // Arrows stand at both ends of such a row, so the hand is left out.
    FillCommandArea(form, g, isFocused, {17, y + 34, rowWidth, 16}, touch,
                    choice.hasArrows ? Finger::Hidden : Finger::Shown);
    DrawCommandString(g, isFocused, choice.text, width / 2, y + 36, Graphics::ANCHOR_CENTER,
                      COLOR_FONT_BLACK);
    // Asks first whether there is a check box at all, and only then whether it is ticked. A choice
    // with a check box gets no arrows, even if hasArrows is set.
    if (choice.isChecked) {
      Lib::DrawSeb(g, 15, y + 34, RESWINDOW_SEB_CHECK_BOX, *choice.isChecked ? 1 : 0);
    } else if (choice.hasArrows) {
      form.DrawLRArrow(g, 17, y + 42, rowWidth);
    }
  }
  return box;
}

void DrawSelectWindow(Graphics& g, Size size, int top) {
  const auto [width, height] = size;
  // This also clears the touch areas added so far, so it has to come before the window adds its
  // own.
  FormToolbox::FillFullAlpha(g);
  const Point corner = Lib::GetWindowOrigin(size, {0, top});
  g.SetOrigin(corner.X, corner.Y);
  Lib::DrawWoodenRing(g, {0, 0, width, height});
  Lib::DrawBox(g, {0, 0, width, height}, std::array{0xCEE9FF, 0x5D98D6, 0xCEE9FF});
  Lib::FillGradationRectV(g, {2, 2, width - 4, 18}, 0x485EFF, 0x909CFF, 1);
  Lib::Fill(g, 0xF6F7F3, {16, 21, width - 32, height - 25});
}

void FillCommandArea(FormToolbox& form, Graphics& g, bool isFocused, const Rect& area,
                     const TouchCommand& touch, Finger finger) {
  // Only the part within the current clip can be touched, so a row scrolled halfway out reacts
  // just where it is seen, and one wholly outside not at all. The area is added without focus too,
  // so that a touch can choose another row.
  if (const auto visible = Lib::ClipArea(g, RectF(area))) form.AddTouch(g, *visible, touch);
  if (!isFocused) return;
  Lib::Fill(g, kChosenBack, area);
  if (finger == Finger::Shown) DrawFinger(form, g, area.Right() + 3, area.Y + area.Height / 2);
}

void DrawCommandString(Graphics& g, bool isFocused, StringView text, int x, int y, int anchor,
                       int color) {
  if (isFocused) {
    Lib::SetGraphicsColor(g, 0x6B271F);
    // The tags are taken out here, and the colour argument counts only for a line without focus.
    // Either way the Graphics keeps the new colour afterwards.
    g.DrawStringBold(Lib::GetEraseTagStr(text), x, y, Graphics::WHITE, anchor);
  } else {
    Lib::SetGraphicsColor(g, color);
    g.DrawString2(text, x, y, anchor);
  }
}

Rect DrawCommand(const FormToolbox& form, Graphics& g, StringView text, int x, int y,
                 const TextCommand& command) {
  const Size size{Lib::TagStringWidth(g, text), g.GetFont().GetHeight()};
  const Point corner = Lib::GetAnchorPos(x, y, size, command.anchor);
  const Rect area{corner.X - command.margin, corner.Y - 1, size.Width + 2 * command.margin,
                  size.Height + 2};
  // Kept so that the caller's colour can be put back at the end, and because grey marks a line
  // that cannot be chosen: it gets the strip but not chosenColor.
  const int color = g.GetColor();
  if (command.isChosen && form.Active()) {
    Lib::Fill(g, kChosenBack, area);
    Lib::SetGraphicsColor(g, color == Graphics::GRAY ? color : command.chosenColor);
  }
  g.DrawString2(text, corner.X, corner.Y);
  g.SetColor(color);
  // The hand depends on hasFinger alone, not on isChosen.
  if (command.hasFinger) DrawFinger(form, g, area.Right() + 7, corner.Y + 6);
  return area;
}

}  // namespace brothwick
