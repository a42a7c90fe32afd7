#pragma once

#include <span>

#include "game/drawing/AnySeb.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/TouchCommand.h"

namespace brothwick {

class Seb;
struct Sprite;

struct WindowPages {
  int page = 0, count = 1;
};

// Windows, arrows and buttons that react to touches: what the forms of the game draw in common.
// Part of every form, because things move with the frames it has drawn. What can be chosen in a
// window is drawn by game/forms/Buttons.h.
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
  // Darkens the game. What lies in the dark can't be touched.
  static void FillFullAlpha(Graphics& g, int alpha = 128);

  // Arrows that bob on both sides of something. Touched they press the left and right keys, or set
  // the values that are given instead. How far from them a finger may land depends on what else is
  // there.
  enum class ArrowReach { Near, Far };
  void DrawLRArrow(Graphics& g, int x, int y, int width, ArrowReach reach = ArrowReach::Far,
                   int leftValue = KEYID_LEFT, int rightValue = KEYID_RIGHT);
  void DrawUDArrow(Graphics& g, int x, int y, int height);

  void DrawTouchButton(Graphics& g, StringView text, int x, int y, SebCommon seb, KeyId key);
  void AddTouchShortcut(Graphics& g, int icon, int x, int y, int value,
                        GameView::Id id = GameView::ID_KEYCLICK);

  // Registers what was drawn; positions count from the drawing origin.
  void AddTouch(Graphics& g, const Rect& area, const TouchCommand& command);

  virtual bool Active() const = 0;  // this form is the top one
  int GetFrame() const { return draw_; }
  Point GetWindowAdd() const { return windowAdd_; }

  // For other editions: nothing in the program calls these.
  // Arrows that press no key; they count as held from the tenth frame on.
  void DrawLRArrow3(Graphics& g, int x, int y, int width);
  bool IsLeftArrowHeld() const { return pressArrowLeft_; }
  bool IsRightArrowHeld() const { return pressArrowRight_; }

 protected:
  ~FormToolbox() = default;

  // For buttons of a form's own: whether this one has just been let go, and the flash that answers.
  bool IsLetGo(GameView::Id id, int value);
  static void Flash(Graphics& g, int x, int y, AnySeb seb, const Sprite& sprite);

  // A finger that drags the view does not tap what lies there.
  virtual bool IsViewDragged() const { return false; }

  int draw_ = 0;     // frames drawn
  Point windowAdd_;  // where its windows stand, from the middle of the game

 private:
  void AddPageArrows(Graphics& g, int left, int right, int y);
  void AddArrows(Graphics& g, GameView::Id id, int x, int y, int width, int leftValue,
                 int rightValue, const std::optional<TouchOption>& option = {});

  int arrowFrames_ = 0;  // for how long an arrow has been held
  bool pressArrowLeft_ = false, pressArrowRight_ = false;
  std::pair<int, int> heldButton_{-1, -1};  // kind and value
};

}  // namespace brothwick
