#pragma once

#include <array>

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/data/Get.h"
#include "game/data/RamenParams.h"

namespace brothwick::data {

// What the judges of a review look at in a bowl.
struct ReviewedRamen {
  std::array<int, ITEM_PARAM_END> values{};
  std::array<int, 8> soupParam{};
  int flavor = 0, texture = 0;  // of the noodles, as all that follow
  int waterRatioIndex = 0;
  int thickType = 0, shapeType = 0;
  Vector<int> toppings;
};

// A panel of guests that judges one bowl by terms known beforehand.
class Review : public SavedData<Review>, public Findable {
 public:
  enum Prize : int { PRIZE_MONEY, PRIZE_POINT, PRIZE_ADD_ITEM, PRIZE_ADD_MASTER, PRIZE_MAPCHIP };
  enum TermGroup : int { TERM_RAMEN, TERM_SOUP, TERM_NOODLES, TERM_TOPPING };
  static constexpr StringView TERM_NAME[] = {u"ラーメン", u"スープ", u"麺", u"トッピング"};
  static constexpr StringView T_RAMEN_LIST[] = {u"難しさ", u"価格", u"味", u"魅力", u"材料費"};

  // How a value has to stand to its target.
  enum Comparison : int {
    COMP_OVER,  // at least; what comes near counts in part
    COMP_OVER_TOO,
    COMP_UNDER,
    COMP_LESS,
    COMP_EQUAL,
    COMP_NOT_EQUAL
  };
  static bool IsOver(int type) { return type == COMP_OVER || type == COMP_OVER_TOO; }

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  int GetRamenScore(const ReviewedRamen& ramen) const;  // how well it meets the terms: 0 to 100
  int GetClearPoint() const { return peopleNum_ * clearRate_; }  // of all judges together

  bool IsClear() const { return clear_ == Lib::YES; }
  Get GetPrize() const;

  String name_;
  Lib::Flag firstFind_ = Lib::NO;
  int lv_ = 0;
  int guest_ = 0;                  // the customer that the judges look like
  Array<Array<int>> termRamen_;    // 0 and an ItemParam or 1 and a RamenParam, target, Comparison
  Array<Array<int>> termSoup_;     // parameter, target, Comparison
  Array<Array<int>> termNoodles_;  // value, target, Comparison
  Array<int> termTopping_;         // have to be on the bowl
  int cost_ = 0;
  int peopleNum_ = 0;
  int clearRate_ = 0;  // points from each judge
  Array<int> prize_;   // a Prize and its values
  int getPrizeEvent_ = -1;

  Lib::Flag clear_ = Lib::NO;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_, clear_);
  }
};

}  // namespace brothwick::data
