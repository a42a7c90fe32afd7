#pragma once

#include <optional>
#include <span>

#include "game/forms/FormToolbox.h"

namespace brothwick {

// What can be pressed in a window: each is drawn and becomes a touch area in one call. A hand
// points at what is chosen, while no other window lies above.
void DrawFinger(const FormToolbox& form, Graphics& g, int x, int y);
// Beside the entry that SubForm::DrawList gives, or reaching over it by so much.
void DrawFinger(const FormToolbox& form, Graphics& g, const std::optional<Rect>& entry,
                int overlap = 0);
inline constexpr int kChosenBack = 0xF5B569;  // the strip behind a chosen line
void FillChosenRow(Graphics& g, const Rect& row);

// Pale where it can't be pressed now, white where it can, gold and with the hand where it is
// chosen.
enum class ButtonState { Off, Ready, Chosen };
void DrawSelectBox(FormToolbox& form, Graphics& g, StringView text, const Rect& area,
                   ButtonState state, const TouchCommand& touch = TouchCommand::Click());
// As wide as its text, with x in the middle.
void DrawSelectBox(FormToolbox& form, Graphics& g, StringView text, int x, int y,
                   ButtonState state = ButtonState::Chosen,
                   const TouchCommand& touch = TouchCommand::Click());

// The tabs of a window, side by side. A touch sets its tab_.
struct TabCaption {
  StringView text;
  bool hasNew = false;
};
void DrawTabs(FormToolbox& form, Graphics& g, Point corner, std::span<const TabCaption> tabs,
              int open);

// A row of a menu, brown with an orange frame.
void DrawSubMenuBox(Graphics& g, StringView text, const Rect& area, bool isFocused);

// A list of choices over the darkened game, so much above the middle. Gives its place.
struct Choice {
  String text;
  std::optional<bool> isChecked;  // none has no check box
  bool hasArrows = false;         // its value is set with the left and right keys
};
Rect DrawSubCommandBox(FormToolbox& form, Graphics& g, StringView title,
                       std::span<const Choice> choices, int focus, int value,
                       TouchCommand::Hint touchFrame = TouchCommand::Hint::Hidden, int lift = 0);

// What it is made of, for choices of another kind: a blue box in the middle of the darkened game,
// which becomes the origin; the strip of a choice; and its text.
void DrawSelectWindow(Graphics& g, Size size, int top = 0);
enum class Finger { Shown, Hidden };
void FillCommandArea(FormToolbox& form, Graphics& g, bool isFocused, const Rect& area,
                     const TouchCommand& touch, Finger finger = Finger::Shown);
void DrawCommandString(Graphics& g, bool isFocused, StringView text, int x, int y, int anchor = 0,
                       int color = 0xFFFFFF);

// For other editions: nothing in the program calls these.
// A line of text that can be chosen, in the current colour; grey ones cannot and stay grey. Gives
// its place, the margin included, for a touch area of any kind.
struct TextCommand {
  int anchor = 0;
  int margin = 4;
  bool isChosen = false;
  bool hasFinger = false;
  int chosenColor = 0x000000;
};
Rect DrawCommand(const FormToolbox& form, Graphics& g, StringView text, int x, int y,
                 const TextCommand& command = {});

}  // namespace brothwick
