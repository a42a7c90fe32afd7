/*
 * Cooks one ramen from start to end and sells it. The kneaded dough becomes noodles, the pot
 * becomes a soup, and the assembly joins both; then a clerk finishes the ramen, its materials
 * learn and a topping is placed. At last the shop takes it from the book and the game runs until a
 * guest has bought it.
 */
#include <gtest/gtest.h>

#include "game/data/ToppingMaterial.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/cooking/Dough.h"
#include "game/player/cooking/Kneading.h"
#include "game/player/cooking/MaterialGrowth.h"
#include "game/player/cooking/RamenAssembly.h"
#include "game/player/cooking/SoupPot.h"
#include "game/player/cooking/ToppingPlacement.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class OwnRamenTest : public testing::Test, protected BusyGame {};

// Read this first: it shows how the rules of the kitchen follow each other, without any window.
TEST_F(OwnRamenTest, FromFlourAndBonesToABowlThatAGuestBuys) {
  // These are rows of different lists, so two of them may share a number.
  enum Row : int { SOY_SAUCE = 0, BONE = 3, LEEK = 0 };

  const Dough dough = Dough::Begin();
  const Kneading kneading = dough.Knead();  // which is left to chance
  const Ref<NoodlesRecipe> noodles = dough.Make(kneading);
  EXPECT_EQ(noodles->params_.flavor, 10 + kneading.GetSum());

  SoupPot pot(3);
  for (const Row material : {BONE, BONE, SOY_SAUCE}) {
    // Nothing runs the pot in between, so Complete() has to bring in what is still on its way.
    pot.Add(*game.soupMaterialList_[material]);
  }
  const Ref<SoupRecipe> soup = pot.Complete();
  EXPECT_EQ(soup->param_[PARAM_PORK], 30 + 30 + 3 + 6 + 3) << "They give more while they boil";

  RamenAssembly assembly(noodles, soup);
  assembly.Mix();
  assembly.Finish(*GetShop().clerk_[0]->clerk_);
  const Ref<RamenRecipe> ramen = assembly.GetRamen();
  // The experience is read after Finish(), because the last touch can add to it.
  TeachMaterials(*ramen, assembly.GetExp());
  EXPECT_TRUE(ToppingPlacement::Place(*ramen, {.id_ = LEEK, .x_ = 30, .y_ = 20}));

  GetShop().TakeFromBook(ramen);
  EXPECT_TRUE(RunUntil([&] { return ramen->buyCount_ > 0; }));
}

}  // namespace
}  // namespace brothwick
