#pragma once

#include "game/company/recipes/ShopInfluence.h"
#include "game/data/RamenSkill.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
struct ToppingPriceSkills;
}

// The ramen skills that toppings bring along, at most one of each type. A recipe has them, and so
// has every bowl of it.
class ToppingSkills {
 public:
  Ptr<const data::RamenSkill> GetRamenSkill(data::RamenSkill::Type type) const;
  struct SkillValue {
    int value1 = 0, value2 = 0;
  };
  SkillValue GetSkillValue(data::RamenSkill::Type type) const;  // nothing without such a skill
  // What they do to prices together with the clerks of a shop.
  data::ToppingPriceSkills GetPriceSkills(Ptr<const ShopInfluence> shop) const;

  Vector<int> toppingSkill_;  // rows of RamenSkill
};

}  // namespace brothwick
