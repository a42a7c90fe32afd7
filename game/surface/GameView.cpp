/*
 * Holds what the game's touch areas have in common: their pictures, the table that leads from an
 * area's id to its margins and its handler, and the values that touches change. Such a value is
 * kept by the top form under a type; an area carries type and number in one int, which Set takes
 * apart and IsChosen compares with the form. Beside that the view remembers which area is marked
 * and which extra buttons were clicked, until a key press or a query clears them.
 */
#include "game/surface/GameView.h"

#include "framework/app/FormManagerBase.h"
#include "game/surface/GamePad.h"

namespace brothwick {
namespace {

constexpr SurfacePictures::File kFiles[] = {{u"buttoneffect.png", 128}, {u"notes.png", 63}};

// In the order of the TEX names. The first number picks the file, so only the notes come from the
// second. The next two shift the picture against the point it is drawn at: -11 on a width of 22
// centres it.
constexpr SurfacePictures::Piece kPieces[] = {
    {0, -5, -8, {0, 57, 15, 20}},     // TEX_LEFT_ARW
    {0, -4, -8, {15, 57, 15, 20}},    // TEX_RIGHT_ARW
    {0, -9, -12, {31, 57, 20, 26}},   // TEX_LEFT_ARW_L
    {0, -6, -12, {52, 57, 20, 26}},   // TEX_RIGHT_ARW_L
    {0, -11, -11, {1, 85, 22, 21}},   // TEX_MINUS
    {0, -11, -11, {24, 85, 22, 21}},  // TEX_PLUS
    {0, -14, -14, {47, 85, 28, 28}},  // TEX_MINUS_L
    {0, -14, -14, {76, 85, 28, 28}},  // TEX_PLUS_L
    {0, 0, 0, {70, 1, 7, 26}},        // TEX_MARKER_LEFT
    {0, 0, 0, {78, 1, 8, 26}},        // TEX_MARKER_CENTER
    {0, 0, 0, {87, 1, 7, 26}},        // TEX_MARKER_RIGHT
    {0, -2, -13, {73, 57, 9, 23}},    // TEX_TRACK_BAR
    {1, 0, 0, {0, 0, 63, 22}},        // TEX_NOTES
    {0, -8, -15, {0, 0, 20, 18}},     // TEX_UP_ARW
    {0, -8, 0, {0, 19, 20, 18}},      // TEX_DOWN_ARW
    {0, -13, -15, {21, 0, 26, 19}},   // TEX_UP_ARW_L
    {0, -13, -4, {21, 20, 26, 19}},   // TEX_DOWN_ARW_L
};
// Checks the number of rows only; their order has to be kept by hand.
static_assert(std::size(kPieces) == GameView::TEX_END);

}  // namespace

// The id is used as an index without a check, so it must lie from 0 to below ID_END.
const GameView::Kind& GameView::Kind::Of(int id) {
  using V = GameView;
  // A new id needs its row at the same place as in the enumeration, or the ids after it would get
  // their neighbours' handlers.
  static constexpr Kind kKinds[] = {
      {{10, 10, 10, 10}, true, true, &V::TouchTitleMenu},  // ID_TITLEMENU
      {{120, 120, 120, 20}, true, true, &V::TouchArrow},   // ID_DLGPAGE
      {{31, 31, 18, 18}, true, true, &V::TouchCommand},    // ID_DLGCMD
      {{16, 16, 8, 8}, true, true, &V::TouchRow},          // ID_DLGSEL
      {{}, false, true, &V::TouchKeyClick},                // ID_KEYCLICK
      {{}, true, true, &V::TouchKeyPress},                 // ID_KEYPRESS
      {{}, true, true, &V::TouchKeyDown},                  // ID_KEYDOWN
      {{}, true, true, &V::TouchKeyUp},                    // ID_KEYUP
      {{240, 240, 10, 10}, true, true, &V::TouchRow},      // ID_LIST
      {{80, -10, 3, 3}, true, true, &V::TouchRow},         // ID_SLIST
      {{20, 40, 0, 0}, false, true, &V::TouchScrollBar},   // ID_VSCROLLBAR
      {{}, false, false, &V::TouchScrollButton},           // ID_VSCROLLBTN
      {{20, 40, 0, 0}, false, true, &V::TouchScrollBar},   // ID_VSCROLLBAR2
      {{20, 40, 0, 0}, false, true, &V::TouchScrollBar},   // ID_VSCROLLBAR3
      {{}, false, true, &V::TouchUnMarker},                // ID_UNMARKER
      {{}, false, true, &V::TouchNothing},                 // ID_CAMERA
      {{}, true, true, &V::TouchArrow},                    // ID_ARROW
      {{}, false, false, &V::TouchTrackBar},               // ID_TRACKBAR
      {{}, true, true, &V::TouchKeyClick},                 // ID_PLUS
      {{}, true, true, &V::TouchKeyClick},                 // ID_MINUS
      {{}, true, true, &V::TouchValueHeld},                // ID_OVER
      {{}, true, true, &V::TouchArrowPress},               // ID_ARROWPRESS
      {{}, true, true, &V::TouchArrowPress},               // ID_ARROWPRESS_L
      {{}, true, true, &V::TouchArrowPress},               // ID_ARROWPRESS_R
      {{}, true, true, &V::TouchNothing},                  // ID_NOTES
      {{}, true, true, &V::TouchArrowUpDown},              // ID_ARROW_UD
      {{}, true, true, &V::TouchArrowUpDown},              // ID_ARROW_UD_PRESS
      {{10, 10, 10, 10}, true, false, &V::TouchValue},     // ID_ENTER
      {{5, 5, 5, 5}, true, false, &V::TouchExtButton},     // ID_EXT_BUTTON
      {{0, 0, 5, 5}, true, true, &V::TouchRowOnClick},     // ID_DRUG_CLICK
      {{}, true, true, &V::TouchMarkerOnly},               // ID_UP
      {{}, true, true, &V::TouchRow},                      // ID_DRUG_SEL
      {{}, false, true, &V::TouchSlider},                  // ID_SLIDER
      {{}, true, true, &V::TouchNothing},                  // ID_PLUS_PRESS
      {{}, true, true, &V::TouchNothing},                  // ID_MINUS_PRESS
      {{}, false, true, &V::TouchNothing},                 // ID_TOPPING
      {{}, false, true, &V::TouchNothing},                 // ID_CHOICE
      {{}, false, true, &V::TouchNothing},                 // ID_DRUG_CAMERA
      {{}, false, true, &V::TouchKeyPress},                // ID_ARROWPRESS_2
      {{}, false, true, &V::TouchKeyClick},                // ID_ARROWPRESS_3
      {{}, false, true, &V::TouchSetAndClick},             // ID_SET_AND_CLICK
      {{}, true, true, &V::TouchRow},                      // ID_RECT
  };
  static_assert(std::size(kKinds) == ID_END);
  return kKinds[id];
}

GameView::GameView() : pictures_(kFiles, kPieces, 0.75f) {}

GameView& GameView::GetInstance() {
  static GameView& instance = *new GameView;
  return instance;
}

bool GameView::IsSideMode() const {
  return GamePad::GetInstance().GetMode() == GamePad::MODE_OVERLAP;
}

// How much of the game's width a soft key of the keypad covers, in the game's own units; 0 while
// the keys lie outside the game. With the keypad at a ratio of 400 and the game at 200, 82 units
// become 164. The small addition keeps a result just under a whole number from losing a unit when
// truncated.
int GameView::GetSideSoftWidth() const {
  constexpr int kSoftKeyWidth = 82;  // in units of the keypad
  if (!IsSideMode()) return 0;
  return Truncate(GamePad::GetInstance().GetScaleRatio() * kSoftKeyWidth / GetScaleRatio() + 0.01f);
}

// Converts the height in the same way.
int GameView::GetSideSoftHeight() const {
  constexpr int kSoftKeyHeight = 46;
  if (!IsSideMode()) return 0;
  return Truncate(GamePad::GetInstance().GetScaleRatio() * kSoftKeyHeight / GetScaleRatio() +
                  0.01f);
}

// Needs an open form, since the top one is used directly.
int GameView::Get(int type) {
  return FormManagerBase::GetInstance()->GetTopForm()->GetTouchValue(TypeOf(type), 0);
}

// The lower 16 bits hold the number: a value ending in 0x0002 is chosen while the form holds 2 for
// its type. A value of 0 stands for an area without a choice.
bool GameView::IsChosen(const TouchComponent& area) {
  return area.value != 0 && Get(area.value) == (area.value & 0xFFFF);
}

void GameView::Set(int type, int number, const TouchComponent& area) {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  const auto set = [&top](int wantedType, int value) {
    // Type 0 means that there is nothing to store.
    if (wantedType == 0) return;
    top->SetTouchValue(wantedType, value);
    // The form inside the top one gets the same value, so that the two agree.
    if (const Ptr<FormBase> menu = top->GetInner()) menu->SetTouchValue(wantedType, value);
  };
  set(TypeOf(type), number);
  if (!area.option) return;
  // Each further value brings its own type and number, so one touch can set several things.
  for (const int value : area.option->extendValues) set(TypeOf(value), ToNumber(value));
}

// Key and frame count go together, so that the next mark starts at 0.
void GameView::ClearMarker() {
  GameView& view = GetInstance();
  view.markComponentKey_.reset();
  view.markComponentFrame_ = 0;
}

// The key is made of id and value, which tells rows with the same id apart. While nothing is
// marked, no key matches.
bool GameView::CheckMarker(int id, int value) const {
  return markComponentKey_ == TouchComponent::GetKey(id, value);
}

// Whoever turns to the keys no longer needs the mark of the last touch.
void GameView::OnKeyDown(int) { ClearMarker(); }

// Asking uses the click up: with bits 1 and 3 set, key 3 gives true and leaves bit 1, and asking
// again gives false until the next click. The key must be from 0 to 30 to fit the shift.
bool GameView::IsClickExtButton(KeyId key) {
  const int bit = 1 << key;
  const bool clicked = (clickedExtButtons_ & bit) != 0;
  clickedExtButtons_ &= ~bit;
  return clicked;
}

}  // namespace brothwick
