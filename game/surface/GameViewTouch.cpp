/*
 * Turns touch events into key presses and into values of the top form. OnTouchEvent asks that form
 * first, then calls the handler that Kind holds for the area's id. A value with an empty upper
 * half is a key id; handlers pass other values to Set. Areas that can be marked take two taps:
 * Mark remembers the area on the first, and the second finds it marked and confirms. TouchUnMarker
 * drops the mark when the touch goes elsewhere. Scroll bars and scroll buttons read the same
 * arguments through ScrollList.
 */
#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "game/surface/GameView.h"

// What a touch does, by the kind of its area.

namespace brothwick {
namespace {

using enum TouchEvent::Type;

// Without a value a touch presses the select key.
int ValueOf(const TouchComponent& area) { return area.value == 0 ? KEYID_SELECT : area.value; }

// VALUE_KEY has a filled upper half and so is no key here, while 0 is one.
bool IsKey(int value) { return value >> 16 == 0; }

// The area's own key, or the one that its option puts in the place of it.
int KeyOf(const TouchComponent& area, int key) {
  return area.option && !area.option->keys.IsEmpty() ? area.option->keys[0] : key;
}

// Turns a key id into its bit: id 5 gives 1 << 5 = 32. For a value that is no key, the result
// means something just where the option names a key.
int KeyOf(const TouchComponent& area) { return KeyOf(area, 1 << (ValueOf(area) & 31)); }

bool HasCome(const TouchEvent& event) { return event.type == TYPE_UP || event.type == TYPE_ENTER; }

// Held keys are released on these two, not on TYPE_UP.
bool IsOver(const TouchEvent& event) {
  return event.type == TYPE_LOST || event.type == TYPE_CANCEL;
}

void ClickSelect(const TouchComponent& area) {
  Canvas::GetInstance().KeyClick(KeyOf(area, KEY_SELECT));
}

// What a scroll bar knows of its list.
struct ScrollList {
  explicit ScrollList(const TouchComponent& area)
      : total(area.option->args[0]), visible(area.option->args[1]) {
    // A third argument of -1 counts as none.
    if (area.option->args.Size() > 2 && area.option->args[2] != -1) cursor = area.option->args[2];
  }

