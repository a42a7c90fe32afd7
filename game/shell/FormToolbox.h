#pragma once

#include <functional>
#include <span>
#include <vector>

#include "game/drawing/LibWindows.h"
#include "game/drawing/TouchCommand.h"

namespace brothwick {

class Seb;

struct WindowPages {
  int page = 0, count = 1;
};

// Windows, lists of commands, arrows and buttons that react to touches: what the forms of the game
// draw in common. Part of every form, because things move with the frames it has drawn.
class FormToolbox {
 public:
  // Edges within a window, from its corner, below the title.
  struct Window {
    Rect area;
    Rect box;  // what the given spaces leave
  };
  struct Spaces {
    int side = 0, top = 0, bottom = 0;
  };
  enum class InnerBox { Hidden, Shown };

  // A window in the middle of the game, which becomes the drawing origin. With several pages the
  // title counts them and arrows turn them.
  Window DrawWindow(Graphics& g, Size size, StringView title, Spaces spaces,
                    InnerBox box = InnerBox::Hidden, WindowPages pages = {});
  // One that stands away from the middle and slides with the form.
  void DrawWindow(Graphics& g, Size size, Point offset, StringView title, WindowPages pages = {},
                  Lib::Origin origin = Lib::Origin::Window);
  void DrawWindowBase(Graphics& g, Size size, Point offset, StringView title, int titleHeight = 14);
  static int GetBoxHeaderY(int boxTop) { return boxTop - 16; }
  static int GetBoxFooterY(int boxBottom) { return boxBottom + 4; }
  static void DrawMiniBox(Graphics& g, int x, int y, int width);

  // A list of choices over the darkened game. Gives its place.
  struct Command {
    String text;
    std::optional<bool> isChecked;  // none has no check box
    bool hasArrows = false;         // its value is set with the left and right keys
  };
  Rect DrawSubCommandBox(Graphics& g, StringView title, std::span<const Command> commands,
                         int focus, int value,
                         TouchCommand::Hint touchFrame = TouchCommand::Hint::Hidden);
  static void FillFullAlpha(Graphics& g, int alpha = 128);
  static void DrawSelectBox(Graphics& g, int width, int height, int y = 0);  // becomes the origin
  enum class Finger { Shown, Hidden };
  void FillCommandArea(Graphics& g, bool isFocused, const Rect& area, const TouchCommand& touch,
                       Finger finger = Finger::Shown);
  static void DrawCommandString(Graphics& g, bool isFocused, StringView text, int x, int y,
                                int anchor = 0, int color = 0xFFFFFF);

  // A line of text that can be chosen, in the current colour; grey ones cannot and stay grey. Gives
  // its place, the margin included.
  struct TextCommand {
    int anchor = 0;
    int margin = 4;
    bool isChosen = false;
    bool hasFinger = false;
    int chosenColor = 0x000000;
  };
  Rect DrawCommand(Graphics& g, StringView text, int x, int y, const TextCommand& command) const;
  // One in a row as wide as all others, chosen even when another form is on top.
  static Rect DrawCommand(Graphics& g, StringView text, int x, int y, int width, int anchor,
                          bool isChosen);

  // Arrows that bob on both sides of something. Touched they press the left and right keys, set
  // values, or count as held from the tenth frame on.
  void DrawLRArrow(Graphics& g, int x, int y, int width);
  void DrawLRArrow2(Graphics& g, int x, int y, int width);
  void DrawSetValueLRArrow(Graphics& g, int x, int y, int width, int leftValue, int rightValue);
  void DrawLRArrow3(Graphics& g, int x, int y, int width);
  bool IsLeftArrowHeld() const { return pressArrowLeft_; }
  bool IsRightArrowHeld() const { return pressArrowRight_; }
  void DrawUDArrow(Graphics& g, int x, int y, int height);

  void DrawTouchButton(Graphics& g, StringView text, int x, int y, int seb, KeyId key);
  void AddTouchShortcut(Graphics& g, int icon, int x, int y, int value,
                        GameView::Id id = GameView::ID_KEYCLICK);

  // Registers what was drawn; positions count from the drawing origin.
  void AddTouch(Graphics& g, const Rect& area, const TouchCommand& command);

  // What cannot go into a picture is kept while the picture is drawn, and drawn over it in every
  // frame until the next picture.
  void ClerDrawCommand() { drawCommand_.clear(); }
  void AddDrawCommand(std::function<void(Graphics&)> draw) {
    drawCommand_.push_back(std::move(draw));
  }
  void DrawCommands(Graphics& g) const;

  // How much narrower the game is between the soft keys that lie over it; 0 where it is not.
  static float GetSideViewRatio();

 protected:
  ~FormToolbox() = default;

  virtual bool Active() const = 0;  // this form is the top one
  // A finger that drags the view does not tap what lies there.
  virtual bool IsViewDragged() const { return false; }

  int draw_ = 0;  // frames drawn
  Point windowAdd_;

 private:
  void AddPageArrows(Graphics& g, int left, int right, int y);
  void AddArrows(Graphics& g, GameView::Id id, int x, int y, int width, int leftValue,
                 int rightValue, const std::optional<TouchOption>& option = {});

  int arrowFrames_ = 0;  // for how long an arrow has been held
  bool pressArrowLeft_ = false, pressArrowRight_ = false;
  std::pair<int, int> heldShortcut_{-1, -1};  // kind and value
  std::vector<std::function<void(Graphics&)>> drawCommand_;
};

}  // namespace brothwick
