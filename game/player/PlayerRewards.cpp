/*
 * Hands out what the company has won and keeps its kitchen within bounds. A reward goes into stock
 * if the tables have goods for it; otherwise its type decides what is added or marked. Points
 * gained by rising in rank can be spent on bonuses, and as a bonus may raise a limit too far,
 * LimitKitchen follows each raise.
 */
#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/GameProgress.h"
#include "game/data/HideArea.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "game/data/StoreData.h"
#include "game/data/StoreParts.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

void FindParts(const data::StorePattern& pattern) {
  const auto& parts = DataTables::GetInstance().storePartsList_;
  for (const int row : pattern.modelID_) {
    // Rows outside the list are passed over, so a pattern may hold entries that stand for no part.
    if (parts.HasIndex(row)) parts[row]->find_ = Lib::YES;
  }
}

// The player will want to see it, so the map's cursor goes there.
void OpenArea(ShopMap& hall, int area) {
  DataTables::GetInstance().hideArea_[area]->open_ = Lib::YES;
  Vector<Point> cells;
  for (const ShopChip& chip : hall.GetMapChips()) {
    if (chip.areaIndex_ == area) cells.AddElement(chip.cell_);
  }
  if (!cells.IsEmpty()) hall.cursor_ = MapBase::GetCellCenter(cells[cells.Size() / 2]);
  hall.UpdataMapInfo();
}

}  // namespace

void Player::TakeReward(const Get& reward) {
  const DataTables& tables = DataTables::GetInstance();
  // Whatever has a stock is done with here; the switch sees only rewards for which GetGoods
  // returned null.
  if (const Ptr<data::BaseDataExt> goods = tables.GetGoods(reward.type, reward.index)) {
    return goods->Add(reward.num);
  }
  switch (reward.type) {
    case Get::TYPE_MONEY: return AddMoney(MONEY_TYPE_OTHER, reward.num);
    case Get::TYPE_POINT: return AddResearchPoint(reward.num);
    case Get::TYPE_MEDAL: return AddMedal(MEDAL_ADD_GAME, reward.num);
    case Get::TYPE_PATTERN: return FindParts(*tables.storePatternList_[reward.index]);
    case Get::TYPE_BOWL: tables.bowlList_[reward.index]->find_ = Lib::YES; break;
    case Get::TYPE_ARRIVAL_OF_GOODS: tables.itemList_[reward.index]->stockFlag_ = Lib::YES; break;
    case Get::TYPE_ADD_MASTER: tables.masterList_[reward.index]->find_ = Lib::YES; break;
    default: break;
  }
}

void Player::TakeArrival(const data::ArrivalScene& arrival) {
  constexpr int kPresent = 3;
  for (const int row : arrival.rows) {
    // Each row has to name goods of this kind, for the result is used without a test for null.
    data::BaseDataExt& goods = *DataTables::GetInstance().GetGoods(arrival.kind, row);
    goods.Arrive();
    goods.Add(kPresent);
  }
}

Player::RankUp Player::GetRankUp() const {
  // 3 rises not yet taken give 6 rank points and 30 research points.
  return {.rankPoints = 2 * managementRankUpNum_, .researchPoints = 10 * managementRankUpNum_};
}

void Player::TakeRankUp() {
  // Has to be reckoned before the count is cleared below, or the gain would be 0. For the same
  // reason a second call adds no points.
  const RankUp gain = GetRankUp();
  EventFlagOn(FLAG_RANK_BONUS);
  managementRankPoint_ += gain.rankPoints;
  state_[STATE_POINT] += gain.researchPoints;
  managementRankUpNum_ = 0;
}

void Player::LimitKitchen() {
  constexpr int kWater = 15, kThick = THICK_TYPE_END - 1 - THICK_TYPE_NORMAL, kPot = 8;
  // One cap for each entry of state_, in its order from index 0 to STATE_SOUP_MATERIAL: state_[0]
  // at 17 becomes 15. The assert checks only how many there are, so a change in the order of the
  // states has to be made here too.
  constexpr std::array kMost = {kWater, kWater, kThick, kThick, SHAPE_TYPE_END - 1, kPot};
  static_assert(kMost.size() == STATE_SOUP_MATERIAL + 1);
  for (size_t i = 0; i < kMost.size(); i++) state_[i] = std::clamp(state_[i], 0, kMost[i]);
}

bool Player::BuyRankBonus(data::Rank::Data& bonus, int times) {
  if (!bonus.IsLineup(GetProgress()) || times < 1 || times > bonus.GetRestNum()) return false;
  const int cost = times * bonus.GetPointCost();
  if (cost > managementRankPoint_) return false;
  const DataTables& tables = DataTables::GetInstance();
  managementRankPoint_ -= cost;
  if (const auto raise = bonus.parent_->GetRaise()) state_[raise->limit] += times * raise->step;
  LimitKitchen();
  if (const int row = bonus.GetStoreIndex(); row != -1) tables.storeDataList_[row]->Add(times);
  if (bonus.parent_->IsExtension()) {
    if (const int area = bonus.GetHideAreaIndex(); area != -1) OpenArea(*museumShopMap_, area);
    StartEvent(data::EV_FIRST_EXTENDS);
    if (const int event = bonus.GetAfterEventIndex(); event != -1) StartEvent(event);
  }
  // Comes last, so that everything above reads the bonus as it was when it was offered.
  bonus.Take(times);
  return true;
}

}  // namespace brothwick
