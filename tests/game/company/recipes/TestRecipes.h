/*
 * Sets up the game state that recipe tests share: a new player, one instant noodle row, one
 * instant soup row and three toppings in the AppData singleton. Derived fixtures add their own
 * rows to the same singleton through game_, and MakeRamen builds dishes that refer to row 0 of
 * both instant tables.
 */
#pragma once

#include <gtest/gtest.h>

#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/RamenSkill.h"
#include "game/data/ToppingCombo.h"
#include "game/data/ToppingMaterial.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {

// A company that knows three toppings, which are worth 10, 20 and 40 of depth and cost the same.
class RecipesTest : public testing::Test {
 protected:
  RecipesTest() {
    game_.player_ = std::make_unique<Player>();
    data::SetUpgrades(0, 0, 0, 0);
    data::FillTable(game_.instandNoodlesList_, {u"0 袋めん 50 0 0 1 150 40 15 12 4 2 0"});
    data::FillTable(game_.instantSoupList_, {u"0 袋ｽｰﾌﾟ 50 0 0 1 0 250 60 8 9 0 0 0 0 0 0 0"});
    for (const int value : {10, 20, 40}) {
      auto topping = std::make_unique<data::ToppingMaterial>();
      topping->id_ = topping->attribute_ = game_.toppingList_.Size();
      topping->salePriceDef_ = topping->costPriceDef_ = value;
      topping->defParam_ = {{value, value}, {0, 0}, {0, 0}, {0, 0}};
      topping->ramenSkil_ = {{data::RamenSkill::TYPE_TASTE, 1}};
      game_.toppingList_.AddElement(std::move(topping));
    }
  }

  static RamenRecipe MakeRamen(const std::array<int, PARAM_END>& params) {
    RamenRecipe ramen({.modelID_ = 0}, {.modelID_ = 0});
    // Replaces whatever the constructor worked out from noodles and soup, so a test decides the
    // exact values.
    ramen.param_ = params;
    return ramen;
  }

  // Members are initialised in this order, so the host exists before GetInstance is called.
  TestHost host_;
  AppData& game_ = AppData::GetInstance();
};

}  // namespace brothwick
