/*
 * Tests which pairs of materials in a pot go together. The fixture sets up two affinities and four
 * materials, Find() builds a pot from their rows and turns the combos into plain numbers, and the
 * test compares these, order included.
 */
#include "game/data/SoupAffinity.h"
#include "game/data/SoupMaterial.h"
#include "game/player/cooking/SoupCombo.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using data::SoupMaterial;

// A bone, a leek, garlic and a fish. All vegetables go with meat, and garlic does twice over.
class SoupComboTest : public RecipesTest {
 protected:
  SoupComboTest() {
    // A second type of -1 fits any, so the first affinity takes leek and garlic alike. The other
    // one names both second types and leaves only garlic and bone.
    data::FillTable(game_.soupAffinityList_,
                    {u"0 肉と野菜 0 2 2 2 -1 2 1 -1", u"1 精力 0 2 2 1 1 2 2 0"});
    for (const auto& [first, second] :
         {std::pair(SoupMaterial::TYPE_MEAT, 0), std::pair(SoupMaterial::TYPE_VEGETABLES, 0),
          std::pair(SoupMaterial::TYPE_VEGETABLES, 1), std::pair(SoupMaterial::TYPE_SEA_FOOD, 0)}) {
      auto material = std::make_unique<SoupMaterial>();
      // The number is the row, so that the names in the enum below fit both.
      material->id_ = game_.soupMaterialList_.Size();
      material->firstType_ = first;
      material->secondType_ = second;
      game_.soupMaterialList_.AddElement(std::move(material));
    }
  }

  // As affinity, first and second material.
  std::vector<std::array<int, 3>> Find(std::initializer_list<int> rows) const {
    Vector<Ptr<const SoupMaterial>> pot;
    for (const int row : rows) pot.AddElement(game_.soupMaterialList_[row].get());
    std::vector<std::array<int, 3>> found;
    for (const SoupCombo& combo : FindSoupCombos(pot)) {
      found.push_back({combo.affinity->id_, combo.first->id_, combo.second->id_});
    }
    return found;
  }

  enum { BONE, LEEK, GARLIC, FISH };
};

TEST_F(SoupComboTest, FindsEachPairOnceForEachAffinity) {
  using Combos = std::vector<std::array<int, 3>>;
  EXPECT_EQ(Find({}), Combos{});
  EXPECT_EQ(Find({BONE, FISH, BONE}), Combos{});
  // The second leek makes no further combo.
  EXPECT_EQ(Find({LEEK, BONE, LEEK}), (Combos{{0, LEEK, BONE}})) << "in the order of the pot";
  // The order is part of the result: the later affinity comes first, and within one affinity the
  // pair with the later material.
  EXPECT_EQ(Find({BONE, LEEK, GARLIC}),
            (Combos{{1, BONE, GARLIC}, {0, BONE, GARLIC}, {0, BONE, LEEK}}));
}

}  // namespace
}  // namespace brothwick
