/*
 * Scores a bowl against the terms of a review and turns the review's prize columns into a Get.
 * GetRamenScore hands each of the four term lists to Judge, together with the function that turns
 * one of its terms into a share of at most 1. Judge weighs a group by its number of terms, so a
 * term counts about the same whichever group it is in. Only the two COMP_OVER comparisons give
 * partial credit; the others are all or nothing.
 */
#include "game/data/Review.h"

#include "game/data/StringArrayStream.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick::data {
namespace {

float Meets(int value, int target, int comparison) {
  switch (comparison) {
    case Review::COMP_OVER:
    case Review::COMP_OVER_TOO:
      // 60 against a target of 80 gives 0.75, and 100 against 80 is capped at 1. A target of 0
      // also gives 1 for values from 0 up: the quotient is infinite or, for 0 / 0, NaN, which
      // std::min passes over because it does not compare as less than 1.
      return std::min(1.0f, static_cast<float>(value) / static_cast<float>(target));
    case Review::COMP_UNDER: return value <= target;
    case Review::COMP_LESS: return value < target;
    case Review::COMP_EQUAL: return value == target;
    case Review::COMP_NOT_EQUAL: return value != target;
    default: return 0;
  }
}

float MeetsRamenTerm(const ReviewedRamen& ramen, const Array<int>& term) {
  const bool isParam = term[0] != 0;
  // Both kinds of parameter share one array, the second kind shifted by ITEM_PARAM_DEPTH. An index
  // outside it throws in at().
  return Meets(ramen.values.at(term[1] + (isParam ? ITEM_PARAM_DEPTH : 0)), term[2], term[3]);
}

float MeetsSoupTerm(const ReviewedRamen& ramen, const Array<int>& term) {
  return Meets(ramen.soupParam.at(term[0]), term[1], term[2]);
}

float MeetsNoodlesTerm(const ReviewedRamen& ramen, const Array<int>& term) {
  switch (term[0]) {
    case 0: return Meets(ramen.flavor, term[1], term[2]);
    case 1: return Meets(ramen.texture, term[1], term[2]);
    case 2: return Meets(ramen.waterRatioIndex, term[1], term[2]);
    case 3: return Meets(ramen.thickType, term[1], term[2]);
    case 4: return ramen.shapeType == term[1];  // there is no more or less of a shape
    // An unknown value earns nothing but still counts as a term, so it lowers the score.
    default: return 0;
  }
}

float MeetsToppingTerm(const ReviewedRamen& ramen, int topping) {
  return ramen.toppings.Contains(topping);
}

// A group of terms: its share of all terms, and how much of that it is worth.
struct Group {
  float weight, score;
};

template <class Terms, class MeetsTerm>
Group Judge(const ReviewedRamen& ramen, const Terms& terms, float allTerms, MeetsTerm meets) {
  const auto count = static_cast<float>(terms.Length());
  // In floats this can differ from count in the last bit. GetRamenScore truncates, so that bit can
  // decide a whole point; shortening this to count could change scores.
  const float weight = count / allTerms * allTerms;
  // An empty group weighs 0 and scores 0. Leaving here also avoids the 0 / 0 below, which would
  // turn the whole score into NaN.
  if (terms.Length() == 0) return {weight, weight};
  float sum = 0;
  for (const auto& term : terms) sum += meets(ramen, term);
  return {weight, weight * (sum / count)};
}

}  // namespace

void Review::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  firstFind_ = columns.GetFlag();
  lv_ = columns.GetInt();
  guest_ = columns.GetInt();
  termRamen_ = columns.GetDoubleArray();
  termSoup_ = columns.GetDoubleArray();
  termNoodles_ = columns.GetDoubleArray();
  termTopping_ = columns.GetIntArray();
  cost_ = columns.GetInt();
  peopleNum_ = columns.GetInt();
  clearRate_ = columns.GetInt();
  prize_ = columns.GetIntArray();
  getPrizeEvent_ = columns.GetInt();
}

void Review::NewGame() {
  new_ = Lib::YES;
  find_ = firstFind_;
  clear_ = Lib::NO;
}

// The order of these steps decides the last digit.
int Review::GetRamenScore(const ReviewedRamen& ramen) const {
  const int terms =
      termRamen_.Length() + termSoup_.Length() + termNoodles_.Length() + termTopping_.Length();
  // Without terms the total weight would be 0, and there would be nothing to divide by.
  if (terms == 0) return 0;
  const auto all = static_cast<float>(terms);
  const Group bowl = Judge(ramen, termRamen_, all, MeetsRamenTerm);
  const Group soup = Judge(ramen, termSoup_, all, MeetsSoupTerm);
  const Group noodles = Judge(ramen, termNoodles_, all, MeetsNoodlesTerm);
  const Group toppings = Judge(ramen, termTopping_, all, MeetsToppingTerm);
  const float score = bowl.score + soup.score + noodles.score + toppings.score;
  const float weight = bowl.weight + soup.weight + noodles.weight + toppings.weight;
  // One bowl term met by 0.75 and one topping that is present give 1.75 / 2 * 100 = 87.5, so 87.
  return Truncate<int>(score / weight * 100);
}

Get Review::GetPrize() const {
  // prize_ needs two entries. The second is an amount for money and points and an index for the
  // rest; a kind not listed here pays out as money.
  const int value = prize_[1];
  switch (prize_[0]) {
    case PRIZE_POINT: return {.type = Get::TYPE_POINT, .num = value};
    case PRIZE_ADD_ITEM: return {.type = Get::TYPE_ARRIVAL_OF_GOODS, .index = value};
    case PRIZE_ADD_MASTER: return {.type = Get::TYPE_ADD_MASTER, .index = value};
    case PRIZE_MAPCHIP: return {.type = Get::TYPE_MAP_CHIP, .index = value};
    default: return {.type = Get::TYPE_MONEY, .num = value};
  }
}

}  // namespace brothwick::data