  int total, visible;         // rows
  std::optional<int> cursor;  // the value that holds the chosen row
};

}  // namespace

void GameView::OnTouchEvent(const TouchEvent& event) {
  const Ref<FormBase> form = FormManagerBase::GetInstance()->GetTopForm();
  if (form && !form->OnTouchEvent(event)) return;
  (this->*Kind::Of(event.component->id).touch)(event);
}

// Select, then confirm: the first tap only marks the area.
bool GameView::Mark(const TouchComponent& area) {
  // Returns true when this tap did the marking. Callers confirm on false, which comes for an area
  // already marked and for one without FLAG_MARKER, where a single tap is enough.
  if (!area.Check(TouchOption::FLAG_MARKER) || CheckMarker(area.id, area.value)) return false;
  markComponentKey_ = area.GetKey();
  return true;
}

// Sets the area's values, or holds its key down and sets the others.
void GameView::PressKey(const TouchComponent& area, KeyState::Pulse pulse) {
  if (IsKey(ValueOf(area))) Canvas::GetInstance().KeyDown(KeyOf(area), pulse);
  Set(area.value, area);
}

void GameView::ReleaseKey(const TouchComponent& area) {
  if (IsKey(ValueOf(area))) Canvas::GetInstance().KeyUp(KeyOf(area));
}

void GameView::TouchTitleMenu(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  if (event.type == TYPE_UP) ClickSelect(area);
  // The value is a bare menu number here, so the type is given apart.
  if (event.type == TYPE_ENTER) Set(VALUE_SELMENU, area.value, area);
}

void GameView::TouchCommand(const TouchEvent& event) {
  if (!HasCome(event)) return;
  Set(event.component->value, *event.component);
  if (event.type == TYPE_UP) ClickSelect(*event.component);
}

void GameView::TouchRow(const TouchEvent& event) {
  if (!HasCome(event)) return;
  Set(event.component->value, *event.component);
  if (event.type == TYPE_UP && !Mark(*event.component)) ClickSelect(*event.component);
}

// The chosen row needs no first tap: the player has seen what it is.
void GameView::TouchRowOnClick(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  if (event.type != TYPE_DOWN && event.type != TYPE_CLICK) return;
  // IsChosen has to be asked before Set makes this the chosen row. A chosen row is marked on the
  // way down, so its click finds it marked and confirms. With another row the click marks, and the
  // next tap confirms; FLAG_TWICE asks the same of a chosen one.
  if (event.type == TYPE_DOWN && IsChosen(area) && !area.Check(TouchOption::FLAG_TWICE)) Mark(area);
  Set(area.value, area);
  if (event.type == TYPE_CLICK && !Mark(area)) ClickSelect(area);
}

void GameView::TouchMarkerOnly(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  if (event.type != TYPE_UP) return;
  Set(area.value, area);
  // The flag is tested apart, because Mark also returns false without it, and such an area just
  // sets its value.
  if (area.Check(TouchOption::FLAG_MARKER) && !Mark(area)) Canvas::GetInstance().KeyClick(KEY_1);
}

void GameView::TouchValue(const TouchEvent& event) {
  if (HasCome(event)) Set(event.component->value, *event.component);
}

void GameView::TouchValueHeld(const TouchEvent& event) {
  if (event.type == TYPE_ON) Set(event.component->value, *event.component);
}

void GameView::TouchKeyClick(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  if (event.type != TYPE_CLICK) return;
  if (IsKey(ValueOf(area))) {
    Canvas::GetInstance().KeyClick(KeyOf(area));
  } else {
    Set(area.value, area);
  }
}

void GameView::TouchSetAndClick(const TouchEvent& event) {
  if (event.type != TYPE_CLICK) return;
  Canvas::GetInstance().KeyClick(KEY_SELECT);
  if (!IsKey(event.component->value)) Set(event.component->value, *event.component);
}

void GameView::TouchKeyPress(const TouchEvent& event) {
  if (event.type == TYPE_DOWN) PressKey(*event.component, KeyState::Pulse::Withheld);
  if (IsOver(event)) ReleaseKey(*event.component);
}

void GameView::TouchKeyDown(const TouchEvent& event) {
  if (event.type == TYPE_DOWN) PressKey(*event.component);
}

void GameView::TouchKeyUp(const TouchEvent& event) {
  if (event.type == TYPE_UP) PressKey(*event.component);
}

void GameView::TouchExtButton(const TouchEvent& event) {
  if (event.type != TYPE_CLICK) return;
  const int key = 1 << (event.component->value & 31);
  clickedExtButtons_ |= key;
  Canvas::GetInstance().KeyClick(key);
}

void GameView::TouchScrollBar(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  const int first = Get(area.value);
  int target;
  if (event.type == TYPE_CELL_DRAG) {
    // Cells give the row itself, grid steps a distance; DrawScrollBar has chosen between them.
    target = event.dy;
  } else if (event.type == TYPE_GRID_DRAG) {
    target = first + event.dy;
  } else {
    return;
  }
  const ScrollList list(area);
  // The outer max wins, so a list of 5 rows with 8 visible stays at 0 instead of going to -3.
  target = std::max(std::min(target, list.total - list.visible), 0);
  if (target == first) return;
  Set(area.value, target, area);
  if (!list.cursor) return;
  // The chosen row moves along; on the second kind of scroll bar a row holds two.
  const int moved = target - first;
  // Moves by the clamped distance, so the chosen row keeps its place in view. From row 10, a drag
  // of 5 in a list of 30 with 18 visible ends at 12, and a cursor of 14 becomes 16.
  const int cursor = Get(*list.cursor);
  Set(*list.cursor,
      area.id == ID_VSCROLLBAR2 ? std::max(cursor + 2 * moved, 0)
                                : std::clamp(cursor + moved, 0, std::max(list.total - 1, 0)),
      area);
}

// A finger that rests above or below a list moves the chosen row, and the list follows.
void GameView::TouchScrollButton(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  const ScrollList list(area);
  if (event.type != TYPE_ON || !list.cursor) return;
  const bool isBelow = ToNumber(area.value) == 1;
  const int last = std::max(list.total - 1, 0);
  const int cursor = std::clamp(Get(*list.cursor) + (isBelow ? 1 : -1), 0, last);
  Set(*list.cursor, cursor, area);
  // Scrolls no further than the cursor needs. With 5 of 20 rows visible from row 3, a cursor that
  // goes from 7 to 8 gives max(3, 8 - 5 + 1) = 4; one that goes from 3 to 2 gives 2.
  int first = std::min(std::max(Get(area.value), cursor - list.visible + 1), cursor);
  first = std::max(std::min(first, list.total - list.visible), 0);
  Set(area.value, first, area);
}

// Lies under everything while some area can be marked: a touch beside the marked one unmarks it.
void GameView::TouchUnMarker(const TouchEvent& event) {
  if (event.type != TYPE_DOWN && event.type != TYPE_UP && event.type != TYPE_DRAG) return;
  if (event.type == TYPE_DOWN) markComponentFrame_ = 0;
  if (event.type != TYPE_DRAG) {
    // A press or release on a scroll bar keeps the mark here; DrawScrollBar clears it while the
    // bar of a longer list is held.
    for (const Id bar : {ID_VSCROLLBAR, ID_VSCROLLBAR2, ID_VSCROLLBAR3}) {
      if (HasTouchEventId(bar, event.type)) return;
    }
  }
  if (markComponentKey_ && !HasTouchEventKey(*markComponentKey_, event.type)) ClearMarker();
}

void GameView::TouchTrackBar(const TouchEvent& event) {
  if (event.type == TYPE_CELL_DRAG) Set(event.component->value, event.dx, *event.component);
}

// The value follows the finger for as long as it is held.
void GameView::TouchSlider(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  const bool isHeld = event.type == TYPE_DOWN || event.type == TYPE_ENTER || event.type == TYPE_ON;
  if (!isHeld || !area.option) return;
  // The highest value, and the inset at either end, which counts from the area as registered,
  // margins included. The width must exceed two insets.
  const int max = area.option->args[0], inset = area.option->args[1];
  // With a highest value of 5, a start of 20, a width of 120 and an inset of 10, a touch at 70
  // gives 40 / 100 = 0.4, and 5 * 0.4 + 0.5 is truncated to 2. Touches beyond the ends are
  // clamped.
  const float way = static_cast<float>(GetLastTouch().X - inset - area.area.X) /
                    static_cast<float>(area.area.Width - 2 * inset);
  Set(area.value, std::clamp(Truncate(max * way + 0.5f), 0, max), area);
}

void GameView::TouchArrow(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  if (event.type == TYPE_DOWN) {
    PressKey(area);
    FlashArrow(area, area.value == KEYID_LEFT ? -10 : 10);
  }
  if (IsOver(event)) ReleaseKey(area);
}

void GameView::TouchArrowPress(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  const bool isLeft = area.id == ID_ARROWPRESS_L || ValueOf(area) == KEYID_LEFT;
  if (event.type == TYPE_CLICK) return FlashArrow(area, isLeft ? -10 : 10);
  if (event.type != TYPE_DOWN && !IsOver(event)) return;

  // One that sets a value may stand for a key as well.
  int key = KeyOf(area);
  if (!IsKey(ValueOf(area))) {
    if (event.type == TYPE_DOWN) Set(area.value, area);
    if (area.id == ID_ARROWPRESS) return;
    // ID_ARROWPRESS_L presses left and the other kinds right, unless the option names a key.
    key = KeyOf(area, isLeft ? KEY_LEFT : KEY_RIGHT);
  }
  Canvas& canvas = Canvas::GetInstance();
  if (event.type == TYPE_DOWN) {
    canvas.KeyDown(key);
  } else {
    canvas.KeyUp(key);
  }
}

void GameView::TouchArrowUpDown(const TouchEvent& event) {
  const TouchComponent& area = *event.component;
  if (area.id == ID_ARROW_UD) {
    if (event.type != TYPE_CLICK) return;
    Canvas::GetInstance().KeyClick(1 << (area.value & 31));
  } else if (event.type == TYPE_DOWN) {
    // No flash yet: it comes with the release, and for ID_ARROW_UD with the click.
    return PressKey(area);
  } else if (IsOver(event)) {
    ReleaseKey(area);
  } else {
    return;
  }
  const Picture arrow = area.paintFrame == 2 ? TEX_UP_ARW_L : TEX_DOWN_ARW_L;
  AddEffect(area.paintX, area.paintY, arrow).vy = area.value == KEYID_UP ? -10 : 10;
}

void GameView::FlashArrow(const TouchComponent& area, float speed) {
  // The same test as in FindArrow, so that the flash shows the large form of the arrow that was
  // drawn.
  const bool isRight = area.paintFrame == 1 || area.paintFrame == 2;
  AddEffect(area.paintX, area.paintY, isRight ? TEX_RIGHT_ARW_L : TEX_LEFT_ARW_L).vx = speed;
}

}  // namespace brothwick
