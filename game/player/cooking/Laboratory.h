#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class RamenRecipe;

namespace data {
class ItemData;
}

// The laboratory takes a ramen out of the company's book for good, and makes something else of it.
class Laboratory {
 public:
  enum Yield : int { SOUL_POINTS, EXPERIENCE, ITEMS };
  struct Result {
    Yield yield{};
    int amount = 0;  // of soul points or experience
    Vector<Ptr<data::ItemData>> items = {};

    bool HasFailed() const { return amount < 1 && items.IsEmpty(); }
  };
  // The company has all of it then. A failure uses up the ramen, too.
  static Result Analyze(const Ref<RamenRecipe>& ramen, Yield yield);

  // Some toppings can't be bought again.
  static bool HasRareTopping(const RamenRecipe& ramen);
  static void TakeOffToppings(RamenRecipe& ramen);  // back into the stock

 private:
  static int DrawAmount(const RamenRecipe& ramen, Yield yield);
  static Vector<Ptr<data::ItemData>> DrawItems(const RamenRecipe& ramen);
};

}  // namespace brothwick
