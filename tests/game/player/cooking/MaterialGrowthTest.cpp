/*
 * Tests how cooking teaches the materials that went into a ramen. TeachMaterials() takes the
 * recipe and the experience, raises the materials in the game's lists and returns a growth for
 * each different one. Noodles and soup from a packet teach nothing.
 */
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"
#include "game/player/cooking/MaterialGrowth.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using MaterialGrowthTest = WindowTest;

TEST_F(MaterialGrowthTest, HomeMadeOnesTeachTheirMaterials) {
  const NoodlesRecipe noodles{.wheatIndex_ = 0, .brineIndex_ = -1};
  // An empty place (-1) and a row that doesn't exist (999) are passed over.
  const SoupRecipe soup{.materials_ = {2, -1, 2, 999}};
  const NoodlesRecipe packet{.modelID_ = 0};
  const SoupRecipe packetSoup{.modelID_ = 0};

  EXPECT_TRUE(TeachMaterials({packet, packetSoup}, 100).IsEmpty());
  // Even without experience the wheat is listed.
  EXPECT_EQ(TeachMaterials({noodles, packetSoup}, 0).Size(), 1);

  const data::SoupMaterial& twice = *game_.soupMaterialList_[2];
  const int price = twice.GetSalePrice();
  const auto growths = TeachMaterials({packet, soup}, 100);
  ASSERT_EQ(growths.Size(), 1);
  EXPECT_EQ(twice.exp_, 200) << "from each piece";
  // Growths count levels in hundredths: 100 is the first level, and 200 or more means that the
  // next one is reached.
  EXPECT_EQ(growths[0].before, 100);
  EXPECT_GE(growths[0].after, 200);
  int gain = 0;
  // If the price isn't among the changes the gain stays 0, and the price must not have moved.
  for (const auto& [value, change] : growths[0].changes) gain += value == u"販売価格" ? change : 0;
  EXPECT_EQ(price + gain, twice.GetSalePrice());
}

TEST_F(MaterialGrowthTest, StopsAtTheHighestLevel) {
  const RamenRecipe ramen({.wheatIndex_ = 0}, {.modelID_ = 0});
  const data::NoodlesMaterial& wheat = *game_.noodlesMaterialList_[0];
  EXPECT_EQ(TeachMaterials(ramen, 100'000'000)[0].after, 100 * wheat.GetLvMax());
  const auto more = TeachMaterials(ramen, 100);
  EXPECT_EQ(more[0].after, more[0].before);
  EXPECT_TRUE(more[0].changes.IsEmpty());
}

}  // namespace
}  // namespace brothwick
