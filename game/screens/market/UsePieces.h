#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class ItemData;
}

// What the tall windows share that use an item up: at their foot the player says how many pieces,
// then a show tells what these have done. While there are more he can go on. The work of such a
// window derives from this.
struct PiecesWork : ScreenWork {
  enum Step : int { kChoose, kNoEffect, kEffect };

  Ptr<data::ItemData> item;
  int pieces = 1;
  int showLength = 0;  // in frames
};

bool ChoosePieces(SubForm& form);  // true when the player has decided to use them
void ShowEffect(SubForm& form, PiecesWork::Step step, int length);
void WatchEffect(SubForm& form);
void DrawPieces(SubForm& form, Graphics& g);

}  // namespace brothwick
