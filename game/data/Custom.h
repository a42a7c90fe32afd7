#pragma once

#include <array>

#include "game/data/BaseData.h"
#include "runtime/compat/Ref.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// An improvement of the whole shop that the player buys level by level: better materials, easier
// toppings, higher prices, lower costs. Ten levels make a tier, and a tier may first have to be
// unlocked.
class Custom : public SavedData<Custom> {
 public:
  enum Type : int { TYPE_QUALITY_UP, TYPE_DIFFICULT_DOWN, TYPE_PRICE_UP, TYPE_COST_DOWN };
  enum CostType : int { COST_TYPE_MONEY, COST_TYPE_POINT };
  static constexpr int LIMIT_NUM = 50;  // levels

  // A tier: what unlocks it, and what its levels cost.
  struct Lock {
    enum Kind : int { LOCK_RANK, LOCK_MEDAL, LOCK_MONEY };
    Array<Array<int>> script_;  // a Kind and an amount each
    int first_ = 0;
    int add_ = 0;  // by which each further level costs more
  };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool IsLvMax() const { return exeNum_ >= LIMIT_NUM; }
  int GetUpPoint() const { return upPoint_ * exeNum_; }  // the effect of all levels so far

  // Of the tier that the next level belongs to. After the last one there is none left to open.
  bool IsOpen() const;
  void UnLock();
  Ptr<const Lock> GetLockTerm() const;
  int GetCost() const;

  String GetExplain() const;
  void DrawBigStar(Graphics& g, int x, int y) const;   // a star for each full tier
  void DrawMiniStar(Graphics& g, int x, int y) const;  // and for each level since

  String name_;
  int upPoint_ = 0;  // effect of a level
  CostType costType_{};
  std::array<Lock, 5> lock_;

  int exeNum_ = 0;  // levels bought
  std::array<Lib::Flag, 5> open_{};

  template <class Archive>
  void Fields(Archive& ar) {
    ar(exeNum_, open_);
  }

 private:
  static constexpr int kTierLevels = 10;
  int GetTier() const { return exeNum_ / kTierLevels; }
};

}  // namespace brothwick::data
