#pragma once

#include "game/data/RamenParams.h"
#include "game/data/RivalMenu.h"
#include "game/data/SoupParams.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class StoreInfo;

namespace data {
class EnemyStoreModel;
}

// What makes a shop a rival's: how strong he is, and what he sells.
class EnemyStore {
 public:
  EnemyStore() = default;  // to be loaded
  EnemyStore(const data::EnemyStoreModel& model, int lv);

  data::EnemyStoreModel& GetModel() const;
  // How hard its dishes press on a value of the company's ramen, or on its soups of a base.
  int GetImpact(RamenParam param) const;
  int GetImpact(SoupParam base) const;

  int lv_ = 0;       // the company's rank when he came
  int modelID_ = 0;  // a row of EnemyStoreModel
  int flavor_ = 0, charm_ = 0, impact_ = 0;
  Vector<data::RivalMenu> menu_;
  int64_t satisfactionMoney_ = 0;  // what he has earned here; with enough of it he leaves

  template <class Archive>
  void Fields(Archive& ar) {
    ar(lv_, modelID_, flavor_, charm_, impact_);
    ar.List(menu_);
    ar(satisfactionMoney_);
  }
};

}  // namespace brothwick
