#pragma once

#include <optional>
#include <vector>

#include "framework/app/KeyState.h"
#include "framework/app/touch/SurfaceBase.h"
#include "game/surface/SurfacePictures.h"

namespace brothwick {

class Image;
class Seb;

// The surface on which every form of the game draws itself and registers what can be touched. Its
// AddTouch turns a drawn rectangle into a touch area of a certain kind: a button, a row of a list,
// a scroll bar. The kind decides how far the area reaches beyond its picture, and what a touch
// does: press a key, or set a value of the top form.
class GameView : public SurfaceBase {
 public:
  static constexpr int kWidth = 240;  // of the game, in units, where the window is upright

  enum Id : int {
    ID_TITLEMENU,
    ID_DLGPAGE,
    ID_DLGCMD,
    ID_DLGSEL,
    ID_KEYCLICK,
    ID_KEYPRESS,
    ID_KEYDOWN,
    ID_KEYUP,
    ID_LIST,
    ID_SLIST,
    ID_VSCROLLBAR,
    ID_VSCROLLBTN,
    ID_VSCROLLBAR2,
    ID_VSCROLLBAR3,
    ID_UNMARKER,
    ID_CAMERA,
    ID_ARROW,
    ID_TRACKBAR,
    ID_PLUS,
    ID_MINUS,
    ID_OVER,
    ID_ARROWPRESS,
    ID_ARROWPRESS_L,
    ID_ARROWPRESS_R,
    ID_NOTES,
    ID_ARROW_UD,
    ID_ARROW_UD_PRESS,
    ID_ENTER,
    ID_EXT_BUTTON,
    ID_DRUG_CLICK,
    ID_UP,
    ID_DRUG_SEL,
    ID_SLIDER,
    ID_PLUS_PRESS,
    ID_MINUS_PRESS,
    ID_TOPPING,
    ID_CHOICE,
    ID_DRUG_CAMERA,
    ID_ARROWPRESS_2,
    ID_ARROWPRESS_3,
    ID_SET_AND_CLICK,
    ID_RECT,
    ID_END
  };

  // Values of forms that touch areas set. An area's value joins one of them with a number from 0 to
  // 65535, or is a key, whose upper half is empty.
  enum Value : int {
    VALUE_KEY = 1 << 16,
    VALUE_SELECT = 2 << 16,
    VALUE_SELMENU = 3 << 16,
    VALUE_SCROLL = 4 << 16,
    VALUE_BUILDCATEGORY = 5 << 16,
    VALUE_QUALITY = 6 << 16,
    VALUE_GAMESPEED = 7 << 16,
    VALUE_BGM_VOLUME = 8 << 16,
    VALUE_SE_VOLUME = 9 << 16,
    VALUE_CURRENCY = 10 << 16,
    VALUE_ORIENTATION = 11 << 16,
    VALUE_SELECT_X = 12 << 16,
    VALUE_SELECT_Y = 13 << 16,
    VALUE_1 = 14 << 16,
    VALUE_2 = 15 << 16,
    VALUE_3 = 16 << 16,
    VALUE_4 = 17 << 16,
    VALUE_5 = 18 << 16,
    VALUE_6 = 19 << 16,
    VALUE_7 = 20 << 16,
    VALUE_8 = 21 << 16,
    VALUE_RESLUT = 22 << 16,
    VALUE_FOCUS = 23 << 16,
    VALUE_MODE = 24 << 16,
    VALUE_TAB = 25 << 16,
    VALUE_PAGE = 26 << 16,
    VALUE_SAVE_SLOT = 27 << 16,
    VALUE_MAP_CHANGE = 28 << 16,
    VALUE_INTERIOR_CHANGE = 30 << 16,
    VALUE_9 = 31 << 16,
    VALUE_STORE_SELECT = 32 << 16,
    VALUE_TARGET_COMMAND_FOCUS = 33 << 16,
    VALUE_THICK_TYPE = 34 << 16,
    VALUE_SHAPE_TYPE = 35 << 16,
    VALUE_WATER_RATIO = 36 << 16,
    VALUE_QUICK_SHOP_SELECT_X = 37 << 16,
    VALUE_QUICK_SHOP_SELECT_Y = 38 << 16,
  };

  enum Picture : int {
    TEX_LEFT_ARW,
    TEX_RIGHT_ARW,
    TEX_LEFT_ARW_L,
    TEX_RIGHT_ARW_L,
    TEX_MINUS,
    TEX_PLUS,
    TEX_MINUS_L,
    TEX_PLUS_L,
    TEX_MARKER_LEFT,
    TEX_MARKER_CENTER,
    TEX_MARKER_RIGHT,
    TEX_TRACK_BAR,
    TEX_NOTES,
    TEX_UP_ARW,
    TEX_DOWN_ARW,
    TEX_UP_ARW_L,
    TEX_DOWN_ARW_L,
    TEX_END
  };

  static GameView& GetInstance();
  void Load(const JarInflater& archive) { pictures_.Load(archive); }

  bool IsGameSurface() const override { return true; }

  // Where the soft keys lie over the game, forms keep clear of them.
  bool IsSideMode() const;
  int GetSideSoftWidth() const;
  int GetSideSoftHeight() const;
  int GetBottomWidth() const { return GetGameWidth() - 2 * GetSideSoftWidth(); }
  // How far something as wide as this has to stay above the lower edge.
  int GetLift(int width) const { return width > GetBottomWidth() ? GetSideSoftHeight() : 0; }

