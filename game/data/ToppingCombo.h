#pragma once

#include <array>
#include <optional>

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/data/RamenParams.h"

namespace brothwick::data {

class ToppingMaterial;

// Two toppings that do something for a ramen when they lie on the same bowl.
class ToppingCombo : public SavedData<ToppingCombo>, public Findable {
 public:
  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool Check(const ToppingMaterial& m1, const ToppingMaterial& m2) const;

  using Bowl = Vector<Ptr<const ToppingMaterial>>;  // what lies in it
  struct Effect {
    std::array<int, PARAM_END> param{};
    Vector<int> toppings;  // places of those that count, once for each partner
  };
  std::optional<Effect> Check(const Bowl& bowl) const;

  // A combination on a bowl, once for each pair of toppings that form it.
  struct Found {
    const ToppingCombo& combo;
    const ToppingMaterial &first, &second;
    int count;
  };
  void GetCheckList(const Bowl& bowl, Vector<Found>& found) const;

  String name_;
  Lib::Flag firstFind_ = Lib::NO;
  Array<Array<int>> types_;  // of each of the two, the attribute or the topping that is meant
  Array<int> param_;         // the gain of each ramen parameter

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_);
  }
};

}  // namespace brothwick::data
