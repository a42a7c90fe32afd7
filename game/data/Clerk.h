#pragma once

#include <array>

#include "game/data/ClerkParams.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class LoadArchive;
class SaveArchive;

namespace data {
class ClerkModel;
class ClerkSkill;
class MasterModel;
}  // namespace data

// What a clerk does all day, each worth some experience.
enum ClerkWork : int {
  EXP_TYPE_GET_TICKET,
  EXP_TYPE_BOIL_NOODLES,
  EXP_TYPE_HOT_WATER_LIMIT,
  EXP_TYPE_NOODLES_IN_BOWL,
  EXP_TYPE_FINISH_RAMEN,
  EXP_TYPE_PASS_RAMEN,
  EXP_TYPE_CREATE_SOUP,
  EXP_TYPE_WASH_BOWL,
  EXP_TYPE_GET_EMPTY_BOWL
};

// A member of staff as the company knows them: pay, what they are good at, what they have learned
// and from whom. Every row of the table of clerks has one.
class Clerk {
 public:
  Clerk() = default;  // to be loaded
  explicit Clerk(const data::ClerkModel& model);

  void SaveTakeData(SaveArchive& archive);
  // Half of what was gained goes along to the next game; the pay is at least the first one.
  void LoadTakeData(LoadArchive& archive, const data::ClerkModel& model);

  bool IsFriendData() const { return modelID_ == -1; }
  data::ClerkModel& GetModel() const;  // not of a friend's

  // With everything that was learned and gained.
  int GetParam(ClerkParam type) const;

  static constexpr int SKILL_LV_MAX = 8;
  int GetSkillValue(int skillType) const;  // of the skills in use; the first of a type counts
  bool AddSkill(int row);                  // false for a new one, true for one that got better
  Ptr<const data::ClerkSkill> GetSkill(int slot) const;

  // The present course under a master. Without one there is no level and nothing to gain.
  static constexpr int LV_MAX = 25;
  Ptr<const data::MasterModel> GetMaster() const;
  int GetLv() const;
  int64_t GetExp() const;
  bool IsLvMax() const { return GetLv() >= LV_MAX; }
  static int64_t GetLvExp(int64_t lv, int64_t masterNum);
  int AddBaseExp(int exp);                           // gives the levels gained
  static int GetWorkExp(ClerkWork work, int count);  // some count as one, however often

  int GetRamenFinishRatio(int difficulty) const;  // how well a ramen turns out, per cent

  int modelID_ = 0;  // row of ClerkModel; -1 for the clerk of a friend
  String name_;
  int imgHead_ = 0, imgBody_ = 0, imgArm_ = 0;
  std::array<int, 3> param_{};  // without the stamina, as the additions below
  int physicalMax_ = 0;
  int salary_ = 0;
  int contractMoney_ = 0;

  // Rows of ClerkSkill; levels count from 0.
  struct Skill {
    int row = 0, lv = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      std::array<int, 2> stored = {row, lv};
      ar(stored);
      *this = {stored[0], stored[1]};
    }
  };
  Vector<Skill> learnSkill_;
  std::array<int, 2> skill_ = {-1, -1};  // the rows in use
  int peculiarSkill_ = -1;
  int8_t isMaster_ = 1;

  int masterIndex_ = -1;  // the present one among the courses
  std::array<int, 3> addParam_{};
  int addPhysical_ = 0;

  // What has been learned from a master so far.
  struct Course {
    int64_t master = 0, lv = 1, exp = 0;
    int64_t timesCompleted = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      std::array<int64_t, 4> stored = {master, lv, exp, timesCompleted};
      ar(stored);
      *this = {stored[0], stored[1], stored[2], stored[3]};
    }
  };
  Vector<Course> masterSkill_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, name_, imgHead_, imgBody_, param_, physicalMax_, salary_, contractMoney_);
    ar.List(learnSkill_);
    ar(skill_, peculiarSkill_, isMaster_, masterIndex_, addParam_, addPhysical_);
    ar.List(masterSkill_);
  }

 private:
  template <class Archive>
  void TakeFields(Archive& ar) {
    ar(salary_, addParam_, addPhysical_);
  }

  Ptr<const Course> GetCourse() const;
  void Lvup(const Course& course);
  void LearnSkills(const Course& course, const data::MasterModel& master);
  void AddPopup(StringView text) const;
};

}  // namespace brothwick
