#pragma once

#include "game/forms/SubForm.h"
#include "game/player/cooking/ToppingGrid.h"
#include "game/screens/market/QuickShop.h"
#include "game/screens/ramen/ToppingShow.h"

namespace brothwick {

// The table on which toppings are laid into a bowl: what EditTopping.cpp moves there, and
// EditToppingDraw.cpp draws.
struct ToppingTable : ScreenWork {
  enum class Step {
    Choose,  // a topping from the list, or one in the bowl
    WholeBowl,
    Place,  // a new one
    Move,   // one that lies there already
    Show    // what has come of it
  };
  // Frames that the parts of the window take to come into view.
  static constexpr int kZoomTime = 3, kBoxTime = 3, kButtonTime = 4, kButtons = 4;
  static constexpr int kBoxPages = 3;  // of what the chosen topping would give

  // Not the window's own step: a new one of those tears everything out of the player's fingers.
  Step step = Step::Choose;

  Ref<RamenRecipe> ramen;
  Ptr<const data::Bowl> bowl;
  ToppingValues before{};  // of the ramen, when the window opened
  Vector<Ptr<data::ToppingMaterial>> offered;
  QuickShop shop;
  const ToppingGrid grid = ToppingGrid::Load();

  RamenRecipe::Topping hand;  // what is being placed or moved
  int taken = -1;             // where that lies in the bowl, when it is not new
  Point grip;                 // from the finger to its place
  ToppingShow show;

  bool isBoxWanted = true;
  int zoomFrame = kZoomTime, boxFrame = 0, buttonFrame = 0;
  Point sparkle;  // where something was laid down last
  int sparkleFrame = -1;

  bool HasHand() const { return step == Step::Place || step == Step::Move; }
  bool IsInHand(int index) const { return step == Step::Move && taken == index; }
};

// The bowl as it stands enlarged. Places count from the corner of its opening.
namespace EnlargedBowl {
Point ToPlace(Point finger);
bool IsOver(Point finger);
bool IsHeld();  // a finger went down there
}  // namespace EnlargedBowl

void DrawEditTopping(SubForm& form, Graphics& g);

}  // namespace brothwick
