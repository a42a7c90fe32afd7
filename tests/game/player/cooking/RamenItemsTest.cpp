#include "game/company/recipes/RamenRecipe.h"
#include "game/data/ItemData.h"
#include "game/player/cooking/RamenItems.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using RamenItemsTest = RecipesTest;

TEST_F(RamenItemsTest, ChangeARamenWithinTheirLimitsAndAreUsedNoFurther) {
  enum Item { kTaste, kVolume, kDifficulty };
  struct Case {
    StringView name;
    Item item;
    int volume, sum;  // of the ramen, and what items have done for it before
    int pieces, gain, used;
  };
  constexpr Case kCases[] = {
      {u"every piece counts", kTaste, 100, 0, 3, 9, 3},
      {u"even where there is no taste yet", kTaste, 0, 0, 3, 9, 3},
      {u"up to the limit", kTaste, 100, 28, 5, 2, 1},
      {u"not beyond it", kTaste, 100, 30, 5, 0, 0},
      {u"down", kVolume, 100, 0, 2, -6, 2},
      {u"down to the limit", kVolume, 100, -19, 2, -1, 1},
      {u"down to 10", kVolume, 12, 0, 2, -2, 1},
      {u"no lower than it is", kVolume, 8, 0, 2, 0, 0},
      {u"even where half a point can't be seen yet", kDifficulty, 1004, 0, 1, -1, 1},
      {u"nothing is easier than easy", kDifficulty, 8, 0, 2, 0, 0},
  };
  for (const Case& use : kCases) {
    SCOPED_TRACE(ToUtf8(use.name));
    // A piece always changes three: of the taste, up to 30 in all, or of the volume, down to -20.
    // Of the difficulty it takes one.
    data::FillTable(game_.itemList_, {u"0 味見 0 0 9 1 0 0 100 -1 -1 10 0 0 0 0 30 2 3 3 x",
                                      u"1 軽め 0 0 9 1 0 0 100 -1 -1 15 0 0 0 0 20 2 3 3 x",
                                      u"2 手順 0 0 9 1 0 0 100 -1 -1 7 0 0 0 0 20 2 1 1 x"});
    data::ItemData& item = *game_.itemList_[use.item];
    RamenRecipe ramen = MakeRamen({0, 0, use.volume, 0});
    ramen.itemParam_[item.GetRamenItemType()] = use.sum;
    EXPECT_EQ(ForeseeRamenItem(item, use.pieces, ramen), use.gain);
    EXPECT_EQ(UseRamenItem(item, use.pieces, ramen), use.gain);
    EXPECT_EQ(ramen.itemParam_[item.GetRamenItemType()], use.sum + use.gain);
    EXPECT_EQ(item.GetNum(), 9 - use.used);
  }
}

}  // namespace
}  // namespace brothwick
