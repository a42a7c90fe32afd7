/*
 * Money, research points, management ranks, grades and timed items of the company change and are
 * read here. Gains and losses pass through methods that keep the totals, limits and ranks in step,
 * and the getters derive ratios and names from the same fields. Timed items are admitted by
 * AddCheckUseItem, run down in PassUseItemTime and are found by their types through CheckUseItem.
 * Definitions come from DataTables, mostly by row number.
 */
#include "game/company/Company.h"

#include <algorithm>

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/GameDate.h"
#include "game/data/GradeReview.h"
#include "game/data/ItemData.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

constexpr StringView GRADE_NAME[] = {u"段位無し", u"初段", u"二段", u"三段", u"四段", u"五段",
                                     u"六段",     u"七段", u"八段", u"九段", u"十段", u"皆伝"};

}  // namespace

Company::Company() : saveName_(Language::LT(defTeamName)), humanName_(defLeaderName[0]) {
  // The array has no initial values of its own, so it is filled before single flags are switched
  // on.
  eventFlag_.fill(Lib::NO);
  for (const EventFlag flag :
       {FLAG_OPEN_VORAZUR, FLAG_FIND_VORAZUR, FLAG_OPEN_ITEM_SHOP, FLAG_FIND_ITEM_SHOP}) {
    EventFlagOn(flag);
  }
}

void Company::AddMoney(MoneyType type, int64_t value) {
  // The balance has no lower limit here. An expense enters its account as a positive amount: -300
  // raises expense by 300.
  money_ += value;
  (value < 0 ? moneyTable_[type].expense : moneyTable_[type].income) += std::abs(value);
  if (!CheckEventFlag(FLAG_ENDING)) OfferMoneyHighScore();
}

String Company::GetPointName() { return Language::LT(kPointName); }

int Company::GetResearchPointRatio() const {
  return Lib::GetRatio(researchPoint_, GetResearchPointMax());
}

void Company::AddResearchPoint(int value) {
  // With 95 of 100 points, adding 10 gives 100 and taking 120 gives 0.
  researchPoint_ = std::max(std::min(researchPoint_ + value, GetResearchPointMax()), 0);
}

String Company::GetLowCostText(LowCost lack) {
  // LowCost is the index, so the texts must stand in the order of its values.
  constexpr StringView kTexts[] = {u"お金が足りません", u"魂ﾎﾟｲﾝﾄが足りません",
                                   u"メダルが足りません", u"スタミナが足りません"};
  return Language::LT(kTexts[lack]);
}

int Company::AddManagementExp(int exp) {
  managementExp_ += exp;
  int gained = 0;
  // What is left over counts towards the next rank, so one call may gain several. From rank 1 with
  // no experience, 120 points pay 26 for rank 2 and 89 for rank 3, and 5 remain.
  for (; !IsManagementLvMax(); gained++) {
    const int64_t need = GetManagementLvExp(managementRank_ + 1);
    if (managementExp_ < need) break;
    managementExp_ -= need;
    managementRank_++;
  }
  managementRankUpNum_ += gained;
  // At the top the experience is pinned to the cost of the last rank, so it cannot pile up.
  if (IsManagementLvMax()) managementExp_ = GetManagementLvExp(managementRank_);
  if (gained > 0) ListTrophies();
  return gained;
}

// Some trophies are kept secret until the company is big enough.
void Company::ListTrophies() const {
  for (const auto& trophy : DataTables::GetInstance().trophyList_) {
    // Trophies with an openRank_ of 0 or less are not touched here, and nothing is hidden again.
    if (trophy->openRank_ > 0 && trophy->openRank_ <= managementRank_) trophy->find_ = Lib::YES;
  }
}

int64_t Company::GetManagementLvExp(int64_t lv) {
  // Rank 1 costs nothing, as 63 - 100 is cut off at 0. Rank 30 costs 1,790, rank 50 costs 5,000,
  // rank 51 already 15,000 and rank 91 414,050.
  if (lv <= 30) return std::max<int64_t>(63 * lv - 100, 0);
  if (lv <= 50) return 2 * lv * lv;
  if (lv <= 90) return 10'000 * lv - 495'000;
  return 50 * lv * lv;
}

int Company::GetManagementNextExpRatio() const {
  if (IsManagementLvMax()) return 0;
  return Lib::GetRatio(managementExp_, GetManagementLvExp(managementRank_ + 1));
}

int64_t Company::GetManagementNextExp() const {
  return IsManagementLvMax() ? 0 : GetManagementLvExp(managementRank_ + 1) - managementExp_;
}

Ptr<data::GradeReview> Company::GetCharengeGradeRank() const {
  const auto& grades = DataTables::GetInstance().gradeReviewList_;
  // The number of grades reached is also the row of the next one; past the end there is none.
  return gradeRankIndex_ < grades.Size() ? grades[gradeRankIndex_].get() : nullptr;
}

String Company::GetGradeName(int grade) {
  const int last = static_cast<int>(std::size(GRADE_NAME)) - 1;
  return Language::LT(GRADE_NAME[grade < 0 ? last : std::min(grade, last)]);
}

Company::UseCheck Company::AddCheckUseItem(const data::ItemData& item) const {
  if (!item.IsTimeType()) return UseCheck::Possible;
  // Room is tested first, so a full list answers TooMany even when the same effect is already
  // running.
  if (useItem_.Size() >= state_[STATE_MOVE_ITEM]) return UseCheck::TooMany;
  return CheckUseItem(item.mainType_, item.subType_) ? UseCheck::SameEffect : UseCheck::Possible;
}

void Company::AddUseItem(const data::ItemData& item) {
  // The check is repeated here, so a refused item changes nothing.
  if (AddCheckUseItem(item) == UseCheck::Possible) {
    useItem_.AddElement({.item = item.id_, .time = item.effectTime_ * TIME_HOUR});
  }
}

Ptr<data::ItemData> Company::CheckUseItem(int mainType, int subType) const {
  const auto& items = DataTables::GetInstance().itemList_;
  for (const UseItem& use : useItem_) {
    // AddUseItem stored id_, which serves as an index here: the id_ of an item must be its row in
    // itemList_.
    data::ItemData& item = *items[use.item];
    if (item.mainType_ == mainType && item.subType_ == subType) return &item;
  }
  return nullptr;
}

int Company::GetUseCustomerEffect(int subType) const {
  const Ptr<const data::ItemData> item = GetUseCustomerItem(subType);
  return item ? item->effectValue_ : 0;
}

data::Region& Company::GetRegion() const {
  return *DataTables::GetInstance().regionList_[regionIndex_];
}

void Company::PassUseItemTime(int seconds) {
  // Goes backwards so that removing an item does not shift those still to be visited.
  for (int i = useItem_.Size() - 1; i >= 0; i--) {
    useItem_[i].time -= seconds;
    if (useItem_[i].time <= 0) useItem_.RemoveElementAt(i);
  }
}

bool Company::CheckDownEnableRegion() {
  return std::ranges::count_if(DataTables::GetInstance().regionList_,
                               [](const auto& region) { return region->IsFound(); }) > 1;
}

}  // namespace brothwick
