/*
 * Judges bowls of ramen, the player's and his rivals', through the eyes of one guest, and foresees
 * how a rally would end. Make and MakeRival build bowls that differ in a few values, so a change
 * in points can be traced to noodles, soup, strength or skills. The forecast test puts guest and
 * rivals into the game's lists, and each rally refers to them by their index.
 */
#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/RamenSkill.h"
#include "game/rally/RallyBowl.h"
#include "game/rally/RallyForecast.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using data::RallyData;

// He likes thin, wavy noodles in miso, and wishes for 40 of depth and 50 of volume.
constexpr StringView kGuest = u"0 客 0 0 0 0 0 1 3 800 3 5 3 1 1 1 4 40 0 50 0 腹へった -1 0";

class RallyBowlTest : public RecipesTest {
 protected:
  // All four values of the bowl are the same, so the cases differ by kind of noodles, soup and one
  // strength.
  static RamenRecipe Make(int thickness, int shape, SoupParam soup, int value) {
    RamenRecipe ramen = MakeRamen({value, value, value, value});
    ramen.noodles_.params_.thickType = thickness;
    ramen.noodles_.params_.shapeType = shape;
    ramen.soup_.param_[soup] = 100;
    return ramen;
  }
  static data::EnemyStoreModel MakeRival(int strength, SoupParam soup) {
    data::EnemyStoreModel rival;
    rival.param_[data::EnemyStoreModel::PARAM_FLAVOR] = strength;
    // One empty dish has to exist before its fields are set below.
    rival.menu_ = {{}};
    rival.menu_[0].genre_ = soup;
    rival.menu_[0].sub1_ = PARAM_DEPTH;
    rival.menu_[0].sub2_ = PARAM_FLAVOR;
    return rival;
  }
};

TEST_F(RallyBowlTest, GuestsJudgeKindAndValues) {
  const data::Customer guest = data::MakeRow<data::Customer>(kGuest);
  const RallyTaste modest{}, demanding = {{{30, 3}}};  // the panel asks for depth
  // Under the modest taste the points add up: 15 for a bowl with nothing that he likes, 20 more
  // for his soup and 15 more for his noodles, 50 in all. The demanding taste adds to this when the
  // values are high enough: 90 brings nothing more, 300 brings 30, and there is no upper limit. A
  // rival can please him by the soup alone, so his liking stops at 2.
  const struct {
    const char* name;
    RallyBowl bowl;
    const RallyTaste& taste;
    int points, liking, match;
  } kCases[] = {
      {"all that he likes", RallyBowl(Make(1, 1, PARAM_MISO, 100)), modest, 50, 5, 5},
      {"his soup alone", RallyBowl(Make(0, 0, PARAM_MISO, 25)), modest, 35, 2, 2},
      {"his noodles alone", RallyBowl(Make(1, 1, PARAM_SALT, 0)), modest, 30, 2, 0},
      {"nothing of it", RallyBowl(Make(0, 0, PARAM_SALT, 0)), modest, 15, 0, 0},
      {"good, but not outstanding", RallyBowl(Make(1, 1, PARAM_MISO, 90)), demanding, 50, 5, 5},
      {"outstanding", RallyBowl(Make(1, 1, PARAM_MISO, 300)), demanding, 80, 5, 5},
      {"beyond all measure", RallyBowl(Make(1, 1, PARAM_MISO, 9999)), demanding, 33374, 5, 5},
      {"a rival with his soup", RallyBowl(MakeRival(40, PARAM_MISO)), modest, 50, 2, 2},
      {"a rival without", RallyBowl(MakeRival(20, PARAM_SALT)), modest, 25, 0, 1},
      {"a strong rival", RallyBowl(MakeRival(300, PARAM_SALT)), demanding, 55, 0, 2},
  };
  for (const auto& test : kCases) {
    const RallyScore score = test.bowl.Judge(guest, test.taste);
    EXPECT_EQ(score.points, test.points) << test.name;
    EXPECT_EQ(score.liking, test.liking) << test.name;
    EXPECT_EQ(score.match, test.match) << test.name;
  }
}

