#pragma once

#include "game/company/recipes/NoodlesRecipe.h"
#include "game/company/recipes/SoupRecipe.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// Noodles and a soup for a ramen, as the player chooses them: from packets on sale, from the
// company's book, or both. There may be none of either.
class IngredientChoice {
 public:
  enum Focus : int { kSoup, kNoodles, kStart, kFocusEnd };  // the window's select_

  IngredientChoice();  // looks what there is

  // Those that have been made for it, where there are any.
  void Choose(const Ref<NoodlesRecipe>& noodles, const Ref<SoupRecipe>& soup);

  Ref<NoodlesRecipe> GetNoodles() const;  // none when there are none
  Ref<SoupRecipe> GetSoup() const;
  bool IsReady() const { return GetNoodles() && GetSoup(); }
  int64_t GetCost() const;              // of packets that have to be bought
  std::optional<int> GetMatch() const;  // how well they go together, as far as the player knows
  bool IsMatchUnknown() const { return IsReady() && !GetMatch(); }
  bool HasNew(Focus list) const;  // that he hasn't looked at yet

  // A step through the list in focus, or a window with all of it. Without the other ingredient
  // there is nothing to compare with, and no window.
  void Turn(int focus);
  Ref<SubForm> OpenList(int focus) const;
  void Take(int focus, int row);

  // When he has chosen, an unknown match comes to light; so many frames ago.
  void Draw(SubForm& form, Graphics& g, std::optional<int> reveal = {}) const;
  static int GetRevealFrames();

  // Shows all values of both. That stays as the player has left it.
  static void ToggleDetails();

 private:
  struct Card;
  void DrawSoup(SubForm& form, Graphics& g, const Card& card) const;
  void DrawNoodles(SubForm& form, Graphics& g, const Card& card) const;
  void DrawMatchBox(Graphics& g, int y, std::optional<int> reveal) const;

  Vector<Ref<NoodlesRecipe>> noodles_;
  Vector<Ref<SoupRecipe>> soups_;
  int chosenNoodles_, chosenSoup_;
};

}  // namespace brothwick
