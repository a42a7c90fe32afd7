#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class NoodlesRecipe;
class SoupRecipe;

// About the noodles or the soup that are marked in a list: all that counts in a ramen, and which
// soups the noodles are known to go with. 220 wide and 71 high.
void DrawChoiceBox(Graphics& g, Point corner, const NoodlesRecipe& noodles);
void DrawChoiceBox(Graphics& g, Point corner, const SoupRecipe& soup);

}  // namespace brothwick
