#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

struct GameProgress;

// A step of the ladder of grades: what the company must have reached, and what the examination
// costs.
class GradeReview : public BaseData {
 public:
  enum Term : int {
    TERM_MANAGE_RANK,
    TERM_MUSEUM_POPULAR,
    TERM_REGULAR_ALL_NUM,
    TERM_COOK_RAMEN_NUM,
    TERM_GUEST_NUM,
    TERM_GUEST_LV,
    TERM_RALLY_WIN,
    TERM_END
  };
  struct TermText {
    StringView name, unit;
  };
  static constexpr TermText TERM_LIST[TERM_END] = {
      {u"経営者ランク", u""},     {u"のれん横丁全体人気", u""}, {u"常連人数", u"人"},
      {u"ﾗｰﾒﾝ製作回数", u"回"},   {u"来客数", u"人"},           {u"全客合計ﾚﾍﾞﾙ", u""},
      {u"大会クリア回数", u"回"},
  };

  void DataLoad(StringArrayStream& columns) override;

  // The company can pay for the examination and meets all terms.
  bool CheckTerm(const GameProgress& game) const;
  static int GetReached(Term term, const GameProgress& game);  // how far it has come

  String name_;
  int cost_ = 0;
  Array<Array<int>> term_;  // a Term and its least value each
  int endEvent_ = -1;       // starts when the grade is reached
};

}  // namespace brothwick::data
