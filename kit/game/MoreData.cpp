#include "kit/game/MoreData.h"

#include <algorithm>

#include "framework/io/ResourceManager.h"
#include "framework/text/Language.h"
#include "game/data/Clerk.h"
#include "game/data/Compati.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/InstantNoodles.h"
#include "game/data/MasterModel.h"
#include "game/data/Region.h"
#include "game/data/SoupMaterial.h"
#include "game/drawing/ResourcePacks.h"

namespace brothwick {

bool data::IsMaxNum(const BaseDataExt& goods) { return !goods.AddCheck(1); }

Vector<int> data::GetAllParam(const GrowingMaterial& material) {
  Vector<int> params;
  for (int i = 0; i < material.defParam_.Length(); i++) params.AddElement(material.GetParam(i));
  return params;
}

Ptr<const data::ClerkSkill> data::GetPeculiarSkill(const Clerk& clerk) {
  const auto& skills = DataTables::GetInstance().clerkSkillList_;
  return skills.HasIndex(clerk.peculiarSkill_) ? skills[clerk.peculiarSkill_].get() : nullptr;
}

bool data::IsPeculiarSkillLvMax(const Clerk& clerk) {
  return std::ranges::any_of(clerk.learnSkill_, [&](const Clerk::Skill& learned) {
    return learned.row == clerk.peculiarSkill_ && learned.lv >= Clerk::SKILL_LV_MAX;
  });
}

int data::GetMasterNum(const Clerk& clerk) {
  const auto& courses = clerk.masterSkill_;
  if (!courses.HasIndex(clerk.masterIndex_)) return 0;
  return static_cast<int>(courses[clerk.masterIndex_].timesCompleted);
}

Ptr<const data::ClerkSkill> data::GetLearnSkill(const MasterModel& master, int index, int lv,
                                                bool isCompleted) {
  if (lv < MasterModel::SKILL_TIMING.at(index) && !isCompleted) return nullptr;
  return DataTables::GetInstance().clerkSkillList_[master.skills_[index]].get();
}

String data::GetWaterRatioStr(const InstantNoodles& noodles) {
  return GetWaterStr(noodles.GetWaterRatio());
}

String data::GetParamShapeStr(const InstantNoodles& noodles) {
  return GetShapeStr(noodles.thickType_, noodles.shapeType_);
}

int data::GetCompatiNoodles(const NoodlesParams& noodles, int soupType,
                            Ptr<const SoupMaterial> material) {
  if (!material) return 1;
  return material->GetParam(soupType) > 0 ? Compati::GetCompati(noodles, soupType) : 0;
}

String data::GetLikeSoup(const Customer& customer) {
  return Language::LT(PARAM_BASE_NAMES.at(customer.likeSoup_));
}

int data::IndexOfCustomer(const Region& region, const Customer& customer) {
  const auto& residents = region.customer_;
  for (int i = 0; i < residents.Size(); i++) {
    if (residents[i].customer == customer.id_) return i;
  }
  return 0;
}

String data::CompStr(Review::Comparison comparison, Wording wording) {
  const bool isSentence = wording == Wording::Sentence;
  switch (comparison) {
    case Review::COMP_OVER:
    case Review::COMP_OVER_TOO: return Language::LT(u"<co=25,25,255>以上</co>");
    case Review::COMP_UNDER:
    case Review::COMP_LESS: return Language::LT(u"<co=255,0,0>以下</co>");
    case Review::COMP_EQUAL:
      return Language::LT(isSentence ? u"と<co=71,178,41>同じ</co>" : u"<co=71,178,41>同じ</co>");
    case Review::COMP_NOT_EQUAL:
      return Language::LT(isSentence ? u"と<co=255,0,0>違う</co>" : u"<co=255,0,0>違う</co>");
  }
  return {};
}

int data::GetChairNum(StoreParts::Type type, int frame) {
  if (type != StoreParts::TYPE_COUNTER) return 0;
  const Seb& film = ResourcePacks::GetInstance().resStoreParts_->GetSeb(StoreParts::SEB_COUNTER);
  int chairs = 0;
  for (int layer = 0; layer < film.GetLayersNum(); layer++) {
    const std::optional<Sprite> sprite = film.GetSprite(frame, layer);
    chairs += sprite && sprite->texId == StoreParts::kChairPicture;
  }
  return chairs;
}

}  // namespace brothwick
