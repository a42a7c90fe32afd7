/*
 * Drives the company's story and its climb through ranks and grades. Each tick, waiting scripts go
 * on or a new event is picked, judged by the snapshot that the caller passes in. Bonuses and exams
 * take a fresh snapshot instead, and change points, money and limits only when all conditions
 * hold.
 */
#include "game/player/Player.h"

#include <algorithm>
#include <functional>

#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/data/GradeReview.h"
#include "game/data/HideArea.h"
#include "game/data/StoreData.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/People.h"
#include "game/player/EventActions.h"
#include "game/player/goods/BillingManager.h"

namespace brothwick {
namespace {

// The player will want to see it, so the map's cursor goes there.
void OpenArea(ShopMap& lane, int area) {
  DataTables::GetInstance().hideArea_[area]->open_ = Lib::YES;
  Vector<Point> cells;
  for (const ShopChip& chip : lane.GetMapChips()) {
    if (chip.areaIndex_ == area) cells.AddElement(chip.cell_);
  }
  // The middle of the list, so 7 cells give index 3. An area without cells leaves the cursor where
  // it is.
  if (!cells.IsEmpty()) lane.cursor_ = MapBase::GetCellCenter(cells[cells.Size() / 2]);
  lane.UpdataMapInfo();
}

}  // namespace

data::GameProgress Player::GetProgress() const {
  // The three functions are not evaluated here: they ask the company and its people only when they
  // are called, and so answer for that later moment.
  data::GameProgress progress{
      .tables = DataTables::GetInstance(),
      .date = GameDate::GetNow(),
      .money = money_,
      .researchPoint = researchPoint_,
      .medalNum = GetMedalNum(),
      .managementRank = managementRank_,
      .count = count_,
      .getBestRamen = [this](RamenParam param) { return GetBestRamen(param); },
      .getMuseumPopular = [this] { return GetMuseumAllPoplar(); },
      .isAtWork =
          [](int clerk) {
            return People::GetInstance().IsAtWork(
                DataTables::GetInstance().clerkList_[clerk]->clerk_);
          }};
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

std::optional<data::StoryScene> Player::ExeEvent(const data::GameProgress& game) {
  // A new event is looked for only when no script is waiting, and it is run in this same call.
  if (delayEventStock_.empty()) StartNextEvent(game);
  std::optional<data::StoryScene> scene;
  // StartNextEvent puts new runs in front, so the way backwards begins with the oldest. The first
  // scene ends the loop, and the rest wait for the next call.
  for (auto run = delayEventStock_.rbegin(); run != delayEventStock_.rend() && !scene; ++run) {
    scene = brothwick::ExeEvent(*run);  // the oldest first
  }
  // Removing a run inside the loop would pull it away from under the iterator.
  delayEventStock_.remove_if(std::mem_fn(&DelayEvent::isOver_));
  return scene;
}

void Player::StartNextEvent(const data::GameProgress& game) {
  if (!pace_.IsTurnOf(TalkPace::STORY)) return;
  for (const auto& event : game.tables.eventList_) {
    if (!event) continue;
    // The order of the list decides: the first event that starts keeps those after it waiting, and
    // the guest's story too.
    if (const auto run = event->ExeAutoEvent(game)) return delayEventStock_.push_front(*run);
  }
  if (pace_.IsTurnOf(TalkPace::GUEST_STORY)) shows_.StartGuestStory();
}

int Player::GetStaminaRecoveryTime() const {
  constexpr int kWithPass = 120;
  const bool hasPass = BillingManager::GetInstance().HasGoods(ITEM_SUBSCRIPTION);
  return hasPass ? kWithPass : ShopChain::GetStaminaRecoveryTime();
}

bool Player::BuyRankBonus(data::Rank::Data& bonus, int times) {
  // All tests stand before the first change, so that a refusal leaves everything as it was. 3
  // pieces at 20 points cost 60, and 59 points are too few.
  if (!bonus.IsLineup(GetProgress()) || times < 1 || times > bonus.GetRestNum()) return false;
  const int cost = times * bonus.GetPointCost();
  if (cost > managementRankPoint_) return false;
  const DataTables& tables = DataTables::GetInstance();
  managementRankPoint_ -= cost;
  // One step for each piece: 3 pieces with a step of 2 raise the limit by 6. LimitKitchen then
  // cuts back what went beyond its bounds.
  if (const auto raise = bonus.parent_->GetRaise()) state_[raise->limit] += times * raise->step;
  LimitKitchen();
  if (const int row = bonus.GetStoreIndex(); row != -1) tables.storeDataList_[row]->Add(times);
  if (bonus.parent_->IsExtension()) {
    if (const int area = bonus.GetHideAreaIndex(); area != -1) OpenArea(*museumShopMap_, area);
    const bool isRoad = bonus.GetTypeA() == data::Rank::TYPE_ROAD_UPGRADE;
    StartEvent(isRoad ? data::EV_ROAD_UPGRADE_END : data::EV_EXTENSION_END);
    StartEvent(data::EV_FIRST_EXTENDS);
    StartEvent(bonus.GetAfterEventIndex());
  }
  bonus.Take(times);
  return true;
}

bool Player::IsCharengeGradeRank() const {
  const Ptr<const data::GradeReview> grade = GetCharengeGradeRank();
  return grade && grade->CheckTerm(GetProgress());
}

bool Player::PassGradeExam() {
  if (!IsCharengeGradeRank()) return false;
  // Fetched before AddgRadeRank and still used after it, so the event belongs to the grade just
  // passed.
  const data::GradeReview& grade = *GetCharengeGradeRank();
  AddMoney(MONEY_TYPE_OTHER, -grade.cost_);
  AddgRadeRank();
  StartEvent(grade.endEvent_, {.text = Language::LT(grade.name_)});
  return true;
}

}  // namespace brothwick
