/*
 * Loads a topping and works out its prices, difficulty, experience and monthly totals. A price
 * starts from its upgraded value, passes through the skill percentages, is held to a minimum and
 * is rounded down last. The monthly report adds up these same final prices.
 */
#include "game/data/ToppingMaterial.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {
namespace {

// 128 becomes 120, while 10 and less stay as they are.
int RoundDownToTens(int price) { return price >= 11 ? price / 10 * 10 : price; }

}  // namespace

// Each percentage works on the result of the one before, cut to whole numbers. For 200 with
// priceDown 10, price 20 and businessPrice 5 the steps are 180, 216 and 226.
int ToppingPriceSkills::ChangeSalePrice(int sale) const {
  sale -= sale * priceDown / 100;
  sale += sale * price / 100;
  return sale + sale * businessPrice / 100;
}

int ToppingPriceSkills::ChangeCostPrice(int cost) const {
  cost -= cost * costDown / 100;
  cost -= cost * saving / 100;
  return cost - cost * businessCost / 100;
}

void ToppingMaterial::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  imgID_ = columns.GetInt();
  attribute_ = columns.GetInt();
  iconU_ = columns.GetInt();
  iconV_ = columns.GetInt();
  rotate_ = static_cast<Rotate>(columns.GetInt());
  firstGet_ = columns.GetInt();
  rare_ = columns.GetInt();
  LoadPrices(columns);
  flavorDef_ = columns.GetInt();
  flavorMax_ = columns.GetInt();
  charmDef_ = columns.GetInt();
  charmMax_ = columns.GetInt();
  difficultDef_ = columns.GetInt();
  difficultMax_ = columns.GetInt();
  defParam_ = columns.GetDoubleArray();
  ramenSkil_ = columns.GetDoubleArray();
  explain_ = columns.GetString();
}

void ToppingMaterial::NewGame() {
  GrowingMaterial::NewGame();
  ResetMonthlyReport();
}

void ToppingMaterial::SaveTakeData(SaveArchive& archive, int num) {
  archive(num);
  ExpFields(archive);
}

// Has to read in the order in which SaveTakeData writes: the number, then the experience.
void ToppingMaterial::LoadTakeData(LoadArchive& archive) {
  BaseDataExt::LoadTakeData(archive);
  ExpFields(archive);
}

// Level 3 gives (375 + 4) / 2 = 189; both divisions drop the remainder.
int64_t ToppingMaterial::GetLvExp(int lv) const { return (125 * lv + lv * lv / 2) / 2; }

int ToppingMaterial::GetDifficult() const {
  return std::max(
      GetLvParam(difficultDef_, difficultMax_) - GetUpgrade(Custom::TYPE_DIFFICULT_DOWN), 10);
}

int ToppingMaterial::GetSalePrice(const ToppingPriceSkills& skills) const {
  return RoundDownToTens(std::max(skills.ChangeSalePrice(GetUpgradedSalePrice()), 0));
}

int ToppingMaterial::GetCostPrice(const ToppingPriceSkills& skills) const {
  // The minimum is 10, against 0 for a sale, so discounts cannot bring the cost down to nothing.
  return RoundDownToTens(std::max(skills.ChangeCostPrice(GetUpgradedCostPrice()), 10));
}

void ToppingMaterial::AddSkillPoints(RamenSkill::Points& points) const {
  for (const Array<int>& skill : ramenSkil_) points.at(skill[0]) += skill[1];
}

void ToppingMaterial::ResetMonthlyReport() {
  monthlyBuyCount_ = monthlySalePrice_ = monthlyCostPrice_ = 0;
}

void ToppingMaterial::AddMonthlyReport(const ToppingPriceSkills& skills) {
  AddExp(1);
  monthlyBuyCount_++;
  monthlySalePrice_ += GetSalePrice(skills);
  monthlyCostPrice_ += GetCostPrice(skills);
}

}  // namespace brothwick::data
