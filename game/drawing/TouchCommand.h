#pragma once

#include "game/surface/GameView.h"

namespace brothwick {

// What a drawn item does when it is touched. The value goes to the form, or is a key.
struct TouchCommand {
  // Whether something shows that the item can be touched: a blinking frame, or a mark that a first
  // tap sets and a second one confirms. A chosen row of a list is marked before the first tap,
  // unless it costs something: then it takes Twice.
  enum class Hint { Shown, Hidden, Twice };
  enum class Reach { Exact, Wide };

  static TouchCommand Drug(int value) { return Drug(value, Hint::Shown, Reach::Exact); }
  static TouchCommand Drug(int value, Hint hint, Reach reach = Reach::Wide);
  static TouchCommand Drug_sel(int value, Hint mark, Hint frame = Hint::Hidden);
  static TouchCommand Click(int key = 0, Reach reach = Reach::Wide, Hint hint = Hint::Shown);
  static TouchCommand Slist(int value, Hint mark = Hint::Hidden);
  static TouchCommand Enter(int value, Hint frame = Hint::Hidden);
  static TouchCommand Camera(int value, Hint mark = Hint::Hidden);  // lies on a view to be dragged

  GameView::Id id;
  int value;
  TouchOption option;

  // For other editions: nothing in the program calls these.
  static TouchCommand Touch_up(int value, Hint mark);
};

}  // namespace brothwick
