#pragma once

#include <optional>

#include "game/forms/FormToolbox.h"

namespace brothwick {

class Graphics;
class StoreInfo;
enum SebWindow : int;

// The panels that stand in some windows, beside the standard box of all, Lib::DrawBox. Where one
// moves, it takes the window's loopCounter_.

void DrawBlueBox(Graphics& g, const Rect& area);              // white with a blue frame
void DrawPaleBlueBox(Graphics& g, const Rect& area);          // the same, rounded
void DrawCategoryBox(Graphics& g, const Rect& area);          // cream with an orange frame, rounded
void DrawFoundationBox(Graphics& g, const Rect& area);        // sky, with cut corners
void DrawColorBox(Graphics& g, const Rect& area, int frame);  // a green check that drifts
void FillBlueBox(Graphics& g, const Rect& area);              // a blue grid, without a frame
void DrawMiniBox(Graphics& g, int x, int y, int width);       // for a single line of text

// Rounded by the corners of a sheet, whose colours its lines share.
struct CornerBoxColors {
  int outer, inner, fill;
};
void DrawCornerBox(Graphics& g, const Rect& area, SebWindow corners, const CornerBoxColors& colors);

// A white balloon for a line that somebody to its left says.
void DrawSpeech(Graphics& g, int x, int y, int width);

// The cell of a value. Blue it stays as it is, yellow a choice will raise it, red lower it.
enum class StateBack { Blue, Brown, Yellow, Red };
void DrawStateBack(Graphics& g, const Rect& area, StateBack color);

// A result of a contest, 138 wide and 18 high. There may be none yet.
enum class ContestBoxColor { Orange, Blue };
enum class ContestUnit { Points, Rank };
void DrawContestBox(Graphics& g, StringView label, int x, int y, std::optional<int> value,
                    ContestBoxColor color, ContestUnit unit);

// What draws guests to a shop, on two plates, 96 wide.
void DrawFamePlates(Graphics& g, const StoreInfo& shop, Point corner);

// Runs round what is chosen.
void DrawSelectEffectFrame(Graphics& g, const Rect& area, int frame);

// A kitchen is a picture, 240 by 240: in the middle, or higher where soft keys would lie over it.
Point GetStageCorner();
bool FillsGame();  // nothing of the game is left around it
// Goes there, and hides the game around it behind a wooden wall with a curtain.
void DrawStage(Graphics& g);
void DrawStageShelf(Graphics& g);  // its lower part, for what can be chosen

// A window for all that there is room for below the status bar, 232 by 215: the company's money
// stays in view.
void DrawTallWindow(FormToolbox& form, Graphics& g, StringView title, WindowPages pages = {});

// A window that opens from its middle within so many frames. Gives its corner.
Point DrawMoveWindow(Graphics& g, StringView title, Size size, int frame = 1, int frames = 1);

// Over everything, while an answer from outside is awaited.
void DrawConnect(Graphics& g, StringView text, int frame);

}  // namespace brothwick
