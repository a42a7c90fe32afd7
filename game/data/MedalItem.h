#pragma once

#include "game/data/BaseData.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// Goods that are sold for medals.
class MedalItem : public SavedData<MedalItem> {
 public:
  enum Type : int {
    TYPE_CONTINUE,
    TYPE_ITEM,
    TYPE_ADD_FORCE,
    TYPE_HEAL_STAMINA,
    TYPE_MEDAL_BUY,
    TYPE_HIGH_SPEED,
    TYPE_ITEM_MAX_UP,
    TYPE_FREE_FORCE,
    TYPE_NET_BATTLE_ITEM,
    TYPE_CHEER_BATTLE,
    TYPE_MONSTER_ADD
  };
  enum Script : int { SCR_ITEM, SCR_EQUIP, SCR_MONEY };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  // Goods wait for a stamina rank; once seen they stay until they are sold out.
  bool IsListUp(int staminaRank);
  bool IsNew(int staminaRank) { return new_ == Lib::YES && IsListUp(staminaRank); }

  void DrawIcon(Graphics& g, int x, int y) const { DrawIcon(g, x, y, iconU_, iconV_); }
  static void DrawIcon(Graphics& g, int x, int y, int iconU, int iconV);

  String name_;
  int sortID_ = 0;
  int iconU_ = 0, iconV_ = 0;
  int limitNum_ = -1;  // how many are sold in all; -1 for no limit
  int price_ = 0;
  int rankLimit_ = 0;
  Type type_{};
  Array<Array<int>> script_;  // a Script and its values for each thing that comes with it
  int itemMaxAdd_ = 0;
  String explain_;

  int buyCount_ = 0;
  Lib::Flag new_ = Lib::YES;
  Lib::Flag isListup_ = Lib::NO;  // has been seen

  template <class Archive>
  void Fields(Archive& ar) {
    ar(buyCount_, new_, isListup_);
  }
};

}  // namespace brothwick::data
