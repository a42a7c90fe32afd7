#pragma once

#include <optional>

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Bowl.h"
#include "game/data/RivalMenu.h"

namespace brothwick {

class Graphics;
class HumanCustomer;

namespace data {
class StoreEquip;
}

// A bowl that a guest has ordered, as it was when he paid: what happens to the recipe later doesn't
// change it. Guest, clerks, pots and the shop share it on its way through the kitchen. When the
// guest leaves, he takes his name off it, and whoever holds it then throws it away.
class RamenTicket : public ToppingSkills {
 public:
  enum State : int {
    STATE_ORDER_WAIT,
    STATE_BOIL,
    STATE_BOIL_END,
    STATE_IN_THE_SOUP,
    STATE_COMPLETE,
    STATE_EAT_CUSTOMER
  };

  RamenTicket() = default;  // to be loaded
  RamenTicket(const RamenRecipe& recipe, int index, HumanCustomer& human);
  RamenTicket(const data::RivalMenu& menu, int index, HumanCustomer& human);

  bool IsEnemyTicket() const { return enemyMenu_.has_value(); }
  int GetTaste() const;
  int GetCharm() const;
  // Better ramen is harder to cook, while toppings are only laid on. What makes the work easier
  // counts for a tenth of it at most.
  int GetDifficult() const;
  static int ForeseeDifficulty(const RamenRecipe& recipe);  // of a bowl that is sold now
  int GetSoupFeatureIndex() const;
  data::Bowl::Meal GetMeal() const;
  int GetBoilTime(const data::StoreEquip& boiler) const;  // in ticks
  int GetEatVolume() const;

  // Its soup, or a rival's bowl, and its number on the menu.
  void Draw(Graphics& g, int x, int y) const;

  String name_;
  int color_ = 0;  // its place on the menu, which also colours the paper
  std::array<int, PARAM_END> param_{};
  int salePrice_ = 0, costPrice_ = 0;
  Vector<int> toppings_;  // rows of ToppingMaterial
  std::optional<NoodlesRecipe> noodles_;
  std::optional<SoupRecipe> soup_;
  Ptr<HumanCustomer> human_;
  bool isShown_ = false;     // on a clerk's tray it is still to be put there
  Vector<int> addToppinng_;  // toppings ordered beside it, in their order
  State state_ = STATE_ORDER_WAIT;
  std::optional<data::RivalMenu> enemyMenu_;  // of a rival's bowl
  int ease_ = 0;                              // what RamenRecipe::GetEase() was

  template <class Archive>
  void Fields(Archive& ar) {
    ar(color_, param_, salePrice_, costPrice_, state_, toppings_, noodles_, soup_, isShown_,
       enemyMenu_, addToppinng_, name_, toppingSkill_);
    ar.Since(103, ease_);
  }

 private:
  void TakeValues(const RamenRecipe& recipe);
};

}  // namespace brothwick
