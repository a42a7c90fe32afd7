#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/data/Get.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

struct GameProgress;

// A goal with a prize. Once won, it keeps the month in which that happened.
class Trophy : public SavedData<Trophy>, public Findable {
 public:
  enum Goal : int {
    SCR_GUEST_NUM,
    SCR_GUEST_ALL_LV,
    SCR_GUEST_REGULAR,
    SCR_CREATE_RAMEN,
    SCR_CREATE_NOODLES,
    SCR_CREATE_SOUP,
    SCR_RAMEN_QUALITY,
    SCR_RALLY_CHARENGE_NUM,
    SCR_RALLY_CLEAR_NUM,
    SCR_MONEY,
    SCR_RANK,
    SCR_LINE,
    SCR_SUPER_STORE,
    SCR_REVIEW_CLEAR
  };
  enum Prize : int { PRIZE_MONEY, PRIZE_POINT, PRIZE_MEDAL, PRIZE_ITEM };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool CheckTerm(const GameProgress& game) const;  // the goal is met, and was not before
  bool IsClear() const { return clear_ == Lib::YES; }
  void Clear(int year, int month);

  String GetName() const;
  Get GetPrize() const;
  String GetPrizeName() const;
  void DrawIcon(Graphics& g, int x, int y) const;

  String name_;
  Lib::Flag firstFind_ = Lib::NO;
  int openRank_ = 0;  // from which management rank on it is listed; 0 for none
  int difficult_ = 0;
  int type_ = 0;       // column of its picture
  Array<int> script_;  // the goal and its values
  Array<int> prize_;   // the Prize and its values

  Lib::Flag clear_ = Lib::NO;
  int year_ = -1, month_ = -1;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(find_, clear_, new_, year_, month_);
  }
};

}  // namespace brothwick::data
