#include "game/player/Player.h"

#include <algorithm>

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/GradeReview.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/data/Trophy.h"
#include "game/drawing/LibMath.h"
#include "game/map/StoreInfo.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr StringView GRADE_NAME[] = {u"段位無し", u"初段", u"二段", u"三段", u"四段", u"五段",
                                     u"六段",     u"七段", u"八段", u"九段", u"十段", u"皆伝"};

}  // namespace

Player::Player() : saveName_(Language::LT(defTeamName)), humanName_(defLeaderName[0]) {
  eventFlag_.fill(Lib::NO);
  for (const EventFlag flag :
       {FLAG_OPEN_VORAZUR, FLAG_FIND_VORAZUR, FLAG_OPEN_ITEM_SHOP, FLAG_FIND_ITEM_SHOP}) {
    EventFlagOn(flag);
  }
}

void Player::AddMoney(MoneyType type, int64_t value) {
  money_ += value;
  (value < 0 ? moneyTable_[type].expense : moneyTable_[type].income) += std::abs(value);
  if (!CheckEventFlag(FLAG_ENDING)) OfferMoneyHighScore();
}

String Player::GetPointName() { return Language::LT(u"魂ﾎﾟｲﾝﾄ"); }

int Player::GetResearchPointRatio() const {
  return Lib::GetRatio(researchPoint_, GetResearchPointMax());
}

void Player::AddResearchPoint(int value) {
  researchPoint_ = std::max(std::min(researchPoint_ + value, GetResearchPointMax()), 0);
}

String Player::GetLowCostText(LowCost lack) {
  constexpr StringView kTexts[] = {u"お金が足りません", u"魂ﾎﾟｲﾝﾄが足りません",
                                   u"メダルが足りません", u"スタミナが足りません"};
  return Language::LT(kTexts[lack]);
}

int Player::AddManagementExp(int exp) {
  managementExp_ += exp;
  int gained = 0;
  for (; !IsManagementLvMax(); gained++) {
    const int64_t need = GetManagementLvExp(managementRank_ + 1);
    if (managementExp_ < need) break;
    managementExp_ -= need;
    managementRank_++;
  }
  managementRankUpNum_ += gained;
  if (IsManagementLvMax()) managementExp_ = GetManagementLvExp(managementRank_);
  if (gained > 0) ListTrophies();
  return gained;
}

// Some trophies are kept secret until the company is big enough.
void Player::ListTrophies() const {
  for (const auto& trophy : DataTables::GetInstance().trophyList_) {
    if (trophy->openRank_ > 0 && trophy->openRank_ <= managementRank_) trophy->find_ = Lib::YES;
  }
}

int64_t Player::GetManagementLvExp(int64_t lv) {
  if (lv <= 30) return std::max<int64_t>(63 * lv - 100, 0);
  if (lv <= 50) return 2 * lv * lv;
  if (lv <= 90) return 10'000 * lv - 495'000;
  return 50 * lv * lv;
}

int Player::GetManagementNextExpRatio() const {
  if (IsManagementLvMax()) return 0;
  return Lib::GetRatio(managementExp_, GetManagementLvExp(managementRank_ + 1));
}

int64_t Player::GetManagementNextExp() const {
  return IsManagementLvMax() ? 0 : GetManagementLvExp(managementRank_ + 1) - managementExp_;
}

data::GameProgress Player::GetProgress() const {
  data::GameProgress progress{
      .tables = DataTables::GetInstance(),
      .date = GameDate::GetNow(),
      .money = money_,
      .researchPoint = researchPoint_,
      .medalNum = GetMedalNum(),
      .managementRank = managementRank_,
      .count = count_,
      .getBestRamen = [this](RamenParam param) { return GetBestRamen(param); },
      .getMuseumPopular = [this] { return GetMuseumAllPoplar(); }};
  for (int flag = 0; flag < FLAG_END; flag++) {
    progress.eventFlag[flag] = CheckEventFlag(static_cast<EventFlag>(flag));
  }
  return progress;
}

int Player::GetBestRamen(RamenParam param) const {
  int best = 0;
  const auto taste = [&](const Vector<Ref<RamenRecipe>>& recipes) {
    for (const Ref<RamenRecipe>& ramen : recipes) best = std::max(best, ramen->GetParam(param));
  };
  taste(ramenRecipe_);
  for (const int mode : {ShopMap::MODE_MAIN, ShopMap::MODE_MUSEUM}) {
    for (const Ref<StoreInfo>& store : GetMap(mode)->stores_) taste(store->menu_);
  }
  return best;
}

