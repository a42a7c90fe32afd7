#include "game/screens/ramen/ToppingShow.h"

#include "game/screens/ramen/ToppingValueBoxes.h"
#include "game/shell/AppData.h"

namespace brothwick {

void ToppingShow::Start(const data::ToppingMaterial& topping, ToppingPlacement news) {
  part_ = Part::Gains;
  gains_ = GetToppingValues(topping);
  news_ = std::move(news);
  time_ = 0;
}

void ToppingShow::Step() {
  time_++;
  if (part_ != Part::Combos) return;
  flying_.Step();
  if (time_ % kComboTime != 0 || time_ / kComboTime >= news_.combos.Size()) return;
  Vector<FlyingAmounts::Gain> gains;
  for (int i = 0; i < PARAM_END; i++) {
    gains.AddElement({static_cast<RamenParam>(i), news_.combos[time_ / kComboTime].gains[i]});
  }
  flying_.Launch(gains);
  AppData::GetInstance().PlaySe(RESSND_SE_COMBO_0);
}

bool ToppingShow::IsTold() const {
  if (part_ == Part::Combos) {
    return GetComboTime(news_.combos.Size() - 1) >= kLastComboTime && flying_.IsOver();
  }
  for (int i = 0; i < news_.skills.Size(); i++) {
    if (GetSkillTime(i) < kSkillFlight + kBannerHop) return false;
  }
  return time_ >= GetRollStart(kToppingValues) + kRollTime;
}

bool ToppingShow::HasNews() const { return part_ == Part::Combos || !news_.skills.IsEmpty(); }

void ToppingShow::GoOn() {
  part_ = part_ == Part::Gains && !news_.combos.IsEmpty() ? Part::Combos : Part::Over;
  time_ = -1;
}

int ToppingShow::GetRollStart(int kind) const {
  return static_cast<int>(
      std::count_if(gains_.begin(), gains_.begin() + kind, [](int gain) { return gain != 0; }));
}

ToppingValues ToppingShow::GetRolled() const {
  ToppingValues rolled;
  for (int kind = 0; kind < kToppingValues; kind++) {
    const int frame = std::clamp(time_ - GetRollStart(kind), 0, kRollTime);
    const bool isRolling = part_ == Part::Gains && gains_[kind] != 0;
    rolled[kind] = isRolling ? ToppingChange::kRolled * frame / kRollTime : ToppingChange::kRolled;
  }
  return rolled;
}

int ToppingShow::GetSkillTime(int skill) const {
  return time_ - GetRollStart(GetValueOf(news_.skills[skill]->type_));
}

int ToppingShow::GetComboCount() const {
  switch (part_) {
    case Part::Gains: return 0;
    case Part::Combos: return std::min(time_ / kComboTime + 1, news_.combos.Size());
    default: return news_.combos.Size();
  }
}

RamenRecipe ToppingShow::GetShown(const RamenRecipe& ramen) const {
  RamenRecipe shown = ramen;
  for (int i = 0; i < PARAM_END; i++) {
    int& value = shown.toppingComboEffect_[i];
    value -= flying_.GetFlying(static_cast<RamenParam>(i));
    for (int combo = GetComboCount(); combo < news_.combos.Size(); combo++) {
      value -= news_.combos[combo].gains[i];
    }
  }
  return shown;
}

}  // namespace brothwick
