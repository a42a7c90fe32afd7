/*
 * What the company has learned about noodles with soups, and the recipes it has logged, are
 * recorded here. Known combinations are searched one by one, and a new one takes its value from
 * data::Compati. Noodles and soups share LogBest, which ranks by score, while ramen is logged in
 * order of making.
 */
#include "game/company/Company.h"
#include "game/data/Compati.h"
#include "game/drawing/LibMath.h"

// What the company knows about cooking.

namespace brothwick {
namespace {

constexpr int kLogged = 50;  // of each kind

template <class Recipe, class Rate>
void LogBest(Vector<Ref<Recipe>>& log, const Recipe& recipe, Rate rate) {
  log.AddElement(MakeRef<Recipe>(recipe));
  // Sorts the best to the front before the tail is cut, so a new recipe that rates lowest in a
  // full log drops out at once.
  Lib::ExchangeSort(log, [&](const auto& a, const auto& b) { return rate(*a) > rate(*b); });
  while (log.Size() > kLogged) log.RemoveElementAt(kLogged);
}

}  // namespace

std::optional<int> Company::CheckCompati(const NoodlesParams& noodles, int soup) const {
  // Ratios are compared by band, so two ratios in one band count as the same combination.
  const int waterRatio = GetWaterRatioIndex(noodles.waterRatio);
  for (const Compati& known : compati_) {
    if (known.waterRatio == waterRatio && known.thickType == noodles.thickType &&
        known.shapeType == noodles.shapeType && known.soup == soup) {
      return known.value;
    }
  }
  return {};
}

bool Company::AddCompati(const NoodlesParams& noodles, int soup) {
  // Tests whether there is a value, not what it is: a known 0 still counts as known.
  if (CheckCompati(noodles, soup)) return false;
  compati_.AddElement({data::Compati::GetCompati(noodles, soup),
                       GetWaterRatioIndex(noodles.waterRatio), noodles.thickType, noodles.shapeType,
                       soup});
  return true;
}

void Company::AddNoodlesRecipeLog(const NoodlesRecipe& recipe) {
  LogBest(logNoodlesRecipes_, recipe, [](const NoodlesRecipe& noodles) {
    return noodles.params_.flavor + noodles.params_.texture;
  });
}

void Company::AddSoupRecipeLog(const SoupRecipe& recipe) {
  LogBest(logSoupRecipe_, recipe, [](const SoupRecipe& soup) { return soup.GetScore(); });
}

void Company::AddRamenRecipeLog(const RamenRecipe& recipe) {
  // New recipes go to the end, so row 0 is the oldest and leaves first.
  logRamenRecipe_.AddElement(MakeRef<RamenRecipe>(recipe.GetCopy()));
  while (logRamenRecipe_.Size() > kLogged) logRamenRecipe_.RemoveElementAt(0);
}

}  // namespace brothwick
