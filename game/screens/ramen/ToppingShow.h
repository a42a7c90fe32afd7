#pragma once

#include "game/player/cooking/ToppingPlacement.h"
#include "game/screens/ramen/FlyingAmounts.h"

namespace brothwick {

// Tells what a topping has brought, right after it was laid into the bowl: its values roll into
// those of the ramen, the icons of new skills fly to their banners, and then come the combinations,
// one after another. The ramen has all of it already.
class ToppingShow {
 public:
  // Where the panel below the bowl has the parameters and the skills.
  static constexpr Point kParams{111, 142}, kSkills{176, 143};
  static constexpr int kParamStep = 24;
  static constexpr Size kSkillCell{32, 16};

  enum class Part { Gains, Combos, Over };

  void Start(const data::ToppingMaterial& topping, ToppingPlacement news);
  void Step();
  // Everything of this part has been told. News waits until the player has seen it, values only for
  // a moment.
  bool IsTold() const;
  bool HasNews() const;
  bool IsRead() const;
  void GoOn();

  Part GetPart() const { return part_; }
  const ToppingValues& GetGains() const { return gains_; }
  ToppingValues GetRolled() const;  // see ToppingChange

  Ptr<const data::ToppingCombo> GetCombo() const;  // that is being told
  const FlyingAmounts& GetFlying() const { return flying_; }
  RamenRecipe GetShown(const RamenRecipe& ramen) const;  // without what has yet to arrive

  void Draw(Graphics& g) const;  // what flies and stands over the bowl

 private:
  static constexpr int kRollTime = 6, kReadTime = 12, kSkillFlight = 10;
  static constexpr int kComboTime = 10, kLastComboTime = 30;

  void Announce() const;              // skills, as they reach their banners
  int GetRollStart(int kind) const;   // one value begins after another
  int GetSkillTime(int skill) const;  // steps since it has left its cell
  int GetComboCount() const;          // that have been told
  int GetComboTime(int index) const { return time_ - index * kComboTime; }
  void DrawNewSkills(Graphics& g) const;
  void DrawNewCombos(Graphics& g) const;

  Part part_ = Part::Over;
  ToppingValues gains_{};
  ToppingPlacement news_;
  int time_ = 0;  // steps of this part
  FlyingAmounts flying_{kParams + Point{8, 11}, kParamStep};
};

}  // namespace brothwick
