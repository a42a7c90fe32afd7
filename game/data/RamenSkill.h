#pragma once

#include <array>

#include "game/data/BaseData.h"
#include "game/data/Findable.h"
#include "game/data/RamenParams.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// A trait of a ramen. A new ramen draws one that its parameters allow; its toppings may bring more.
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

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  bool Check(const std::array<int, PARAM_END>& params) const;  // the parameters of a ramen allow it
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
  Array<Array<int>> area_;  // of each parameter the least and the most

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_);
  }
};

}  // namespace brothwick::data
