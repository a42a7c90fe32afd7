/*
 * Turns work into experience for a clerk's present course and raises level, pay and abilities from
 * it. GetWorkExp prices a piece of work and AddBaseExp books experience on the course at
 * masterIndex_, calling Lvup for each level gained, which in turn may call LearnSkills. Level and
 * experience live in the course, while the gains go straight into the clerk, so they stay when the
 * course changes. Without a course the getters give null or 0 and AddBaseExp does nothing.
 */
#include "framework/text/Language.h"
#include "game/data/Clerk.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/MasterModel.h"
#include "game/drawing/Popups.h"
#include "runtime/compat/JString.h"

namespace brothwick {

// An index outside the list, such as the initial -1, means no master.
Ptr<const Clerk::Course> Clerk::GetCourse() const {
  return masterSkill_.HasIndex(masterIndex_) ? &masterSkill_[masterIndex_] : nullptr;
}

Ptr<const data::MasterModel> Clerk::GetMaster() const {
  const Ptr<const Course> course = GetCourse();
  if (!course) return nullptr;
  return DataTables::GetInstance().masterList_[static_cast<int>(course->master)].get();
}

int Clerk::GetLv() const {
  const Ptr<const Course> course = GetCourse();
  return course ? static_cast<int>(course->lv) : 0;
}

int64_t Clerk::GetExp() const {
  const Ptr<const Course> course = GetCourse();
  return course ? course->exp : 0;
}

// The price of reaching lv, not a running total. Runs already completed multiply it, but 0 and 1
// cost the same: level 2 takes 2000 either way, and 4000 after two completed runs.
int64_t Clerk::GetLvExp(int64_t lv, int64_t masterNum) {
  return lv * 1000 * std::max<int64_t>(masterNum, 1);
}

int Clerk::GetWorkExp(ClerkWork work, int count) {
  switch (work) {
    case EXP_TYPE_GET_TICKET: return 20 * count;
    case EXP_TYPE_BOIL_NOODLES:
    case EXP_TYPE_HOT_WATER_LIMIT:
    case EXP_TYPE_NOODLES_IN_BOWL:
    case EXP_TYPE_FINISH_RAMEN: return 5 * count;
    case EXP_TYPE_PASS_RAMEN:
    case EXP_TYPE_WASH_BOWL:
    case EXP_TYPE_GET_EMPTY_BOWL: return 10;
    case EXP_TYPE_CREATE_SOUP: return 200;
  }
  return 0;
}

// Experience counts within the level, as each level gained takes its price away. From level 1 with
// nothing, 5500 pays 2000 for level 2 and 3000 for level 3; the remaining 500 is short of 4000, so
// 2 is returned.
int Clerk::AddBaseExp(int exp) {
  if (!GetCourse()) return 0;
  Course& course = masterSkill_[masterIndex_];
  const int64_t fullExp = GetLvExp(LV_MAX, course.timesCompleted);
  if (IsLvMax()) {
    course.exp = fullExp;
    return 0;
  }
  course.exp += exp;
  int gained = 0;
  for (; !IsLvMax(); gained++) {
    const int64_t need = GetLvExp(course.lv + 1, course.timesCompleted);
    if (course.exp < need) return gained;
    course.exp -= need;
    course.lv++;
    // The level must already be raised here, as the popup and the skill timing read the new one.
    Lvup(course);
  }
  // Reached just when the last level was gained in this call; any surplus is dropped. The
  // completed run is counted after the last Lvup, so a first run still teaches its skills at the
  // top level.
  course.exp = fullExp;
  course.timesCompleted++;
  return gained;
}

void Clerk::Lvup(const Course& course) {
  const data::MasterModel& master = *GetMaster();
  // Both values travel in one string with a tab between them, for <0> and <1>.
  AddPopup(Language::LT(u"<co=25,25,255><0></co>のﾚﾍﾞﾙが<co=25,25,255><1></co>に上がった",
                        name_ + u'\t' + JString::ValueOf(course.lv)));
  // Skills come in the first run alone; repeated runs still bring pay, stamina and growth.
  if (course.timesCompleted == 0) LearnSkills(course, master);
  salary_ += 10;
  addPhysical_++;
  for (int i = 0; i < master.growth_.Length(); i++) param_.at(i) += master.growth_[i];
}

// Timings and the master's skills run in parallel: entry i of one belongs to entry i of the other.
// Several entries may share a level, so the search goes on after a match.
void Clerk::LearnSkills(const Course& course, const data::MasterModel& master) {
  for (size_t i = 0; i < data::MasterModel::SKILL_TIMING.size(); i++) {
    if (data::MasterModel::SKILL_TIMING[i] != course.lv) continue;
    const bool isKnown = AddSkill(master.skills_[static_cast<int>(i)]);
    AddPopup(Language::LT(isKnown ? u"<0>のスキルレベルアップ!" : u"<0>は新しいスキルを覚えた!!",
                          u"<co=25,25,255>" + name_ + u"</co>"));
  }
}

void Clerk::AddPopup(StringView text) const {
  Popups& popups = Popups::GetInstance();
  // A friend's clerk has -1 for a row, so there is no head to look up.
  if (IsFriendData()) return popups.AddPopup(text);
  // The row is captured by value instead of this, so drawing later doesn't depend on the clerk
  // object.
  popups.AddPopup(text, {Popups::Subject::Clerk, [row = modelID_](Graphics& g, int x, int y) {
                           DataTables::GetInstance().clerkList_[row]->DrawHead(g, x, y);
                         }});
}

}  // namespace brothwick