int Player::GetMuseumAllPoplar() const {
  int popular = museumShopMap_->GetBuildPopular();
  for (const Ref<StoreInfo>& store : museumShopMap_->stores_) {
    if (!store->IsEnemyStore()) popular += store->GetStoreParam(STORE_PARAM_POPULAR);
  }
  return popular;
}

Ptr<data::GradeReview> Player::GetCharengeGradeRank() const {
  const auto& grades = DataTables::GetInstance().gradeReviewList_;
  return gradeRankIndex_ < grades.Size() ? grades[gradeRankIndex_].get() : nullptr;
}

bool Player::IsCharengeGradeRank() const {
  const Ptr<const data::GradeReview> grade = GetCharengeGradeRank();
  return grade && grade->CheckTerm(GetProgress());
}

bool Player::PassGradeExam() {
  if (!IsCharengeGradeRank()) return false;
  AddMoney(MONEY_TYPE_OTHER, -GetCharengeGradeRank()->cost_);
  AddgRadeRank();
  return true;
}

String Player::GetGradeName(int grade) {
  const int last = static_cast<int>(std::size(GRADE_NAME)) - 1;
  return Language::LT(GRADE_NAME[grade < 0 ? last : std::min(grade, last)]);
}

Player::UseCheck Player::AddCheckUseItem(const data::ItemData& item) const {
  if (!item.IsTimeType()) return UseCheck::Possible;
  if (useItem_.Size() >= state_[STATE_MOVE_ITEM]) return UseCheck::TooMany;
  return CheckUseItem(item.mainType_, item.subType_) ? UseCheck::SameEffect : UseCheck::Possible;
}

void Player::AddUseItem(const data::ItemData& item) {
  if (AddCheckUseItem(item) == UseCheck::Possible) {
    useItem_.AddElement({.item = item.id_, .time = item.effectTime_});
  }
}

Ptr<data::ItemData> Player::CheckUseItem(int mainType, int subType) const {
  const auto& items = DataTables::GetInstance().itemList_;
  for (const UseItem& use : useItem_) {
    data::ItemData& item = *items[use.item];
    if (item.mainType_ == mainType && item.subType_ == subType) return &item;
  }
  return nullptr;
}

Vector<Ref<ShopMap>> Player::GetShopMaps() const {
  if (CheckEventFlag(FLAG_MAP_CHANGE)) return {mainShopMap_, museumShopMap_};
  return {mainShopMap_};
}

Vector<Ref<StoreInfo>> Player::GetShops() const {
  Vector<Ref<StoreInfo>> shops;
  for (const Ref<ShopMap>& map : GetShopMaps()) {
    for (const Ref<StoreInfo>& shop : map->stores_) {
      if (!shop->IsEnemyStore()) shops.AddElement(shop);
    }
  }
  return shops;
}

Ptr<ShopMap> Player::GetMap(int mode) const {
  switch (mode) {
    case ShopMap::MODE_MAIN: return mainShopMap_;
    case ShopMap::MODE_MUSEUM: return museumShopMap_;
    default: return nullptr;
  }
}

StoreInfo& Player::GetMainShopInfo() const { return *mainShopMap_->stores_[0]; }

data::Region& Player::GetRegion() const {
  return *DataTables::GetInstance().regionList_[regionIndex_];
}

bool Player::ChangeRegion(int region) {
  if (!MoveMainShop(DataTables::GetInstance().regionList_[region], mainShopScale_)) return false;
  regionIndex_ = region;
  return true;
}

bool Player::BuyRegion(const data::Region& region) {
  if (region.cost_ > GetMoney() || !ChangeRegion(region.id_)) return false;
  AddMoney(MONEY_TYPE_OTHER, -region.cost_);
  return true;
}

bool Player::ExpansionMainShop() {
  constexpr int kLargest = 3;
  const int scale = std::min(mainShopScale_ + 1, kLargest);
  if (!MoveMainShop(nullptr, scale)) return false;
  mainShopScale_ = scale;
  return true;
}

bool Player::MoveMainShop(Ptr<const data::Region> region, int scale) {
  try {
    mainShopMap_->MoveMainShop(region, scale);
  } catch (const std::exception& error) {
    Log::Error(u"The main shop stays as it is", error);
    return false;
  }
  return true;
}

}  // namespace brothwick
