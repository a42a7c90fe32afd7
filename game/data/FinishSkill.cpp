/*
 * Reads a skill and works out how far it moves a value of a ramen. The type decides which value,
 * in which direction, and whether effectMax_ means points or per cent; the clerk's values decide
 * how much of effectMax_ is reached. GetAverageValue gives the steady figure, GetValue the one
 * with chance in it.
 */
#include "game/data/FinishSkill.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick::data {
namespace {

bool IsPercentage(FinishSkill::Type type) {
  return type == FinishSkill::TYPE_VOLUME_DOWN || type == FinishSkill::TYPE_SALE_PRICE_UP ||
         type == FinishSkill::TYPE_SALE_PRICE_DOWN || type == FinishSkill::TYPE_COST_PRICE_DOWN;
}

}  // namespace

void FinishSkill::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Type>(columns.GetInt());
  effectMax_ = columns.GetInt();
  param_ = columns.GetIntArray();
  explain_ = columns.GetString();
}

bool FinishSkill::IsLowering() const {
  return type_ == TYPE_VOLUME_DOWN || type_ == TYPE_DIFFICULT || type_ == TYPE_SALE_PRICE_DOWN ||
         type_ == TYPE_COST_PRICE_DOWN;
}

// Up and down kinds share a value, and IsLowering tells them apart.
ItemParam FinishSkill::GetItemParam() const {
  switch (type_) {
    case TYPE_DEPTH_UP: return ITEM_PARAM_DEPTH;
    case TYPE_FLAVOR: return ITEM_PARAM_FLAVOR;
    case TYPE_VOLUME_UP:
    case TYPE_VOLUME_DOWN: return ITEM_PARAM_VOLUME;
    case TYPE_CHARISMA: return ITEM_PARAM_CHARISMA;
    case TYPE_SALE_PRICE_UP:
    case TYPE_SALE_PRICE_DOWN: return ITEM_PARAM_SALE_PRICE;
    case TYPE_MAIN_FLAVOR: return ITEM_PARAM_TASTE;
    case TYPE_CHARM_UP: return ITEM_PARAM_CHARM;
    case TYPE_COST_PRICE_DOWN: return ITEM_PARAM_COST_PRICE;
    default: return ITEM_PARAM_DIFFICULT;
  }
}

// Relies on RamenParam having the order of ItemParam from ITEM_PARAM_DEPTH on; values before that
// are no parameters of a ramen.
std::optional<RamenParam> FinishSkill::GetRamenParam() const {
  const ItemParam value = GetItemParam();
  if (value < ITEM_PARAM_DEPTH) return std::nullopt;
  return static_cast<RamenParam>(value - ITEM_PARAM_DEPTH);
}

// The order of these steps decides the last digit.
float FinishSkill::GetAverageValue(int ramenValue, const ClerkParams& clerkParams) const {
  // May be 0: the loop then skips each entry, nothing is divided and the sum stays 0.
  const auto counted = static_cast<float>(
      std::ranges::count_if(param_.Span(), [](int enough) { return enough > 0; }));
  float sum = 0;
  for (int i = 0; i < param_.Length(); i++) {
    if (param_[i] <= 0) continue;
    const auto ratio = static_cast<float>(Lib::GetRatio(clerkParams.at(i), param_[i]));
    // Each counted value has an equal share: an effectMax_ of 20 with two of them at 100 and 50
    // per cent gives 10 + 5 = 15.
    sum += static_cast<float>(effectMax_) / counted * ratio / 100;
  }
  // As a percentage, 15 of a ramen value of 200 is 30.
  return IsPercentage(type_) ? static_cast<float>(ramenValue) * sum / 100 : sum;
}

int FinishSkill::GetValue(int ramenValue, const ClerkParams& clerkParams) const {
  const int average = Truncate(GetAverageValue(ramenValue, clerkParams));
  // Chance moves the average between 80 and 120 per cent; a small or zero result is raised to 5.
  return std::max(Lib::GetRatioValue(average, 80, 120), kLeastValue);
}

String FinishSkill::GetEffectParamStr() const {
  String names;
  for (int i = 0; i < param_.Length(); i++) {
    if (param_[i] <= 0) continue;
    names += u"<co=25,25,255>" + Language::LT(CLERK_PARAM_NAMES.at(i)) + u"</co> ";
    if (!Language::Japanese()) names += u' ';
  }
  return Language::LT(u"<0>で効果UP", names);
}

}  // namespace brothwick::data
