/*
 * Keeps what cooking has taught the company: which noodles and soups have been tried together and
 * how well they match, and a limited log of recipes.
 */
#include "game/data/Compati.h"
#include "game/drawing/LibMath.h"
#include "game/player/Player.h"

// What the company knows about cooking.

namespace brothwick {

std::optional<int> Player::CheckCompati(const NoodlesParams& noodles, int soup) const {
  // Ratios with the same index share one entry, so what was found with one holds for the others.
  const int waterRatio = GetWaterRatioIndex(noodles.waterRatio);
  for (const Compati& known : compati_) {
    if (known.waterRatio == waterRatio && known.thickType == noodles.thickType &&
        known.shapeType == noodles.shapeType && known.soup == soup) {
      return known.value;
    }
  }
  return {};
}

bool Player::AddCompati(const NoodlesParams& noodles, int soup) {
  // Asks whether there is a value, not what it is: a known 0 counts as known too.
  if (CheckCompati(noodles, soup)) return false;
  compati_.AddElement({data::Compati::GetCompati(noodles, soup),
                       GetWaterRatioIndex(noodles.waterRatio), noodles.thickType, noodles.shapeType,
                       soup});
  return true;
}

void Player::AddNoodlesRecipeLog(const NoodlesRecipe& recipe) {
  constexpr int kMost = 50;
  const auto rate = [](const Ref<NoodlesRecipe>& noodles) {
    return noodles->params_.flavor + noodles->params_.texture;
  };
  logNoodlesRecipes_.AddElement(MakeRef<NoodlesRecipe>(recipe));
  // Best first, so the weakest is cut off at the end: a 51st recipe rated below all others is gone
  // at once.
  Lib::ExchangeSort(logNoodlesRecipes_,
                    [&](const auto& a, const auto& b) { return rate(a) > rate(b); });
  while (logNoodlesRecipes_.Size() > kMost) logNoodlesRecipes_.RemoveElementAt(kMost);
}

void Player::AddRamenRecipeLog(const RamenRecipe& recipe) {
  constexpr int kMost = 50;
  // New ones go to the end, so index 0 is the oldest and the first to go.
  logRamenRecipe_.AddElement(MakeRef<RamenRecipe>(recipe.GetCopy()));
  while (logRamenRecipe_.Size() > kMost) logRamenRecipe_.RemoveElementAt(0);
}

}  // namespace brothwick
