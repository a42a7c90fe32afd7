/*
 * Sets up a rival's shop from its model, the level and the game mode, and sums up how hard its
 * menu presses on a ramen value or a soup base. The dishes are copies with values of their own, so
 * the model's menu stays as it was.
 */
#include "game/map/EnemyStore.h"

#include "game/company/Company.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibMath.h"

namespace brothwick {

using data::EnemyStoreModel;

// Every time he cooks a little differently.
EnemyStore::EnemyStore(const EnemyStoreModel& model, int lv) : lv_(lv), modelID_(model.id_) {
  constexpr int kLeast = 10;
  const GameMode mode = Company::GetInstance().GetMode();
  flavor_ = model.GetParam(EnemyStoreModel::PARAM_FLAVOR, lv, mode);
  charm_ = model.GetParam(EnemyStoreModel::PARAM_CHARM, lv, mode);
  impact_ = model.GetParam(EnemyStoreModel::PARAM_IMPACT, lv, mode);
  for (const data::RivalMenu& dish : model.menu_) {
    data::RivalMenu own = dish.GetCopy();
    // Around the shop's own flavor, not the dish's: 100 gives about 80 to 120, and 5 is raised to
    // 10.
    own.flavor_ = std::max(Lib::GetRatioValue(flavor_, 80, 120), kLeast);
    own.charm_ = std::max(Lib::GetRatioValue(charm_, 80, 120), kLeast);
    own.impact_ = impact_;
    // Just the dishes change here; the shop's impact_ stays undoubled.
    if (mode == GameMode::Hard) {
      own.impact_ *= 2;
      own.price_ = own.price_ * 150 / 100;
    }
    menu_.AddElement(own);
  }
}

EnemyStoreModel& EnemyStore::GetModel() const {
  return *DataTables::GetInstance().enemyStoreList_[modelID_];
}

// A dish may be known for a value twice.
int EnemyStore::GetImpact(RamenParam param) const {
  int sum = 0;
  for (const data::RivalMenu& dish : menu_) {
    // Each match counts as 1, so an impact of 30 with both values alike adds 60.
    sum += dish.impact_ * ((dish.sub1_ == param) + (dish.sub2_ == param));
  }
  return sum;
}

int EnemyStore::GetImpact(SoupParam base) const {
  int sum = 0;
  for (const data::RivalMenu& dish : menu_) sum += dish.impact_ * (dish.genre_ == base);
  return sum;
}

}  // namespace brothwick
