/*
 * Puts toppings on a ramen and checks what each placement reports against what the recipe stores.
 * Place takes from the stock, adds the topping and tells which skills and combos are new, or gives
 * nothing when it refuses. The later tests leave Place aside and look at how a single topping may
 * be mirrored and turned.
 */
#include "game/player/cooking/ToppingPlacement.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using Topping = RamenRecipe::Topping;

class ToppingPlacementTest : public RecipesTest {
 protected:
  ToppingPlacementTest() {
    // The bowl holds 3 toppings while there are 2 of each kind, so a test can reach either limit
    // by itself.
    Player::GetInstance().state_[STATE_TOPPING] = 3;
    for (const auto& topping : game_.toppingList_) topping->SetNum(2);
  }
};

TEST_F(ToppingPlacementTest, TellsWhatIsNewAndStoresAllOfIt) {
  // The last four numbers, 10 0 0 1, are gained once from each of the two toppings, which makes
  // {20, 0, 0, 2} for the pair.
  data::FillTable(game_.toppingComboList_, {u"0 仲良し 1 2 2 0 -1 2 1 -1 4 10 0 0 1"});
  data::FillTable(game_.ramenSkillList_, {u"0 ない 0 1 0 0 0 99 ない", u"1 味 1 1 5 0 0 2 味"});
  RamenRecipe ramen = MakeRamen({0, 0, 0, 0});
  const auto first = ToppingPlacement::Place(ramen, {.id_ = 0});
  EXPECT_TRUE(first->skills.IsEmpty() && first->combos.IsEmpty());
  ASSERT_EQ(ramen.GetComingSkills().Size(), 1) << "what no topping ever brings isn't coming";
  EXPECT_EQ(ramen.GetComingSkills()[0]->id_, 1);

  const auto second = ToppingPlacement::Place(ramen, {.id_ = 1});
  EXPECT_EQ(second->skills.Size(), 1);
  EXPECT_TRUE(ramen.GetComingSkills().IsEmpty());
  ASSERT_EQ(second->combos.Size(), 1);
  EXPECT_EQ(second->combos[0].gains, (std::array{20, 0, 0, 2})) << "from both sides";

  const auto third = ToppingPlacement::Place(ramen, {.id_ = 1});
  EXPECT_TRUE(third->skills.IsEmpty()) << "it has that one already";
  EXPECT_EQ(third->combos[0].gains, (std::array{20, 0, 0, 2})) << "with the new one alone";
  // The recipe keeps the sum over all placements: 20 + 20 and 2 + 2, while the result of Place
  // holds just what the last topping added.
  EXPECT_EQ(ramen.toppingComboEffect_, (std::array{40, 0, 0, 4}));
}

TEST_F(ToppingPlacementTest, NeedsStockAndRoom) {
  RamenRecipe ramen = MakeRamen({0, 0, 0, 0});
  EXPECT_TRUE(ToppingPlacement::Place(ramen, {.id_ = 0}));
  EXPECT_TRUE(ToppingPlacement::Place(ramen, {.id_ = 0}));
  EXPECT_EQ(game_.toppingList_[0]->GetNum(), 0);
  EXPECT_FALSE(ToppingPlacement::Place(ramen, {.id_ = 0})) << "the stock is empty";
  EXPECT_TRUE(ToppingPlacement::Place(ramen, {.id_ = 1}));
  EXPECT_FALSE(ToppingPlacement::Place(ramen, {.id_ = 1})) << "the bowl is full";
  // One was placed and one refused: 2 - 1 = 1, so a refusal must leave the stock alone.
  EXPECT_EQ(game_.toppingList_[1]->GetNum(), 1);
  EXPECT_EQ(ramen.topping_.Size(), 3);
}

TEST_F(ToppingPlacementTest, MirrorsAsThePlayerSeesIt) {
  Topping topping;
  topping.TurnOver(Topping::Turn::Sideways);
  EXPECT_TRUE(topping.flipH_ && !topping.flipV_);
  topping.TurnOver(Topping::Turn::Quarter);
  // After a quarter turn the topping's own axes lie crosswise to the screen, so mirroring it
  // sideways toggles flipV_ and leaves flipH_ as it was.
  topping.TurnOver(Topping::Turn::Sideways);
  EXPECT_TRUE(topping.flipH_ && topping.flipV_);
  // For the same reason upside down now toggles flipH_, which goes back to false.
  topping.TurnOver(Topping::Turn::UpsideDown);
  EXPECT_TRUE(!topping.flipH_ && topping.flipV_);
}

TEST_F(ToppingPlacementTest, SomeToppingsHaveARightWayUp) {
  const struct {
    data::ToppingMaterial::Rotate rotate;
    bool quarter, sideways;
  } cases[] = {{data::ToppingMaterial::ROTATE_NONE, false, false},
               {data::ToppingMaterial::ROTATE_LR, false, true},
               {data::ToppingMaterial::ROTATE_ALL, true, true}};
  // A default topping follows row 0 of the list, whose rotate_ is changed for each case.
  const Topping topping;
  for (const auto& c : cases) {
    game_.toppingList_[0]->rotate_ = c.rotate;
    EXPECT_EQ(topping.CanTurn(Topping::Turn::Quarter), c.quarter) << c.rotate;
    EXPECT_EQ(topping.CanTurn(Topping::Turn::UpsideDown), c.quarter) << c.rotate;
    EXPECT_EQ(topping.CanTurn(Topping::Turn::Sideways), c.sideways) << c.rotate;
  }
  // The loop ends with ROTATE_ALL, which allows the quarter turn anyway; it has to be forbidden
  // again to show that the flag lifts the ban.
  game_.toppingList_[0]->rotate_ = data::ToppingMaterial::ROTATE_NONE;
  Player::GetInstance().EventFlagOn(FLAG_USE_TAKE_DATA);
  EXPECT_TRUE(topping.CanTurn(Topping::Turn::Quarter));
}

}  // namespace
}  // namespace brothwick
