#pragma once

#include <array>

#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// Somebody who teaches clerks. With every level under a master a clerk gets better, and at some of
// them learns a skill.
class MasterModel : public SavedData<MasterModel>, public Findable {
 public:
  // The levels that bring the skills.
  static constexpr std::array<int, 3> SKILL_TIMING = {5, 15, 25};

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  void Draw(Graphics& g, int x, int y, int seb, int frame) const;

  String name_;
  int imgHead_ = 0, imgBody_ = 0, imgArm_ = 0;
  Lib::Flag firstFind_ = Lib::NO;
  int cost_ = 0;
  Array<int> skills_;  // rows of ClerkSkill
  Array<int> growth_;  // what each level adds to cooking, service and speed
  String explain_;

  std::array<Lib::Flag, SKILL_TIMING.size()> findSkills_{};

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_, findSkills_);
  }
};

}  // namespace brothwick::data