  // Registers the whole game, or an area that a form draws; positions count from the origin of the
  // drawing. Gives none where touches are not for the form that draws. The kinds that look alike
  // everywhere, arrows and scroll bars, are drawn here too.
  static Ref<TouchComponent> AddTouch(Id id, int value = 0, std::optional<TouchOption> option = {});
  static Ref<TouchComponent> AddTouch(Graphics& g, Id id, const Rect& area, int value = 0,
                                      std::optional<TouchOption> option = {});
  static Ref<TouchComponent> AddTouch(Graphics& g, Id id, const Ref<Image>& image, int x, int y,
                                      const Rect& source, int value = 0,
                                      std::optional<TouchOption> option = {});
  static Ref<TouchComponent> AddTouch(Graphics& g, Id id, int x, int y, const Seb& seb, int frame,
                                      int value = 0, std::optional<TouchOption> option = {});
  void EndTouchRegist(Graphics& g) override;

  // Values of the top form, as its touch areas see them.
  static int Get(int type);
  static bool IsChosen(const TouchComponent& area);  // its value is set
  static void Set(int value, const TouchComponent& area) { Set(value, ToNumber(value), area); }
  static void Set(int type, int number, const TouchComponent& area);
  static int Join(Value type, int number) { return type | (number & 0xFFFF); }

  // The row of a list that a first tap has marked and a second one will choose.
  static void ClearMarker();
  bool CheckMarker(int id, int value) const;
  void OnKeyDown(int key) override;

  // Whether the button was clicked since the last question.
  bool IsClickExtButton(KeyId key);

  RectF GetImageRect(Picture picture) const { return pictures_.GetRect(picture); }
  void DrawImage(Graphics& g, float x, float y, Picture picture) const;
  // A flash at a point of the surface; callers may set its speed.
  TouchEffect& AddEffect(float x, float y, Picture picture);

  void Draw(Graphics& g) override;

 private:
  // What all touch areas of one kind have in common.
  struct Kind {
    TouchOption::Margins margins;  // how far they reach beyond what is drawn
    bool sharesOverlap;            // neighbours get half of what they both cover
    bool staysOnScreen;
    void (GameView::*touch)(const TouchEvent& event);

    static const Kind& Of(int id);
  };
  struct MarkerFrame {
    Rect area;
    float scale;
  };

  GameView();
  void OnTouchEvent(const TouchEvent& event) override;

  // Registration.
  Ref<TouchComponent> Register(Ptr<Graphics> g, TouchComponent area);
  void DrawControl(Graphics& g, TouchComponent& area);
  void DrawScrollBar(Graphics& g, TouchComponent& area);
  void DrawTrackBar(Graphics& g, TouchComponent& area);
  void DrawHighlights(Graphics& g, const TouchComponent& area);
  void Widen(TouchComponent& area, float scale);
  static int64_t GetCollisionBits(const TouchComponent& area);
  void ShareOverlaps(TouchComponent& added);
  void AddScrollButtons();
  void DrawMarkerFrames(Graphics& g);
  void DrawMarkerFrame(Graphics& g, const Rect& area) const;

  // What a touch on an area of each kind does.
  void TouchNothing(const TouchEvent&) {}
  void TouchTitleMenu(const TouchEvent& event);
  void TouchArrow(const TouchEvent& event);
  void TouchCommand(const TouchEvent& event);
  void TouchRow(const TouchEvent& event);
  void TouchRowOnClick(const TouchEvent& event);
  void TouchMarkerOnly(const TouchEvent& event);
  void TouchValue(const TouchEvent& event);
  void TouchValueHeld(const TouchEvent& event);
  void TouchKeyClick(const TouchEvent& event);
  void TouchSetAndClick(const TouchEvent& event);
  void TouchKeyPress(const TouchEvent& event);
  void TouchKeyDown(const TouchEvent& event);
  void TouchKeyUp(const TouchEvent& event);
  void TouchScrollBar(const TouchEvent& event);
  void TouchScrollButton(const TouchEvent& event);
  void TouchUnMarker(const TouchEvent& event);
  void TouchTrackBar(const TouchEvent& event);
  void TouchSlider(const TouchEvent& event);
  void TouchArrowPress(const TouchEvent& event);
  void TouchArrowUpDown(const TouchEvent& event);
  void TouchExtButton(const TouchEvent& event);

  bool Mark(const TouchComponent& area);
  void PressKey(const TouchComponent& area, KeyState::Pulse pulse = KeyState::Pulse::Given);
  void ReleaseKey(const TouchComponent& area);
  void FlashArrow(const TouchComponent& area, float speed);

  // The two halves of a value.
  static int TypeOf(int value) { return value & ~0xFFFF; }
  static int ToNumber(int value) { return static_cast<int16_t>(value); }

  SurfacePictures pictures_;
  std::optional<int64_t> markComponentKey_;
  int markComponentFrame_ = 0;
  std::vector<MarkerFrame> markerFrames_;  // drawn above everything else
  bool addScrollMargin_ = false;           // widens the rows beside the last scroll bar
  int loopFrame_ = 0;
  int clickedExtButtons_ = 0;  // KEY_ bits
};

}  // namespace brothwick
