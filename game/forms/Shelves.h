#pragma once

#include <functional>
#include <span>

#include "game/drawing/TouchCommand.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class SubForm;

// What can be chosen in a window 222 wide: a grid for each kind, below its tab; there may be only
// one. The open one is the window's tab_.
struct Shelf {
  StringView caption;
  int goods = 0;
  bool hasNew = false;
  int columns = 3;
};
using Shelves = std::span<const Shelf>;

void OpenShelf(SubForm& form, Shelves shelves, int tab, int chosen = 0);
// Beside a grid lies the next one. Gives the way to it, -1 or 1, when that has been opened.
int MoveOnShelf(SubForm& form, Shelves shelves);

// Calls back for each of the goods in view, to draw it into its frame.
using DrawGoods = std::function<void(int index, const Rect& frame)>;
void DrawShelves(SubForm& form, Graphics& g, Shelves shelves, TouchCommand::Hint mark,
                 const DrawGoods& draw);
void DrawStock(Graphics& g, int pieces, const Rect& frame);  // how many the player has

}  // namespace brothwick
