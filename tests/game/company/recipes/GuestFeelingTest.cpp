/*
 * Checks what a guest says of noodles, of a soup and of a whole ramen, given his likes and how
 * well they are known. The fixture makes one region and one guest whose likes have just been found
 * out; the test goes through the cases, then takes away one point of that knowledge and expects no
 * answer.
 */
#include "game/company/recipes/GuestFeeling.h"
#include "game/data/Region.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

// He likes thin, wavy noodles in miso.
class GuestFeelingTest : public RecipesTest {
 protected:
  GuestFeelingTest() {
    auto region = std::make_unique<data::Region>();
    // His likes count as known once likeFound_ reaches this.
    region->likeFoundValueMax_ = 10;
    region->passPoint_ = 25;
    game_.regionList_.AddElement(std::move(region));
    guest_.defRamenParam_ = Array<int>(PARAM_END);
    guest_.likeThick_ = THICK_TYPE_THIN;
    guest_.likeShape_ = SHAPE_TYPE_WAVE;
    guest_.likeSoup_ = PARAM_MISO;
    guest_.likeFound_ = 10;
  }

  data::Customer guest_;
};

TEST_F(GuestFeelingTest, TellsWhatHeWouldSay) {
  // Noodles are judged by two likes: both make him delighted, one happy, none so-so. A soup has
  // one like to meet, so it has no middle answer, and a missing base counts as not met.
  const struct {
    const char* name;
    int thickness, shape;
    std::optional<int> soup;
    Feeling noodles, soupAlone;
  } kCases[] = {
      {"his favourite", THICK_TYPE_THIN, SHAPE_TYPE_WAVE, PARAM_MISO, Feeling::DELIGHTED,
       Feeling::DELIGHTED},
      {"the thickness", THICK_TYPE_THIN, SHAPE_TYPE_CURL, PARAM_SALT, Feeling::HAPPY,
       Feeling::SO_SO},
      {"the shape", THICK_TYPE_THICK, SHAPE_TYPE_WAVE, PARAM_PORK, Feeling::HAPPY, Feeling::SO_SO},
      {"nothing of it", THICK_TYPE_THICK, SHAPE_TYPE_CURL, PARAM_SOY_SAUCE, Feeling::SO_SO,
       Feeling::SO_SO},
      {"no base yet", THICK_TYPE_THIN, SHAPE_TYPE_WAVE, std::nullopt, Feeling::DELIGHTED,
       Feeling::SO_SO},
  };
  for (const auto& test : kCases) {
    const NoodlesParams noodles{.thickType = test.thickness, .shapeType = test.shape};
    EXPECT_EQ(GetNoodlesFeeling(guest_, noodles), test.noodles) << test.name;
    EXPECT_EQ(GetSoupFeeling(guest_, test.soup), test.soupAlone) << test.name;
  }
  guest_.likeFound_ = 9;
  EXPECT_EQ(GetNoodlesFeeling(guest_, {}), std::nullopt) << "nobody knows yet";
  EXPECT_EQ(GetSoupFeeling(guest_, PARAM_MISO), std::nullopt);
  EXPECT_EQ(GetRamenFeeling(guest_, MakeRamen({})), std::nullopt);
  // In a rally he answers even with 9 of 10 found.
  EXPECT_EQ(GetSoupFeeling(guest_, PARAM_MISO, Occasion::Rally), Feeling::DELIGHTED);
}

}  // namespace
}  // namespace brothwick
