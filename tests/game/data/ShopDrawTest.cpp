/*
 * Draws the things of the shop and the world from the real game tables and compares three pictures
 * with stored ones. Each drawing function first loads the game data, then fills the background and
 * places its figures at fixed points. A change to the table rows used here can alter a picture as
 * much as a change to the drawing code.
 */
#include <gtest/gtest.h>

#include "game/data/Bowl.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/Contest.h"
#include "game/data/Customer.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibShapes.h"
#include "tests/game/GamePicture.h"

namespace brothwick::data {
namespace {

void DrawShop(Graphics& g) {
  // Has to come first, as everything below takes its rows from the tables.
  LoadGameData();
  const AppData& game = AppData::GetInstance();
  g.SetColor(Graphics::WHITE);
  g.FillRect(0, 0, 240, 280);

  const int toppings[] = {2, 4, 1, 0, 3};
  game.storeDataList_[0]->Draw(g, 90, 30, false);
  game.storeDataList_[5]->Draw(g, 130, 150, true);
  game.customerList_[4]->Draw(g, 20, 175, {.seb = 1, .ticketColor = 2});
  game.customerList_[3]->Draw(g, 45, 175,
                              {.seb = 26,
                               .bowl = game.bowlList_[1],
                               .meal = {Bowl::Meal::RAMEN, PARAM_SOY_SAUCE, toppings}});
  game.clerkList_[0]->Draw(g, 20, 215, 2, 0);
  game.clerkList_[8]->Draw(g, 45, 215, 13, 0);
  game.clerkList_[8]->DrawHead(g, 70, 215);
  const ClerkModel::Ramen ramen[] = {{{Bowl::Meal::RAMEN, PARAM_MISO, {}}, false},
                                     {{Bowl::Meal::RAMEN, PARAM_PORK, {}}},
                                     {{Bowl::Meal::RIVAL_RAMEN, PARAM_SALT, {}}}};
  // Drawn from a look instead of a clerk's own row, with three bowls on a tray that has room for
  // three.
  ClerkModel::Draw(g, 40, 142, 65, 4, game.clerkList_[1]->GetLook(),
                   {.bowl = game.bowlList_[1], .ramen = ramen, .trayRoom = 3});
  game.chipModelList_[9]->DrawCenter(g, 0, 215, 60, 48);

  const SoupColor soup[] = {COLOR_BROWN};
  game.bowlList_[0]->Draw(g, 110, 275, soup);
  game.toppingList_[3]->Draw(g, 95, 232, {.angle = 1});
  game.toppingList_[9]->Draw(g, 120, 232, {.flipH = true});

  // Two blocks of two by two icons: i = 3 lands at 215, 27 above and at 190, 255 below.
  for (int i = 0; i < 4; i++) {
    game.soupMaterialList_[i + 6]->DrawShopIcon(g, 190 + i % 2 * 25, 2 + i / 2 * 25);
    game.toppingList_[i]->DrawShopIcon(g, 165 + i % 2 * 25, 230 + i / 2 * 25);
  }
  game.soupMaterialList_[0]->DrawInSoup(g, 70, 200, 8);
}

TEST(ShopDrawTest, LooksAsBefore) { CheckGamePicture("shop", DrawShop); }

// For each soup: without noodles, with more and more toppings, a rival's. Below, each topping.
void DrawSmallBowls(Graphics& g) {
  LoadGameData();
  const AppData& game = AppData::GetInstance();
  Lib::SetGraphicsColor(g, 0xDEA25A);
  g.FillRect(0, 0, 240, 280);
  const auto draw = [&](int column, int row, const Bowl::Meal& meal) {
    // Columns are 18 pixels apart and rows 14. The bowls repeat when there are more rows than
    // kinds of bowl.
    game.bowlList_[row % game.bowlList_.Size()]->DrawServed(g, 4 + column * 18, 4 + row * 14, meal);
  };
  for (int soup = PARAM_SOY_SAUCE; soup <= PARAM_SALT; soup++) {
    std::vector<int> toppings;
    draw(0, soup, {Bowl::Meal::SOUP, soup});
    for (int column = 1; column <= 9; column++) {
      // Drawn before the next topping is added, so column 1 shows plain noodles and column 9 has
      // eight toppings.
      draw(column, soup, {Bowl::Meal::RAMEN, soup, toppings});
      // The mix of column and soup gives each row a different sequence, and the remainder keeps
      // the index within the list.
      toppings.push_back((column * 3 + soup * 2) % game.toppingList_.Size());
    }
    draw(10, soup, {Bowl::Meal::RIVAL_RAMEN, soup});
  }
  constexpr int kInRow = 11;
  // Starts at row 5, below the soups, and goes on to a new row after eleven toppings. Each bowl
  // holds the same topping three times.
  for (int topping = 0; topping < game.toppingList_.Size(); topping++) {
    const std::vector<int> same(3, topping);
    draw(topping % kInRow, 5 + topping / kInRow, {Bowl::Meal::RAMEN, PARAM_SOY_SAUCE, same});
  }
}

TEST(SmallBowlTest, ShowsItsOwnToppings) { CheckGamePicture("small_bowls", DrawSmallBowls); }

// Rallies, contests and regions.
void DrawWorld(Graphics& g) {
  LoadGameData();
  const AppData& game = AppData::GetInstance();
  g.SetColor(Graphics::WHITE);
  g.FillRect(0, 0, 240, 280);
  const Array<Array<int>> prizes = {
      {RallyData::PRIZE_MONEY, 3000},       {RallyData::PRIZE_POINT, 20},
      {RallyData::PRIZE_MEDAL, 5},          {RallyData::PRIZE_ITEM, 3, 2},
      {RallyData::PRIZE_STORE_EQUIP, 6, 1}, {RallyData::PRIZE_STORE_PATTERN, 1},
      {RallyData::PRIZE_STORE_DATA, 4},     {RallyData::PRIZE_GET_SOUP, 14},
      {RallyData::PRIZE_GET_NOODLES, 7},    {RallyData::PRIZE_GET_TOPPING, 9}};
  RallyData rally;
  rally.prize_ = prizes;
  // DrawPrize shows the prize that prizeIndex_ points to, so the index is moved on the rally
  // itself. The ten prizes fill two columns of five; the last one is at 180, 178.
  for (; rally.prizeIndex_ < prizes.Length(); rally.prizeIndex_++) {
    rally.DrawPrize(g, 60 + rally.prizeIndex_ % 2 * 120, 10 + rally.prizeIndex_ / 2 * 42);
  }
  game.contestList_[1]->block_[2].Draw(g, 70, 210);
  game.regionList_[0]->Draw(g, 135, 220, Region::Back::Filled);
  game.regionList_[1]->DrawIconMini(g, 208, 220);
}

TEST(WorldDrawTest, LooksAsBefore) { CheckGamePicture("world", DrawWorld); }

}  // namespace
}  // namespace brothwick::data
