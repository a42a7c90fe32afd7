/*
 * Decides which rival shops open on the second map and sums up how much those already there weigh
 * on the company's ramen. AddRivalStore moves waiting rivals nearer on each call and opens at most
 * one that has arrived, while AddSentRival opens the one placed in sentRival_. Both go through
 * Open, which looks for a plot and counts the appearance only if there is one.
 */
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopChain.h"
#include "game/map/StoreInfo.h"

namespace brothwick {
namespace {

// Every day a rival comes one to three steps closer.
constexpr int kStepsToOpen = 11;
constexpr std::array kStepWeights = {30, 20, 15};

struct Candidate {
  Ptr<data::EnemyStoreModel> rival;
  Ptr<int> steps;
};

// Whether the company is worth a rival's while. Nobody has two shops.
bool IsComing(const data::EnemyStoreModel& rival, const data::Region::Rival& terms,
              const ShopChain& company) {
  if (company.managementRank_ < terms.managementRank) return false;
  if (data::CountRegulars(DataTables::GetInstance().regionList_) < terms.regulars) return false;
  if (rival.oneLimit_ == Lib::YES && rival.appearNum_ > 0) return false;
  return std::ranges::none_of(company.museumShopMap_->stores_, [&](const Ref<StoreInfo>& store) {
    return store->IsEnemyStore() && store->enemyInfo_->modelID_ == rival.id_;
  });
}

// Who has come least often. Of several the last one, unless the first is among them.
const Candidate& ChooseNext(const Vector<Candidate>& candidates) {
  // The comparison is strict and the walk runs down from the end, so among equals the later one
  // stays. Appearances of 2, 1, 1 choose index 2, but 1, 1, 1 choose index 0, where best starts.
  // The list must not be empty.
  int best = 0;
  for (int i = candidates.Size() - 1; i > 0; i--) {
    if (candidates[i].rival->appearNum_ < candidates[best].rival->appearNum_) best = i;
  }
  return candidates[best];
}

// None when he finds no plot.
std::optional<RivalSite> Open(const ShopMap& lane, data::EnemyStoreModel& rival) {
  const std::optional<RivalSite> site = RivalSite::Find(lane, rival);
  if (site) rival.appearNum_++;
  return site;
}

// Value is a RamenParam or a SoupParam and selects the overload of GetImpact, so both public
// methods share the same conditions.
template <class Value>
int SumImpact(const ShopChain& company, Value value) {
  if (!company.IsEnableEnemyStore()) return 0;
  if (company.GetUseOtherItem(data::ItemData::OTHER_TYPE_RIVAL_GUARD)) return 0;
  int sum = 0;
  for (const Ref<StoreInfo>& store : company.museumShopMap_->stores_) {
    if (store->IsEnemyStore()) sum += store->enemyInfo_->GetImpact(value);
  }
  return sum;
}

}  // namespace

bool ShopChain::IsEnableEnemyStore() const {
  return CheckEventFlag(FLAG_MAP_CHANGE) && CheckEventFlag(FLAG_APPEAR_RIVAL_STORE);
}

std::optional<RivalSite> ShopChain::AddRivalStore() {
  if (!IsEnableEnemyStore()) return {};
  const DataTables& tables = DataTables::GetInstance();
  Vector<Candidate> candidates;
  for (const auto& region : tables.regionList_) {
    if (!region->IsFound()) continue;
    for (int i = 0; i < region->enemyStore_.Size(); i++) {
      const data::Region::Rival& terms = region->enemyStore_[i];
      data::EnemyStoreModel& rival = *tables.enemyStoreList_[terms.model];
      if (!IsComing(rival, terms, *this)) continue;
      int& steps = region->enemyStoreApperCount_[i];
      // From 0 a rival needs at least four calls, as three of the longest steps only make 9, and
      // at most eleven. Whoever has arrived but is not chosen keeps his steps and is a candidate
      // again next time, as long as IsComing still accepts him.
      steps += *Lib::RandomChoice(kStepWeights) + 1;
      if (steps >= kStepsToOpen) candidates.AddElement({&rival, &steps});
    }
  }
  if (candidates.IsEmpty()) return {};
  const Candidate& next = ChooseNext(candidates);
  const std::optional<RivalSite> site = Open(*museumShopMap_, *next.rival);
  if (site) *next.steps = 0;  // or else he tries again tomorrow
  return site;
}

std::optional<RivalSite> ShopChain::AddSentRival() {
  // The exchange clears sentRival_ even if no plot is found, so one that was sent gets a single
  // attempt.
  const Ptr<data::EnemyStoreModel> rival = std::exchange(sentRival_, nullptr);
  return rival ? Open(*museumShopMap_, *rival) : std::nullopt;
}

int ShopChain::GetRivalImpact(RamenParam param) const { return SumImpact(*this, param); }

int ShopChain::GetRivalImpact(SoupParam base) const { return SumImpact(*this, base); }

}  // namespace brothwick
