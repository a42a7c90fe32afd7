#pragma once

#include "game/player/recipes/ToppingPlacement.h"
#include "game/screens/ramen/FlyingAmounts.h"

namespace brothwick {

// Tells what a topping has brought, right after it was laid into the bowl: its values roll into
// those of the ramen, the icons of new skills fly to their banners, and then come the combinations,
// one after another. The ramen has all of it already.
class ToppingShow {
 public:
  static constexpr int kParamStep = 24;  // from the first parameter to the next
  static constexpr int kSkillFlight = 10, kBannerHop = 10;

  enum class Part { Gains, Combos, Over };

  void Start(const data::ToppingMaterial& topping, ToppingPlacement news);
  void Step();
  // Everything of this part has been told; news waits until the player has seen it.
  bool IsTold() const;
  bool HasNews() const;
  void GoOn();

  Part GetPart() const { return part_; }
  const ToppingValues& GetGains() const { return gains_; }
  ToppingValues GetRolled() const;  // see ToppingChange

  const Vector<Ptr<const data::RamenSkill>>& GetSkills() const { return news_.skills; }
  int GetSkillTime(int skill) const;  // steps since it has left its cell

  int GetComboCount() const;  // that have been told
  const data::ToppingCombo& GetCombo(int index) const { return *news_.combos[index].row; }
  int GetComboTime(int index) const { return time_ - index * kComboTime; }
  const FlyingAmounts& GetFlying() const { return flying_; }
  RamenRecipe GetShown(const RamenRecipe& ramen) const;  // without what has yet to arrive

 private:
  static constexpr int kRollTime = 6, kComboTime = 10, kLastComboTime = 30;

  int GetRollStart(int kind) const;  // one value begins after another

  Part part_ = Part::Over;
  ToppingValues gains_{};
  ToppingPlacement news_;
  int time_ = 0;  // steps of this part
  FlyingAmounts flying_{{119, 153}, kParamStep};
};

}  // namespace brothwick
