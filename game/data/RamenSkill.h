#pragma once

#include <array>

#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A trait that a ramen gets from its toppings when together they bring enough points for it.
class RamenSkill : public SavedData<RamenSkill>, public Findable {
 public:
  enum Type : int {
    TYPE_GRADING,
    TYPE_TASTE,
    TYPE_CHARM,
    TYPE_WOMAN,
    TYPE_MAN,
    TYPE_EAT_SPEED,  // up to here they work in contests, too
    TYPE_SAVING,
    TYPE_PRICE,
    TYPE_COMING,
    TYPE_INTEREST,
    TYPE_DASH,
    TYPE_BUSINESS,
    TYPE_END
  };
  using Points = std::array<int, TYPE_END>;  // that toppings bring for each type

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool IsRallyOK() const { return type_ <= TYPE_EAT_SPEED; }
  String GetExplain() const;

  void DrawIcon(Graphics& g, int x, int y) const;

  String name_;
  int rank_ = 0;
  Type type_{};
  int value1_ = 0, value2_ = 0;
  int taste_ = 0;         // the soup base that TYPE_GRADING asks for
  int toppingSkill_ = 0;  // points that toppings must bring
  String explain_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_);
  }
};

}  // namespace brothwick::data
