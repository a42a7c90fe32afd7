#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class SoupRecipe;

// Why a soup is as it is: its materials, and below them the names of the combinations that they
// make, on a button that lists the pairs. A part of the windows that show soups.
class SoupContents {
 public:
  static constexpr int kWidth = 211, kHeight = 44;

  // Every frame. The key 3 opens the list.
  void Step(SubForm& form, const SoupRecipe& soup);
  void Draw(SubForm& form, Graphics& g, Point corner) const;

 private:
  void DrawMaterials(Graphics& g, Point corner) const;

  Ptr<const SoupRecipe> soup_;  // whose combinations are counted
  int combos_ = 0;
  String names_;
};

}  // namespace brothwick