TEST_F(RallyBowlTest, SkillsPleaseThoseTheyAreFor) {
  const auto addSkill = [this](data::RamenSkill::Type type, int value, int taste) {
    auto skill = std::make_unique<data::RamenSkill>();
    skill->type_ = type;
    skill->value1_ = value;
    skill->taste_ = taste;
    game_.ramenSkillList_.AddElement(std::move(skill));
  };
  addSkill(data::RamenSkill::TYPE_GRADING, 10, PARAM_MISO);
  addSkill(data::RamenSkill::TYPE_MAN, 5, 0);
  addSkill(data::RamenSkill::TYPE_WOMAN, 3, 0);
  addSkill(data::RamenSkill::TYPE_EAT_SPEED, 20, 0);
  RamenRecipe ramen = Make(1, 1, PARAM_MISO, 0);
  // The indexes follow the order of the addSkill calls above.
  ramen.toppingSkill_ = {0, 1, 2, 3};
  const RallyBowl bowl(ramen);

  data::Customer guest = data::MakeRow<data::Customer>(kGuest);
  // 50 for a bowl that he likes entirely, 10 for the miso skill and 5 for the one for men.
  EXPECT_EQ(bowl.Judge(guest, {}).points, 65);
  guest.gender_ = data::Customer::GENDER_WOMAN;
  guest.likeSoup_ = PARAM_SALT;
  // Now the noodles alone are liked, which gives 30, and the skill for women adds 3. The miso
  // skill goes by what the guest likes, not by what is in the bowl, so it adds nothing.
  EXPECT_EQ(bowl.Judge(guest, {}).points, 33);
  EXPECT_EQ(bowl.eatTime_, 80);
}

TEST_F(RallyBowlTest, ForecastComparesWithTheStrongestRival) {
  // The single guest becomes row 0, which is the index that each rally below uses.
  data::FillTable(game_.customerList_, {kGuest});
  const auto addRival = [this](int strength, SoupParam soup) {
    game_.enemyStoreList_.AddElement(
        std::make_unique<data::EnemyStoreModel>(MakeRival(strength, soup)));
  };
  // The order matters, because the cases name rivals by index: 0 is weak and 2 strong, both with
  // his soup, 1 is strong without it, and 3 has no strength at all.
  addRival(10, PARAM_MISO);
  addRival(100, PARAM_SALT);
  addRival(100, PARAM_MISO);
  addRival(0, PARAM_MISO);

  const RamenRecipe liked = Make(1, 1, PARAM_MISO, 0), other = Make(0, 0, PARAM_SALT, 0);
  // Neighbouring cases stand on both sides of a limit: the rating goes from 2 to 3 between 121 and
  // 122 points, and from 1 to 2 between 97 and 98. With rivals 0 and 2, the stronger one is the
  // measure. Without rivals there is nothing to compare with, and the points are 999.
  const struct {
    const char* name;
    const RamenRecipe& ramen;
    int taste;
    Array<int> rivals;
    int rating, pointsOf100;
    int difficulty = 0;
  } kCases[] = {
      {"far more famous", liked, 215, {0, 2}, 3, 122},
      {"more famous", liked, 214, {0, 2}, 2, 121},
      {"less famous", liked, 92, {0, 2}, 2, 98},
      {"still less", liked, 91, {0, 2}, 1, 97},
      {"hardly known", liked, 45, {0, 2}, 0, 79},
      {"hardly known, but all lines are full", liked, 45, {0, 2}, 2, 98, 50},
      {"less famous, but liked twice as much", liked, 46, {1}, 3, 132},
      {"as famous, but not liked", other, 100, {2}, 0, 33},
      {"nobody to beat", liked, 1, {}, 3, 999},
      {"a rival without any taste", liked, 2, {3}, 3, 181},
  };
  for (const auto& test : kCases) {
    RallyData rally;
    rally.rivals_ = test.rivals;
    rally.difficult_ = test.difficulty;
    rally.guest_ = {{0, RallyData::Guest::OTHER}};
    // The cases share two recipes, so each works on a copy before its taste is set.
    RamenRecipe ramen = test.ramen;
    ramen.itemParam_[ITEM_PARAM_TASTE] = test.taste;
    const RallyOdds odds = ForeseeRally(ramen, rally);
    EXPECT_EQ(odds.rating, test.rating) << test.name;
    EXPECT_EQ(odds.pointsOf100, test.pointsOf100) << test.name;
    rally.guest_ = {};
    // This runs for the case without rivals too, so an empty panel gives 0 even where there is
    // nobody to beat.
    EXPECT_EQ(ForeseeRally(ramen, rally).rating, 0) << "nobody judges";
  }
}

}  // namespace
}  // namespace brothwick
