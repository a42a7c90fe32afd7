#pragma once

#include "game/data/BaseDataExt.h"
#include "game/data/StoreDataManager.h"

namespace brothwick::data {

// A kind of shop: the main shop in its four sizes, the branches of the lane, and rivals.
class StoreData : public BaseDataExt {
 public:
  enum Type : int { TYPE_MAIN_SHOP, TYPE_MUSEUM, TYPE_ENEMY };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  String GetName() const override { return name_; }
  int GetMaxNum() const override { return 99; }
  int GetFirstGetNum() const override { return 0; }
  bool IsSoldAtFirst() const override { return firstGet_ > 0; }

  int GetContinueCost() const { return buildCost_ / 2; }  // saves a shop that ran out of money
  Ptr<const StoreDataManager::Store> GetModel() const;
  Ptr<const StoreDataManager::Store> GetRightModel() const;  // of a rival on the other roadside

  void DrawIcon(Graphics&, float, float) const override {}
  void Draw(Graphics& g, int x, int y, bool reverse) const;
  void Draw(Graphics& g, int x, int y, bool reverse, const StoreDataManager::Store& model) const;
  void DrawMini(Graphics& g, int x, int y) const;

  String name_;
  int popularBase_ = 0, charismaBase_ = 0;
  Type type_{};
  int modelID_ = 0, modelRightID_ = -1;  // plans
  int width_ = 0, height_ = 0;           // in cells
  int chairNum_ = 0;
  int equipNum_ = 0;
  Array<int> equip_;  // a row of StoreEquip or -1 for each place of the plan
  int menuNum_ = 0, sideMenuNum_ = 0;
  int firstGet_ = 0;  // above 0 it can be built from the start
  int clerkNum_ = 0;
  int buildCost_ = 0;
  int buildTime_ = 0;
  String explain_;
  int escapeMoney_ = 0;  // the most that it holds; a shop without any closes
  int oneDayMoney_ = 0;  // what it spends in a month

 private:
  void DrawMiniCells(Graphics& g, int x, int y) const;
};

}  // namespace brothwick::data
