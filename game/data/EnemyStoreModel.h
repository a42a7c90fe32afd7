#pragma once

#include "game/data/Casket.h"
#include "game/data/PlayerIds.h"
#include "game/data/RivalMenu.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A rival: opens a shop near the player's, takes guests away, and competes in rallies. Whoever
// drives one out wins money, experience and caskets.
class EnemyStoreModel : public SavedData<EnemyStoreModel> {
 public:
  enum Param : int { PARAM_FLAVOR, PARAM_CHARM, PARAM_IMPACT, PARAM_END };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool IsSuper() const { return super_ == Lib::YES; }
  int GetBattleCost() const { return escapeMoney_ / 2; }
  int GetSatisfactionMoneyMax(int managementRank) const {
    return satisfactionMoneyMax_ + managementRank * satisfactionMoneyMax_ / 50;
  }
  int GetParam(Param type, int lv, GameMode mode) const;
  int GetRallyParam(Param type) const { return param_.at(type); }  // the same in all modes
  Vector<Casket::Prize> GetCasket() const;                         // for beating it

  enum class Side { Left, Right };
  void DrawOwner(Graphics& g, int x, int y, int frame, Side side) const;

  String name_;
  int modelID_ = 0;               // its kind of shop
  Lib::Flag oneLimit_ = Lib::NO;  // comes only once
  Lib::Flag super_ = Lib::NO;     // a strong one
  String ownerName_;
  int imgU_ = 0, imgV_ = 0;
  int appearEvent_ = -1, escapeEvent_ = -1, defeatEvent_ = -1;
  Array<int> clerk_;     // rows of ClerkModel
  int escapeMoney_ = 0;  // the most that it holds; without any it leaves
  int oneDayMoney_ = 0;  // what it spends in a month
  int satisfactionMoneyMax_ = 0;
  Array<int> getExp_, getMoney_;  // the least and the most won for beating it
  Array<int> getCasketNum_;       // the same of caskets
  Array<Array<int>> getCasket_;   // chances and rows of Casket
  std::array<int, PARAM_END> param_{};
  Vector<RivalMenu> menu_;
  String explain_;

  int appearNum_ = 0;
  int killNum_ = 0;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(appearNum_, killNum_);
  }
};

}  // namespace brothwick::data
