/*
 * Turns what a caller wants an item to do into a message id, a value and touch flags. The hint
 * decides whether a visible flag is set, and some factories also take a reach that sets the
 * margins. Nothing is registered here: the result is a plain value, and no state is kept.
 */
#include "game/drawing/TouchCommand.h"

namespace brothwick {
namespace {

// Twice keeps the flag just as Shown does; a factory that wants more for Twice has to add it.
int FlagFor(TouchCommand::Hint hint, int flag) {
  return hint == TouchCommand::Hint::Hidden ? 0 : flag;
}

TouchOption WithReach(int flags, TouchCommand::Reach reach) {
  TouchOption option(flags);
  return reach == TouchCommand::Reach::Wide ? option.Margin(20, 20, 10, 10)
                                            : option.Margin(0, 0, 0, 0);
}

}  // namespace

// Without a hint the inline overload applies and the reach is Exact; passing even Shown changes
// the default to Wide.
TouchCommand TouchCommand::Drug(int value, Hint hint, Reach reach) {
  return {GameView::ID_DLGSEL, value,
          WithReach(FlagFor(hint, TouchOption::FLAG_TOUCH_F_RECT), reach)};
}

TouchCommand TouchCommand::Drug_sel(int value, Hint mark, Hint frame) {
  const int flags =
      FlagFor(mark, TouchOption::FLAG_MARKER) | FlagFor(frame, TouchOption::FLAG_TOUCH_F_RECT);
  return {GameView::ID_DRUG_SEL, value, WithReach(flags, Reach::Wide)};
}

TouchCommand TouchCommand::Click(int key, Reach reach, Hint hint) {
  return {GameView::ID_KEYCLICK, key,
          WithReach(FlagFor(hint, TouchOption::FLAG_TOUCH_F_RECT), reach)};
}

TouchCommand TouchCommand::Slist(int value, Hint mark) {
  return {GameView::ID_SLIST, value, TouchOption(FlagFor(mark, TouchOption::FLAG_MARKER))};
}

TouchCommand TouchCommand::Enter(int value, Hint frame) {
  return {GameView::ID_ENTER, value, TouchOption(FlagFor(frame, TouchOption::FLAG_TOUCH_F_RECT))};
}

// Twice sets through, marker and twice together; Hidden leaves through alone.
TouchCommand TouchCommand::Camera(int value, Hint mark) {
  return {GameView::ID_DRUG_CLICK, value,
          TouchOption(TouchOption::FLAG_THROUGH | FlagFor(mark, TouchOption::FLAG_MARKER) |
                      (mark == Hint::Twice ? TouchOption::FLAG_TWICE : 0))};
}

TouchCommand TouchCommand::Touch_up(int value, Hint mark) {
  return {GameView::ID_UP, value, TouchOption(FlagFor(mark, TouchOption::FLAG_MARKER))};
}

}  // namespace brothwick
