/*
 * Checks the ticket that a guest's order leaves behind and how guests rate a ramen. A ticket is
 * made from a recipe or from a rival's menu and keeps its own values for cooking, boiling and
 * eating. RatedRamen takes a recipe or a ticket and compares it with a guest's wishes.
 */
#include "game/company/recipes/RamenRating.h"
#include "game/company/recipes/RamenTicket.h"
#include "game/data/Customer.h"
#include "game/data/StoreEquip.h"
#include "game/map/people/HumanCustomer.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

class RamenTicketTest : public RecipesTest {
 protected:
  HumanCustomer guest_;
};

TEST_F(RamenTicketTest, KeepsTheRamenAsItWasSold) {
  RamenRecipe ramen = MakeRamen({100, 40, 7, 60});
  ramen.AddTopping({.id_ = 1});
  RamenTicket ticket(ramen, 3, guest_);
  // Comes after the sale, so none of it may show in the ticket.
  ramen.AddParam(PARAM_DEPTH, 500);
  // Topping 1 adds 20 of depth: (100 + 20 + 7) / 2 is 63, rounded down.
  EXPECT_EQ(ticket.GetTaste(), 63);
  EXPECT_EQ(ticket.GetCharm(), 50);
  EXPECT_EQ(ticket.GetDifficult(), 28);
  EXPECT_EQ(ticket.salePrice_, 420);
  EXPECT_EQ(ticket.toppings_, (Vector<int>{1}));
}

TEST_F(RamenTicketTest, IsEasierToCookByATenthAtMost) {
  RamenRecipe ramen = MakeRamen({100, 100, 100, 100});
  // Help of -6 takes off 3, and -100 stops at 45, a tenth below 50. A burden of 100 adds nothing,
  // as 50 is the most.
  for (const auto& [help, difficulty] : {std::pair(0, 50), {-6, 47}, {-100, 45}, {100, 50}}) {
    ramen.itemParam_[ITEM_PARAM_DIFFICULT] = help;
    EXPECT_EQ(RamenTicket(ramen, 0, guest_).GetDifficult(), difficulty) << help;
    EXPECT_EQ(RamenTicket::ForeseeDifficulty(ramen), difficulty) << help;
  }
}

TEST_F(RamenTicketTest, ThickAndSoftNoodlesBoilLongerAndFillMore) {
  struct {
    int volume, thick, water;
    // The volume to eat is counted in hundredths: 7 becomes 700, and the thickest noodles add a
    // quarter, so 100 becomes 12'500.
    int eatVolume, boilTime;
  } cases[] = {{100, 4, 50, 12'500, 155}, {7, 1, 35, 700, 125}, {0, 0, 20, 0, 105}};
  data::StoreEquip boiler;
  boiler.boilTime_ = 100;
  for (const auto& c : cases) {
    RamenRecipe ramen = MakeRamen({0, 0, c.volume, 0});
    ramen.noodles_.params_ = {.waterRatio = c.water, .thickType = c.thick};
    const RamenTicket ticket(ramen, 0, guest_);
    EXPECT_EQ(ticket.GetEatVolume(), c.eatVolume);
    EXPECT_EQ(ticket.GetBoilTime(boiler), c.boilTime);
  }
  data::RivalMenu menu;
  menu.flavor_ = 50;
  menu.charm_ = 31;
  menu.genre_ = PARAM_SALT;
  const RamenTicket rival(menu, 0, guest_);
  EXPECT_EQ(rival.GetDifficult(), 20);
  EXPECT_EQ(rival.GetSoupFeatureIndex(), PARAM_SALT);
  // A rival's menu says nothing of noodles, so the boiler's own time stays as it is.
  EXPECT_EQ(rival.GetBoilTime(boiler), 100);
}

TEST_F(RamenTicketTest, AGuestRatesWhatHeWishesFor) {
  struct {
    const char* name;
    StringView wishes;
    std::array<int, PARAM_END> params;
    bool isFavourite;
    // Each wish has an equal share of 100, rounded down, so three make 3 * 33 = 99. Parameters he
    // doesn't wish for are ignored, as the 99s in the fourth row show, and twice the wish earns
    // less than twice the rating.
    int rating, like;
  } cases[] = {
      {"all that he wishes for", u"30 0 25 0", {30, 0, 25, 0}, true, 100, 6},
      {"three wishes lose a digit", u"30 20 25 0", {30, 20, 25, 0}, true, 99, 6},
      {"twice as much", u"30 0 25 0", {60, 0, 50, 0}, true, 180, 6},
      {"half of it", u"30 0 0 0", {15, 99, 99, 99}, false, 46, 0},
      {"no wishes", u"0 0 0 0", {99, 99, 99, 99}, true, 20, 6},
      {"nothing at all", u"30 0 25 0", {0, 0, 0, 0}, false, 6, 0},
  };
  for (const auto& c : cases) {
    const auto guest = data::MakeRow<data::Customer>(u"0 学生 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 " +
                                                     String(c.wishes) + u" 腹へった -1 0");
    RamenRecipe ramen = MakeRamen(c.params);
    // These noodles bring the like score to 6; with a point of salt in the soup instead, it is 0.
    if (c.isFavourite) {
      ramen.noodles_.params_ = {.thickType = 3, .shapeType = 2};
    } else {
      ramen.soup_.AddParam(PARAM_SALT, 1);
    }
    const RatedRamen rated(ramen);
    EXPECT_EQ(rated.Rate(guest, RatedRamen::Mood::Steady), c.rating) << c.name;
    EXPECT_EQ(rated.GetLikeRamenScore(guest), c.like) << c.name;
    const int changing = RatedRamen(RamenTicket(ramen, 0, guest_)).Rate(guest);
    // Without a steady mood the rating varies, but stays between four fifths and the whole: 79 to
    // 99 for a steady 99.
    EXPECT_TRUE(changing >= c.rating * 4 / 5 && changing <= c.rating) << c.name;
  }
}

}  // namespace
}  // namespace brothwick
